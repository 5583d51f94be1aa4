/*
 * Waits for its own element to be collected, then makes new elements at the hole one at a time and
 * throws each upwards with a spin. The work runs as a fiber in the shared pool, apart from the
 * spawner, so it checks before each element that the spawner and the world are still there.
 */
#include "content/props/ElementSpawnerAtCollection.h"

#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberCtrl.h"
#include "fibers/FiberPool.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"
#include "level/world/PhysicalElement.h"

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::ILevelPlayServices;
using KorvaneModules::Quarlow::PhysicalElement;

void ElementSpawnerAtCollection::Initialize()
{
    // The subscription is kept in a member because the callback holds a bare this.
    elementCollected = Services().World().ElementCollected().Subscribe(
        [this](const Element& element) { WorldOnElementCollected(element); });
}

void ElementSpawnerAtCollection::WorldOnElementCollected(const Element& element)
{
    // The event reports other elements too, so the scene objects are compared by address.
    if (&element.GetSceneObject() == &GetSceneObject())
        FiberCtrl::Pool().Run(SpitOut(*this, ServicesRef(), Services().World().WorldRoot()));
}

// Static, with its arguments by value, because the routine goes on after the caller has returned
// and may outlast the spawner. The handles can be tested for that; a this pointer couldn't.
Fibers::Routine ElementSpawnerAtCollection::SpitOut(Engine::Handle<ElementSpawnerAtCollection> spawner,
    Engine::Ref<ILevelPlayServices> services, Engine::Handle<Engine::Transform> world)
{
    // The level may end between two of them.
    for (int i = 0; world && spawner && i < spawner->amount; ++i) {
        Element& element =
            services->World().CreateElement(spawner->elementId.Value(), services->Hole().WorldPosition(), {});
        auto& physicalElement = element.GetElementComponent<PhysicalElement>();
        physicalElement.WakeUp();

        // With a spread of 1, x and z stay within 0.5 of zero beside a y of 1, which is at most
        // about 35 degrees from upright. Normalizing afterwards keeps the speed at upwardForce,
        // whatever the tilt.
        Engine::Vector3 direction = Engine::Vector3::Up;
        direction.x = (Engine::Random::Value() - 0.5f) * spawner->spread;
        direction.z = (Engine::Random::Value() - 0.5f) * spawner->spread;
        Engine::Vector3 axis;
        axis.x = Engine::Random::Range(-1.0f, 1.0f);
        axis.y = Engine::Random::Range(-1.0f, 1.0f);
        axis.z = Engine::Random::Range(-1.0f, 1.0f);
        Engine::Body& body = physicalElement.Rigidbody();
        body.Add(direction.Normalized() * spawner->upwardForce, Engine::Force::VelocityChange);
        body.AddTorque(axis.Normalized() * spawner->torque, Engine::Force::VelocityChange);
        // With the defaults, the fifth element comes about 0.2 seconds after the first.
        co_yield Fibers::Fiber::Wait(spawner->stagger);
    }
}

void ElementSpawnerAtCollection::Describe(Engine::TypeDescription<ElementSpawnerAtCollection>& type)
{
    type.Is<ElementComponent>()
        .Stored<&ElementSpawnerAtCollection::elementId>("elementId")
        .Stored<&ElementSpawnerAtCollection::amount>("amount")
        .Stored<&ElementSpawnerAtCollection::upwardForce>("upwardForce")
        .Stored<&ElementSpawnerAtCollection::spread>("spread")
        .Stored<&ElementSpawnerAtCollection::stagger>("stagger")
        .Stored<&ElementSpawnerAtCollection::torque>("torque");
}
