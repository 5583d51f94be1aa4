#include "level/world/PhysicalElement.h"

#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"

#include <algorithm>
#include <array>
#include <utility>

namespace KorvaneModules::Quarlow {

namespace {

constexpr double QuietStart = 1.0; // seconds in which touches wake nobody, while everything settles
constexpr size_t MostNeighbours = 5;

} // namespace

void PhysicalElement::Initialize()
{
    startTime = Engine::Clock::GameTime();
    const Vector3 extents = GetElement().LocalBounds().extents;
    minExtent = std::min({extents.x, extents.y, extents.z});
    maxExtent = std::max({extents.x, extents.y, extents.z});
    // It may come from the pool, after a life in another level.
    hasWokenUp = false;
    canWakeUpOtherElements = true;
    physicsBody->SetUsesGravity(startAwake);
    physicsBody->SetKinematic(!startAwake);
    if (!startAwake)
        physicsBody->Sleep();
}

void PhysicalElement::ContactBegan(const Engine::Contact& contact)
{
    if (Engine::Clock::GameTime() - startTime <= QuietStart || contact.other.Layer() != GetSceneObject().Layer())
        return;
    // In a heap one step tells it of many touches, and the first has woken all that is near.
    if (hasWokenUp && movesAtLastTouch == Engine::Transform::Moves())
        return;
    const Handle<PhysicalElement> other = contact.other.Find<PhysicalElement>();
    if (other && !other->canWakeUpOtherElements)
        return;
    WakeUp();
    movesAtLastTouch = Engine::Transform::Moves();
}

void PhysicalElement::WakeUp()
{
    LetGo();
    // A stack wakes as a whole; a list in place of a call in a call, because stacks can be high. The list runs through
    // the elements themselves: this happens in the midst of a step, and often.
    for (Handle<PhysicalElement> toSearch = *this; toSearch;) {
        PhysicalElement& element = *toSearch;
        toSearch = std::exchange(element.nextToSearch, nullptr);
        if (!element.canWakeUpOtherElements)
            continue;
        std::array<Handle<Engine::Collider>, MostNeighbours> near;
        const Vector3 above = element.GetTransform().Position() + Vector3::Up * (element.minExtent * 2.0f);
        const size_t count =
            Engine::Physics::OverlapSphere(above, element.maxExtent, near, Engine::Layers::Mask("CollectableObjects"));
        for (size_t i = 0; i < count; ++i) {
            const Handle<Engine::Body> body = near[i]->AttachedBody();
            const Handle<PhysicalElement> neighbour = body ? body->GetSceneObject().Find<PhysicalElement>() : nullptr;
            if (!neighbour || neighbour->hasWokenUp)
                continue;
            neighbour->LetGo();
            neighbour->nextToSearch = std::exchange(toSearch, neighbour);
        }
    }
}

void PhysicalElement::LetGo()
{
    hasWokenUp = true;
    physicsBody->SetKinematic(false);
    physicsBody->SetUsesGravity(true);
    physicsBody->WakeUp();
}

void PhysicalElement::Describe(TypeDescription<PhysicalElement>& type)
{
    type.Is<::Code::Client::Quarlow::ElementComponent>()
        .Requires<Engine::Body>()
        .Stored<&PhysicalElement::physicsBody>("physicsBody")
        .Stored<&PhysicalElement::startAwake>("startAwake");
}

} // namespace KorvaneModules::Quarlow
