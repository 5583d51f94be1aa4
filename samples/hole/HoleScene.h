#pragma once

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

/// The game's own hole on a meadow full of things, without goals, clock or interface. What it gives lives as long as
/// the scene.
KorvaneModules::Quarlow::ILevelPlayServices& StartHoleScene();
