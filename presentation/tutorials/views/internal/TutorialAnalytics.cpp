/*
 * Turns the start and end of tutorials and steps into analytics events.
 * `TutorialDefinitionAnalytics` and `TutorialStepAnalytics` are the handlers that get told; they
 * pass the call to the reporter, which builds an event object and logs it through `IAnalytics`.
 * The `Describe` methods state the name, description and parameters of each event. Started and
 * ended events share their parameters, so templates serve both.
 */
#include "presentation/tutorials/views/internal/TutorialAnalytics.h"

#include "analytics/events/EventSchema.h"
#include "analytics/events/IAnalytics.h"

#include <utility>

namespace KorvaneModules::ViewTutorials {

namespace {

// `T` must have the members `TutorialName`, `FolderId` and `ConditionId`. The descriptions of the
// last two are shared, and just that of the name differs between events. The `template` keyword is
// needed because the type of `schema` depends on `T`.
template <class T> void DescribeTutorialEvent(::KorvaneAnalytics::EventSchema<T>& schema, const char* nameDescription)
{
    schema.template Parameter<&T::TutorialName>("TutorialName", nameDescription)
        .template Parameter<&T::FolderId>(
            "FolderId", "The uuid of the folder where the tutorial exists, this is unique per tutorial")
        .template Parameter<&T::ConditionId>("ConditionId",
            "Name of the condition the tutorial is using. This is used to further identify the tutorial");
}

// Passes the three values by position, so `T` must declare name, folder and condition in this
// order. They are all strings, and a swap would compile and go unnoticed. A definition without a
// condition passes its empty id on as it is.
template <class T> Ref<T> EventAbout(const TutorialDefinition& definition)
{
    return MakeRef<T>(definition.Name(), definition.stepsFolderGuid, definition.tutorialConditionId);
}

// These strings are what analytics receives, not the numbers of the enum, so renaming an
// enumerator leaves the reported data unchanged.
std::string NameOfAction(TutorialStepAction action)
{
    switch (action) {
    case TutorialStepAction::StepStarted:
        return "Started";
    case TutorialStepAction::StepEnded:
        return "Ended";
    }
    // Reached just by a value outside the enumerators, such as one made by a cast. With no
    // `default` in the switch, compilers can warn when a new enumerator isn't handled.
    return "Unknown";
}

} // namespace

void TutorialStartedAnalyticsEvent::Describe(TypeDescription<TutorialStartedAnalyticsEvent>& type)
{
    ::KorvaneAnalytics::EventSchema schema(type);
    schema.Named("tutorialStarted").Description("The event is send after a new tutorial has been scheduled to start");
    DescribeTutorialEvent(schema, "Name of the tutorial that has started");
}

void TutorialEndedAnalyticsEvent::Describe(TypeDescription<TutorialEndedAnalyticsEvent>& type)
{
    ::KorvaneAnalytics::EventSchema schema(type);
    schema.Named("tutorialEnded").Description("The event is send after a tutorial has finished showing all the steps");
    DescribeTutorialEvent(schema, "Name of the tutorial that has ended");
}

void TutorialStepAnalyticsEvent::Describe(TypeDescription<TutorialStepAnalyticsEvent>& type)
{
    ::KorvaneAnalytics::EventSchema(type)
        .Named("tutorialStep")
        .Description("Event sent on every action of the tutorial step when is being shown on to the player")
        .Parameter<&TutorialStepAnalyticsEvent::TutorialStepName>(
            "TutorialStepName", "Name of the tutorial step that is being shown")
        .Parameter<&TutorialStepAnalyticsEvent::ViewName>("ViewName", "Name of the view where the step is being shown")
        .Parameter<&TutorialStepAnalyticsEvent::StepAction>(
            "StepAction", "Sends the action the tutorial step is doing");
}

TutorialAnalyticsReporter::TutorialAnalyticsReporter(Ref<Analytics::Interfaces::IAnalytics> analytics)
    : analytics(std::move(analytics))
{
}

void TutorialAnalyticsReporter::ReportTutorialStarted(const TutorialDefinition& definition)
{
    analytics->LogEvent(EventAbout<TutorialStartedAnalyticsEvent>(definition));
}

void TutorialAnalyticsReporter::ReportTutorialEnded(const TutorialDefinition& definition)
{
    analytics->LogEvent(EventAbout<TutorialEndedAnalyticsEvent>(definition));
}

void TutorialAnalyticsReporter::ReportTutorialStepAction(const ITutorialStep& step, TutorialStepAction action)
{
    // Step name, view name and action go in by position, in the order in which
    // `TutorialStepAnalyticsEvent` declares them.
    analytics->LogEvent(MakeRef<TutorialStepAnalyticsEvent>(step.StepName(), step.ViewName(), NameOfAction(action)));
}

TutorialDefinitionAnalytics::TutorialDefinitionAnalytics(Ref<IAnalyticsReporter> reporter)
    : reporter(std::move(reporter))
{
}

TutorialStepAnalytics::TutorialStepAnalytics(Ref<IAnalyticsReporter> reporter)
    : reporter(std::move(reporter))
{
}

void TutorialStepAnalytics::OnStarted(const ITutorialStep& step)
{
    reporter->ReportTutorialStepAction(step, TutorialStepAction::StepStarted);
}

void TutorialStepAnalytics::OnEnded(const ITutorialStep& step)
{
    reporter->ReportTutorialStepAction(step, TutorialStepAction::StepEnded);
}

} // namespace KorvaneModules::ViewTutorials
