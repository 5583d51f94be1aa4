#pragma once

#include "content/creatures/StateMachine.h"
#include "level/world/ElementComponent.h"
#include "level/world/ICollectableForHole.h"

namespace Engine {
class Animator;
class Particles;
} // namespace Engine

namespace Client {
class BirdGravityTrigger;
}

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Code::Client::Quarlow {

class BirdSettings;
class HoleProximity;

/// Sits on the ground or on a thing, and never flies away: it flinches at the hole, flutters down when its perch is
/// gone, and is swallowed as soon as the hole touches it.
class BirdLogic final : public ElementComponent, public ICollectableForHole {
public:
    Ref<BirdSettings> settings;
    int sizePoints = 0;
    Handle<HoleProximity> proximity;
    Handle<Engine::Animator> animator;
    /// Its feathers.
    Ref<Engine::Particles> birdCollectEffect;
    Ref<Quobelt::AudioCore::SoundEffectAsset> collectSound;
    Handle<::Client::BirdGravityTrigger> birdGravityTrigger;

    int SizePoints() const override { return sizePoints; }
    bool InAlertRange() const;
    bool CanCollect() const;
    bool CanFall() const;

    void Start() override;
    void Update() override { stateMachine.Step(); }

    static void Describe(TypeDescription<BirdLogic>& type);

private:
    bool IsCalm() const { return !InAlertRange(); }
    bool HasLanded() const { return !CanFall(); }

    Fibers::Routine IdleLogic();
    Fibers::Routine ScaredLogic();
    Fibers::Routine FallingLogic();
    Fibers::Routine CollectLogic();

    StateMachine stateMachine;
};

} // namespace Code::Client::Quarlow
