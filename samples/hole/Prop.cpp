/*
 * Keeps a prop frozen as scenery until something wakes it, and tells how large it is and whether
 * it has sunk. Start measures and freezes it; a later contact or a direct call to WakeUp frees it
 * together with its neighbours. The extents from Start serve both the search for neighbours and
 * Size, so tilting does not change them.
 */
#include "samples/hole/Prop.h"

#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <array>
#include <vector>

using namespace Engine;

namespace HoleSample {

void Prop::Start()
{
    body = GetSceneObject().Find<Body>();
    startTime = Clock::GameTime();
    extents = WorldBox().extents;
    // A prop that was woken before its start must not be frozen again.
    if (!hasWokenUp) {
        body->SetKinematic(true);
        body->Sleep();
    }
}

void Prop::ContactBegan(const Contact& contact)
{
    // Contacts during the first moments, and those with other layers, leave the prop asleep.
    if (Clock::GameTime() - startTime > QuietStart && contact.other.Layer() == GetSceneObject().Layer())
        WakeUp();
}

void Prop::WakeUp()
{
    // A stack wakes as a whole; a list instead of a call in a call, because stacks can be high.
    std::vector<Prop*> waking = {this};
    while (!waking.empty()) {
        Prop& prop = *waking.back();
        waking.pop_back();
        // A prop can be queued by several neighbours; the flag lets it through once, which also
        // ends the loop.
        if (std::exchange(prop.hasWokenUp, true))
            continue;
        prop.body->SetKinematic(false);
        prop.body->SetUsesGravity(true);
        prop.body->WakeUp();

        std::array<Handle<Collider>, MostNeighbours> near;
        const float shortest = std::min({prop.extents.x, prop.extents.y, prop.extents.z});
        const float longest = std::max({prop.extents.x, prop.extents.y, prop.extents.z});
        // The search leans upwards, to what rests on the prop: extents of (1, 0.5, 1) give a
        // sphere of radius 1 whose centre is 1 above the position.
        const Vector3 above = prop.GetTransform().Position() + Vector3::Up * (shortest * 2.0f);
        const size_t count = Physics::OverlapSphere(above, longest, near, Layers::Mask("CollectableObjects"));
        for (size_t i = 0; i < count; ++i) {
            const Handle<Prop> neighbour = near[i]->GetSceneObject().FindAbove<Prop>();
            if (neighbour && !neighbour->hasWokenUp)
                waking.push_back(neighbour.Get());
        }
    }
}

Box Prop::WorldBox() const
{
    const std::vector<Handle<Collider>> colliders = GetSceneObject().FindAllBelow<Collider>();
    // Starts from a real box, not an empty one at the origin, so at least one collider is
    // required.
    Box box = colliders.front()->WorldBox();
    for (const Handle<Collider>& collider : colliders)
        box.Encapsulate(collider->WorldBox());
    return box;
}

bool Prop::IsBelowGround() const
{
    // The cheap test of the position comes first and spares most props the walk over their
    // colliders.
    return GetTransform().Position().y <= 0.0f && WorldBox().Max().y <= 0.0f;
}

float Prop::Size() const
{
    return 2.0f * std::max({extents.x, extents.y, extents.z});
}

} // namespace HoleSample
