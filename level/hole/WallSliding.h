#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

/// What is left of a step on the ground when walls are touched at these points. Along a wall it goes on, slower the
/// more straight it was headed into it; between walls that are not one straight line it ends. `position` itself never
/// gets into a wall.
Vector3 SlideAlongWalls(Vector3 position, Vector3 way, const std::vector<Vector3>& contacts);

} // namespace Client::Quarlow
