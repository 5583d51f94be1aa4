/*
 * Loads and saves the time of the player's last activity in the player preferences, and turns
 * dates into seconds since 1970 and back. The constructor reads the stored text once; updates then
 * change memory and mark the store dirty, and the text is written again by Commit.
 */
#include "analytics/state/internal/TimestampRepository.h"

#include "analytics/events/internal/Trouble.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

#include <cmath>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

constexpr const char* LastActiveName = "KorvaneAnalyticsLastActiveTimestamp";

} // namespace

double UnixEpoch::DateTimeToUnixEpoch(Engine::DateTime dateTime)
{
    constexpr double TicksPerMillisecond = 10'000.0;
    // A millisecond has 10,000 ticks: 15,000,000 ticks past 1970 give 1500 ms and then 1.5, so
    // parts of a second are kept.
    return static_cast<double>(dateTime.Ticks() - Engine::Clock::UnixEpochTicks) / TicksPerMillisecond / 1000.0;
}

Engine::DateTime UnixEpoch::GetDateTimeFromUnixTimestamp(int64_t seconds)
{
    return Engine::DateTime::FromUnixSeconds(seconds);
}

TimestampRepository::TimestampRepository()
{
    // Some devices have written it with their own decimal separator.
    const std::string text = Engine::Text::Replace(KorvanePlayerPrefs::GetString(LastActiveName, "0"), ",", ".");
    const std::optional<double> stored = Engine::NumberText::ParseDouble(text);
    // On failure the field keeps its 0.0, which UpdateSession takes as idle since 1970, so a new
    // session begins.
    if (stored && std::isfinite(*stored))
        lastActiveTimestamp = *stored;
    else
        Trouble::Report(Trouble::Kind::DamagedRecord, "the last activity is no time");
}

void TimestampRepository::UpdateLastActiveTimestamp()
{
    lastActiveTimestamp = GetCurrentTimestamp();
    SetIsDirty(true);
}

void TimestampRepository::Commit()
{
    KorvanePlayerPrefs::SetString(LastActiveName, Engine::NumberText::Shortest(lastActiveTimestamp));
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
