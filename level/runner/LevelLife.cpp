/*
 * Takes one life when an attempt starts and notes in `payment` where it came from, so that
 * `Return` can put it back in the same place.
 */
#include "level/runner/LevelLife.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"

#include <utility>

namespace Client::Quarlow {

using KorvaneModules::InventoryItems::IInventory;

void LevelLife::Consume(IInventory& inventory)
{
    constexpr const char* reason = "StartedLevel";
    // Without this reset, a payment kept from an earlier attempt would outlast the early return
    // below and be given back later.
    payment = Payment::Nothing;
    if (inventory.IsItemCurrentlyUnlimited(Items::LIVES))
        return;
    if (inventory.HasEnough(Items::LIVES, 1)) {
        payment = Payment::FromStock;
        inventory.Consume(Items::LIVES, 1, reason);
    } else if (inventory.HasFreeToken(Items::LIVES)) {
        payment = Payment::FreeToken;
        inventory.ConsumeFreeTokens(Items::LIVES, 1, reason);
    }
}

void LevelLife::Return(IInventory& inventory)
{
    constexpr const char* reason = "CompletedLevel";
    // Reading the note also clears it, so a second `Return` in a row adds nothing.
    switch (std::exchange(payment, Payment::Nothing)) {
    case Payment::Nothing:
        break;
    case Payment::FromStock:
        inventory.Add(Items::LIVES, 1, reason);
        break;
    case Payment::FreeToken:
        inventory.AddFreeTokens(Items::LIVES, 1, reason);
        break;
    }
}

} // namespace Client::Quarlow
