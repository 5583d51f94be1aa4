/*
 * Writes numbers, dates and durations by a culture from a fixed table and by format options.
 * `SetCulture` replaces the culture and then lays the kept options over it again, so an overridden
 * separator outlives a change of language. A duration is split into its parts once, then the
 * option flags pick one layout in a fixed order. Its words come from `L`, so they follow the
 * runtime's language and not this object's culture.
 */
#include "assets/localization/StringFormatter.h"

#include "assets/localization/L.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <fmt/format.h>

namespace KorvaneModules::Localization {

using Engine::Text;

namespace {

// Keeps a line break from splitting a number between its groups.
constexpr const char* NoBreakSpace = "\u00A0";

constexpr struct {
    LanguageCode language;
    const char* name;
    const char* groupSeparator;
    const char* shortDate;
} Cultures[] = {
    {LanguageCode::EN, "en-US", ",", "M/d/yyyy"}, // also that of all languages that aren't here
    {LanguageCode::EN_US, "en-US", ",", "M/d/yyyy"},
    {LanguageCode::EN_GB, "en-GB", ",", "dd/MM/yyyy"},
    {LanguageCode::DA, "da-DK", ".", "dd.MM.yyyy"},
    {LanguageCode::DE, "de-DE", ".", "dd.MM.yyyy"},
    {LanguageCode::ES, "es-ES", ".", "dd/MM/yyyy"},
    {LanguageCode::FR, "fr-FR", NoBreakSpace, "dd/MM/yyyy"},
    {LanguageCode::IT, "it-IT", ".", "dd/MM/yyyy"},
    {LanguageCode::NL, "nl-NL", ".", "d-M-yyyy"},
    {LanguageCode::NO, "nb-NO", NoBreakSpace, "dd.MM.yyyy"},
    {LanguageCode::PL, "pl-PL", NoBreakSpace, "dd.MM.yyyy"},
    {LanguageCode::PT_BR, "pt-BR", ".", "dd/MM/yyyy"},
    {LanguageCode::SV, "sv-SE", NoBreakSpace, "yyyy-MM-dd"},
    {LanguageCode::TR, "tr-TR", ".", "d.MM.yyyy"},
};

/// Days and hours are both counted from the start; minutes and seconds are what is left of the hour.
struct Duration {
    int64_t days;
    int64_t hours;
    int64_t minutes;
    int64_t seconds;

    // 90061 seconds give 1 day, 25 hours, 1 minute and 1 second. Hours shown beside days therefore
    // need `hours % 24`.
    explicit Duration(int64_t totalSeconds)
        : days(totalSeconds / 86400)
        , hours(totalSeconds / 3600)
        , minutes(totalSeconds % 3600 / 60)
        , seconds(totalSeconds % 60)
    {
    }

    std::string ShortHours() const { return std::to_string(hours % 24) + L::Get("h"); }
    std::string ShortMinutes() const { return std::to_string(minutes) + L::Get("m"); }
    std::string WholeDays() const { return days == 1 ? L::Get("1 day") : std::to_string(days) + L::Get(" days"); }
    std::string MinutesAndSeconds() const { return fmt::format("{:02}:{:02}", minutes, seconds); }

    std::string DaysAndHours() const
    {
        // In English 172800 seconds give "2d" and 176400 give "2d 1h".
        return std::to_string(days) + L::Get("d") + (hours % 24 == 0 ? "" : " " + ShortHours());
    }

    std::string DetailedHours() const
    {
        // Hours aren't cut at a day and seconds are dropped: 5400 gives "1h30m" and 90000 gives
        // "25h" in English.
        return (hours == 0 ? "" : std::to_string(hours) + L::Get("h")) + (minutes == 0 ? "" : ShortMinutes());
    }

    std::string InFullWords() const
    {
        // Only parts above zero are listed, so "and" appears just when there are both: 3660 gives
        // "1 hour and 1 minute", 7200 gives "2 hours".
        std::vector<std::string> words;
        if (hours > 0)
            words.push_back(fmt::format("{} {}", hours, L::Get(hours > 1 ? "hours" : "hour")));
        if (minutes > 0)
            words.push_back(fmt::format("{} {}", minutes, L::Get(minutes > 1 ? "minutes" : "minute")));
        return Text::Join(words, " " + L::Get("and") + " ");
    }

