#pragma once

#include "content/authoring/AuthoringNames.h"

#include <vector>

namespace Engine {
class Body;
class Collider;
} // namespace Engine

namespace LevelEditing {

/// Measures by colliders, without simulating.
class PhysicsUtilities {
public:
    using Colliders = std::vector<Handle<Engine::Collider>>;

    static bool Overlaps(const Colliders& collidersA, const Colliders& collidersB);
    /// The least distance that was found free, in the direction in which B lies from A. Moves A to the origin, and
    /// leaves B where the search ended.
    static float FindMinimumSeparation(
        SceneObject& objectA, SceneObject& objectB, float minRange, float maxRange, float tolerance, int maxIterations);
    /// How deep they stand in each other sideways; what only rests on the other doesn't count.
    static float GetXZSeparationDistance(const Engine::Body& a, const Engine::Body& b);
};

} // namespace LevelEditing
