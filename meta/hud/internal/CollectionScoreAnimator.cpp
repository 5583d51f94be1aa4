/*
 * Shows a pop-up for the points that the increaser reports. Each report first drops the entries
 * whose view is gone or inactive, then starts a new pop-up while there is room, and lastly writes
 * the score into the youngest entry, whether new or old. The end of a view's animation only gives
 * it back to the pool; its entry stays until the next report. `Initialize` has to run first, since
 * it fetches the pool and subscribes.
 */
#include "meta/hud/internal/CollectionScoreAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "meta/hud/internal/CollectionScore.h"
#include "meta/hud/internal/HudAnimation.h"

#include <algorithm>

namespace Client::Quarlow {

namespace {

/// More couldn't be told apart, and hundreds made in one frame would make it stutter.
constexpr size_t MostPopUps = 24;

} // namespace

void CollectionScoreAnimator::Initialize(IPersistentObjectPoolsCache& pools, CollectionHoleSizeIncreaser& increaser)
{
    pool = GetAnimationPool(pools, "collectionScoreAnimations");
    scoreAdded = increaser.ScoreAdded().Subscribe([this](int score) { OnScoreAdded(score); });
}

void CollectionScoreAnimator::OnScoreAdded(int score)
{
    // Has to come before the pool is asked for a view: one that is handed out again would be
    // active and so keep its old entry alive too.
    std::erase_if(popUps, [](const PopUp& popUp) { return !popUp.view || !popUp.view->GetSceneObject().IsActive(); });
    if (popUps.size() < MostPopUps)
        StartPopUp();

    // Never empty here: either one was just added, or the list is at its limit.
    PopUp& youngest = popUps.back();
    youngest.sum += score;
    youngest.largestScore = std::max(youngest.largestScore, score);
    youngest.view->SetScore(youngest.sum);
    // Scores of 3, 10 and 2 in one pop-up show 15, at the size for 10.
    youngest.view->SetSize(sizeBasedOnScore.Evaluate(static_cast<float>(youngest.largestScore)));
}

void CollectionScoreAnimator::StartPopUp()
{
    const Handle<CollectionScore> view =
        pool->GetInstance<CollectionScore>(collectionScorePrefab, startArea->GetSceneObject().Layer(), &*startArea);
    view->GetUiRect().SetAnchoredPosition(DrawPlace());
    popUps.push_back({.view = view,
        .doneAnimating = view->DoneAnimating().Subscribe([this, view] { pool->Release(view->GetSceneObject()); })});
    // Comes last, because the rise begins from the position set above, and its end must find the
    // subscription in place.
    view->StartAnimating();
}

Vector2 CollectionScoreAnimator::DrawPlace()
{
    const Engine::Rect area = startArea->GetRect();
    const auto chance = [this] { return static_cast<float>(random.NextDouble()); };
    // An area from (-100, -50) of size (200, 100) with draws of 0.5 and 0.25 gives (0, -25).
    return area.Min() + area.Size() * Vector2{chance(), chance()};
}

void CollectionScoreAnimator::Describe(TypeDescription<CollectionScoreAnimator>& type)
{
    type.Is<Component>()
        .Stored<&CollectionScoreAnimator::collectionScorePrefab>("collectionScorePrefab")
        .Stored<&CollectionScoreAnimator::startArea>("startArea")
        .Stored<&CollectionScoreAnimator::sizeBasedOnScore>("sizeBasedOnScore");
}

} // namespace Client::Quarlow
