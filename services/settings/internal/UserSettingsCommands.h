#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::UserSettings {

/// The console commands of the settings store.
class UserSettingsCommands {
public:
    /// As a document of the web service, to "[Output]/UserSettingsExport.json" in the player's folder.
    static void ExportUserSettings();
    /// Throws when the text is refused.
    static void RestoreFromString(const std::string& userSettingsJson);
    /// To the log, as `RestoreFromString` takes it.
    static void SettingsToString();

    static void Describe(TypeDescription<UserSettingsCommands>& type);
};

} // namespace KorvaneModules::UserSettings
