#pragma once

#include "engine/text/DateTime.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Numbers for days and hours, time stamps, and dates from texts. Whole days and hours are cut off toward zero.
class DateHelper {
public:
    // Since the beginning of 2014, by the player's own clock.
    static int32_t GetDayID() { return GetDayIDFromDate(Engine::DateTime::Now()); }
    static int32_t GetHourID();
    static int32_t GetDayIDFromDate(Engine::DateTime date);
    static Engine::DateTime GetLocalTimeFromDayID(int32_t dayID);
    static Engine::DateTime DateTimeFromDayId(int32_t dayId) { return GetLocalTimeFromDayID(dayId); }

    /// From the first to the second.
    static int32_t DifferenceInDays(Engine::DateTime first, Engine::DateTime second, bool absolute = true);
    static Engine::DateTime DefaultTime() { return {2000, 1, 1}; }

    /// Of unspecified kind.
    static Engine::DateTime GetDateTimeFromUnixTimestamp(int64_t timestamp);
    /// Whole seconds. A date of unspecified kind counts as local.
    static double GetUnixTimestampFromDateTime(Engine::DateTime date);

    /// The beginning of year 1 when the text isn't exactly of the format.
    static Engine::DateTime GetDateTimeFromString(std::string_view value, std::string_view dateFormat = "yyyy-MM-dd");
    /// Reads a date whatever stands between its numbers: older versions wrote the separators of the player's country.
    /// A field takes all digits up to the next separator. Throws `std::invalid_argument` when it is no such date.
    static Engine::DateTime ParseDateTimeCultureSafe(std::string_view value, std::string_view format);
};

/// Seconds since 1970 and back. The kind of a date isn't looked at; what comes back is UTC.
class DateTimeExtensions {
public:
    static double ToUtcEpoch(Engine::DateTime value) { return value.SecondsSince(ToDateTimeFromEpoch(0)); }
    static Engine::DateTime ToDateTimeFromEpoch(int64_t intDate) { return Engine::DateTime::FromUnixSeconds(intDate); }
    static Engine::DateTime ToDateTimeFromEpochInt(int32_t intDate) { return ToDateTimeFromEpoch(intDate); }
};

/// An event that opens on a day, "yyyy-MM-dd" in UTC, and gives each player who joins some time to play. Durations are
/// seconds. An event whose day can't be read is long over.
class JoinableEventHelper {
public:
    static bool JoinWindowOpen(int32_t joinWindowDuration, std::string_view startDate);
    /// For a player who joined at `joinedAt`; below 0 when the time is up.
    static int64_t SecondsLeft(
        Engine::DateTime joinedAt, int32_t eventDuration, int32_t maxPlayTime, std::string_view startDate);
};

namespace KorvaneModules::RuntimeTools {

class PrettyDate {
public:
    /// How long ago a local time was, in English: "3 hours ago". None from 31 days on, and for the days to come.
    static std::optional<std::string> GetPrettyDate(Engine::DateTime date);
};

} // namespace KorvaneModules::RuntimeTools
