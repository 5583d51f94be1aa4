#pragma once

namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace Client::FirstTimePlaying {

/// While a player is new, lives cost nothing: each start of the game fills them up, and so does a level that wasn't
/// won, and whoever would sell some.
struct StartingLives {
    static constexpr const char* REASON = "FirstTimePlaying";

    /// Up to 5, or to a lower limit.
    static void FillUp(KorvaneModules::InventoryItems::IInventory& inventory);
};

} // namespace Client::FirstTimePlaying
