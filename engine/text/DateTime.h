#pragma once

#include "engine/core/Clock.h"

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// What a date's numbers are told by. Dates compare by their numbers alone.
enum class DateTimeKind { Unspecified, Utc, Local };

/// A date of the common calendar with its time of day, from year 1 to 9999, exact to 100 ns.
class DateTime {
public:
    /// The beginning of year 1, of unspecified kind.
    constexpr DateTime() = default;
    /// Throws `std::out_of_range` when there is no such date.
    explicit DateTime(int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified);
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
        DateTimeKind kind = DateTimeKind::Unspecified);

    static DateTime UtcNow();
    static DateTime Now();
    static DateTime FromUnixSeconds(int64_t seconds, DateTimeKind kind = DateTimeKind::Utc);

    /// 100 ns since the beginning of year 1.
    int64_t Ticks() const { return ticks; }
    DateTimeKind Kind() const { return kind; }
    DateTime WithKind(DateTimeKind other) const { return DateTime(ticks, other); }

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    /// 0 for Sunday.
    int DayOfWeek() const;

    DateTime AddTicks(int64_t ticks) const;
    DateTime AddSeconds(double seconds) const;
    DateTime AddDays(double days) const;
    double SecondsSince(DateTime earlier) const;

    /// A date of unspecified kind counts as local for UTC, and as UTC for local time.
    DateTime ToUtc() const;
    DateTime ToLocal() const;
    /// Since 1970, rounded down. The kind isn't looked at.
    int64_t UnixSeconds() const;

    /// `pattern` has "y" for years, "M" months, "d" days, "H" hours, "m" minutes, "s" seconds and "f" fractions of
    /// them, each as often as it has digits: "yyyy-MM-dd HH:mm:ss". All else stands for itself.
    std::string ToText(std::string_view pattern) const;
    /// None when the text isn't exactly of the pattern. A single letter takes one or two digits, "yy" a year from 1950
    /// to 2049, "MMM" and "ddd" an English name (the whole with four). Further letters: "h" hours to 12 with "t" or
    /// "tt" for AM and PM, "F" fractions that may be missing with their point, "g" the era, "z" to "zzz" an offset from
    /// UTC, "K" one that may be "Z" or missing. With an offset the date is in UTC, else of unspecified kind.
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);

    friend constexpr bool operator==(DateTime a, DateTime b) { return a.ticks == b.ticks; }
    friend constexpr auto operator<=>(DateTime a, DateTime b) { return a.ticks <=> b.ticks; }

private:
    int64_t ticks = 0;
    DateTimeKind kind = DateTimeKind::Unspecified;
};

} // namespace Engine
