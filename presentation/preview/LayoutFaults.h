#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Client::UI {

/// What a player would notice of a view as it lies on the screen now, one line each with the object's path: a text
/// that doesn't fit, labels or buttons that overlap or leave the safe area, a button that is too small for a finger.
std::vector<std::string> LayoutFaults(const SceneObject& view);

} // namespace Client::UI
