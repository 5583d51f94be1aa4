/*
 * Shows the event on the main view in one of two states, locked with the level that opens it, or
 * open with the progress and a button to the overview. Initialize stores its services and picks
 * the state, and FollowProgress may later turn locked into open. Progress calls set only a target
 * for the bar, and Update moves the bar towards it. Update also steps the two manual fibers, so
 * the overview and the pulse advance only while the panel is updated.
 */
#include "meta/features/collectionevent/internal/CollectionEventPanel.h"

#include "assets/localization/L.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberAnimation.h"
#include "meta/features/collectionevent/CollectionEventVisualReminder.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewViewController.h"
#include "meta/mainflow/MainView.h"

#include <algorithm>

namespace Client {

using KorvaneModules::ViewControllers::IViewControllerFactory;

namespace {

constexpr float PulseSeconds = 1.0f;
constexpr float PulseScale = 1.5f;

// The factory is taken by value, so the routine holds its own reference however long it is
// suspended.
Fibers::Routine ShowOverview(Ref<IViewControllerFactory> viewControllerFactory)
{
    const auto overview = viewControllerFactory->CreateViewController<CollectionEventOverviewViewController>();
    co_yield overview->ShowUntilResolved();
}

} // namespace

void CollectionEventPanel::Initialize(Ref<ICollectionEventInfo> eventInfo,
    Ref<Progression::ICollectionEventProgression> eventProgression, Ref<IViewControllerFactory> factory,
    Ref<CollectionEventConfig> eventConfiguration, Ref<VisualReminders> reminders)
{
    info = std::move(eventInfo);
    progression = std::move(eventProgression);
    viewControllerFactory = std::move(factory);
    configuration = std::move(eventConfiguration);
    visualReminders = std::move(reminders);
    OpenOrLock();
}

void CollectionEventPanel::FollowProgress()
{
    // An open panel is left alone: its button is already subscribed, and filling it again would
    // disturb a bar that is still moving.
    if (lockedVisuals->IsActive())
        OpenOrLock();
}

void CollectionEventPanel::OpenOrLock()
{
    // Reminders still waiting to be shown keep the panel open even when the event is no longer
    // active, so that there is something to show them on.
    const bool isRunning = info->IsEventActive() || visualReminders->HasAnyReminders<CollectionEventVisualReminder>();
    const bool isOpen = isRunning && info->IsUnlocked();
    panel->GetSceneObject().SetActive(configuration->IsEventEnabled);
    lockedVisuals->SetActive(!isOpen);
    unlockableVisuals->SetActive(isOpen);
    elementIcon->GetSceneObject().SetActive(isOpen);
    rewardIcon->GetSceneObject().SetActive(isOpen);
    if (!isOpen) {
        // IsUnlocked wants a level above UnlockLevel, so for 20 the label says 21. Widening comes
        // before the addition, which thus cannot overflow an int.
        lockedLabel->SetText(L::Format("Unlocks at level {0}", int64_t(configuration->UnlockLevel) + 1));
        return;
    }

    buttonClicked = button->Clicked().Subscribe([this] { overviewFiber.Start(ShowOverview(viewControllerFactory)); });
    ShowStoredState(*configuration, *progression, *info);
    // The bar already stands at the stored state. Without this, Update would drag it towards the
    // previous target, which is 0 at first.
    targetValue = slider->Value();
}

void CollectionEventPanel::ShowProgressInstantly(int amount, int rewardIndex, int entryIndex)
{
    ShowProgress(amount, rewardIndex, entryIndex);
    slider->SetValue(targetValue);
}

void CollectionEventPanel::ShowProgress(int amount, int rewardIndex, int entryIndex)
{
    targetValue = WriteProgress(amount, configuration->Step(entryIndex, rewardIndex).AmountToCollectForReward);
    // The minimum lets the bar jump down but not up. From 0.8 to a target of 0.2 it drops at once;
    // from 0.2 to 0.8 it stays, and Update covers the 0.6 in 1.2 seconds at a speed of 0.5.
    slider->SetValue(std::min(slider->Value(), targetValue));
}

bool CollectionEventPanel::IsBarAnimating() const
{
    // Approximate, because these are floats; the callers can wait on this until Update has brought
    // the bar to its target.
    return !Engine::Approximately(slider->Value(), targetValue);
}

void CollectionEventPanel::PlayItemArrivedAnimation()
{
    // Both scales are absolute, not relative to the icon's present one, so pulses in quick
    // succession do not add up.
    pulseFiber.Start(FiberAnimation::ScaleTransform(
        elementIcon->GetTransform(), Vector3::One * PulseScale, Vector3::One, {}, PulseSeconds));
}

void CollectionEventPanel::Update()
{
    overviewFiber.Step();
    pulseFiber.Step();
    // Scaled by the frame time, so the speed does not depend on the frame rate: 0.5 at 0.02
    // seconds a frame moves the bar by 0.01.
    slider->SetValue(Engine::MoveTowards(slider->Value(), targetValue, sliderSpeed * Engine::Clock::FrameTime()));
    // The override hides the base's Update, which keeps the remaining time going.
    CollectionEventDisplay::Update();
}

void CollectionEventPanel::Destroyed()
{
    overviewFiber.Terminate(); // Its views go now, not after the picture.
}

void CollectionEventPanel::Describe(TypeDescription<CollectionEventPanel>& type)
{
    type.Is<CollectionEventDisplay>()
        .Stored<&CollectionEventPanel::mainView>("mainView")
        .Stored<&CollectionEventPanel::sliderSpeed>("sliderSpeed")
        .Stored<&CollectionEventPanel::lockedLabel>("lockedLabel")
        .Stored<&CollectionEventPanel::unlockableVisuals>("unlockableVisuals")
        .Stored<&CollectionEventPanel::lockedVisuals>("lockedVisuals")
        .Stored<&CollectionEventPanel::button>("button")
        .Stored<&CollectionEventPanel::rewardRoot>("rewardRoot")
        .InjectOnShown<&CollectionEventPanel::Initialize>();
}

} // namespace Client
