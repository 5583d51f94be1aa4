#pragma once

#include "engine/physics/Collider.h"
#include "level/world/ElementComponent.h"

#include <vector>

namespace Client {

/// Marks a physical element that the magnet pulls. It is found by the colliders on the element's own object.
class AffectedByMagnet final : public ::Code::Client::Quarlow::ElementComponent {
public:
    /// For every collider on and below the object. None gives each its own surface back.
    void ApplyPhysicsMaterial(const Ref<Engine::SurfaceMaterial>& material);

    static void Describe(TypeDescription<AffectedByMagnet>& type);

private:
    struct CachedCollider {
        Handle<Engine::Collider> collider;
        Ref<Engine::SurfaceMaterial> ownSurface;
    };
    std::vector<CachedCollider> cachedColliders;
};

} // namespace Client
