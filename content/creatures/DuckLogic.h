#pragma once

#include "content/creatures/StateMachine.h"
#include "content/props/IWaterAware.h"
#include "level/world/ElementComponent.h"

namespace Engine {
class Animator;
class Particles;
} // namespace Engine

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client {

class CharacterMotor;
class DuckScaredLogic;
class DuckSettings;

/// Walks or swims away from the hole: a few steps from one that is too small for it, for its life from one that isn't.
/// Gives no growth.
class DuckLogic final : public ::Code::Client::Quarlow::ElementComponent, public IWaterAware {
public:
    Ref<DuckSettings> settings;
    Handle<CharacterMotor> characterMotor;
    Handle<Engine::Animator> animator;
    /// As a part of the next pose's length.
    float animationTransitionTime = 0.1f;
    /// Files may hold it; it has no effect.
    Handle<Transform> movementDestination;
    Ref<Quobelt::AudioCore::SoundEffectAsset> collectSound;
    /// Its feathers.
    Ref<Engine::Particles> birdCollectEffect;
    /// Carries the figure, and rocks on water.
    Handle<Transform> bobbingPivot;

    bool IsSizeConditionSatisfied() const;
    bool ShouldBeStressed() const;
    bool ShouldBeScared() const;
    bool ShouldBeCollected() const;
    bool ShouldBeAnnoyed() const;

    void Initialize() override;
    /// Whatever it is doing goes on: it rocks on the water, and flees swimming.
    void SetWaterArea(Handle<WaterArea> waterArea) override;
    void Update() override;

    static void Describe(TypeDescription<DuckLogic>& type);

private:
    bool IsCalm() const { return !ShouldBeStressed(); }
    bool IsHoleWithin(float distance) const;
    void Bob();

    Fibers::Routine IdleLogic();
    Fibers::Routine StressedLogic();
    Fibers::Routine CollectionLogic();

    bool inWater = false;
    Ref<DuckScaredLogic> duckScaredLogic;
    ::Code::Client::Quarlow::StateMachine stateMachine;
};

} // namespace Client
