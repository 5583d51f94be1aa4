/*
 * Tops up the player's lives to a starting number, and leaves them alone when there are enough.
 */
#include "meta/mainflow/StartingLives.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"

#include <algorithm>

namespace Client::FirstTimePlaying {

namespace {

constexpr int MostLives = 5;

} // namespace

void StartingLives::FillUp(KorvaneModules::InventoryItems::IInventory& inventory)
{
    // The inventory's own limit wins where it is lower: with 3 allowed and 2 held, 1 is added.
    const int full = std::min(MostLives, inventory.GetMaxAllowedAmount(Quarlow::Items::LIVES));
    const int lives = inventory.GetAmount(Quarlow::Items::LIVES);
    if (lives < full)
        inventory.Add(Quarlow::Items::LIVES, full - lives, REASON);
}

} // namespace Client::FirstTimePlaying
