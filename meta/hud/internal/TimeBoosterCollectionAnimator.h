#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/FiberRunner.h"
#include "meta/hud/internal/HudNames.h"

namespace KorvaneModules::Quarlow {
class IBoosters;
class ILevelTime;
} // namespace KorvaneModules::Quarlow

namespace Client {

class VisualTimer;

/// Lets time that was won fly from its own place, where the hole is seen, into the clock. The level has the time at
/// once; the clock shows it when it lands.
class TimeBoosterCollectionAnimator final : public Component {
public:
    Handle<VisualTimer> visualTimer;
    /// Pulses at a landing.
    Handle<Transform> timerPanel;
    /// Its origin is where the labels land.
    Handle<Transform> collectionIconsParent;
    /// The label, with a `Graphic` on its root.
    Ref<SceneObject> collectionIcon;
    /// Over the time of a flight, from 0 to 1.
    Engine::Curve movementCurve;
    Engine::Curve scaleCurve;
    /// Seconds.
    float animationDuration = 1.0f;
    float initialDelay = 0.5f;
    /// Seconds that a flight takes longer.
    float delayPerWinstreakTier = 0.125f;
    Ref<Quobelt::AudioCore::SoundEffectAsset> collectEndedSound;
    /// May be authored, but is never played.
    Ref<Quobelt::AudioCore::SoundEffectAsset> goalCompletedSound;
    /// Over the time of a pulse, from 0 to 1.
    Engine::Curve timerScaleCurve;
    /// Seconds.
    float timerAnimationDuration = 1.0f;

    /// The time has to outlive the view.
    void Initialize(KorvaneModules::Quarlow::IBoosters& boosters, Quarlow::IPersistentObjectPoolsCache& pools,
        const KorvaneModules::Quarlow::ILevelTime& time, int currentWinStreakTier);

    void Update() override;

    static void Describe(TypeDescription<TimeBoosterCollectionAnimator>& type);

private:
    void OnBoosterStarted(const Quarlow::IBooster& booster);
    Fibers::Routine Deliver(Handle<SceneObject> label);
    Fibers::Routine Fly(Handle<SceneObject> label);

    Ref<Quarlow::IPersistentObjectPool> pool;
    const KorvaneModules::Quarlow::ILevelTime* levelTime = nullptr;
    int winStreakTier = 0;
    int amountOfAnimationsThatHaventReachedTimer = 0;
    bool isInControlOfTimer = false;
    FiberRunner animationRunner{Fibers::FiberBucket::Manual};
    Subscription boosterStarted;
};

} // namespace Client
