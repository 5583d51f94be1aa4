#pragma once

#include "level/world/Element.h"

namespace Engine {
class Collider;
class Mesh;
} // namespace Engine

namespace Code::Client::Quarlow::VisualObjects {

/// Works out the circle on the ground round an element.
class BoundsCalculations {
public:
    using SphericalBounds = KorvaneModules::Quarlow::SphericalBounds;

    /// Only moved: the root's rotation and scale don't count.
    static Engine::Box GetScaledBoundsInRootSpace(const Engine::Box& bounds, const Transform& rootTransform);
    /// A sphere as it is authored, a box or mesh by its box in the world. Empty for all others, and for none.
    static SphericalBounds CalculateXZRadius(const Engine::Collider* collider, const Transform& rootTransform);
    static SphericalBounds CalculateXZRadius(const Engine::Box& colliderBounds, const Transform& rootTransform);
    /// Round the mean of its vertices.
    static SphericalBounds CalculateXZRadiusFromMesh(const Engine::Mesh& mesh, Vector3 scale);
};

} // namespace Code::Client::Quarlow::VisualObjects
