#pragma once

#include "content/authoring/LevelBaker.h"

namespace LevelEditing {

class StandIns;

/// One fault for each group, or pair of groups, and reason: the first thing that has it stands for all.
std::vector<LayoutFault> CheckLayout(
    const LevelSceneRootComponent& root, const SceneObject& layout, const StandIns& standIns);

} // namespace LevelEditing
