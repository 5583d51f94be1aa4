/*
 * Declares the funnel's event and the listener that sends it. The listener owns the model, which
 * decides what is still to be reported, and groups its subscriptions by how long they are needed.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "analytics/events/IAnalytics.h"
#include "analytics/funnel/internal/FirstTimeUserExperienceModel.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "presentation/screens/IViewPresenter.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace Client::FirstTimeUserExperience {

struct FirstTimeUserExperienceEvent {
    ::KorvaneAnalytics::RequiredParam<int32_t> StepId;
    ::KorvaneAnalytics::RequiredParam<std::string> StepDescription;

    static void Describe(TypeDescription<FirstTimeUserExperienceEvent>& type);
};

/// Reports each step of the funnel once. From the start after the last one it no longer listens.
class FirstTimeUserExperienceListener {
public:
    // The event sources are used just to subscribe and aren't stored, while `model` and
    // `analytics` are kept for each report.
    FirstTimeUserExperienceListener(FirstTimeUserExperienceModel model,
        KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
        KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        KorvaneModules::Quarlow::ILevelPlayServicesCreator& levelPlayServicesCreator,
        KorvaneModules::ViewPresentation::IViewPresenter& viewPresenter,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

private:
    void OnBootCompleted();
    void OnViewShown(const KorvaneModules::ViewFramework::IView& view);
    void ListenTo(KorvaneModules::Quarlow::ILevelPlayServices& level);
    // With an empty `additionalText` the description is the trigger itself, otherwise it is
    // "trigger: text".
    void LogEvent(const std::string& trigger, const std::string& additionalText = {});

    FirstTimeUserExperienceModel model;
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    // Kept apart from `toGame` because its handler clears that list, and would otherwise drop its
    // own subscription while running.
    Subscription bootCompleted;
    std::vector<Subscription> toGame;
    // Refilled for each level, while `toGame` is filled once, in the constructor.
    std::vector<Subscription> toLevel;
};

} // namespace Client::FirstTimeUserExperience
