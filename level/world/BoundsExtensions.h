#pragma once

#include "engine/math/Box.h"
#include "engine/math/Quaternion.h"

#include <array>
#include <optional>

namespace Engine {
class SceneObject;
class Transform;
} // namespace Engine

namespace KorvaneModules::Quarlow {

class BoundsExtensions {
public:
    /// From the least corner to the greatest; x changes first, then y, then z.
    static std::array<Engine::Vector3, 8> GetWorldCorners(
        const Engine::Box& bounds, const Engine::Transform& transform);
    /// All eight corners.
    static bool IsBelowGround(const Engine::Box& bounds, const Engine::Transform& transform);
    /// The upright box round the turned one. It turns round the origin, not round its own centre.
    static Engine::Box RotateBounds(const Engine::Box& bounds, Engine::Quaternion rotation);
    /// Half of its longer side on the ground.
    static float XZRadius(const Engine::Box& bounds);

    /// In the world, round those on the object and its active children; a zero box at the origin when there is none.
    static Engine::Box CalculateCombinedBoundsForColliders(const Engine::SceneObject& object);
    /// The same of what is drawn; a unit box at the object when there is nothing.
    static Engine::Box GetBounds(const Engine::SceneObject& object);
    /// Round a list of drawers or of colliders; none when it is empty.
    static std::optional<Engine::Box> WorldBoxRound(const auto& parts)
    {
        if (parts.empty())
            return std::nullopt;
        Engine::Box all = parts.front()->WorldBox();
        for (size_t i = 1; i < parts.size(); ++i)
            all.Encapsulate(parts[i]->WorldBox());
        return all;
    }
};

} // namespace KorvaneModules::Quarlow
