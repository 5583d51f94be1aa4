/*
 * Links a body's settings and motion to the Bullet world. A set `state` means that the world holds
 * the body; without one, the setters for settings only store their value, and the body reads as
 * asleep and at rest. Motion lives in one of two places: in Bullet's rigid body when
 * `state->dynamic` is set, else in the fields of `state`, so reads and writes must choose alike.
 */
#include "engine/physics/Body.h"

#include "engine/physics/internal/Tuning.h"
#include "engine/physics/internal/World.h"
#include "engine/types/TypeDescription.h"

#include <BulletDynamics/Dynamics/btRigidBody.h>

#include <algorithm>

namespace Engine {

Body::Body() = default;
Body::~Body() = default;

void Body::Enabled()
{
    // Counts each enabling, also when there is no world to join.
    ++arrivals;
    if (Physics::World* const world = Physics::CurrentWorld())
        world->Add(*this);
}

void Body::Disabled()
{
    // Here and below, a set `state` is taken to imply a current world, which is why the pointer
    // isn't checked.
    if (state)
        Physics::CurrentWorld()->Remove(*this);
}

void Body::SetKinematic(bool value)
{
    if (isKinematic == value)
        return;
    isKinematic = value;
    if (state)
        Physics::CurrentWorld()->SetKinematic(*this, value);
}

void Body::SetUsesGravity(bool value)
{
    if (useGravity == value)
        return;
    useGravity = value;
    // Bullet doesn't move a sleeping body, so without this a resting one would ignore the change.
    WakeUp();
}

void Body::SetMass(float value)
{
    if (mass == value)
        return;
    mass = value;
    // The new mass isn't handed to Bullet here; the body is only marked, for the world's index to
    // catch up.
    if (state)
        Physics::CurrentWorld()->index.MarkStale(*state);
}

void Body::SetDamping(float value)
{
    damping = value;
}

void Body::SetAngularDamping(float value)
{
    angularDamping = value;
}

bool Body::IsSleeping() const
{
    if (!state)
        return true;
    return state->dynamic ? !state->Rigid()->isActive() : state->isAsleep;
}

void Body::WakeUp()
{
    if (!state)
        return;
    // Cleared in both cases, so the flag doesn't linger from an earlier `Sleep` when the body has
    // no rigid body.
    state->isAsleep = false;
    if (state->dynamic)
        state->Rigid()->activate(true);
}

void Body::Sleep()
{
    if (!state)
        return;
    // The velocities come first, because their setters wake the body and would undo the sleep set
    // below.
    SetVelocity({});
    SetAngularVelocity({});
    state->isAsleep = true;
    if (state->dynamic)
        state->Rigid()->forceActivationState(ISLAND_SLEEPING);
}

Vector3 Body::Velocity() const
{
    if (!state)
        return {};
    return FromBullet(state->dynamic ? state->Rigid()->getLinearVelocity() : state->velocity);
}

void Body::SetVelocity(Vector3 value)
{
    if (!IsDynamic())
        return;
    WakeUp();
    if (state->dynamic)
        state->Rigid()->setLinearVelocity(ToBullet(value));
    else
        state->velocity = ToBullet(value);
}

Vector3 Body::AngularVelocity() const
{
    if (!state)
        return {};
    return FromBullet(state->dynamic ? state->Rigid()->getAngularVelocity() : state->angularVelocity);
}

void Body::SetAngularVelocity(Vector3 value)
{
    if (!IsDynamic())
        return;
    WakeUp();
    if (state->dynamic)
        state->Rigid()->setAngularVelocity(ToBullet(value));
    else
        state->angularVelocity = ToBullet(value);
}

void Body::Add(Vector3 force, Force kind)
{
    if (!IsDynamic())
        return;
    WakeUp();
    switch (kind) {
    case Force::Push:
        // Pushes and accelerations are gathered in `state`, so several calls add up; the other two
        // kinds change the velocity at once.
        state->force += ToBullet(force);
        break;
    case Force::Acceleration:
        state->acceleration += ToBullet(force);
        break;
    case Force::Impulse:
        // An impulse of 10 on a mass of 2 adds 5 to the velocity. Lighter masses count as
        // `LightestMass`, which bounds the jump.
        SetVelocity(Velocity() + force / std::max(mass, Tuning::LightestMass));
        break;
    case Force::VelocityChange:
        SetVelocity(Velocity() + force);
        break;
    }
}

void Body::AddTorque(Vector3 torque, Force kind)
{
    if (!IsDynamic())
        return;
    WakeUp();
    switch (kind) {
    case Force::Push:
        state->torque += ToBullet(torque);
        break;
    case Force::Acceleration:
        state->angularAcceleration += ToBullet(torque);
        break;
    case Force::Impulse:
        // Gathered, unlike the impulse in `Add`: turning it into a spin takes the inertia, for
        // which the mass alone isn't enough.
        state->torqueImpulse += ToBullet(torque);
        break;
    case Force::VelocityChange:
        SetAngularVelocity(AngularVelocity() + torque);
        break;
    }
}

void Body::SetIncludedLayers(uint32_t mask)
{
    if (includeLayers == mask)
        return;
    includeLayers = mask;
    // Contacts were chosen by the old mask, so the world is told to filter this body anew. An
    // equal mask returned above and spares that work.
    if (state)
        Physics::CurrentWorld()->MarkRefiltered(*this);
}

void Body::SetExcludedLayers(uint32_t mask)
{
    if (excludeLayers == mask)
        return;
    excludeLayers = mask;
    if (state)
        Physics::CurrentWorld()->MarkRefiltered(*this);
}

void Body::Describe(TypeDescription<Body>& type)
{
    // Names the fields themselves, not their setters, so what the setters do besides storing isn't
    // part of this.
    type.Is<Component>()
        .Stored<&Body::isKinematic>("isKinematic")
        .Stored<&Body::useGravity>("useGravity")
        .Stored<&Body::mass>("mass")
        .Stored<&Body::damping>("damping")
        .Stored<&Body::angularDamping>("angularDamping")
        .Stored<&Body::includeLayers>("includeLayers")
        .Stored<&Body::excludeLayers>("excludeLayers");
}

} // namespace Engine
