/*
 * Hands boosters out to a view's buttons, one for each call and in the order of the list. A button
 * counts as free until it has a booster, so the third call normally fills the third button.
 */
#include "meta/hud/IPreGameBoostersView.h"

#include "engine/core/Log.h"
#include "level/boosters/IBooster.h"
#include "meta/hud/PreGameBoosterButton.h"

namespace Client::Quarlow {

void IPreGameBoostersView::InitializePreGameBoosterButton(Ref<ILevelPreGameBoosters> levelPreGameBoosters,
    Ref<KorvaneModules::Quarlow::IBooster> booster, const Icons::IInventoryIcons& inventoryIcons,
    KorvaneModules::InventoryItems::IInventory& inventory) const
{
    for (const Handle<PreGameBoosterButton>& button : PreGameBoosterButtons()) {
        if (!button->Booster()) {
            // Moving inside the loop is fine only because the return follows. When no button is
            // free nothing has been moved, and the log below can still read the booster's id.
            button->Initialize(std::move(levelPreGameBoosters), std::move(booster), inventoryIcons, inventory);
            return;
        }
    }
    Engine::Log::Error(
        "Not enough PreGameBoosterButtons in MainLevelsPreGameView to initialize all boosters: {}", booster->Id());
}

} // namespace Client::Quarlow
