#pragma once

#include "content/authoring/AuthoringNames.h"
#include "level/records/LevelData.h"

#include <vector>

namespace LevelEditing {

class LevelSceneRootComponent;

/// Those below the objects that are marked as `LevelSerializableItem`, in the order of the scene.
std::vector<Handle<Element>> ExportedElements(const SceneObject& layout);
/// Throws for a goal that the level doesn't hold.
Ref<KorvaneModules::LevelAssetFramework::LevelData> ExportScene(
    const LevelSceneRootComponent& root, const SceneObject& layout);

} // namespace LevelEditing
