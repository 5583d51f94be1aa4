#pragma once

#include "fibers/Routine.h"
#include "level/world/ElementComponent.h"
#include "level/world/ElementId.h"

#include <cstdint>

/// Bursts into other elements when it is collected: they jump out of the hole one after another.
class ElementSpawnerAtCollection final : public ::Code::Client::Quarlow::ElementComponent {
public:
    ElementId elementId;
    int32_t amount = 5;
    float upwardForce = 30.0f; // speed that they get
    float spread = 1.0f; // how far they turn from straight up
    float stagger = 0.05f; // seconds between two
    float torque = 50.0f; // turning speed that they get

    void Initialize() override;

    static void Describe(Engine::TypeDescription<ElementSpawnerAtCollection>& type);

private:
    void WorldOnElementCollected(const KorvaneModules::Quarlow::Element& element);
    static Fibers::Routine SpitOut(Engine::Handle<ElementSpawnerAtCollection> spawner,
        Engine::Ref<KorvaneModules::Quarlow::ILevelPlayServices> services, Engine::Handle<Engine::Transform> world);

    Engine::Subscription elementCollected;
};
