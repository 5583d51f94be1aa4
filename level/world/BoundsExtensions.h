#pragma once

#include "engine/math/Box.h"
#include "engine/math/Quaternion.h"

#include <array>

namespace Engine {
class Transform;
}

namespace KorvaneModules::Quarlow {

class BoundsExtensions {
public:
    /// From the least corner to the greatest; x changes first, then y, then z.
    static std::array<Engine::Vector3, 8> GetWorldCorners(
        const Engine::Box& bounds, const Engine::Transform& transform);
    /// The upright box round the turned one. It turns round the origin, not round its own centre.
    static Engine::Box RotateBounds(const Engine::Box& bounds, Engine::Quaternion rotation);
    /// Half of its longer side on the ground.
    static float XZRadius(const Engine::Box& bounds);
};

} // namespace KorvaneModules::Quarlow
