/*
 * Watches the elements that touch a trigger box and reports one when its bounds are wholly below
 * the ground, then again after a wait. Entering colliders create or extend a record for their
 * element, and its fiber runs `Check`. `Update` steps these fibers by hand. A record goes when its
 * last collider leaves or its element is gone or disabled, and the fiber goes with it.
 */
#include "level/collection/GoalTrigger.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"
#include "level/world/BoundsExtensions.h"
#include "level/world/Element.h"

#include <algorithm>

namespace Client::Quarlow {

using Engine::BoxCollider;
using KorvaneModules::Quarlow::BoundsExtensions;
using KorvaneModules::Quarlow::Coord;

void GoalTrigger::AdjustSize(const std::vector<Coord>& gridCells, int cellSize)
{
    if (gridCells.empty())
        return;
    const auto [left, right] = std::ranges::minmax(gridCells, {}, &Coord::x);
    const auto [near, far] = std::ranges::minmax(gridCells, {}, &Coord::y);
    const Vector2 min = (Coord{left.x, near.y} * cellSize).ToVector2();
    // The 1 takes in the far edge of the last cells. Cells (0, 0) to (3, 1) of size 2 give min (0,
    // 0) and max (8, 4), so middle (4, 2) and a box of 16 by 8.
    const Vector2 max = (Coord{right.x + 1, far.y + 1} * cellSize).ToVector2();
    const Vector2 middle = (min + max) * 0.5f;
    const Vector2 size = (max - min) * 2.0f;
    BoxCollider& box = *GetSceneObject().Find<BoxCollider>();
    GetTransform().SetLocalPosition({middle.x, GetTransform().LocalPosition().y, middle.y});
    box.SetSize({size.x, box.Size().y, size.y});
}

void GoalTrigger::Start()
{
    GetSceneObject().Find<BoxCollider>()->SetTrigger(true);
}

void GoalTrigger::Update()
{
    std::vector<Handle<Element>> gone; // Triggers don't tell of what is destroyed or switched off.
    for (const auto& [element, monitor] : objectsToMonitor) {
        if (element && element->IsActiveAndEnabled())
            monitor->fiber.Step();
        else
            gone.push_back(element);
    }
    // Removed after the loop, since the map must not change while it is being iterated.
    for (const Handle<Element>& element : gone)
        objectsToMonitor.Remove(element);
}

void GoalTrigger::TriggerEntered(Engine::Collider& other)
{
    const Handle<Element> element = other.GetSceneObject().FindAbove<Element>();
    if (!element)
        return;
    std::unique_ptr<ObjectToMonitor>& monitor = objectsToMonitor[element];
    // A new key comes with a null pointer, so the check starts with the first collider of an
    // element; further ones just join its record.
    if (!monitor) {
        monitor = std::make_unique<ObjectToMonitor>();
        monitor->fiber.Start(Check(element));
    }
    monitor->colliders.Add(other);
}

void GoalTrigger::TriggerLeft(Engine::Collider& other)
{
    const Handle<Element> element = other.GetSceneObject().FindAbove<Element>();
    const std::unique_ptr<ObjectToMonitor>* const monitor = objectsToMonitor.Find(element);
    // Nothing is found if the collider belongs to no element, or if `Update` has dropped the
    // record already.
    if (!monitor)
        return;
    (*monitor)->colliders.Remove(other);
    if ((*monitor)->colliders.IsEmpty())
        objectsToMonitor.Remove(element);
}

Fibers::Routine GoalTrigger::Check(Handle<Element> element)
{
    while (!BoundsExtensions::IsBelowGround(element->LocalBounds(), element->GetTransform()))
        co_yield Fibers::NextFrame;
    // A handler, or anything else during the wait, may destroy the element, hence the second test
    // of the handle below.
    objectReadyToBeCollected.Raise(*element);
    co_yield FiberHelper::Wait(timeToWaitAfterCollection);
    if (element)
        timePassedAfterCollection.Raise(*element);
}

void GoalTrigger::Describe(TypeDescription<GoalTrigger>& type)
{
    type.Is<Component>().Requires<BoxCollider>().Stored<&GoalTrigger::timeToWaitAfterCollection>(
        "timeToWaitAfterCollection");
}

} // namespace Client::Quarlow
