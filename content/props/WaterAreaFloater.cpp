/*
 * Keeps an element afloat while it is in a pool. `SetWaterArea` switches the component on or off
 * and opens or closes the ground for the body. In between, `Step` measures the depth, pushes the
 * body up, rights it and stops it from slipping under the ground. `Update` reads the depth that
 * `Step` left behind and lets the pool splash when the element moves fast enough.
 */
#include "content/props/WaterAreaFloater.h"

#include "content/props/BouyancySettings.h"
#include "content/props/WaterArea.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>
#include <cmath>

using KorvaneModules::Quarlow::PhysicalElement;

namespace {

/// Turns the body upright, like a spring that is damped.
void DampenRotation(Engine::Body& body, float spring, float damping)
{
    const Engine::Vector3 up = body.GetTransform().Up();
    const float angle = Engine::AngleBetween(up, Engine::Vector3::Up);
    const Engine::Vector3 axis = Engine::Cross(up, Engine::Vector3::Up);
    // Upright or exactly upside down, the cross product vanishes and gives no axis to turn about.
    // Neither spring nor damping acts then.
    if (angle < 0.01f || axis.SquaredLength() < 1e-6f)
        return;
    // The angle is in degrees and the spring works on radians: 90 degrees with a spring of 10 give
    // about 15.7, less the damped spin.
    body.AddTorque(axis.Normalized() * (angle * Engine::DegreesToRadians * spring) - body.AngularVelocity() * damping,
        Engine::Force::Acceleration);
}

} // namespace

void WaterAreaFloater::Created()
{
    // Without a pool there is nothing to do, so it stays off until `SetWaterArea` brings one.
    SetEnabled(static_cast<bool>(waterArea));
}

void WaterAreaFloater::SetWaterArea(Engine::Handle<WaterArea> area)
{
    body = GetSceneObject().Find<Engine::Body>();
    if (submerged <= 0.0f)
        submerged = settings->defaultSubmerged;
    // Must come before `waterArea` is overwritten: `IsOverHole` reads the services through the old
    // pool, which is null on leaving.
    const bool sinks = waterArea && GetTransform().Position().y < 0.0f && IsOverHole();
    waterArea = area;
    SetEnabled(static_cast<bool>(area));

    const auto element = GetSceneObject().Find<PhysicalElement>();
    if (!element)
        return;
    if (area) {
        element->WakeUp();
        // The ground would otherwise hold the element up at the pool's rim height; the mask is
        // cleared again on leaving.
        element->Rigidbody().SetExcludedLayers(Engine::Layers::Mask("GroundCollider"));
    } else {
        element->Rigidbody().SetExcludedLayers(0);
        if (sinks)
            return; // It has left downwards, into the hole.
        // Its middle comes as high as when it stands: what has rolled over would else hang below the ground.
        const Engine::Vector3 center = GetElement().bounds.center;
        const Engine::Vector3 position = GetTransform().Position();
        // Chosen so that the centre ends at `center.y`. With a centre at height 1 and a scale of
        // 1, an upright element gets 0; one that is upside down gets 1 - (-1) = 2, and its centre,
        // now 1 below the origin, lies at 1 again.
        const float lift = center.y - (GetTransform().Rotation() * center).y;
        GetTransform().SetPosition({position.x, lift, position.z});
    }
}

