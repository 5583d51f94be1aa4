#pragma once

#include "assets/localization/CultureInfo.h"
#include "assets/localization/LanguageCode.h"
#include "assets/localization/StringFormattingOptions.h"
#include "assets/localization/TimeFormatOptions.h"
#include "engine/text/DateTime.h"

namespace KorvaneModules::Localization {

/// Numbers, dates and durations as the player's language writes them.
class StringFormatter {
public:
    const CultureInfo& Culture() const { return culture; }
    const StringFormattingOptions& FormatOptions() const { return formatOptions; }

    std::string FormatNumberAsIntegerWithThousandSeparators(int32_t number) const;
    std::string FormatNumberAsIntegerWithThousandSeparators(double number) const;
    std::string FormatDateTimeAsShortDate(Engine::DateTime date) const;
    /// `timesUpString` for 0 and less. The words are translated by `L`.
    std::string FormatSecondsAsColumnSeparated(
        int64_t totalSeconds, std::string_view timesUpString, TimeFormatOptions options) const;

    // The format options stay.
    void SetCulture(LanguageCode languageCode);
    void SetCulture(CultureInfo cultureInfo);
    /// That of the United States for a language without one of its own.
    static CultureInfo GetCultureInfoForLanguageCode(LanguageCode languageWithLocale);
    void ApplyFormatOptions(const StringFormattingOptions& options);

    /// Every bit of `flag` is set.
    static bool IsFlagSet(TimeFormatOptions options, TimeFormatOptions flag);

private:
    CultureInfo culture;
    StringFormattingOptions formatOptions;
};

} // namespace KorvaneModules::Localization
