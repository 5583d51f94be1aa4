#pragma once

#include "content/creatures/frog/State.h"

#include <optional>
#include <string>

namespace Engine {
class Animator;
}

namespace KorvaneModules::Quarlow {
class MainWorld;
}

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client::StateMachine {

class FrogFleeStateSettings;

/// One leap to the middle of a cell: ahead if there is one, wherever the hole is.
class FleeState final : public State {
public:
    Handle<State> nextState;
    Ref<FrogFleeStateSettings> settings;
    /// Prefers cells on which nothing stood when the level began.
    bool tryToAvoidInitialLevelObjectPositions = false;
    /// Carries the figure; pitches and grows in the air.
    Handle<Transform> rotationPivot;
    /// Files may hold it; it has no effect.
    Handle<Transform> animationPivot;
    Handle<Engine::Animator> animator;
    std::string beginFleeAnimationState;
    std::string endFleeAnimationState;
    /// As a part of the pose's length.
    float crossFadeDuration = 0.0f;
    Ref<Quobelt::AudioCore::SoundEffectAsset> jumpSound;

    /// Of the last leap, 0..1.
    float NormalizedProgress() const { return normalizedProgress; }
    /// Where it is heading; length 1, or zero.
    Vector3 LastNormalizedDirection() const { return lastNormalizedDirection; }

    Fibers::Routine Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices) override;
    /// Brings a leap to its end first.
    Fibers::Routine Exit() override;
    void Tick() override;

    static void Describe(TypeDescription<FleeState>& type);

private:
    std::optional<Vector3> FindRandomFleePositionInRadius(int maxSamples, float holeSize) const;
    bool IsInTheAir() const { return fleePosition && !reachedDestination; }
    void AdvanceLeap();
    Vector3 PlaceAt(float progress) const;

    Handle<KorvaneModules::Quarlow::MainWorld> world;
    Vector3 startPosition;
    std::optional<Vector3> fleePosition;
    Vector3 initialScale;
    float timer = 0.0f;
    bool reachedDestination = false;
    float normalizedProgress = 0.0f;
    Vector3 lastNormalizedDirection;
};

} // namespace Client::StateMachine