void WaterAreaFloater::Step()
{
    if (!waterArea || !body)
        return;
    const Engine::Box& bounds = GetElement().bounds;
    // Runs from 1 at `submerged` 0 through 0 at 0.5 to -1 at 1, and weights the box's lower edge
    // below.
    const float side = 1.0f - 2.0f * Engine::Clamp01(submerged);
    // Held by its foot, what has capsized would hang below the ground, and that counts as swallowed.
    const Engine::Matrix4& placement = GetTransform().LocalToWorld();
    // However a box is turned, it reaches at least its smallest half extent below its centre. For
    // half extents of 0.5, 1 and 0.5 and an origin at 0, the upright centre is at 1 and the
    // underside at 0.5, so the origin counts. Capsized, the centre is at -1 and the underside, at
    // -1.5, counts.
    const float thinnest = std::min({bounds.extents.x, bounds.extents.y, bounds.extents.z});
    const float underside = placement.TransformPoint(bounds.center).y - thinnest * GetTransform().LocalScale().y;
    const float lowest = std::min(GetTransform().Position().y, underside) + (bounds.center.y - bounds.extents.y) * side;
    const float surface = waterArea->GetTransform().Position().y + settings->gravityCounterMeasure;
    // The push grows for the first unit of depth only. A surface at 0.5 and a lowest point at 0.2
    // give 0.3, which an `updriftBelow` of 40 turns into 12.
    depth = Engine::Clamp01(surface - lowest);
    body->Add({0.0f, depth * settings->updriftBelow, 0.0f}, Engine::Force::Acceleration);
    DampenRotation(*body, settings->angularSpring, settings->angularDampening);
    KeepAfloat();
}

bool WaterAreaFloater::IsOverHole() const
{
    // Callers make sure that there is a pool; its services may still be absent.
    if (!waterArea->ServicesRef())
        return false;
    const KorvaneModules::Quarlow::IHole& hole = waterArea->Services().Hole();
    const Engine::Vector3 way = GetTransform().ToWorld(GetElement().bounds.center) - hole.WorldPosition();
    // Height is ignored, and the size counts as a diameter: a hole of size 4 reaches 2 from its
    // middle.
    return std::hypot(way.x, way.z) < hole.Size() * 0.5f;
}

void WaterAreaFloater::KeepAfloat()
{
    const Engine::Vector3 middle = GetTransform().ToWorld(GetElement().bounds.center);
    // The length of the half extents is the farthest that a corner can be from the centre. Deeper
    // than that, an unscaled box is wholly under the ground, however it is turned.
    if (middle.y >= 0.0f || IsOverHole() || middle.y < -GetElement().bounds.extents.Length())
        return; // It floats, is falling into the hole, or has fallen.
    // A middle at -0.3 is raised by 0.3, to ground level. Only the downward speed is then taken
    // away, or it would sink again at once.
    GetTransform().SetPosition(GetTransform().Position() - Engine::Vector3::Up * middle.y);
    const Engine::Vector3 velocity = body->Velocity();
    body->SetVelocity({velocity.x, std::max(velocity.y, 0.0f), velocity.z});
}

void WaterAreaFloater::Update()
{
    if (!waterArea || !body || depth <= 0.0f)
        return;
    const Engine::Vector3 velocity = body->Velocity();
    // The threshold is compared with the squared sideways speed: 4 stands for 2 units a second.
    if (velocity.x * velocity.x + velocity.z * velocity.z < settings->splashThreshold)
        return;
    // Counts down only while the element is in the water and fast enough; otherwise the rest of
    // the wait is kept.
    timeToNext -= Engine::Clock::FrameTime();
    if (timeToNext > 0.0f)
        return;
    timeToNext = settings->splashInterval;
    // The clamp keeps splashes of tiny and huge elements within bounds: a radius of 2 counts as
    // 0.8.
    waterArea->EmitSplash(GetTransform().Position(), velocity * settings->splashVelocityInheritance,
        settings->particleSizeScale * std::clamp(GetElement().xzBoundingCircle.radius, 0.1f, 0.8f));
}

void WaterAreaFloater::DrawOverlay()
{
    if (!waterArea)
        return;
    Engine::Overlay::SetColor({1.0f, 0.0f, 0.0f, 0.1f});
    Engine::Overlay::Sphere(GetTransform().Position(), 0.5f);
}

void WaterAreaFloater::Describe(Engine::TypeDescription<WaterAreaFloater>& type)
{
    type.Is<ElementComponent>()
        .Stored<&WaterAreaFloater::settings>("settings", Engine::Optional)
        .Stored<&WaterAreaFloater::submerged>("submerged");
}
