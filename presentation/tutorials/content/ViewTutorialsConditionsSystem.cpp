/*
 * Creates the game's three tutorial conditions and hands them to the registry. All of it happens
 * in the constructor, and the system keeps no reference to the conditions, the registry or the
 * services. A condition that is described but not added here never reaches the registry through
 * this system.
 */
#include "presentation/tutorials/content/ViewTutorialsConditionsSystem.h"

#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/content/internal/PreGameBoosterConditions.h"
#include "presentation/tutorials/content/internal/WinStreakViewTutorialCondition.h"

namespace Client {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Quarlow::IBoosters;
using ViewTutorials::ITutorialConditionRegistry;

ViewTutorialsConditionsSystem::ViewTutorialsConditionsSystem(const Ref<ITutorialConditionRegistry>& conditionRegistry,
    const Ref<WinStreak::IWinStreak>& winStreak, const Ref<IBoosters>& boosters, const Ref<IInventory>& inventory)
{
    conditionRegistry->AddCondition(MakeRef<WinStreakViewTutorialCondition>(winStreak));
    // Both booster conditions look up their booster while they are constructed, so `boosters` must
    // already know the two ids at this point.
    conditionRegistry->AddCondition(MakeRef<PreGameSizeUpBoosterViewTutorialCondition>(boosters, inventory));
    conditionRegistry->AddCondition(MakeRef<PreGameTimeUpBoosterViewTutorialCondition>(boosters, inventory));
}

void ViewTutorialsConditionsSystem::Describe(TypeDescription<ViewTutorialsConditionsSystem>& type)
{
    // The types and the names follow the order of the constructor's parameters; a change to one
    // needs the same change in the others.
    type.Is<ISystemComposer>().Built<ITutorialConditionRegistry, WinStreak::IWinStreak, IBoosters, IInventory>(
        "conditionRegistry", "winStreak", "boosters", "inventory");
}

} // namespace Client
