/*
 * Carries out the kinds of tutorial step as routines that show a box, poll the level once a frame
 * or wait a fixed time, and then end. Each Run registers its cleanup with OnExit before it changes
 * anything, so the view, the input and the clock are restored whether the step finishes or the
 * level stops it at a wait. The cleanups test their view or box first, because it may be gone by
 * then. Boxes are looked up in the scene when a step is constructed.
 */
#include "presentation/tutorials/TutorialSteps.h"

#include "economy/inventory/IInventory.h"
#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "fibers/Fiber.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/IBoosterRunner.h"
#include "level/boosters/IBoosters.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/InGameBoosterButton.h"
#include "meta/hud/MainLevelsGameView.h"
#include "presentation/tutorials/TutorialAreasOverlay.h"
#include "presentation/tutorials/TutorialMessageBoxes.h"
#include "presentation/tutorials/components/TutorialPersistableState.h"

#include <utility>

namespace Client {

using Engine::Scene;
using Fibers::Fiber;
using Fibers::Routine;
using KorvaneModules::Quarlow::ILevelPlayServices;
using KorvaneModules::Quarlow::TutorialStepData;
using Quarlow::MainLevelsGameView;

namespace {

constexpr int GiftedTokens = 1; // pays for the tap that the step asks for
constexpr int GiftedBoosters = 3;
constexpr const char* GiftReason = "Tutorial";

void ShowGoalAndCovers(const MainLevelsGameView& view, GoalMessageBox& box, const TutorialStepData& step)
{
    // The overlay is switched on only for a step that has something to draw on it.
    if (step.MaskingObjects && !step.MaskingObjects->empty())
        view.tutorialAreasOverlay->EnableOverlay();
    // Without a cached icon for the goal the box isn't initialised, but the step runs on all the
    // same.
    if (const auto* const icon = view.CachedGoalIcons().Find(step.IdToCollect.value_or("")))
        box.Initialize(*icon);
}

void HideGoalAndCovers(const MainLevelsGameView& view, GoalMessageBox& box)
{
    box.Hide();
    view.tutorialAreasOverlay->DisableOverlay();
}

void SetBoostersClickable(const MainLevelsGameView& view, bool areClickable)
{
    for (const auto& button : view.boosterButtons)
        button->SetClickable(areClickable);
}

} // namespace

TutorialStep_CollectGoal::TutorialStep_CollectGoal(Handle<MainLevelsGameView> view, ILevelPlayServices& services)
    : view(view)
    , services(services)
    , box(Scene::FindAny<MessageBoxTutorial_CollectGoal>())
{
}

Routine TutorialStep_CollectGoal::Run(TutorialStepData stepData)
{
    const std::string id = stepData.IdToCollect.value_or("");
    const Ref<Quarlow::LevelGoal> goal = services.LevelGoals().GetGoal(id);
    if (!goal) {
        Engine::Log::Warning("Goal for tutorial not found: {}", id);
        co_return;
    }
    // The lambda may capture `this` because the runner holds the step until its routine is over.
    co_yield Fiber::OnExit([this] {
        if (view)
            HideGoalAndCovers(*view, *box);
    });
    ShowGoalAndCovers(*view, *box, stepData);
    // A goal that is completed already ends the step without waiting a frame.
    while (!goal->IsCompleted()) {
        // Asked anew each frame, so the box changes from hint to reminder in the middle of the
        // step.
        box->SetHasSteered(services.Hole().HasMoved());
        co_yield Fibers::NextFrame;
    }
}

TutorialStep_LevelUp::TutorialStep_LevelUp(Handle<MainLevelsGameView> view, ILevelPlayServices& services)
    : view(view)
    , services(services)
    , box(Scene::FindAny<MessageBoxTutorial_LevelUp>())
{
}

Routine TutorialStep_LevelUp::Run(TutorialStepData stepData)
{
    // Taken before the first wait, as the value that later frames are compared with.
    const float sizeBefore = services.HoleSizeProgression().CurrentSize();
    co_yield Fiber::OnExit([this] {
        if (view)
            HideGoalAndCovers(*view, *box);
    });
    ShowGoalAndCovers(*view, *box, stepData);
    // Any difference ends the step, up or down: from 1.0 both 1.5 and 0.5 do.
    while (services.HoleSizeProgression().CurrentSize() == sizeBefore)
        co_yield Fibers::NextFrame;
}

TutorialStep_Booster::TutorialStep_Booster(Handle<MainLevelsGameView> view, ILevelPlayServices& services,
    Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<Korvane::IUserSettings> userSettings)
    : view(view)
    , services(services)
    , inventory(std::move(inventory))
    , userSettings(std::move(userSettings))
    , box(Scene::FindAny<MessageBoxTutorial_Booster>())
{
}

Routine TutorialStep_Booster::Run(TutorialStepData stepData)
{
    const std::string id = stepData.payload.value_or("");
    // Tested before anything is blocked or given, so a skipped step leaves neither a pause nor a
    // gift behind.
    if (const std::optional<std::string> obstacle = FindObstacle(id)) {
        Engine::Log::Warning("The tutorial step for the booster \"{}\" is skipped: {}", id, *obstacle);
        co_return;
    }

    co_yield Fiber::OnExit([this] { Release(); });
    view->Input().BlockInput();
    services.Time().RequestPause(this);
    // The other boosters' buttons are switched off, so a tap can't start one of them while the
    // clock is held.
    for (const auto& button : view->boosterButtons)
        button->SetClickable(button->Id() == id);
    boosterStarted = services.Boosters().BoosterStarted().Subscribe(
        [this, id](const KorvaneModules::Quarlow::IBooster& booster) { hasBoosterStarted |= booster.Id() == id; });
    box->Initialize(id, stepData.message.value_or(""));

    // Has to come before the loop, which asks the inventory whether the booster may be used and
    // ends the step if not.
    Give(id);
    // Anything may change meanwhile: what there is to do, the configuration that unlocks it, what the player owns.
    while (!hasBoosterStarted && !FindObstacle(id) && inventory->IsEligibleForUse(id)
        && services.Boosters().CanRunBooster(id, services))
        co_yield Fibers::NextFrame;
}

// The first time, a player without a token gets 1 token and 3 boosters. In a later step for the
// same booster the 3 are not given again, and the token only if none is left.
void TutorialStep_Booster::Give(const std::string& boosterId)
{
    if (!inventory->HasFreeToken(boosterId)) // It is still there after a step that was cut short.
        inventory->AddFreeTokens(boosterId, GiftedTokens, GiftReason);
    // Recording the id doubles as the test for the first time: it returns false for one that is
    // recorded already.
    if (!userSettings->GetSettings<TutorialPersistableState>()->AddCompletedTutorial(boosterId))
        return;
    inventory->Add(boosterId, GiftedBoosters, GiftReason);
    // Writes the record made above, so that the gift isn't repeated after a restart.
    userSettings->SaveLocalSettings();
}

// No value means that the booster can be started. The order matters: an id without an active
// button is turned away before GetBooster is asked for it.
std::optional<std::string> TutorialStep_Booster::FindObstacle(const std::string& boosterId) const
{
    if (!box->FindButton(boosterId))
        return "it has no button";
    if (!services.Boosters().GetBooster(boosterId).IsUnlocked())
        return "it is locked";
    // Exactly the least time is still enough.
    if (services.Time().TimeLeftInSeconds() < Quarlow::IBoosterRunner::LeastTimeForBooster)
        return "the time is up";
    return std::nullopt;
}

// Runs on every way out once the step has begun to block things, and undoes them all.
void TutorialStep_Booster::Release()
{
    boosterStarted = {};
    // Comes before the test of the view: the level's services outlive it, and the clock must go on
    // even when the view is gone.
    services.Time().RequestResume(this);
    if (!view)
        return;
    box->FinalizeTutorial();
    // Makes all buttons clickable, not just those that this step switched off.
    SetBoostersClickable(*view, true);
    view->Input().AllowInput();
}

// The derived steps differ only in the box that they pass here.
TimedTutorialStep::TimedTutorialStep(Handle<TextMessageBox> box)
    : box(box)
{
}

Routine TimedTutorialStep::Run(TutorialStepData stepData)
{
    co_yield Fiber::OnExit([this] {
        if (box)
            box->FinalizeTutorial();
    });
    box->Initialize(stepData.message.value_or(""));
    // Nothing is blocked or paused meanwhile; the cleanup hides the box after these 3 seconds, or
    // sooner if the level ends the step.
    co_yield FiberHelper::Wait(DURATION);
}

TutorialStep_TimedMessage::TutorialStep_TimedMessage()
    : TimedTutorialStep(Scene::FindAny<MessageBoxTutorial_TimedMessage>())
{
}

TutorialStep_GoalHighlight::TutorialStep_GoalHighlight()
    : TimedTutorialStep(Scene::FindAny<MessageBoxTutorial_GoalHighlight>())
{
}

TutorialStep_Bomb::TutorialStep_Bomb(Handle<MainLevelsGameView> view)
    : view(view)
    , box(Scene::FindAny<MessageBoxTutorial_Bomb>())
{
}

Routine TutorialStep_Bomb::Run(TutorialStepData stepData)
{
    co_yield Fiber::OnExit([this] {
        if (!view)
            return;
        box->FinalizeTutorial();
        SetBoostersClickable(*view, true);
        view->Input().AllowJoystickInput();
    });
    SetBoostersClickable(*view, false);
    // Only steering is blocked, since the continue button must still take taps. Unlike the booster
    // step, this one doesn't ask for the clock to be paused.
    view->Input().BlockJoystickInput();
    box->Initialize(stepData.message.value_or(""));
    // The box's click handler sets the flag, and the step notices it at its next frame.
    while (!box->HasContinueBeenPressed())
        co_yield Fibers::NextFrame;
}

} // namespace Client
