/*
 * Does calendar arithmetic on one number, the ticks since the beginning of year 1. The public
 * constructors and the Add methods end in the constructor from ticks, which refuses what lies
 * outside years 1 to 9999. So ticks are never negative, and plain division and remainder give the
 * time of day and the weekday. Year, month and day go through the calendar of `std::chrono`. The
 * kind plays no part in this; it only decides whether ToUtc and ToLocal apply the clock's offset.
 */
#include "engine/text/DateTime.h"

#include "engine/text/NumberText.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <stdexcept>

namespace Engine {

namespace {

constexpr int64_t TicksPerSecond = Clock::TicksPerSecond;
constexpr int64_t TicksPerDay = Clock::TicksPerDay;
constexpr int64_t TickLimit = 3'155'378'976'000'000'000; // the beginning of year 10000
constexpr size_t FractionDigits = 7;

std::chrono::year_month_day DateOf(int64_t ticks)
{
    // `sys_days` counts from 1970 and ticks from year 1, so the days between are taken off. Before
    // 1970 the result is negative, which `sys_days` allows.
    return std::chrono::sys_days(std::chrono::days(ticks / TicksPerDay - Clock::UnixEpochTicks / TicksPerDay));
}

int64_t TicksOf(int year, int month, int day, int hour, int minute, int second)
{
    const std::chrono::year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
        std::chrono::day(static_cast<unsigned>(day)));
    const bool isTime = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    // Checked before the conversion to days, because `sys_days` would turn a 30th of February into
    // a day in March. The years need their own check, as `std::chrono` knows more of them.
    if (!date.ok() || year < 1 || year > 9999 || !isTime)
        throw std::out_of_range("There is no such date");
    const int64_t days = std::chrono::sys_days(date).time_since_epoch().count();
    return Clock::UnixEpochTicks + days * TicksPerDay + ((hour * 60 + minute) * 60 + second) * TicksPerSecond;
}

/// Letters of a pattern that stand together.
size_t RunLength(std::string_view pattern)
{
    // For "yyyy-MM" this is 4. When no other letter follows, the search gives `npos`, which the
    // minimum turns into the size. The pattern must not be empty.
    return std::min(pattern.find_first_not_of(pattern.front()), pattern.size());
}

} // namespace

