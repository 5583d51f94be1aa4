#include "meta/hud/internal/CollectionScoreAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "assets/objects/PersistentPooledObject.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberAnimation.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"

namespace Client::Quarlow {

void CollectionScoreAnimator::Initialize(IPersistentObjectPoolsCache& pools, CollectionHoleSizeIncreaser& increaser)
{
    pool = pools.GetOrCreate("collectionScoreAnimations",
        MakeRef<KorvaneModules::PersistentObjectPooling::PersistentPooledObjectFactory>(1));
    scoreAdded = increaser.ScoreAdded().Subscribe([this](int score) { animationRunner.Run(Rise(score)); });
}

Fibers::Routine CollectionScoreAnimator::Rise(int score)
{
    const Engine::Rect area = dynamic_cast<UiRect&>(GetTransform()).GetRect();
    const Vector2 start = area.Min()
        + area.Size() * Vector2{static_cast<float>(random.NextDouble()), static_cast<float>(random.NextDouble())};
    const float size = sizeBasedOnScore.Evaluate(static_cast<float>(score));

    SceneObject& popUp = *pool->GetInstance(collectionScorePrefab, GetSceneObject().Layer(), &GetTransform());
    popUp.Find<TextLabel>()->SetText("+" + std::to_string(score));
    // It shrinks away: fading would lay out its letters anew in every frame.
    co_yield FiberAnimation::Animate(animationDuration, [&](float time) {
        popUp.GetTransform().SetLocalPosition({start.x, start.y + yAnimationOffset * time, 0.0f});
        popUp.GetTransform().SetLocalScale(Vector3::One * (size * scaleCurve.Evaluate(time)));
    });
    pool->Release(popUp);
}

void CollectionScoreAnimator::Describe(TypeDescription<CollectionScoreAnimator>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&CollectionScoreAnimator::collectionScorePrefab>("collectionScorePrefab")
        .Stored<&CollectionScoreAnimator::yAnimationOffset>("yAnimationOffset")
        .Stored<&CollectionScoreAnimator::animationDuration>("animationDuration")
        .Stored<&CollectionScoreAnimator::scaleCurve>("scaleCurve")
        .Stored<&CollectionScoreAnimator::sizeBasedOnScore>("sizeBasedOnScore");
}

} // namespace Client::Quarlow
