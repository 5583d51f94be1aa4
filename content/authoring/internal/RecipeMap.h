#pragma once

#include "content/authoring/LevelRecipe.h"

namespace LevelEditing {

/// All that a recipe says about the level as a whole. Throws for ground that the game would refuse by its size.
LevelSceneRootComponent::EditorMapData MapOf(const LevelRecipe& recipe);

} // namespace LevelEditing
