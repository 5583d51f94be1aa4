/*
 * Console commands that switch the language of the running game. All three go through Choose,
 * which notes the choice in the local settings, tells the detector and then makes the runtime load
 * again. They share the references below, which the three setters fill and which have to be there
 * before the first command.
 */
#include "assets/localization/internal/ConsoleCommands.h"

#include "assets/localization/LanguageOverridePersistentState.h"
#include "engine/types/TypeDescription.h"
#include "runtime/console/ConsoleCommand.h"

namespace KorvaneModules::Localization {

using Engine::WeakRef;
using RuntimeConsole::ConsoleCommand;

namespace {

// Weak, so that these globals don't keep the objects alive; Choose locks each one when it needs
// it.
WeakRef<ILocalizationRuntime> theRuntime;
WeakRef<ConsoleCommandLanguageDetector> theDetector;
WeakRef<Korvane::IUserSettings> theSettings;

// The flag is only noted in the settings; the detector gets the code whatever the flag says.
void Choose(LanguageCode languageCode, bool useOverride)
{
    const Ref<Korvane::IUserSettings> userSettings = theSettings.Lock();
    const auto state = userSettings->GetSettings<LanguageOverridePersistentState>();
    state->OverrideLanguageCode = languageCode;
    state->UseOverrideLanguage = useOverride;
    userSettings->SaveLocalSettings();

    // Has to come before the loading, in which the runtime asks its detector for the language.
    theDetector.Lock()->SetDesiredLanguage(languageCode);
    theRuntime.Lock()->LoadBestFittingTranslations();
}

} // namespace

void ConsoleCommands::SetLocalizationRuntime(const Ref<ILocalizationRuntime>& runtime)
{
    theRuntime = runtime;
}

void ConsoleCommands::SetLanguageDetector(const Ref<ConsoleCommandLanguageDetector>& detector)
{
    theDetector = detector;
}

void ConsoleCommands::SetPersistantState(const Ref<Korvane::IUserSettings>& userSettings)
{
    theSettings = userSettings;
}

void ConsoleCommands::SetLanguage(LanguageCode languageCode)
{
    Choose(languageCode, false);
}

void ConsoleCommands::ResetLanguage()
{
    // With N the detector has no wish of its own and passes on what the detector it wraps says.
    Choose(LanguageCode::N, false);
}

void ConsoleCommands::SetDebugLanguage()
{
    // Of the three commands, the only one that notes the override as in use.
    Choose(LanguageCode::DEBUG, true);
}

void ConsoleCommands::Describe(TypeDescription<ConsoleCommands>& type)
{
    type.Static()
        .Function<&ConsoleCommands::SetLanguage>("SetLanguage", "languageCode")
        .Marked(ConsoleCommand{"Localization", "SetLanguage", "Change the language"})
        .Function<&ConsoleCommands::ResetLanguage>("ResetLanguage")
        .Marked(ConsoleCommand{"Localization", "ResetLanguage", "Revert to the system language"})
        .Function<&ConsoleCommands::SetDebugLanguage>("SetDebugLanguage")
        .Marked(ConsoleCommand{"Localization", "SetDebugLanguage", "Change the language to the debug language"});
}

} // namespace KorvaneModules::Localization
