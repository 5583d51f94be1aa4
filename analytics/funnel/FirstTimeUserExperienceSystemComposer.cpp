/*
 * Wires the funnel together: settings and level progression go into the model, and the other
 * services go to the listener that owns it. The listener subscribes in its own constructor, so
 * building the composer is enough to start measuring.
 */
#include "analytics/funnel/FirstTimeUserExperienceSystemComposer.h"

#include "engine/types/TypeDescription.h"

namespace Client::FTUE {

using KorvaneModules::Analytics::Interfaces::IAnalytics;
using KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::Quarlow::ILevelPlayServicesCreator;
using KorvaneModules::Quarlow::ILevelProgressionGetter;
using KorvaneModules::ViewPresentation::IViewPresenter;

// The four event sources are dereferenced here and must not be null. `analytics` is passed on as a
// `Ref` because the listener keeps it for later reports.
FirstTimeUserExperienceSystemComposer::FirstTimeUserExperienceSystemComposer(
    const Ref<IApplicationLifeCycleEvents>& applicationLifeCycleEvents,
    const Ref<ILevelSessionEvents>& levelSessionEvents, const Ref<ILevelProgressionGetter>& levelProgressionGetter,
    const Ref<ILevelPlayServicesCreator>& levelPlayServicesCreator, const Ref<IViewPresenter>& viewPresenter,
    const Ref<Korvane::IUserSettings>& userSettings, const Ref<IAnalytics>& analytics)
    : listener({userSettings, levelProgressionGetter}, *applicationLifeCycleEvents, *levelSessionEvents,
          *levelPlayServicesCreator, *viewPresenter, analytics)
{
}

void FirstTimeUserExperienceSystemComposer::Describe(TypeDescription<FirstTimeUserExperienceSystemComposer>& type)
{
    // Types and names are matched by position and follow the constructor's parameters, so all
    // three lists have to change together.
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IApplicationLifeCycleEvents, ILevelSessionEvents, ILevelProgressionGetter, ILevelPlayServicesCreator,
            IViewPresenter, Korvane::IUserSettings, IAnalytics>("applicationLifeCycleEvents", "levelSessionEvents",
            "levelProgressionGetter", "levelPlayServicesCreator", "viewPresenter", "userSettings", "analytics");
}

} // namespace Client::FTUE
