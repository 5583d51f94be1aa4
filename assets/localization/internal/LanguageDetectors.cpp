/*
 * Works out the wished language from the device, from a developer's command or from an editor
 * preference. The console detector wraps another one and asks it only while no command has set a
 * language, so the sources can be stacked behind one interface.
 */
#include "assets/localization/internal/LanguageDetectors.h"

#include "assets/localization/LanguageCodeParser.h"
#include "assets/localization/LocalizationConstants.h"
#include "assets/localization/internal/LogCategory.h"
#include "foundation/logging/Log.h"

#include <fmt/format.h>

namespace KorvaneModules::Localization {

using KorvaneLogging::Log;

LanguageDetector::LanguageDetector(Ref<IApplicationQuery> applicationQuery, Ref<ISystemInfoQuery> systemInfoQuery)
    : applicationQuery(std::move(applicationQuery))
    , systemInfoQuery(std::move(systemInfoQuery))
{
}

LanguageCode LanguageDetector::DetectLanguage() const
{
    const Engine::SystemLanguage systemLanguage = applicationQuery->systemLanguage();
    Log::Info(LogCategory::Instance(), [&] { return fmt::format("System Language = {}", NameOf(systemLanguage)); });
    const LanguageCode language = LanguageCodeParser::ParseSystemLanguage(systemLanguage);

    const std::string country = systemInfoQuery->GetLocaleCountryCode();
    Log::Info(LogCategory::Instance(), [&] { return "Locale = " + country; });
    // Language and country are joined and looked up as one code: PT and BR give PT_BR. When there
    // is no such code the parser gives N, and the language alone is returned.
    const LanguageCode withCountry =
        LanguageCodeParser::ParseLanguageCodeString(fmt::format("{}_{}", NameOf(language), country));
    return withCountry != LanguageCode::N ? withCountry : language;
}

ConsoleCommandLanguageDetector::ConsoleCommandLanguageDetector(Ref<ILanguageDetector> decoratee)
    : decoratee(std::move(decoratee))
{
}

LanguageCode ConsoleCommandLanguageDetector::DetectLanguage() const
{
    // Decided anew at each call, so a new wish counts from the next detection on.
    return desiredLanguage != LanguageCode::N ? desiredLanguage : decoratee->DetectLanguage();
}

EditorLanguageDetector::EditorLanguageDetector(Ref<IEditorPreferencesQuery> editorPreferencesQuery)
    : editorPreferencesQuery(std::move(editorPreferencesQuery))
{
}

LanguageCode EditorLanguageDetector::DetectLanguage() const
{
    // The preference holds the enumerator's number, so renumbering LanguageCode would change what
    // a stored one means. Without a stored one the default language is returned.
    return static_cast<LanguageCode>(editorPreferencesQuery->GetInt(LocalizationConstants::EDITOR_PREF_KEY_LANGUAGE,
        static_cast<int32_t>(LocalizationConstants::DEFAULT_LANGUAGE)));
}

} // namespace KorvaneModules::Localization