DateTime::DateTime(int64_t ticks, DateTimeKind kind)
    : ticks(ticks)
    , kind(kind)
{
    if (ticks < 0 || ticks >= TickLimit)
        throw std::out_of_range("The date lies before year 1 or after year 9999");
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
    : DateTime(TicksOf(year, month, day, hour, minute, second), kind)
{
}

DateTime DateTime::UtcNow()
{
    return DateTime(Clock::UtcTicks(), DateTimeKind::Utc);
}

DateTime DateTime::Now()
{
    return UtcNow().ToLocal();
}

DateTime DateTime::FromUnixSeconds(int64_t seconds, DateTimeKind kind)
{
    constexpr int64_t Limit = TickLimit / TicksPerSecond;
    // Tested before the multiplication, which could overflow for large seconds. This is only a
    // rough bound; the constructor does the exact check.
    if (seconds <= -Limit || seconds >= Limit)
        throw std::out_of_range("The date lies before year 1 or after year 9999");
    return DateTime(Clock::UnixEpochTicks + seconds * TicksPerSecond, kind);
}

int DateTime::Year() const
{
    return static_cast<int>(DateOf(ticks).year());
}

int DateTime::Month() const
{
    return static_cast<int>(static_cast<unsigned>(DateOf(ticks).month()));
}

int DateTime::Day() const
{
    return static_cast<int>(static_cast<unsigned>(DateOf(ticks).day()));
}

int DateTime::Hour() const
{
    return static_cast<int>(ticks % TicksPerDay / (3600 * TicksPerSecond));
}

int DateTime::Minute() const
{
    // A day has a whole number of hours, so the minutes since year 1 can be taken modulo 60
    // without removing the days first.
    return static_cast<int>(ticks / (60 * TicksPerSecond) % 60);
}

int DateTime::Second() const
{
    return static_cast<int>(ticks / TicksPerSecond % 60);
}

int DateTime::DayOfWeek() const
{
    return static_cast<int>((ticks / TicksPerDay + 1) % 7); // Year 1 began on a Monday.
}

DateTime DateTime::AddTicks(int64_t added) const
{
    int64_t sum = 0;
    // An overflowing sum becomes -1, which the constructor refuses like any other date out of
    // range.
    return DateTime(__builtin_add_overflow(ticks, added, &sum) ? -1 : sum, kind);
}

DateTime DateTime::AddSeconds(double seconds) const
{
    const double added = std::nearbyint(seconds * static_cast<double>(TicksPerSecond));
    // Written as a negated "less than" so that NaN is refused too. Converting NaN or a value too
    // large to `int64_t` would be undefined.
    if (!(std::abs(added) < static_cast<double>(TickLimit)))
        throw std::out_of_range("The date lies before year 1 or after year 9999");
    return AddTicks(static_cast<int64_t>(added));
}

DateTime DateTime::AddDays(double days) const
{
    return AddSeconds(days * 86400.0);
}

double DateTime::SecondsSince(DateTime earlier) const
{
    return static_cast<double>(ticks - earlier.ticks) / static_cast<double>(TicksPerSecond);
}

DateTime DateTime::ToUtc() const
{
    if (kind == DateTimeKind::Utc)
        return *this;
    // The offset is known by UTC; near a change of the clocks the first guess may be an hour off.
    const int64_t guess = ticks - Clock::LocalOffsetTicks(ticks);
    // Say the offset goes from -5 to -4 hours at 07:00 UTC. Local 03:30, looked up as if it were
    // UTC, still finds -5 and gives the guess 08:30; there the offset is -4, and the result is
    // 07:30.
    const int64_t utc = ticks - Clock::LocalOffsetTicks(guess);
    // At the ends of the calendar the offset can lead out of the range; the date then stops at the
    // first or last tick instead of throwing. ToLocal does the same.
    return DateTime(std::clamp<int64_t>(utc, 0, TickLimit - 1), DateTimeKind::Utc);
}

DateTime DateTime::ToLocal() const
{
    if (kind == DateTimeKind::Local)
        return *this;
    return DateTime(std::clamp<int64_t>(ticks + Clock::LocalOffsetTicks(ticks), 0, TickLimit - 1), DateTimeKind::Local);
}

int64_t DateTime::UnixSeconds() const
{
    // Each side is divided by itself because ticks aren't negative and so round down. Half a
    // second before 1970 gives -1; dividing the difference would give 0.
    return ticks / TicksPerSecond - Clock::UnixEpochTicks / TicksPerSecond;
}

std::string DateTime::ToText(std::string_view pattern) const
{
    std::string text;
    while (!pattern.empty()) {
        const size_t length = RunLength(pattern);
        const auto add = [&](int64_t number) { text += NumberText::Padded(number, static_cast<int>(length)); };
        switch (pattern.front()) {
        case 'y':
            // 2026 becomes 26 for "yy" and stays whole from three letters on.
            add(length > 2 ? Year() : Year() % 100);
            break;
        case 'M':
            add(Month());
            break;
        case 'd':
            add(Day());
            break;
        case 'H':
            add(Hour());
            break;
        case 'm':
            add(Minute());
            break;
        case 's':
            add(Second());
            break;
        case 'f':
            // Filled up to seven digits first, so that leading zeros count, and then cut without
            // rounding: 500000 ticks are "0500000", and "ff" shows "05".
            text += NumberText::Padded(ticks % TicksPerSecond, FractionDigits).substr(0, length);
            break;
        default:
            text += pattern.substr(0, length);
        }
        pattern.remove_prefix(length);
    }
    return text;
}

} // namespace Engine
