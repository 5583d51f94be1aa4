#pragma once

namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace Client::Quarlow {

/// The life that one attempt at a level costs. A win gives back just what was taken.
class LevelLife {
public:
    /// Nothing while lives are unlimited, else one of the stock, else a free one.
    void Consume(KorvaneModules::InventoryItems::IInventory& inventory);
    /// Once for each `Consume`.
    void Return(KorvaneModules::InventoryItems::IInventory& inventory);
    bool IsAtStake() const { return payment != Payment::Nothing; }

private:
    enum class Payment { Nothing, FromStock, FreeToken };
    Payment payment = Payment::Nothing;
};

} // namespace Client::Quarlow
