#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "level/records/Coord.h"

#include <memory>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
}

namespace Client::Quarlow {

/// A box below the ground that tells of elements which have sunk into it wholly. The game's levels find them with the
/// `PhysicalElementEater` instead.
class GoalTrigger final : public Component {
public:
    using Element = KorvaneModules::Quarlow::Element;

    float timeToWaitAfterCollection = 1.0f;

    /// Once for each stay in the box, when nothing of the element is above the ground.
    Event<Element&>& ObjectReadyToBeCollected() { return objectReadyToBeCollected; }
    /// Raised the waiting time later, unless the element has left the box by then.
    Event<Element&>& TimePassedAfterCollection() { return timePassedAfterCollection; }

    /// Twice as wide and deep as the cells, round their middle; its height stays.
    void AdjustSize(const std::vector<KorvaneModules::Quarlow::Coord>& gridCells, int cellSize);

    void Start() override;
    void Update() override;
    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;

    static void Describe(TypeDescription<GoalTrigger>& type);

private:
    struct ObjectToMonitor {
        Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
        OrderedSet<Handle<Engine::Collider>> colliders;
    };

    Fibers::Routine Check(Handle<Element> element);

    Event<Element&> objectReadyToBeCollected;
    Event<Element&> timePassedAfterCollection;
    OrderedMap<Handle<Element>, std::unique_ptr<ObjectToMonitor>> objectsToMonitor;
};

} // namespace Client::Quarlow
