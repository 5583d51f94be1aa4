#pragma once

#include "analytics/external/ExternalAnalyticsProgressionEventsConfig.h"
#include "analytics/external/IClientProgressionEvents.h"
#include "analytics/external/IExternalAnalytics.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/cloud/IInstallTime.h"

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

using ProgressionConfigGetter = PuzzleGames::Configuration::IConfigGetter<ExternalAnalyticsProgressionEventsConfig>;

/// One family of external events for milestones.
class IProgressionEvents {
public:
    virtual ~IProgressionEvents() = default;

    virtual void TrackLevelCompleted(int32_t level) = 0;
    virtual void TrackChapterCompleted(int32_t chapter) = 0;
};

/// "level_completed", with the number as its value.
class ProgressionEventsGeneric final : public IProgressionEvents {
public:
    explicit ProgressionEventsGeneric(Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics);

    void TrackLevelCompleted(int32_t level) override { externalAnalytics->Track("level_completed", level); }
    void TrackChapterCompleted(int32_t chapter) override { externalAnalytics->Track("chapter_completed", chapter); }

private:
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
};

/// "level_completed_5", for the numbers that the tuning lists.
class ProgressionEventsParameterized : public IProgressionEvents {
public:
    ProgressionEventsParameterized(
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics, Ref<ProgressionConfigGetter> configGetter);

    void TrackLevelCompleted(int32_t level) final;
    void TrackChapterCompleted(int32_t chapter) final;

protected:
    /// `name` is that of the generic event.
    virtual void TrackIfListed(const std::string& name, const TrackedValues& tracked, int32_t number);

    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;

private:
    const Ref<ProgressionConfigGetter> configGetter;
};

/// "level_completed_24h_5", within a day of the first install.
class ProgressionEventsTimeBased final : public ProgressionEventsParameterized {
public:
    static constexpr int32_t SECONDS_24H = 86400;

    ProgressionEventsTimeBased(Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics,
        Ref<InstallTimeTracking::IInstallTime> installTime, Ref<ProgressionConfigGetter> configGetter);

private:
    void TrackIfListed(const std::string& name, const TrackedValues& tracked, int32_t number) override;

    const Ref<InstallTimeTracking::IInstallTime> installTime;
};

/// Hands the game's milestones to the families in their order, while the tuning allows it.
class ExternalAnalyticsProgressionEventsLogger {
public:
    ExternalAnalyticsProgressionEventsLogger(
        IClientProgressionEvents& clientEvents, Ref<ProgressionConfigGetter> configGetter);

    bool Enabled() const { return configGetter->Get()->Enabled; }
    /// One that is there already is ignored.
    void RegisterProgressionEvent(const Ref<IProgressionEvents>& progressionEvents);

private:
    void Dispatch(void (IProgressionEvents::*track)(int32_t), int32_t number) const;

    const Ref<ProgressionConfigGetter> configGetter;
    std::vector<Ref<IProgressionEvents>> families;
    Subscription levelCompleted;
    Subscription chapterCompleted;
};

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
