#pragma once

#include "assets/localization/LanguageCode.h"
#include "assets/localization/TimeFormatOptions.h"
#include "engine/core/Ref.h"
#include "engine/text/DateTime.h"

#include <concepts>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>

namespace KorvaneModules::Localization {

class ILocalizationRuntime;
struct StringFormattingOptions;

class LocalizationRuntimeNotInitializedException final : public std::logic_error {
public:
    LocalizationRuntimeNotInitializedException();
};

} // namespace KorvaneModules::Localization

/// Where the game asks for a text in the player's language: when the text changes, not in every frame. Source texts
/// are English; the tests find those that stand in a call, and want their translations. Until the boot has built the
/// runtime they come back as they are. Main thread only.
class L {
public:
    using LanguageCode = KorvaneModules::Localization::LanguageCode;

    /// `context` tells apart what English writes alike.
    static std::string Get(std::string_view sourceText, std::string_view context = "");
    static std::string _(std::string_view sourceText) { return Get(sourceText); }
    /// Translates, then fills in texts and whole numbers: `L::Format("{0} of {1}", done, all)`.
    template <class... Values> static std::string Format(std::string_view sourceText, const Values&... values)
    {
        return Fill(Get(sourceText), {ToText(values)...});
    }
    /// Puts the values in place of "{0}", "{1}" and so on. Any other brace stays as it is.
    static std::string Fill(std::string_view text, std::initializer_list<std::string> values);
    /// Marks a source text that is kept now and handed to `Get` later.
    static constexpr const char* Source(const char* sourceText) { return sourceText; }

    /// With the language's separator between the thousands.
    static std::string FormatNumber(int32_t number);
    static std::string FormatNumber(int64_t number);
    static std::string FormatDateTimeAsShortData(Engine::DateTime date);
    /// `timesUpString` for 0 and less.
    static std::string FormatSecondsAsColumnSeparated(
        int64_t totalSeconds, std::string_view timesUpString, TimeFormatOptions options);
    static std::string FormatSecondsAsColumnSeparated(
        int64_t totalSeconds, std::string_view timesUpString, bool isDaysFormattingAllowed);

    /// English without a runtime.
    static LanguageCode CurrentLanguageCode();
    static LanguageCode LanguageCodeFromLanguageName(std::string_view languageName);
    static void SetRuntime(Engine::Ref<KorvaneModules::Localization::ILocalizationRuntime> runtime);
    /// Needs a runtime.
    static void SetLocalizationFormatOptions(const KorvaneModules::Localization::StringFormattingOptions& options);

private:
    static std::string ToText(std::string_view text) { return std::string(text); }
    static std::string ToText(std::integral auto number) { return FormatNumber(static_cast<int64_t>(number)); }
};
