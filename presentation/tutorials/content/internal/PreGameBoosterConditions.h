/*
 * Declares a shared condition on a booster and its two concrete forms. The split keeps the rule
 * and the gift in one place, so that they can't drift apart between boosters.
 */
#pragma once

#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/views/ITutorialCondition.h"

namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace Quarlow {
class IBooster;
class IBoosters;
} // namespace Quarlow
} // namespace KorvaneModules

namespace Client {

/// Holds once a booster is unlocked. Each start of its tutorial makes the booster free for one level, and gives some.
class PreGameBoosterViewTutorialCondition : public ViewTutorials::ITutorialCondition {
public:
    // Both overrides are final: a derived class chooses the booster but can't change when the
    // tutorial may run or what it gives.
    bool CanRun() const final;
    void TutorialIsAboutToRun() final;

protected:
    using IBoosters = KorvaneModules::Quarlow::IBoosters;
    using IInventory = KorvaneModules::InventoryItems::IInventory;

    // Protected, as the class is only a base. `boosterId` is used during construction only, to
    // find the booster.
    PreGameBoosterViewTutorialCondition(
        const char* boosterId, const Ref<IBoosters>& boosters, Ref<IInventory> inventory);

private:
    // Set at construction and never exchanged; its id also tells the inventory what to add.
    const Ref<KorvaneModules::Quarlow::IBooster> booster;
    const Ref<IInventory> inventory;
};

// The condition for the booster "PermanentSizeIncrease".
class PreGameSizeUpBoosterViewTutorialCondition final : public PreGameBoosterViewTutorialCondition {
public:
    PreGameSizeUpBoosterViewTutorialCondition(const Ref<IBoosters>& boosters, Ref<IInventory> inventory);

    static void Describe(TypeDescription<PreGameSizeUpBoosterViewTutorialCondition>& type);
};

// The condition for the booster "TimeIncrease".
class PreGameTimeUpBoosterViewTutorialCondition final : public PreGameBoosterViewTutorialCondition {
public:
    PreGameTimeUpBoosterViewTutorialCondition(const Ref<IBoosters>& boosters, Ref<IInventory> inventory);

    static void Describe(TypeDescription<PreGameTimeUpBoosterViewTutorialCondition>& type);
};

} // namespace Client
