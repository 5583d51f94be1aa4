/*
 * Turns completed levels and chapters into external events. The logger subscribes to the game's
 * milestones and passes each number to the registered families, which differ in how they name the
 * event and when they send it. The families that depend on tuning look up the list for the
 * milestone and leave the decision to the virtual `TrackIfListed`.
 */
#include "analytics/external/internal/ProgressionEvents.h"

#include <algorithm>

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

using ExternalAnalytics::IExternalAnalytics;

ProgressionEventsGeneric::ProgressionEventsGeneric(Ref<IExternalAnalytics> externalAnalytics)
    : externalAnalytics(std::move(externalAnalytics))
{
}

ProgressionEventsParameterized::ProgressionEventsParameterized(
    Ref<IExternalAnalytics> externalAnalytics, Ref<ProgressionConfigGetter> configGetter)
    : externalAnalytics(std::move(externalAnalytics))
    , configGetter(std::move(configGetter))
{
}

void ProgressionEventsParameterized::TrackLevelCompleted(int32_t level)
{
    // The configuration is fetched for each milestone instead of being kept. Without a list for
    // levels nothing is sent.
    if (const Ref<TrackedValues> tracked = configGetter->Get()->TrackedLevels)
        TrackIfListed("level_completed", *tracked, level);
}

void ProgressionEventsParameterized::TrackChapterCompleted(int32_t chapter)
{
    if (const Ref<TrackedValues> tracked = configGetter->Get()->TrackedChapters)
        TrackIfListed("chapter_completed", *tracked, chapter);
}

void ProgressionEventsParameterized::TrackIfListed(
    const std::string& name, const TrackedValues& tracked, int32_t number)
{
    // Counting instead of sending per match means that a number listed twice still gives one
    // event. With 5 in the list, level 5 sends "level_completed_5".
    if (std::ranges::count(tracked.Values, number) > 0)
        externalAnalytics->Track(name + "_" + std::to_string(number));
}

ProgressionEventsTimeBased::ProgressionEventsTimeBased(Ref<IExternalAnalytics> externalAnalytics,
    Ref<InstallTimeTracking::IInstallTime> installTime, Ref<ProgressionConfigGetter> configGetter)
    : ProgressionEventsParameterized(std::move(externalAnalytics), std::move(configGetter))
    , installTime(std::move(installTime))
{
}

void ProgressionEventsTimeBased::TrackIfListed(const std::string& name, const TrackedValues& tracked, int32_t number)
{
    // This replaces the base check, so `Values` plays no part here. The limit is exclusive: 86399
    // seconds after the first install still counts, 86400 doesn't.
    if (installTime->GetSecondsSinceFirstInstall() < SECONDS_24H
        && std::ranges::count(tracked.InFirst24Hours, number) > 0)
        externalAnalytics->Track(name + "_24h_" + std::to_string(number));
}

// The callbacks capture `this`, so the logger has to stay at its address while subscribed.
// `families` is declared before the subscriptions and therefore exists, still empty, when they are
// made.
ExternalAnalyticsProgressionEventsLogger::ExternalAnalyticsProgressionEventsLogger(
    IClientProgressionEvents& clientEvents, Ref<ProgressionConfigGetter> configGetter)
    : configGetter(std::move(configGetter))
    , levelCompleted(clientEvents.LevelCompleted().Subscribe(
          [this](int32_t level) { Dispatch(&IProgressionEvents::TrackLevelCompleted, level); }))
    , chapterCompleted(clientEvents.ChapterCompleted().Subscribe(
          [this](int32_t chapter) { Dispatch(&IProgressionEvents::TrackChapterCompleted, chapter); }))
{
}

void ExternalAnalyticsProgressionEventsLogger::RegisterProgressionEvent(
    const Ref<IProgressionEvents>& progressionEvents)
{
    // A family that was added twice would send each milestone twice.
    if (std::ranges::count(families, progressionEvents) == 0)
        families.push_back(progressionEvents);
}

void ExternalAnalyticsProgressionEventsLogger::Dispatch(
    void (IProgressionEvents::*track)(int32_t), int32_t number) const
{
    // Asked at each milestone, so tuning can switch the events off and on while the subscriptions
    // stay.
    if (!Enabled())
        return;
    // A family must not register another one from its track call: `push_back` could invalidate the
    // iterators of this loop.
    for (const Ref<IProgressionEvents>& family : families)
        ((*family).*track)(number);
}

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
