/*
 * Switches the parts of a booster's button between its locked and unlocked look, and picks the
 * mark for what the player has. It keeps no state: each Show sets every part anew except the icon,
 * whose sprite is left to the caller.
 */
#include "meta/hud/internal/BoosterButtonFace.h"

#include "assets/localization/L.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/boosters/IBooster.h"

namespace Client::Quarlow {

void BoosterButtonFace::Show(const IBooster& booster, int amount, bool isFree)
{
    const bool isUnlocked = booster.IsUnlocked();
    lockedPivot->SetActive(!isUnlocked);
    lockedLabel->SetText(L::Format("Level {0}", booster.UnlocksAtLevel()));
    unlockedPivot->SetActive(isUnlocked);
    freePivot->SetActive(isFree);
    // Free hides both stock marks. Otherwise the two conditions are opposites, so one of them
    // shows: an amount of 3 gives the number, 0 gives the out-of-stock mark.
    amountPivot->SetActive(!isFree && amount > 0);
    outOfStockPivot->SetActive(!isFree && amount <= 0);
    amountLabel->SetText(std::to_string(amount));
}

void BoosterButtonFace::Describe(TypeDescription<BoosterButtonFace>& type)
{
    type.Is<Component>()
        .Stored<&BoosterButtonFace::icon>("icon")
        .Stored<&BoosterButtonFace::lockedPivot>("lockedPivot")
        .Stored<&BoosterButtonFace::lockedLabel>("lockedLabel")
        .Stored<&BoosterButtonFace::unlockedPivot>("unlockedPivot")
        .Stored<&BoosterButtonFace::amountPivot>("amountPivot")
        .Stored<&BoosterButtonFace::outOfStockPivot>("outOfStockPivot")
        .Stored<&BoosterButtonFace::freePivot>("freePivot")
        .Stored<&BoosterButtonFace::amountLabel>("amountLabel");
}

} // namespace Client::Quarlow
