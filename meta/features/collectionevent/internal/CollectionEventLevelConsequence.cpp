/*
 * Warns of the special items that would be lost with a level, by telling whether there are any and
 * supplying a copy of the visual for them.
 */
#include "meta/features/collectionevent/internal/CollectionEventLevelConsequence.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/CollectionEventElementCollectorSystem.h"

namespace Client {

CollectionEventLevelConsequence::CollectionEventLevelConsequence(Ref<ICollectionEventInfo> info)
    : info(std::move(info))
{
}

bool CollectionEventLevelConsequence::IsRelevant(KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices)
{
    const auto* const collector = levelPlayServices.World().GetSystem<CollectionEventElementCollectorSystem>();
    // The collector is tested before it is used, as a world without that system gives null. With
    // nothing collected yet there is nothing to lose, so no warning is due.
    return info->IsEventActive() && collector && !collector->ElementsCollected().empty();
}

SceneObject& CollectionEventLevelConsequence::GetVisualToShow()
{
    return Engine::Scene::Copy(*Engine::Resources::Load<SceneObject>("CollectionEvent/ConsequenceCollectionEvent"));
}

} // namespace Client
