/*
 * Runs one visit to the completionist screen as a fiber. An explanation comes first if the
 * settings don't mark it as seen; then the view is copied from a resource, and its events set
 * flags or start claims while a loop waits frame by frame for closing or replay. A claim that can
 * be paid changes settings and inventory at once, and its picture rises in a runner which the same
 * loop steps. Only once the view is hidden is the next level forced.
 */
#include "meta/features/completionist/internal/CompletionistViewController.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/math/Numbers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/session/LevelPlayingContext.h"
#include "meta/features/RewardAmountText.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/features/completionist/ICompletionist.h"
#include "meta/features/completionist/internal/CompletionistInfoViewController.h"
#include "meta/features/completionist/internal/CompletionistView.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/mainflow/RewardAnimationUtility.h"
#include "presentation/screens/OwnedView.h"

#include <algorithm>
#include <utility>

namespace Client {

using Completionist::Data::CompletionistPersistableState;
using Engine::Resources;
using Engine::Scene;

namespace {

constexpr float RiseOfReward = 50.0f; // in the world

// Takes the item id by value because the fiber runs on after the claim's event has ended, when the
// reward it came from may be gone.
Fibers::Routine VisualizeReward(Handle<CompletionistView> view, std::string itemId, int amount)
{
    RewardAnimationImagePlus& image = Scene::Copy(
        Resources::Load<RewardAnimationImagePlus>("RewardAnimation/RewardAnimationImagePlus"), &view->ViewObject());
    image.GetSceneObject().SetLayerOfSubtree(view->ViewObject().Layer());
    if (const auto icon = Icons::InventoryIcons::LoadIcon(itemId))
        image.Initialize(icon, RewardAmountText::InFlight(itemId, amount));

    // Read once, so the path stays fixed: a pivot at height 2 sends the picture from 2 to 52.
    const Vector3 start = view->rewardPivot->Position();
    const Handle<SceneObject> original = image.GetSceneObject();
    co_yield RewardAnimationUtility::AnimateReward(start, start + Vector3::Up * RiseOfReward, original, 1);
    Scene::Destroy(original);
}

} // namespace

CompletionistViewController::CompletionistViewController(CompletionistViewCollaborators collaborators)
    : game(std::move(collaborators))
{
}

Fibers::Routine CompletionistViewController::ShowUntilResolved()
{
    if (!game.userSettings->GetSettings<CompletionistPersistableState>()->SeenInfoView) {
        co_yield ShowInfo(false);
        // Set only after the explanation has resolved, so a visit broken off during it shows it
        // again.
        game.userSettings->GetSettings<CompletionistPersistableState>()->SeenInfoView = true;
        game.userSettings->SaveLocalSettings();
    }

    // Clears the answer of an earlier visit with this controller; the loop below would otherwise
    // end at once.
    replayLevel = false;
    ViewControllers::OwnedView<CompletionistView> view(
        game.viewPresenter, Scene::Copy(Resources::Load<CompletionistView>("Completionist/CompletionistView")));
    view->Initialize(game.completionist, game.inventory);

    // Moves only when stepped here, so rewards in flight stand still while the explanation is
    // open. Declared after the view, it is destroyed before the view its fibers use.
    FiberRunner rewardAnimations(Fibers::FiberBucket::Manual);
    bool isInfoPending = false;
    const Subscription info = view->InfoButtonPressed().Subscribe([&] { isInfoPending = true; });
    const Subscription claim = view->RewardButtonPressed().Subscribe([&](const CompletionistEventReward& reward) {
        if (TryClaim(reward))
            rewardAnimations.Run(VisualizeReward(*view, reward.ItemId, reward.RewardAmount));
        view->UpdateRewardList();
    });
    // Without a level to replay, the press leaves the flag false and the view open.
    Subscription replay =
        view->OnReplayButtonPressed().Subscribe([this] { replayLevel = game.completionist->HasReplayableLevels(); });
    co_yield view.Show();

    while (!view->IsDone() && !replayLevel) {
        rewardAnimations.Step();
        // The press is taken before the wait, so several presses before this point open the
        // explanation once.
        if (std::exchange(isInfoPending, false))
            co_yield ShowInfo(true);
        co_yield Fibers::NextFrame;
    }
    replay.Cancel(); // A press while the view leaves comes too late.
    // Lets rewards already rising finish, since their pictures are copied under the view that is
    // about to hide.
    while (!rewardAnimations.IsDone()) {
        rewardAnimations.Step();
        co_yield Fibers::NextFrame;
    }
    co_yield view.Hide();

    if (replayLevel) {
        game.nextLevelProxyGetter->ForceNextLevel(
            game.completionist->GetNextLevelIndexToComplete(), LevelFlowContext::COMPLETIONIST);
    }
}

Fibers::Routine CompletionistViewController::ShowInfo(bool isAskedFor)
{
    const auto info = game.viewControllerFactory->CreateViewController<CompletionistInfoViewController>();
    info->SetIsAskedFor(isAskedFor);
    co_yield info->ShowUntilResolved();
}

// Returns false before anything changes if the player holds too few. Otherwise price, reward and
// progress change together without a yield between them, and one save follows.
bool CompletionistViewController::TryClaim(const CompletionistEventReward& reward)
{
    if (!game.inventory->HasEnough(Quarlow::Items::COMPLETIONIST, reward.AmountToCollectForReward))
        return false;
    const auto state = game.userSettings->GetSettings<CompletionistPersistableState>();
    // Anything below -1 counts as -1, so the first claim gives 0: a stored -5 becomes 0, a stored
    // 3 becomes 4.
    state->LastCompletedLevelIndex = Engine::WrappingAdd(std::max(state->LastCompletedLevelIndex, -1), 1);
    game.inventory->Add(reward.ItemId, reward.RewardAmount, ICompletionist::REASON);
    game.inventory->Consume(Quarlow::Items::COMPLETIONIST, reward.AmountToCollectForReward, ICompletionist::REASON);
    game.userSettings->SaveLocalSettings();
    return true;
}

} // namespace Client