    std::string Unified() const
    {
        // The longer the time, the coarser the text. In English 259200 gives "3 days", 90000 "1d
        // 1h", 3900 "1h 5m" and 65 "01:05".
        if (days > 0)
            return days >= 3 ? WholeDays() : DaysAndHours();
        if (hours > 0)
            return ShortHours() + (minutes == 0 ? "" : " " + ShortMinutes());
        return MinutesAndSeconds();
    }
};

} // namespace

std::string StringFormatter::FormatNumberAsIntegerWithThousandSeparators(int32_t number) const
{
    // The grouped text comes with commas, which are then exchanged for the culture's separator:
    // 1234567 becomes "1.234.567" in German.
    return Text::Replace(Engine::NumberText::Grouped(number), ",", culture.NumberGroupSeparator);
}

std::string StringFormatter::FormatNumberAsIntegerWithThousandSeparators(double number) const
{
    return Text::Replace(Engine::NumberText::Grouped(number), ",", culture.NumberGroupSeparator);
}

std::string StringFormatter::FormatDateTimeAsShortDate(Engine::DateTime date) const
{
    return date.ToText(culture.ShortDatePattern);
}

std::string StringFormatter::FormatSecondsAsColumnSeparated(
    int64_t totalSeconds, std::string_view timesUpString, TimeFormatOptions options) const
{
    using enum TimeFormatOptions;
    // Returns before the split, so `Duration` only gets positive seconds here.
    if (totalSeconds <= 0)
        return std::string(timesUpString);

    const Duration duration(totalSeconds);
    // The first of these three flags that is set wins, and the flags about days and hidden hours
    // further down then have no effect.
    if (IsFlagSet(options, DetailedHoursFormatting))
        return duration.DetailedHours();
    if (IsFlagSet(options, FullHoursAndMinutesFromSeconds))
        return duration.InFullWords();
    if (IsFlagSet(options, UnifiedTimerFormatting))
        return duration.Unified();
    // With days disallowed, a long time goes on to the clock below, where 90000 gives "25:00:00".
    if (duration.days > 0 && !IsFlagSet(options, DisallowDaysFormatting))
        return IsFlagSet(options, DetailedDaysFormatting) ? duration.DaysAndHours() : duration.WholeDays();
    // 65 gives "01:05" with this flag, else "00:01:05".
    if (duration.hours == 0 && IsFlagSet(options, HideHoursIfZero))
        return duration.MinutesAndSeconds();
    return fmt::format("{:02}:{}", duration.hours, duration.MinutesAndSeconds());
}

void StringFormatter::SetCulture(LanguageCode languageCode)
{
    SetCulture(GetCultureInfoForLanguageCode(languageCode));
}

void StringFormatter::SetCulture(CultureInfo cultureInfo)
{
    culture = std::move(cultureInfo);
    // Must follow the assignment, which has just overwritten any separator that the options had
    // set.
    ApplyFormatOptions(formatOptions);
}

CultureInfo StringFormatter::GetCultureInfoForLanguageCode(LanguageCode languageWithLocale)
{
    for (const auto& known : Cultures) {
        if (known.language == languageWithLocale)
            return {known.name, known.groupSeparator, known.shortDate};
    }
    // The table's `EN` row ends this recursion; without that row the call would never return for
    // an unlisted language.
    return GetCultureInfoForLanguageCode(LanguageCode::EN);
}

void StringFormatter::ApplyFormatOptions(const StringFormattingOptions& options)
{
    formatOptions = options;
    if (options.ThousandSeparatorOverride) {
        culture.NumberGroupSeparator.clear();
        Text::Append(culture.NumberGroupSeparator, *options.ThousandSeparatorOverride);
    }
}

bool StringFormatter::IsFlagSet(TimeFormatOptions options, TimeFormatOptions flag)
{
    // Adding the flag changes nothing if all its bits are already there. A flag without bits
    // therefore counts as set.
    return (options | flag) == options;
}

} // namespace KorvaneModules::Localization
