/*
 * Gives the shop a purchase priced in coins, whose cost is made from its price at each call and
 * whose JSON form adds that price to what the base purchase describes.
 */
#include "economy/shop/CoinPurchase.h"

#include "economy/inventory/InventoryGameItems.h"
#include "economy/items/Items.h"
#include "engine/types/TypeDescription.h"
#include "runtime/schema/ConfigSchema.h"

using namespace KorvaneModules;

namespace Client::Shop {

CoinPurchase::CoinPurchase(int32_t coinPrice, GameItems::GameItemsPackage rewards)
    : Purchase(std::move(rewards))
    , CoinPrice(coinPrice)
{
}

CoinPurchase::CoinPurchase(int32_t coinPrice, const std::vector<GameItems::GameItem>& rewards)
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations" // The older form calls the older form.
    : Purchase(rewards)
#pragma clang diagnostic pop
    , CoinPrice(coinPrice)
{
}

Purchasing::Cost CoinPurchase::GetCost() const
{
    // The price becomes an amount of the coin item: a `CoinPrice` of 500 costs 500 of `COINS`. As
    // the field is public and read here, a later change to it counts at the next call.
    return Purchasing::Cost(InventoryItems::InventoryGameItems::AmountOf(Quarlow::Items::COINS, CoinPrice));
}

void CoinPurchase::Describe(TypeDescription<CoinPurchase>& type)
{
    type.Is<Purchase>()
        .JsonType("CoinPurchase")
        .Json<&CoinPurchase::CoinPrice>("CoinPrice", ConfigSchema::DescriptionAttribute("Used in CoinPurchase"));
}

} // namespace Client::Shop
