/*
 * Swaps the surfaces of an element's colliders for a given material and back again.
 */
#include "level/boosters/AffectedByMagnet.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void AffectedByMagnet::ApplyPhysicsMaterial(const Ref<Engine::SurfaceMaterial>& material)
{
    // Own surfaces have to be recorded before the first swap; searching again later would record
    // the magnet's material as a collider's own. Colliders added after that are not covered.
    if (cachedColliders.empty()) {
        for (const auto& collider : GetSceneObject().FindAllBelow<Engine::Collider>(Engine::Search::All))
            cachedColliders.push_back({collider, collider->Surface()});
    }
    for (const auto& [collider, ownSurface] : cachedColliders) {
        if (collider)
            collider->SetSurface(material ? material : ownSurface);
    }
}

void AffectedByMagnet::Describe(TypeDescription<AffectedByMagnet>& type)
{
    type.Is<::Code::Client::Quarlow::ElementComponent>();
}

} // namespace Client
