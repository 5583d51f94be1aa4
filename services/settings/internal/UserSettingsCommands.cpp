/*
 * Three static functions, registered as console commands, move the settings between the store and
 * JSON text: one writes them to a file, one reads them from a string, one prints them to the log.
 * Each fetches the store through `UserSettingsManager::Instance()` when it runs, and nothing is
 * kept between calls. The two that write put the private and the public settings under the same
 * two keys.
 */
#include "services/settings/internal/UserSettingsCommands.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/types/TypeDescription.h"
#include "runtime/console/ConsoleCommand.h"
#include "runtime/json/JsonText.h"
#include "services/settings/UserSettingsManager.h"

#include <stdexcept>

namespace KorvaneModules::UserSettings {

using Korvane::UserSettingsManager;
using RuntimeConsole::ConsoleCommand;

void UserSettingsCommands::ExportUserSettings()
{
    const UserSettingsManager& store = UserSettingsManager::Instance();
    // Ids and versions are constants, so two exports differ only in the settings themselves.
    const JsonTable document = {
        {"_id", "000000000000000000000001"},
        {"user", "000000000000000000000002"},
        {"privateSettings", store.GetPrivateSettings()},
        {"publicSettings", store.GetPublicSettings()},
        {"version", 0},
        {"__v", 0},
    };
    const std::string file = Engine::Paths::Combine(Engine::Folders::Persistent(), "[Output]/UserSettingsExport.json");
    // The file lies in a subfolder of the persistent folder, which has to exist before the text
    // can be written.
    Engine::Files::CreateFolder(Engine::Paths::Parent(file));
    Engine::Files::WriteText(file, toPrettyJson(document));
    Engine::Log::Plain("The settings are in {}", file);
}

void UserSettingsCommands::RestoreFromString(const std::string& userSettingsJson)
{
    // The store reports a refusal by returning false; the exception carries it on to whoever ran
    // the command.
    if (!UserSettingsManager::Instance().Restore(userSettingsJson))
        throw std::invalid_argument("The text holds no settings that can be restored");
}

void UserSettingsCommands::SettingsToString()
{
    const UserSettingsManager& store = UserSettingsManager::Instance();
    // Only the two settings tables, without the ids and versions of the export.
    const JsonTable document = {
        {"privateSettings", store.GetPrivateSettings()}, {"publicSettings", store.GetPublicSettings()}};
    Engine::Log::Plain("{}", toJson(document));
}

void UserSettingsCommands::Describe(TypeDescription<UserSettingsCommands>& type)
{
    type.Static()
        .Function<&UserSettingsCommands::ExportUserSettings>("ExportUserSettings")
        .Marked(ConsoleCommand{"UserSettings", "ExportUserSettings", "Export user settings to a file"})
        .Function<&UserSettingsCommands::RestoreFromString>("RestoreFromString", "userSettingsJson")
        .Marked(ConsoleCommand{"UserSettings", "RestoreFromString", "Restores user settings from a string"})
        .Function<&UserSettingsCommands::SettingsToString>("SettingsToString")
        .Marked(ConsoleCommand{"UserSettings", "SettingsToString", "Prints user settings as a string"});
}

} // namespace KorvaneModules::UserSettings
