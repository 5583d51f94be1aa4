#include "meta/hud/internal/CollectionScoreAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "meta/hud/internal/CollectionScore.h"
#include "meta/hud/internal/HudAnimation.h"

#include <algorithm>
#include <limits>
#include <ranges>

namespace Client::Quarlow {

namespace {

/// With so many in sight, the next has to wait until the youngest is so many seconds old.
constexpr size_t Crowd = 3;
constexpr float GapInCrowd = 0.12f;
constexpr int PlacesToTry = 6;
/// Older ones have risen out of the way.
constexpr int NeighboursToAvoid = 2;

} // namespace

void CollectionScoreAnimator::Initialize(IPersistentObjectPoolsCache& pools, CollectionHoleSizeIncreaser& increaser)
{
    pool = GetAnimationPool(pools, "collectionScoreAnimations");
    scoreAdded = increaser.ScoreAdded().Subscribe([this](int score) { OnScoreAdded(score); });
}

void CollectionScoreAnimator::Update()
{
    ageOfYoungest += Engine::Clock::FrameTime();
}

void CollectionScoreAnimator::OnScoreAdded(int score)
{
    std::erase_if(popUps, [](const PopUp& popUp) { return !popUp.view || !popUp.view->GetSceneObject().IsActive(); });
    if (popUps.size() < Crowd || ageOfYoungest >= GapInCrowd)
        StartPopUp();

    PopUp& youngest = popUps.back();
    youngest.sum += score;
    youngest.largestScore = std::max(youngest.largestScore, score);
    youngest.view->SetScore(youngest.sum);
    youngest.view->SetSize(sizeBasedOnScore.Evaluate(static_cast<float>(youngest.largestScore)));
}

void CollectionScoreAnimator::StartPopUp()
{
    const Handle<CollectionScore> view =
        pool->GetInstance<CollectionScore>(collectionScorePrefab, startArea->GetSceneObject().Layer(), &*startArea);
    view->GetUiRect().SetAnchoredPosition(FindFreePlace());
    popUps.push_back({.view = view,
        .doneAnimating = view->DoneAnimating().Subscribe([this, view] { pool->Release(view->GetSceneObject()); })});
    ageOfYoungest = 0.0f;
    view->StartAnimating();
}

Vector2 CollectionScoreAnimator::FindFreePlace()
{
    // Of a few places by chance, the one that is farthest from its nearest neighbour.
    const Engine::Rect area = startArea->GetRect();
    const auto chance = [this] { return static_cast<float>(random.NextDouble()); };
    Vector2 best;
    float mostRoom = -1.0f;
    for (int i = 0; i < PlacesToTry; ++i) {
        const Vector2 place = area.Min() + area.Size() * Vector2{chance(), chance()};
        float room = std::numeric_limits<float>::max();
        for (const PopUp& other : popUps | std::views::reverse | std::views::take(NeighboursToAvoid))
            room = std::min(room, Distance(place, other.view->GetUiRect().AnchoredPosition()));
        if (room > mostRoom) {
            best = place;
            mostRoom = room;
        }
    }
    return best;
}

void CollectionScoreAnimator::Describe(TypeDescription<CollectionScoreAnimator>& type)
{
    type.Is<Component>()
        .Stored<&CollectionScoreAnimator::collectionScorePrefab>("collectionScorePrefab")
        .Stored<&CollectionScoreAnimator::startArea>("startArea")
        .Stored<&CollectionScoreAnimator::sizeBasedOnScore>("sizeBasedOnScore");
}

} // namespace Client::Quarlow
