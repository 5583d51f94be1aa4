/*
 * Gathers the physical elements of the world and, in each late update, emits a stamp for the hole
 * and for each of them that slides along the ground. Elements reach the list through `Watch`,
 * either from the first sweep in `Start` or from the subscription. Without a world above it, the
 * component does nothing.
 */
#include "content/ground/SnowTrails.h"

#include "engine/render/Particles.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/MainWorld.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>

namespace Client::Snow {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::PhysicalElement;

namespace {

constexpr float SlowestTrail = 0.3f; // units a second along the ground
constexpr float TouchingHeight = 0.15f; // of a thing's underside

} // namespace

void SnowTrails::Start()
{
    world = GetSceneObject().FindAbove<KorvaneModules::Quarlow::MainWorld>();
    if (!world)
        return;
    for (const Handle<Element>& element : world->Elements().IterateElements())
        Watch(*element);
    // The loop took the elements already there; this takes those added later.
    elementAdded = world->Elements().ElementAdded().Subscribe([this](const Element& element) { Watch(element); });
}

void SnowTrails::Watch(const Element& element)
{
    if (const Handle<PhysicalElement> thing = element.TryGetElementComponent<PhysicalElement>())
        things.push_back(thing);
}

void SnowTrails::LateUpdate()
{
    if (!world)
        return;
    Stamp(world->Hole().WorldPosition(), world->Hole().Size() * 0.5f);
    for (const Handle<PhysicalElement>& thing : things) {
        // Entries are not removed from the list, so empty handles are passed over here.
        if (!thing || !thing->HasWokenUp() || !thing->IsActiveAndEnabled())
            continue;
        const Vector3 velocity = thing->Rigidbody().Velocity();
        // Height is left out of the speed, so a thing that falls straight down leaves no trail.
        if (Vector2{velocity.x, velocity.z}.Length() < SlowestTrail)
            continue;
        const Engine::Box& bounds = thing->GetElement().bounds;
        const Engine::Box placed = bounds.Transformed(thing->GetTransform().LocalToWorld());
        // The centre must be above ground, which leaves out things that have sunk in halfway. The
        // radius comes from the box before it is placed, as the placed one can grow when the thing
        // turns.
        if (placed.center.y > 0.0f && placed.Min().y < TouchingHeight)
            Stamp(placed.center, std::min(bounds.extents.x, bounds.extents.z));
    }
}

void SnowTrails::Stamp(Vector3 place, float radius) const
{
    stamps->Emit({place.x, 0.0f, place.z}, Vector3::Zero, radius, Engine::Color::White);
}

void SnowTrails::Describe(TypeDescription<SnowTrails>& type)
{
    type.Is<Component>().Stored<&SnowTrails::stamps>("stamps");
}

} // namespace Client::Snow
