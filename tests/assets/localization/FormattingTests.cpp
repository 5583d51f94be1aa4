/*
 * Pins the exact strings that number, date, duration, line-break and placeholder formatting
 * produce. Three of the tests run a table of inputs and expected texts through one piece of code.
 * The culture tests drive a StringFormatter of their own, while durations and placeholders go
 * through the static functions of L with no localization system started here, so units such as "h"
 * and "day" appear in their source form.
 */
#include "assets/localization/L.h"
#include "assets/localization/StringFormatter.h"
#include "assets/localization/internal/WordWrappingFormatters.h"
#include "engine/text/Text.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::Localization;

TEST(TextFormatting, EveryCultureHasItsSeparatorAndShortDate)
{
    using enum LanguageCode;
    // PT and N have no culture of their own and end at en-US, so their rows equal those of EN. One
    // formatter serves the whole table, so a row also fails if something of the culture before it
    // stays behind.
    const struct {
        LanguageCode language;
        const char* culture;
        const char* number;
        const char* date;
    } cases[] = {
        {EN, "en-US", "12,500", "3/7/2026"},
        {EN_US, "en-US", "12,500", "3/7/2026"},
        {EN_GB, "en-GB", "12,500", "07/03/2026"},
        {DA, "da-DK", "12.500", "07.03.2026"},
        {DE, "de-DE", "12.500", "07.03.2026"},
        {ES, "es-ES", "12.500", "07/03/2026"},
        {FR, "fr-FR", "12\u00A0500", "07/03/2026"},
        {IT, "it-IT", "12.500", "07/03/2026"},
        {NL, "nl-NL", "12.500", "7-3-2026"},
        {NO, "nb-NO", "12\u00A0500", "07.03.2026"},
        {PL, "pl-PL", "12\u00A0500", "07.03.2026"},
        {PT_BR, "pt-BR", "12.500", "07/03/2026"},
        {SV, "sv-SE", "12\u00A0500", "2026-03-07"},
        {TR, "tr-TR", "12.500", "7.03.2026"},
        {PT, "en-US", "12,500", "3/7/2026"},
        {N, "en-US", "12,500", "3/7/2026"},
    };
    StringFormatter formatter;
    for (const auto& c : cases) {
        SCOPED_TRACE(NameOf(c.language));
        formatter.SetCulture(c.language);
        EXPECT_EQ(formatter.Culture().Name, c.culture);
        EXPECT_EQ(formatter.FormatNumberAsIntegerWithThousandSeparators(12500), c.number);
        EXPECT_EQ(formatter.FormatDateTimeAsShortDate({2026, 3, 7}), c.date);
    }
}

TEST(TextFormatting, ASeparatorThatWasAskedForOutlastsTheLanguage)
{
    StringFormatter formatter;
    // The separator has to be set before the culture here: German would bring "12.500", and the
    // test shows that SetCulture doesn't overwrite the option.
    formatter.ApplyFormatOptions({U'’'});
    formatter.SetCulture(LanguageCode::DE);
    EXPECT_EQ(formatter.FormatNumberAsIntegerWithThousandSeparators(-1234567.4), "-1’234’567");
}

TEST(TextFormatting, DurationsTakeTheFormThatTheOptionsAskFor)
{
    using enum TimeFormatOptions;
    // Days are cut off, not rounded: 172799 seconds are one second short of two days and give "1
    // day". The options decide how 90000 seconds, which are 25 hours, are split: "1d 1h" or
    // "25:00:00".
    const struct {
        int seconds;
        TimeFormatOptions options;
        const char* text;
    } cases[] = {
        {0, UnifiedTimerFormatting, "over"},
        {-5, None, "over"},
        {59, None, "00:00:59"},
        {3599, HideHoursIfZero, "59:59"},
        {3725, HideHoursIfZero, "01:02:05"},
        {86399, None, "23:59:59"},
        {172799, None, "1 day"},
        {172800, None, "2 days"},
        {86400, DetailedDaysFormatting, "1d"},
        {90000, DetailedDaysFormatting, "1d 1h"},
        {3725, DetailedDaysFormatting, "01:02:05"},
        {90000, All, "25:00:00"},
        {59, DetailedHoursFormatting, ""},
        {90060, DetailedHoursFormatting | FullHoursAndMinutesFromSeconds, "25h1m"},
        {3660, FullHoursAndMinutesFromSeconds, "1 hour and 1 minute"},
        {7320, FullHoursAndMinutesFromSeconds | UnifiedTimerFormatting, "2 hours and 2 minutes"},
        {7200, FullHoursAndMinutesFromSeconds, "2 hours"},
        {120, FullHoursAndMinutesFromSeconds, "2 minutes"},
        {259200, UnifiedTimerFormatting, "3 days"},
        {259199, UnifiedTimerFormatting, "2d 23h"},
        {3900, UnifiedTimerFormatting, "1h 5m"},
        {3600, UnifiedTimerFormatting, "1h"},
        {125, UnifiedTimerFormatting, "02:05"},
    };
    // The second argument is the text for a time that has run out, so both 0 and -5 give "over",
    // whatever the options.
    for (const auto& c : cases)
        EXPECT_EQ(L::FormatSecondsAsColumnSeparated(c.seconds, "over", c.options), c.text) << c.seconds;
    EXPECT_EQ(L::FormatSecondsAsColumnSeparated(90000, "", false), "25:00:00");
}

TEST(TextFormatting, MarksWhereLinesMayEndAndNeverSplitsACharacter)
{
    const ChineseWordWrappingFormatter chinese;
    const JapaneseWordWrappingFormatter japanese;
    // A bar stands where the formatter is expected to allow a line to end. A row without bars must
    // come back unchanged.
    const std::pair<const ILanguageFormatter*, std::string> cases[] = {
        {&chinese, "一二三"},
        {&chinese, "一二三四，|五"},
        {&chinese, "一二三四|五六七八|"},
        {&chinese, "一二三《四|五"},
        {&chinese, "一二三　四五六七|八"},
        {&japanese, "Only ASCII {0}"},
        {&japanese, "Quarlowの|穴"},
        {&japanese, "はじまる。|つ"},
        {&japanese, "コンピューター|"},
        {&japanese, "そうだね……う|ん"},
        {&japanese, "あいう𠮷|田😀😀"},
    };
    for (const auto& [formatter, marked] : cases) {
        // The bars are taken out before formatting, and the "\r" that the formatter inserts is
        // turned back into a bar, so one string serves as input and expectation.
        const std::string formatted = formatter->ApplyFormatting(Engine::Text::Replace(marked, "|", ""));
        EXPECT_EQ(Engine::Text::Replace(formatted, "\r", "|"), marked);
    }
}

TEST(TextFormatting, PlaceholdersAreReplacedAsPlainTextAndNothingThrows)
{
    // An inserted argument isn't searched again: the text "{0}" put in for {1} stays as it is,
    // although argument 0 exists.
    EXPECT_EQ(L::Format("{1} of {0}, {1}", 12500, "{0}"), "{0} of 12,500, {0}");
    // Only a plain index with an argument behind it is replaced. Here that is the {0} inside the
    // doubled braces, which gives "{a}"; an index that is negative, too large or followed by a
    // format stays in the text.
    EXPECT_EQ(L::Format("{ {} {2} {-1} {0:x} {99999999999999999999} {{0}} {0", "a"),
        "{ {} {2} {-1} {0:x} {99999999999999999999} {a} {0");
}
