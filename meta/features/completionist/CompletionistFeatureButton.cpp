/*
 * Shows the completionist as locked or open on the main view and opens it on a click. Initialize
 * stores the services and calls FollowProgress, which sets the pivots and the flag that the click
 * handler reads. A click starts a fiber, which Update steps and Destroyed terminates.
 */
#include "meta/features/completionist/CompletionistFeatureButton.h"

#include "assets/localization/L.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "meta/features/completionist/ICompletionist.h"
#include "meta/features/completionist/internal/CompletionistViewController.h"
#include "meta/mainflow/MainView.h"

namespace Client {

void CompletionistFeatureButton::Initialize(
    Ref<ICompletionist> feature, Ref<KorvaneModules::ViewControllers::IViewControllerFactory> factory)
{
    completionist = std::move(feature);
    viewControllerFactory = std::move(factory);
    FollowProgress();
}

void CompletionistFeatureButton::FollowProgress()
{
    isFeatureUnlocked = completionist->IsFeatureUnlocked();
    // A feature that is neither enabled nor unlocked shows neither pivot.
    const bool isLocked = completionist->IsFeatureEnabled() && !isFeatureUnlocked;
    unlockedPivot->SetActive(isFeatureUnlocked);
    lockedPivot->SetActive(isLocked);
    // UnlockLevel is the last level without the feature, so 9 reads "level 10". It is widened
    // before 1 is added, so the sum can't overflow an int.
    if (isLocked)
        unlockLevelLabel->SetText(L::Format("Unlocks at level {0}", int64_t(completionist->UnlockLevel()) + 1));
}

void CompletionistFeatureButton::OnGoToFeatureButtonClicked()
{
    // Further clicks are dropped while the opened view is still being shown.
    if (isFeatureUnlocked && fiber.IsTerminated())
        fiber.Start(GoToFeature());
}

Fibers::Routine CompletionistFeatureButton::GoToFeature()
{
    const auto view = viewControllerFactory->CreateViewController<CompletionistViewController>();
    co_yield view->ShowUntilResolved();
    // The choice to replay is read once the view is resolved.
    if (view->ReplayLevel())
        mainView->ClickPlayButton();
}

void CompletionistFeatureButton::Describe(TypeDescription<CompletionistFeatureButton>& type)
{
    type.Is<Component>()
        .Stored<&CompletionistFeatureButton::lockedPivot>("lockedPivot")
        .Stored<&CompletionistFeatureButton::unlockedPivot>("unlockedPivot")
        .Stored<&CompletionistFeatureButton::unlockLevelLabel>("unlockLevelLabel")
        .Stored<&CompletionistFeatureButton::mainView>("mainView")
        .Operation<&CompletionistFeatureButton::OnGoToFeatureButtonClicked>("OnGoToFeatureButtonClicked")
        .InjectOnShown<&CompletionistFeatureButton::Initialize>();
}

} // namespace Client
