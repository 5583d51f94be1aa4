/*
 * Places the visual of a loss in a view's row, and describes the composer that gives out the
 * registry of losses.
 */
#include "meta/mainflow/LevelConsequences.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void AddConsequence(SceneObject& visual, SceneObject& row)
{
    row.Parent()->SetActive(true);
    // Keeps whatever local placement the visual came with, so position and scale are reset only
    // afterwards.
    visual.SetParent(&row, Engine::Keep::LocalPlacement);
    visual.GetTransform().SetLocalPosition({});
    visual.GetTransform().SetLocalScale(Vector3::One);
    visual.SetLayerOfSubtree(row.Layer());
}

void LevelConsequencesSystemComposer::Describe(TypeDescription<LevelConsequencesSystemComposer>& type)
{
    type.Is<ISystemComposer>().Built<>().Gives<&LevelConsequencesSystemComposer::levelConsequencesRegistry>(
        "levelConsequencesRegistry");
}

} // namespace Client
