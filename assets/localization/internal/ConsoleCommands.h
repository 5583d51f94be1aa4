#pragma once

#include "assets/localization/ILocalizationRuntime.h"
#include "assets/localization/internal/LanguageDetectors.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::Localization {

/// Change the language of the running game. They throw until they were handed all three things, which development
/// builds do at the start.
class ConsoleCommands {
public:
    static void SetLocalizationRuntime(const Ref<ILocalizationRuntime>& runtime);
    /// The one that the runtime asks.
    static void SetLanguageDetector(const Ref<ConsoleCommandLanguageDetector>& detector);
    /// The store in which the choice is noted.
    static void SetPersistantState(const Ref<Korvane::IUserSettings>& userSettings);

    static void SetLanguage(LanguageCode languageCode);
    static void ResetLanguage();
    static void SetDebugLanguage();

    static void Describe(TypeDescription<ConsoleCommands>& type);
};

} // namespace KorvaneModules::Localization
