/*
 * Ties a collider in the scene to its record in the physics world. Whether state is set decides
 * the path: with it, changes mark the record and the index stale and the world box is read from
 * there; without it, setters only store their value and the box is worked out from the local one.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Body.h"
#include "engine/physics/internal/World.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::SetTrigger(bool value)
{
    isTrigger = value;
    MarkReshaped();
}

void Collider::SetSurface(Ref<SurfaceMaterial> value)
{
    surface = std::move(value);
    MarkReshaped();
}

Handle<Body> Collider::AttachedBody() const
{
    return GetSceneObject().FindAbove<Body>();
}

Box Collider::WorldBox() const
{
    if (!state)
        return LocalBox().Transformed(GetTransform().LocalToWorld());
    // The kept bounds may lag behind a change, so they are refreshed before they are read.
    Physics::CurrentWorld()->index.Refresh(*state);
    return Box::FromMinMax(FromBullet(state->lower), FromBullet(state->upper));
}

void Collider::Enabled()
{
    if (Physics::World* const world = Physics::CurrentWorld())
        world->Add(*this);
}

void Collider::Disabled()
{
    // A collider that was enabled without a world has no state and nothing to remove.
    if (state)
        Physics::CurrentWorld()->Remove(*this);
}

void Collider::MarkReshaped()
{
    if (!state)
        return;
    state->isStale = true;
    state->isReshaped = true;
    Physics::CurrentWorld()->index.MarkStale();
}

void Collider::Describe(TypeDescription<Collider>& type)
{
    type.Is<Component>().Stored<&Collider::isTrigger>("isTrigger").Stored<&Collider::surface>("surface", Optional);
}

} // namespace Engine
