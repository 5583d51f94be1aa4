/*
 * Forwards the game's static text calls to one process-wide runtime, which `SetRuntime` puts in or
 * takes out. Translations and the current language first pass a check that can throw when there is
 * no runtime; past it they fall back to the source text or to English. Numbers, dates and
 * durations skip the check and use an invariant formatter instead. `Fill` works on its arguments
 * alone and needs no runtime.
 */
#include "assets/localization/L.h"

#include "assets/localization/ILocalizationRuntime.h"
#include "assets/localization/LanguageCodeParser.h"
#include "runtime/device/SystemInfoHelper.h"

#include <charconv>

using namespace KorvaneModules::Localization;
using Engine::Ref;

namespace {

// Gives out the slot itself, not a copy, so that `SetRuntime` can assign through it.
Ref<ILocalizationRuntime>& Runtime()
{
    static auto* const runtime = new Ref<ILocalizationRuntime>; // Asked until the last destructor of the process.
    return *runtime;
}

const StringFormatter& Formatter()
{
    static const StringFormatter invariant;
    return Runtime() ? Runtime()->GetStringFormatter() : invariant;
}

/// Players rather get an English text than an error.
void VerifyRuntimeIsInitialized()
{
    // Cheat mode takes away the leniency: a production build with cheats on still throws when the
    // runtime is missing.
    const bool isForPlayers = SystemInfoHelper::GetEnvironment() == SystemInfoHelper::Environment::Production
        && !SystemInfoHelper::IsCheatMode();
    if (!Runtime() && !SystemInfoHelper::IsEditor() && !isForPlayers)
        throw LocalizationRuntimeNotInitializedException();
}

} // namespace

LocalizationRuntimeNotInitializedException::LocalizationRuntimeNotInitializedException()
    : std::logic_error("LocalizationRuntime is null! Did you call LocalizationSystemBuilder.Build during boot?")
{
}

std::string L::Get(std::string_view sourceText, std::string_view context)
{
    VerifyRuntimeIsInitialized();
    return Runtime() ? Runtime()->Get(sourceText, context) : std::string(sourceText);
}

std::string L::Fill(std::string_view text, std::initializer_list<std::string> values)
{
    std::string filled;
    // Only the source text is searched. A value that itself contains "{0}" goes in as it is and
    // isn't filled again.
    for (size_t brace = text.find('{'); brace != std::string_view::npos; brace = text.find('{')) {
        filled += text.substr(0, brace);
        text.remove_prefix(brace + 1);

        size_t number = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        const std::string_view behind = text.substr(static_cast<size_t>(end - text.data()));
        // The error check matters for "{}": nothing is parsed, `number` stays 0 and a closing
        // brace follows, so without it the first value would go in.
        if (error == std::errc() && number < values.size() && behind.starts_with('}')) {
            filled += values.begin()[number];
            text = behind.substr(1);
        } else {
            // Only the brace is copied and the search goes on right behind it, so "{{0}" becomes
            // "{" followed by the first value.
            filled += '{';
        }
    }
    return filled.append(text);
}

std::string L::FormatNumber(int32_t number)
{
    return Formatter().FormatNumberAsIntegerWithThousandSeparators(number);
}

std::string L::FormatNumber(int64_t number)
{
    return Formatter().FormatNumberAsIntegerWithThousandSeparators(static_cast<double>(number));
}

std::string L::FormatDateTimeAsShortData(Engine::DateTime date)
{
    return Formatter().FormatDateTimeAsShortDate(date);
}

std::string L::FormatSecondsAsColumnSeparated(
    int64_t totalSeconds, std::string_view timesUpString, TimeFormatOptions options)
{
    return Formatter().FormatSecondsAsColumnSeparated(totalSeconds, timesUpString, options);
}

std::string L::FormatSecondsAsColumnSeparated(
    int64_t totalSeconds, std::string_view timesUpString, bool isDaysFormattingAllowed)
{
    // 90000 seconds give "1 day" in English where days are allowed, else "25:00:00".
    return FormatSecondsAsColumnSeparated(totalSeconds, timesUpString,
        isDaysFormattingAllowed ? TimeFormatOptions::None : TimeFormatOptions::DisallowDaysFormatting);
}

LanguageCode L::CurrentLanguageCode()
{
    VerifyRuntimeIsInitialized();
    return Runtime() ? Runtime()->CurrentLanguageCode() : LanguageCode::EN;
}

LanguageCode L::LanguageCodeFromLanguageName(std::string_view languageName)
{
    return LanguageCodeParser::ParseLanguageNameString(languageName);
}

void L::SetRuntime(Ref<ILocalizationRuntime> runtime)
{
    Runtime() = std::move(runtime);
}

void L::SetLocalizationFormatOptions(const StringFormattingOptions& options)
{
    Runtime()->GetStringFormatter().ApplyFormatOptions(options);
}
