/*
 * Answers questions from the stores and turns each change into a give or a spend at the shop. Free
 * tokens and passes are items with names of their own: for "Life", tokens are counted under
 * "Life_FreeToken" and a pass holds its seconds under "Life_Unlimited". Callers use the plain
 * name; the suffix is put on for the stores and taken off again for the events of passes.
 */
#include "economy/inventory/Inventory.h"

#include "economy/inventory/InventoryGameItems.h"
#include "economy/inventory/InventorySuffixes.h"
#include "economy/purchasing/IShop.h"

namespace KorvaneModules::InventoryItems {

namespace {

std::string FreeTokenOf(std::string_view item)
{
    return InventorySuffixes::With(item, InventorySuffixes::FREE_TOKEN);
}

std::string PassOf(std::string_view item)
{
    return InventorySuffixes::With(item, InventorySuffixes::UNLIMITED);
}

std::string ItemOfPass(std::string_view pass)
{
    // A name without the ending comes back unchanged.
    return InventorySuffixes::Without(pass, InventorySuffixes::UNLIMITED);
}

} // namespace

Inventory::Inventory(Ref<Purchasing::IShop> shop, Ref<IMaxItems> maxItems,
    Ref<IQuantifiedInventory> quantifiedInventory, Ref<IUnlimitedInventory> unlimitedInventory,
    Ref<IQuantifiedItemRegeneration> regeneration)
    : shop(std::move(shop))
    , maxItems(std::move(maxItems))
    , quantifiedInventory(std::move(quantifiedInventory))
    , unlimitedInventory(std::move(unlimitedInventory))
    , regeneration(std::move(regeneration))
{
    // `this->` is needed: the parameter of the same name hides the member and has already been
    // moved from. The store raises the pass's name, so "Life_Unlimited" is turned into "Life"
    // before listeners hear of it.
    passAdded = this->unlimitedInventory->UnlimitedItemAdded().Subscribe(
        [this](const std::string& pass) { unlimitedItemTimeAdded.Raise(ItemOfPass(pass)); });
    passExpired = this->unlimitedInventory->UnlimitedItemExpired().Subscribe(
        [this](const std::string& pass) { unlimitedItemTimerExpired.Raise(ItemOfPass(pass)); });
}

bool Inventory::IsEligibleForUse(std::string_view item) const
{
    return GetAmount(item) > 0 || IsItemCurrentlyUnlimited(item) || HasFreeToken(item);
}

void Inventory::Add(std::string_view item, int32_t amount, std::string_view sourceContext)
{
    shop->Give(InventoryGameItems::AmountOf(item, amount), {.SourceCategory = std::string(sourceContext)});
}

void Inventory::Consume(std::string_view item, int32_t amount, std::string_view sourceContext)
{
    // Whether enough is held isn't checked here. For a pass nothing is taken, as
    // `InventoryGameItemHandler::Withdraw` skips names with that ending.
    shop->Spend(InventoryGameItems::AmountOf(item, amount), {.SourceCategory = std::string(sourceContext)});
}

bool Inventory::HasEnough(std::string_view item, int32_t requiredAmount) const
{
    // Amounts are read as at least 0, so a requirement of 0 or less is met even for an unknown
    // item.
    return GetAmount(item) >= requiredAmount;
}

bool Inventory::HasFreeToken(std::string_view item) const
{
    return GetAmount(FreeTokenOf(item)) > 0;
}

void Inventory::AddFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext)
{
    Add(FreeTokenOf(item), amount, sourceContext);
}

void Inventory::ConsumeFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext)
{
    Consume(FreeTokenOf(item), amount, sourceContext);
}

bool Inventory::IsItemCurrentlyUnlimited(std::string_view item) const
{
    return unlimitedInventory->ExistsAndIsActive(PassOf(item));
}

int32_t Inventory::UnlimitedSecondsLeft(std::string_view item) const
{
    return static_cast<int32_t>(unlimitedInventory->GetTimeLeft(PassOf(item)).count());
}

void Inventory::AddUnlimitedSeconds(std::string_view item, int32_t seconds, std::string_view sourceContext)
{
    // For a pass the amount means seconds: 600 for "Life" becomes 600 of "Life_Unlimited", and the
    // ending makes the handler pass it to the unlimited store instead of the counted one.
    Add(PassOf(item), seconds, sourceContext);
}

int32_t Inventory::GetSecondsLeftUntilItemRegenerate(std::string_view item) const
{
    return regeneration->GetTimeLeftInSeconds(item);
}

} // namespace KorvaneModules::InventoryItems
