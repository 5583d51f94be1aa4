#pragma once

#include "economy/inventory/PersistedQuantifiedInventory.h"
#include "economy/inventory/UnlimitedInventory.h"
#include "economy/items/IGameItemConsumer.h"

namespace KorvaneModules::InventoryItems {

/// Where the shop's deliveries and payments reach the inventory's stores. It knows no limits: what was bought arrives.
class InventoryGameItemHandler final : public GameItems::IGameItemConsumer, public GameItems::IWithdrawable {
public:
    InventoryGameItemHandler(
        Ref<IQuantifiedInventory> quantifiedInventory, Ref<IUnlimitedInventory> unlimitedInventory);

    std::string DomainId() const override;
    /// Refuses negative amounts.
    bool TryConsumeGameItem(const GameItems::GameItemAmount& item, const std::string& descriptionOfOrigin) override;
    /// True for every item of the inventory, however little of it is held.
    bool CanWithdraw(const GameItems::GameItemAmount& item) const override;
    /// At most what is held, and never a pass.
    void Withdraw(const GameItems::GameItemAmount& item) override;

private:
    const Ref<IQuantifiedInventory> quantifiedInventory;
    const Ref<IUnlimitedInventory> unlimitedInventory;
};

} // namespace KorvaneModules::InventoryItems
