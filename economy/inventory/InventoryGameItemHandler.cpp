/*
 * Takes game items of the inventory's domain and books them in one of two stores, chosen by the
 * ending of the name: passes go to the unlimited store, all others, free tokens included, to the
 * counted one.
 */
#include "economy/inventory/InventoryGameItemHandler.h"

#include "economy/inventory/InventoryGameItems.h"
#include "economy/inventory/InventorySuffixes.h"

namespace KorvaneModules::InventoryItems {

using GameItems::GameItemAmount;

namespace {

bool IsOurs(const GameItemAmount& item)
{
    // The item's name is optional in an id. The methods below dereference it only after this
    // check.
    return item.Id.Domain == InventoryGameItems::DOMAIN && item.Id.Item;
}

} // namespace

InventoryGameItemHandler::InventoryGameItemHandler(
    Ref<IQuantifiedInventory> quantifiedInventory, Ref<IUnlimitedInventory> unlimitedInventory)
    : quantifiedInventory(std::move(quantifiedInventory))
    , unlimitedInventory(std::move(unlimitedInventory))
{
}

std::string InventoryGameItemHandler::DomainId() const
{
    return InventoryGameItems::DOMAIN;
}

bool InventoryGameItemHandler::TryConsumeGameItem(const GameItemAmount& item, const std::string&)
{
    // Negative amounts are turned away here because the counted store would throw for them. An
    // amount of 0 is accepted.
    if (!IsOurs(item) || item.Amount < 0)
        return false;
    if (InventoryItemTypeChecker::IsUnlimitedItemType(*item.Id.Item))
        unlimitedInventory->Add(*item.Id.Item, item.Amount);
    else
        quantifiedInventory->Add(*item.Id.Item, item.Amount);
    return true;
}

bool InventoryGameItemHandler::CanWithdraw(const GameItemAmount& item) const
{
    return IsOurs(item);
}

void InventoryGameItemHandler::Withdraw(const GameItemAmount& item)
{
    // Foreign items and passes are skipped without a sign to the caller.
    if (IsOurs(item) && !InventoryItemTypeChecker::IsUnlimitedItemType(*item.Id.Item))
        quantifiedInventory->Consume(*item.Id.Item, item.Amount);
}

} // namespace KorvaneModules::InventoryItems
