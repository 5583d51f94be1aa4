/*
 * Declares the analytics events for tutorials and the classes that send them. The handlers depend
 * on `IAnalyticsReporter` and not on the analytics service, so the mapping from definitions and
 * steps to event fields sits in one place, `TutorialAnalyticsReporter`. One reporter can serve
 * both handlers, as it holds nothing but the service.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "presentation/tutorials/views/ITutorialEventHandler.h"
#include "presentation/tutorials/views/TutorialDefinition.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::Analytics::Interfaces {
class IAnalytics;
}

namespace KorvaneModules::ViewTutorials {

// Tells the two reports about a step apart; the reporter turns it into a string before it is sent.
enum class TutorialStepAction : int32_t { StepStarted = 0, StepEnded = 1 };

// Has the same fields in the same order as `TutorialEndedAnalyticsEvent`. One template fills both,
// so a field that is added, removed or moved here needs the same change there.
struct TutorialStartedAnalyticsEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> TutorialName;
    ::KorvaneAnalytics::RequiredParam<std::string> FolderId;
    ::KorvaneAnalytics::OptionalParam<std::string> ConditionId;

    static void Describe(TypeDescription<TutorialStartedAnalyticsEvent>& type);
};

/// Whenever a run ends, also before its last step.
struct TutorialEndedAnalyticsEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> TutorialName;
    ::KorvaneAnalytics::RequiredParam<std::string> FolderId;
    ::KorvaneAnalytics::OptionalParam<std::string> ConditionId;

    static void Describe(TypeDescription<TutorialEndedAnalyticsEvent>& type);
};

// Names the step and its view but not the tutorial, so a step can't be traced to its definition
// from this event alone.
struct TutorialStepAnalyticsEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> TutorialStepName;
    ::KorvaneAnalytics::RequiredParam<std::string> ViewName;
    ::KorvaneAnalytics::RequiredParam<std::string> StepAction;

    static void Describe(TypeDescription<TutorialStepAnalyticsEvent>& type);
};

// Takes whole definitions and steps, which leaves the choice of what gets reported to the
// implementation.
class IAnalyticsReporter {
public:
    virtual ~IAnalyticsReporter() = default;

    virtual void ReportTutorialStarted(const TutorialDefinition& definition) = 0;
    virtual void ReportTutorialEnded(const TutorialDefinition& definition) = 0;
    virtual void ReportTutorialStepAction(const ITutorialStep& step, TutorialStepAction action) = 0;
};

class TutorialAnalyticsReporter final : public IAnalyticsReporter {
public:
    explicit TutorialAnalyticsReporter(Ref<Analytics::Interfaces::IAnalytics> analytics);

    void ReportTutorialStarted(const TutorialDefinition& definition) override;
    void ReportTutorialEnded(const TutorialDefinition& definition) override;
    void ReportTutorialStepAction(const ITutorialStep& step, TutorialStepAction action) override;

private:
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
};

// Forwards each notice about a definition one to one. It keeps no count, so two starts would give
// two events.
class TutorialDefinitionAnalytics final : public ITutorialEventHandler<TutorialDefinition> {
public:
    explicit TutorialDefinitionAnalytics(Ref<IAnalyticsReporter> reporter);

    void OnStarted(const TutorialDefinition& definition) override { reporter->ReportTutorialStarted(definition); }
    void OnEnded(const TutorialDefinition& definition) override { reporter->ReportTutorialEnded(definition); }

private:
    const Ref<IAnalyticsReporter> reporter;
};

// The counterpart for steps: start and end go to a single reporter method and differ in the action
// alone.
class TutorialStepAnalytics final : public ITutorialEventHandler<ITutorialStep> {
public:
    explicit TutorialStepAnalytics(Ref<IAnalyticsReporter> reporter);

    void OnStarted(const ITutorialStep& step) override;
    void OnEnded(const ITutorialStep& step) override;

private:
    const Ref<IAnalyticsReporter> reporter;
};

} // namespace KorvaneModules::ViewTutorials
