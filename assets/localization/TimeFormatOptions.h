#pragma once

/// Flags for how a duration is written; without any it is "01:02:05", "1 day" or "2 days". Of the last three the first
/// that is set decides alone.
enum class TimeFormatOptions {
    None = 0,
    /// "25:00:00"
    DisallowDaysFormatting = 1,
    /// "00:59"
    HideHoursIfZero = 2,
    All = 3,
    /// "1d 1h"
    DetailedDaysFormatting = 4,
    /// "1h1m"
    DetailedHoursFormatting = 8,
    /// "1 hour and 1 minute"
    FullHoursAndMinutesFromSeconds = 16,
    /// "3 days", "2d 23h", "1h 5m", "02:05"
    UnifiedTimerFormatting = 32,
};

constexpr TimeFormatOptions operator|(TimeFormatOptions a, TimeFormatOptions b)
{
    return static_cast<TimeFormatOptions>(static_cast<int>(a) | static_cast<int>(b));
}
