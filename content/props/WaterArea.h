#pragma once

#include "engine/scene/Editing.h"
#include "level/world/ElementComponent.h"

class BouyancySettings;

/// A pool of water: things that come in float and splash, and the hole gets a cover of water while it is over it.
/// Needs a `CircularPatch` and a spherical trigger beside it; the trigger takes the patch's size.
class WaterArea final : public ::Code::Client::Quarlow::ElementComponent, public Engine::IFollowsEdits {
public:
    Engine::Ref<BouyancySettings> settings;

    /// On the surface. All pools share one effect.
    void EmitSplash(Engine::Vector3 position, Engine::Vector3 velocity, float size);

    void Start() override;
    void Update() override;
    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;
    void FieldChanged() override { FitTrigger(); }

    static void Describe(Engine::TypeDescription<WaterArea>& type);

private:
    void FitTrigger();
    static void Tell(Engine::Collider& collider, Engine::Handle<WaterArea> area);

    bool touchesHole = false;
};
