#include "runtime/tools/DateHelper.h"

#include "engine/text/Text.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

using Engine::DateTime;
using Engine::DateTimeKind;

namespace {

// Seconds.
constexpr int64_t Minute = 60;
constexpr int64_t Hour = 60 * Minute;
constexpr int64_t Day = 24 * Hour;

DateTime ReferenceTime()
{
    return {2014, 1, 1, 0, 0, 0, DateTimeKind::Local};
}

int64_t WholeSeconds(DateTime from, DateTime to)
{
    return (to.Ticks() - from.Ticks()) / Engine::Clock::TicksPerSecond;
}

} // namespace

int32_t DateHelper::GetHourID()
{
    return static_cast<int32_t>(WholeSeconds(ReferenceTime(), DateTime::Now()) / Hour);
}

int32_t DateHelper::GetDayIDFromDate(DateTime date)
{
    return DifferenceInDays(ReferenceTime(), date, false);
}

DateTime DateHelper::GetLocalTimeFromDayID(int32_t dayID)
{
    return ReferenceTime().AddDays(dayID);
}

int32_t DateHelper::DifferenceInDays(DateTime first, DateTime second, bool absolute)
{
    const auto days = static_cast<int32_t>(WholeSeconds(first, second) / Day);
    return absolute ? std::abs(days) : days;
}

DateTime DateHelper::GetDateTimeFromUnixTimestamp(int64_t timestamp)
{
    return DateTime::FromUnixSeconds(timestamp, DateTimeKind::Unspecified);
}

double DateHelper::GetUnixTimestampFromDateTime(DateTime date)
{
    return static_cast<double>(date.ToUtc().UnixSeconds());
}

DateTime DateHelper::GetDateTimeFromString(std::string_view value, std::string_view dateFormat)
{
    return DateTime::Parse(value, dateFormat).value_or(DateTime());
}

DateTime DateHelper::ParseDateTimeCultureSafe(std::string_view value, std::string_view format)
{
    constexpr std::u32string_view FieldLetters = U"dfFghHKmMstyz";
    constexpr std::string_view Digits = "0123456789";
    constexpr char Separator = '_';

    std::string plainValue;
    std::string plainFormat;
    for (std::string_view rest = format; !rest.empty();) {
        const char32_t letter = Engine::Text::TakeCharacter(rest);
        if (FieldLetters.find(letter) == std::u32string_view::npos) {
            plainFormat += Separator;
            plainValue += Separator;
            if (!value.empty())
                Engine::Text::TakeCharacter(value);
        } else {
            plainFormat += static_cast<char>(letter);
            const size_t digits = std::min(value.find_first_not_of(Digits), value.size());
            plainValue += value.substr(0, digits);
            value.remove_prefix(digits);
        }
    }
    const std::optional<DateTime> date = DateTime::Parse(plainValue, plainFormat);
    if (!date)
        throw std::invalid_argument("The text is no date of the format " + std::string(format));
    return *date;
}

bool JoinableEventHelper::JoinWindowOpen(int32_t joinWindowDuration, std::string_view startDate)
{
    const double sinceStart = DateTime::UtcNow().SecondsSince(DateHelper::GetDateTimeFromString(startDate));
    return sinceStart >= 0.0 && sinceStart <= joinWindowDuration;
}

int64_t JoinableEventHelper::SecondsLeft(
    DateTime joinedAt, int32_t eventDuration, int32_t maxPlayTime, std::string_view startDate)
{
    const double untilEnd = eventDuration - joinedAt.SecondsSince(DateHelper::GetDateTimeFromString(startDate));
    return static_cast<int64_t>(std::min<double>(maxPlayTime, untilEnd) - DateTime::UtcNow().SecondsSince(joinedAt));
}

std::optional<std::string> KorvaneModules::RuntimeTools::PrettyDate::GetPrettyDate(DateTime date)
{
    const int64_t seconds = WholeSeconds(date, DateTime::Now());
    const int64_t days = seconds / Day;
    if (days < 0 || days >= 31)
        return std::nullopt;
    if (days >= 7)
        return std::to_string((days + 6) / 7) + " weeks ago";
    if (days >= 1)
        return days == 1 ? "yesterday" : std::to_string(days) + " days ago";
    if (seconds >= Hour)
        return seconds < 2 * Hour ? "1 hour ago" : std::to_string(seconds / Hour) + " hours ago";
    if (seconds >= Minute)
        return seconds < 2 * Minute ? "1 minute ago" : std::to_string(seconds / Minute) + " minutes ago";
    return "just now";
}
