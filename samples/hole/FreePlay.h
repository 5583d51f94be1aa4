#pragma once

#include <string>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

/// The level of a recipe with the game's own hole, without goals, clock or interface. Baking lets frames pass, so call
/// it between frames. What it gives lives as long as the scene.
KorvaneModules::Quarlow::ILevelPlayServices& StartFreePlay(const std::string& recipePath);
