#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/FiberRunner.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/internal/HudNames.h"

namespace Client::Quarlow {

class GoalObjectUI;
class LevelGoal;

/// Lets a picture of each collected goal item fly from its own place, where the hole is seen, to the goal's icon, and
/// counts the icon on when it lands.
class GoalCollectionAnimator final : public Component, public IGoalCollectionAnimator {
public:
    /// With a `TextureImage` in it.
    Ref<SceneObject> flyingGoalPrefab;
    /// Over the time of a flight, from 0 to 1.
    Engine::Curve movementCurve;
    Engine::Curve scaleCurve;
    /// Seconds.
    float animationDuration = 1.0f;
    float initialDelay = 0.5f;
    Ref<SoundEffectAsset> collectEndedSound;
    Ref<SoundEffectAsset> goalCompletedSound;

    void Initialize(ILevelPlayServices& levelPlayServices, OrderedMap<std::string, Handle<GoalObjectUI>> goalIconsById,
        IPersistentObjectPoolsCache& pools);
    bool IsAnimating() const override { return amountOfAnimationsRunning > 0; }

    void Update() override;

    static void Describe(TypeDescription<GoalCollectionAnimator>& type);

private:
    void OnGoalCollected(const LevelGoal& goal);
    /// `progress`: how much of the goal is done with this item, 0..1.
    Fibers::Routine Fly(Handle<GoalObjectUI> goalIcon, float progress, float delay);
    void Land(GoalObjectUI& goalIcon, float progress) const;

    OrderedMap<std::string, Handle<GoalObjectUI>> visualGoalsById;
    Ref<IPersistentObjectPool> pool;
    bool isBonusLevel = false;
    int amountOfAnimationsRunning = 0;
    float delayThisFrame = 0.0f; // seconds
    FiberRunner animationRunner{Fibers::FiberBucket::Manual};
    Subscription goalCollected;
};

} // namespace Client::Quarlow
