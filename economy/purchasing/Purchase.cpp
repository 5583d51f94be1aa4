/*
 * Builds costs and purchases, looks up the amounts of rewards and describes the purchase classes
 * for JSON.
 */
#include "economy/purchasing/Purchase.h"

#include "engine/types/TypeDescription.h"
#include "runtime/schema/ConfigSchema.h"

#include <algorithm>

namespace KorvaneModules::Purchasing {

using GameItems::GameItemAmount;

// The braces make a list with this item as its one entry.
Cost::Cost(GameItemAmount item)
    : GameItemCosts{std::move(item)}
{
}

Cost::Cost(std::vector<GameItemAmount> items)
    : GameItemCosts(std::move(items))
{
}

// GameItemCosts stays empty, so Shop logs no used items for such a cost.
Cost::Cost(std::string itemId)
    : ItemId(std::move(itemId))
{
}

Purchase::Purchase(GameItems::GameItemsPackage rewards)
    : Rewards(std::move(rewards))
{
}

Purchase::Purchase(const std::vector<GameItems::GameItem>& rewards)
{
    for (const GameItems::GameItem& reward : rewards)
        Rewards.Items.push_back(reward.ToGameItemAmount());
}

// Amounts aren't added up: with rewards of 5 and then 3 of the same id the answer is 5, not 8.
int32_t Purchase::Amount(const GameItems::GameItemId& gameItemId) const
{
    const auto found = std::ranges::find(Rewards.Items, gameItemId, &GameItemAmount::Id);
    return found == Rewards.Items.end() ? 0 : found->Amount;
}

int32_t Purchase::Amount(std::string_view item) const
{
    // Only the Item part of the id is compared, so the order of the rewards decides which domain
    // is found.
    const auto found =
        std::ranges::find_if(Rewards.Items, [item](const GameItemAmount& reward) { return reward.Id.Item == item; });
    return found == Rewards.Items.end() ? 0 : found->Amount;
}

void Purchase::Describe(TypeDescription<Purchase>& type)
{
    type.Json<&Purchase::Rewards>("Rewards").Attribute(ConfigSchema::PolymorphismEnabledAttribute(typeid(Purchase)));
}

void FreePurchase::Describe(TypeDescription<FreePurchase>& type)
{
    type.Is<Purchase>().JsonType("FreePurchase");
}

} // namespace KorvaneModules::Purchasing
