/*
 * Measures how much of the level has been cleared. Elements that count enter a set and raise the
 * total when they are added; leaving the set raises the collected number. The percentage comes
 * from these two counters, while IsLeft asks the set.
 */
#include "level/collection/CompletionistWorldSystem.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/world/Element.h"
#include "level/world/ICollectableForHole.h"
#include "level/world/IElements.h"
#include "level/world/IWorld.h"

namespace Code::Client::Quarlow::Systems::Collection {

using KorvaneModules::Quarlow::Element;

CompletionistWorldSystem::CompletionistWorldSystem(KorvaneModules::Quarlow::IWorld& world)
{
    elementAdded = world.Elements().ElementAdded().Subscribe([this](Element& element) {
        // Add refuses an element that is already in the set, so one that is announced twice counts
        // once.
        if (Counts(element) && elements.Add(element))
            ++totalElements;
    });
    elementRemoved = world.Elements().ElementRemoved().Subscribe([this](Element& element) {
        // Elements that never counted aren't in the set, so their removal changes nothing.
        if (elements.Remove(element))
            ++collectedElements;
    });
}

bool CompletionistWorldSystem::Counts(const Element& element)
{
    const SceneObject& object = element.GetSceneObject();
    // Elements that lose the level are left out, so 100 percent can be reached without them.
    return !object.Find<::Client::LoseLevelOnCollection>()
        && (object.Find<ICollectableForHole>() || object.Find<Engine::Body>());
}

int CompletionistWorldSystem::CompletionPercentage() const
{
    if (totalElements == 0)
        return 0;
    // The cast cuts off the fraction: 2 of 3 give 66, and 199 of 200 give 99.
    return static_cast<int>(static_cast<float>(collectedElements) / static_cast<float>(totalElements) * 100.0f);
}

bool CompletionistWorldSystem::IsLeft(Element& element) const
{
    return elements.Contains(element);
}

} // namespace Code::Client::Quarlow::Systems::Collection
