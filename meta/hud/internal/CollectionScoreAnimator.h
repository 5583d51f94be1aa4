#pragma once

#include "engine/math/Curve.h"
#include "engine/math/Random.h"
#include "engine/scene/Component.h"
#include "fibers/FiberRunner.h"
#include "meta/hud/internal/HudNames.h"

namespace Client {
class CollectionHoleSizeIncreaser;
}

namespace Client::Quarlow {

/// Lets the points of each swallowed thing rise from somewhere in its rectangle.
class CollectionScoreAnimator final : public Component {
public:
    /// With a `TextLabel` on its root.
    Ref<SceneObject> collectionScorePrefab;
    /// Canvas units.
    float yAnimationOffset = 100.0f;
    /// Seconds.
    float animationDuration = 1.0f;
    /// Over the time of the rise, from 0 to 1.
    Engine::Curve scaleCurve;
    /// The scale of a pop-up by its score.
    Engine::Curve sizeBasedOnScore;

    void Initialize(IPersistentObjectPoolsCache& pools, CollectionHoleSizeIncreaser& increaser);

    void Update() override { animationRunner.Step(); }

    static void Describe(TypeDescription<CollectionScoreAnimator>& type);

private:
    Fibers::Routine Rise(int score);

    Ref<IPersistentObjectPool> pool;
    Engine::SeededRandom random{1}; // its own: what is only shown must not change what the level draws
    FiberRunner animationRunner{Fibers::FiberBucket::Manual};
    Subscription scoreAdded;
};

} // namespace Client::Quarlow
