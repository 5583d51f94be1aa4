#include "presentation/tutorials/content/ViewTutorialsConditionsSystem.h"

#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/content/internal/PreGameBoosterConditions.h"

namespace Client {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Quarlow::IBoosters;
using ViewTutorials::ITutorialConditionRegistry;

ViewTutorialsConditionsSystem::ViewTutorialsConditionsSystem(const Ref<ITutorialConditionRegistry>& conditionRegistry,
    const Ref<IBoosters>& boosters, const Ref<IInventory>& inventory)
{
    conditionRegistry->AddCondition(MakeRef<PreGameSizeUpBoosterViewTutorialCondition>(boosters, inventory));
    conditionRegistry->AddCondition(MakeRef<PreGameTimeUpBoosterViewTutorialCondition>(boosters, inventory));
}

void ViewTutorialsConditionsSystem::Describe(TypeDescription<ViewTutorialsConditionsSystem>& type)
{
    type.Is<ISystemComposer>().Built<ITutorialConditionRegistry, IBoosters, IInventory>(
        "conditionRegistry", "boosters", "inventory");
}

} // namespace Client
