/*
 * Builds the parts that adapt the shop to this game and offers them to the composition of systems.
 * The four dependencies arrive through the constructor, which wires them into the parts, and
 * Describe tells which parts others may get. Purchase events and the view presentation are each a
 * single shared object, so those who use them from different sides meet in the same state.
 */
#include "economy/shop/ClientShopSystem.h"

#include "economy/items/Items.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/internal/ShopAssets.h"
#include "economy/shop/internal/ShopRewardProvider.h"
#include "engine/types/TypeDescription.h"

namespace Client::Shop {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Purchasing::IPurchasePriceFormatter;
using KorvaneModules::ViewPresentation::IViewPresenter;

namespace {

/// Only coins can be too few.
class ShopEnoughCurrencyProvider final : public KorvaneModules::Shop::IShopEnoughCurrencyProvider {
public:
    explicit ShopEnoughCurrencyProvider(Ref<IInventory> inventory)
        : inventory(std::move(inventory))
    {
    }

    bool HasEnoughForPurchase(const Ref<Purchase>& purchase) const override
    {
        const Ref<CoinPurchase> forCoins = Engine::Cast<CoinPurchase>(purchase);
        // A purchase that is not for coins casts to null and passes at once. At a price of 100, an
        // inventory of 100 coins is enough and one of 99 is not.
        return !forCoins || inventory->GetAmount(Quarlow::Items::COINS) >= forCoins->CoinPrice;
    }

private:
    const Ref<IInventory> inventory;
};

} // namespace

// Fields are set in the order the class declares them, not in the order of this list. The reward
// provider takes shopPurchaseEvents, so that field has to stay declared before it.
ClientShopSystem::ClientShopSystem(const Ref<IInventory>& inventory, const Ref<IViewPresenter>& viewPresenter,
    const Ref<IPurchasePriceFormatter>& purchasePriceFormatter, const Ref<::ScreenManagement::Screens>& screens)
    : shopAssets(MakeRef<ShopAssets>(MakeRef<AssetModel>()))
    , enoughCurrencyProvider(MakeRef<ShopEnoughCurrencyProvider>(inventory))
    , shopPurchaseEvents(MakeRef<ShopPurchaseEvents>())
    , shopRewardProvider(MakeRef<ShopRewardProvider>(shopPurchaseEvents, screens, viewPresenter, inventory))
    , priceWidgets(purchasePriceFormatter)
{
    // One object serves both interfaces, so what is overridden through the first concerns the same
    // presentation that is read through the second.
    const auto presentation = MakeRef<ShopViewPresentation>(viewPresenter);
    shopViewPresentationOverrider = presentation;
    shopViewPresentation = presentation;
}

void ClientShopSystem::Describe(TypeDescription<ClientShopSystem>& type)
{
    // The names stand in the same order as the types and the constructor parameters; keep all
    // three in step.
    type.Is<ISystemComposer>()
        .Built<IInventory, IViewPresenter, IPurchasePriceFormatter, ::ScreenManagement::Screens>(
            "inventory", "viewPresenter", "purchasePriceFormatter", "screens")
        .Gives<&ClientShopSystem::shopAssets>("shopAssets")
        .Gives<&ClientShopSystem::enoughCurrencyProvider>("enoughCurrencyProvider")
        .Gives<&ClientShopSystem::shopRewardProvider>("shopRewardProvider")
        .Gives<&ClientShopSystem::shopViewPresentationOverrider>("shopViewPresentationOverrider")
        .Gives<&ClientShopSystem::shopViewPresentation>("shopViewPresentation")
        .Gives<&ClientShopSystem::shopPurchaseEvents>("shopPurchaseEvents");
}

} // namespace Client::Shop
