/*
 * Declares the composer that owns the funnel's listener and takes in the services it needs. The
 * composer has no other state, so the measuring lasts as long as the composer does.
 */
#pragma once

#include "analytics/funnel/internal/FirstTimeUserExperienceListener.h"
#include "composition/ISystemComposer.h"

namespace Client::FTUE {

/// Measures how far new players come in their first minutes.
class FirstTimeUserExperienceSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    FirstTimeUserExperienceSystemComposer(
        const Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents,
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<KorvaneModules::Quarlow::ILevelPlayServicesCreator>& levelPlayServicesCreator,
        const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter,
        const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics>& analytics);

    static void Describe(TypeDescription<FirstTimeUserExperienceSystemComposer>& type);

private:
    // Held by value, while its callbacks capture its address. Moving or copying the composer would
    // leave them pointing at the old listener.
    FirstTimeUserExperience::FirstTimeUserExperienceListener listener;
};

} // namespace Client::FTUE
