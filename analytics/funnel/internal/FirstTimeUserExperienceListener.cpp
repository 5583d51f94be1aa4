/*
 * Translates game events into triggers and reports those that match an open step of the funnel.
 * Boot, shown views, level sessions and the current level's services all lead to `LogEvent`, which
 * asks the model for a step, sends the event and marks the step as seen. Subscriptions to a level
 * are replaced when the services of the next one are created. If the funnel was already complete
 * at boot, those to the game are dropped.
 */
#include "analytics/funnel/internal/FirstTimeUserExperienceListener.h"

#include "analytics/events/EventSchema.h"
#include "level/goals/ILevelGoals.h"
#include "level/world/IElement.h"
#include "meta/levelflow/MainLevelCompletedView.h"
#include "meta/mainflow/MainView.h"
#include "presentation/tutorials/IInGameTutorialRunner.h"

namespace Client::FirstTimeUserExperience {

void FirstTimeUserExperienceEvent::Describe(TypeDescription<FirstTimeUserExperienceEvent>& type)
{
    ::KorvaneAnalytics::EventSchema(type)
        .Named("ftue")
        .Description("Tracks the first-time user experience.")
        .Parameter<&FirstTimeUserExperienceEvent::StepId>("StepId", "Step number")
        .Parameter<&FirstTimeUserExperienceEvent::StepDescription>("StepDescription", "Description of the step");
}

FirstTimeUserExperienceListener::FirstTimeUserExperienceListener(FirstTimeUserExperienceModel model,
    KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
    KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
    KorvaneModules::Quarlow::ILevelPlayServicesCreator& levelPlayServicesCreator,
    KorvaneModules::ViewPresentation::IViewPresenter& viewPresenter,
    Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics)
    : model(std::move(model))
    , analytics(std::move(analytics))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { OnBootCompleted(); }))
{
    toGame.push_back(viewPresenter.ViewShown().Subscribe([this](const auto& view) { OnViewShown(*view); }));
    toGame.push_back(
        levelSessionEvents.AttemptStarted().Subscribe([this](const auto&) { LogEvent(Trigger::LevelStarted); }));
    // Its only step lies at the first level that is started from the main screen.
    toGame.push_back(
        levelSessionEvents.SessionStarted().Subscribe([this](const auto&) { LogEvent(Trigger::PlayButtonClicked); }));
    toGame.push_back(
        levelPlayServicesCreator.LevelPlayServicesCreated().Subscribe([this](const auto& level) { ListenTo(*level); }));
}

void FirstTimeUserExperienceListener::OnBootCompleted()
{
    // Clearing also ends the subscription that calls `ListenTo`, so later levels aren't listened
    // to either. In an unfinished funnel, `FirstLaunch` gives a step just once, and on later
    // starts `LogEvent` finds none.
    if (model.HasCompletedFirstTimeExperience())
        toGame.clear();
    else
        LogEvent(Trigger::FirstLaunch);
}

void FirstTimeUserExperienceListener::OnViewShown(const KorvaneModules::ViewFramework::IView& view)
{
    // The two views are told apart by their type, and other views are no trigger.
    if (dynamic_cast<const ViewControllers::MainLevelCompletedView*>(&view))
        LogEvent(Trigger::LevelWonPopUp);
    else if (dynamic_cast<const MainFlow::MainView*>(&view))
        LogEvent(Trigger::MainMenuDisplayed);
}

void FirstTimeUserExperienceListener::ListenTo(KorvaneModules::Quarlow::ILevelPlayServices& level)
{
    // Drops the subscriptions to the previous level, so that `toLevel` holds those of one level at
    // a time.
    toLevel.clear();
    toLevel.push_back(level.InGameTutorialRunner().TutorialFinishedRunning().Subscribe(
        [this] { LogEvent(Trigger::TutorialCompleted); }));
    toLevel.push_back(level.LevelGoals().GoalCompleted().Subscribe(
        [this](const KorvaneModules::Quarlow::IElement& element, const std::string&) {
            // The element's name goes into the description alone. The step is chosen by the
            // trigger, whichever goal was completed.
            LogEvent(Trigger::GoalCollected, element.CleanName());
        }));
}

void FirstTimeUserExperienceListener::LogEvent(const std::string& trigger, const std::string& additionalText)
{
    // Many triggers match no step, for example a fourth goal in the first level, whose three goal
    // steps are 3, 5 and 6.
    const int32_t step = model.GetStepId(trigger);
    if (step == FirstTimeUserExperienceModel::NoStep)
        return;
    analytics->LogEvent(MakeRef<FirstTimeUserExperienceEvent>(
        step, additionalText.empty() ? trigger : trigger + ": " + additionalText));
    // This moves the funnel on: once step 3 is seen, the next goal of the first level gets step 5.
    // Without it each goal would be reported as step 3 again.
    model.SetStepSeen(step);
}

} // namespace Client::FirstTimeUserExperience
