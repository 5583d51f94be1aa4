/*
 * Keeps a set of the world's physical elements and collects those that have sunk below the ground
 * at each tick. The set starts with the elements already present and follows the world's added and
 * removed events. `DiscardSunken` uses the same test but takes its choice out of the world
 * uncollected, so it has to run before `Tick` to spare them.
 */
#include "level/collection/PhysicalElementEater.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/world/BoundsExtensions.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/IWorld.h"
#include "level/world/PhysicalElement.h"

namespace Client {

using KorvaneModules::Quarlow::PhysicalElement;

namespace {

bool IsBelowGround(const KorvaneModules::Quarlow::Element& element)
{
    const Transform& transform = element.GetTransform();
    // The height of the pivot is compared first, so the bounds are not looked at while it is above
    // 0.
    return transform.Position().y <= 0.0f
        && KorvaneModules::Quarlow::BoundsExtensions::IsBelowGround(element.LocalBounds(), transform);
}

} // namespace

PhysicalElementEater::PhysicalElementEater(KorvaneModules::Quarlow::IWorld& world)
    : world(world)
{
    const auto add = [this](Element& element) {
        if (element.HasElementComponent<PhysicalElement>())
            elementsToCheck.Add(element);
    };
    elementAdded = world.Elements().ElementAdded().Subscribe(add);
    elementRemoved =
        world.Elements().ElementRemoved().Subscribe([this](Element& element) { elementsToCheck.Remove(element); });
    for (const Handle<Element>& element : world.Elements().IterateElements())
        add(*element);
}

bool PhysicalElementEater::IsWatching(Element& element) const
{
    return elementsToCheck.Contains(element);
}

void PhysicalElementEater::Tick()
{
    // Sunken elements are gathered first and collected afterwards, because collecting may remove
    // elements from the world and so change the set.
    elementsToCollect.clear();
    for (const Handle<Element>& element : elementsToCheck) {
        if (element && IsBelowGround(*element))
            elementsToCollect.push_back(element);
    }
    for (const Handle<Element>& element : elementsToCollect) {
        // Collecting an earlier element may have destroyed this one.
        if (!element)
            continue;
        world.CollectElement(*element);
        elementEaten.Raise(*element);
    }
}

void PhysicalElementEater::DiscardSunken(const std::function<bool(const Element&)>& isChosen)
{
    // Runs over a copy, as `RemoveElement` can take the element out of the set through the removed
    // event.
    for (const Handle<Element>& element : std::vector(elementsToCheck.begin(), elementsToCheck.end())) {
        if (element && isChosen(*element) && IsBelowGround(*element)) {
            world.RemoveElement(*element);
            element->GetSceneObject().SetActive(false);
        }
    }
}

} // namespace Client
