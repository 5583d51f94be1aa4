#pragma once

#include "engine/core/Handle.h"

namespace Client {
class PathfindingAgentElement;
}
namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

struct PathScene {
    KorvaneModules::Quarlow::ILevelPlayServices& level;
    Engine::Handle<Client::PathfindingAgentElement> duck;
};

/// The first level with the cell grid, both drawers and one agent; and the three other builders of meshes from cells:
/// tiles round the level, and two models of its map.
PathScene StartPathScene();
