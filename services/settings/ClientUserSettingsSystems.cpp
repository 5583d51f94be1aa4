/*
 * Supplies the composition with the game's side of the settings services. One system gives the
 * `UserSettingsProvider`, whose methods write an error to the log; the other gives the
 * initialization data, made in its constructor from two handlers that change nothing.
 */
#include "services/settings/ClientUserSettingsSystems.h"

#include "engine/core/Log.h"
#include "engine/types/TypeDescription.h"

namespace Client::UserSettings {

using KorvaneModules::Configuration::IConfigurationGetterFactory;
using KorvaneModules::SystemComposition::ISystemComposer;

void UserSettingsProvider::ShowIncompatibilityInfo(const std::optional<std::string>&)
{
    Engine::Log::Error("ShowIncompatibilityInfo: This is missing implementation.");
}

Fibers::Routine UserSettingsProvider::ShowApplicationQuitView()
{
    Engine::Log::Error("UserSettingsProvider: ShowApplicationQuitView called. This is missing implementation.");
    // Makes this a coroutine; without it the function would have to return a `Routine` itself.
    co_return;
}

// Never writes to the result, which keeps the value that the caller gave it.
Fibers::Routine UserSettingsProvider::ChooseUserSettingsForUserSwitch(
    JsonTable, JsonTable, Ref<Fibers::EnumeratorResult<KorvaneModules::UserSettings::LoginPickResult>>)
{
    Engine::Log::Error("ChooseUserSettingsForUserSwitch: This is missing implementation.");
    co_return;
}

void ClientUserSettingsProviderSystem::Describe(TypeDescription<ClientUserSettingsProviderSystem>& type)
{
    type.Is<ISystemComposer>().Built<>();
    type.Gives<&ClientUserSettingsProviderSystem::userSettingsProvider>("userSettingsProvider");
}

// Both handlers are static functions, so the data holds no pointer to this system and can outlive
// it.
ClientUserSettingsInitializationSystem::ClientUserSettingsInitializationSystem(const Ref<IConfigurationGetterFactory>&)
    : initializationData(MakeRef<KorvaneModules::UserSettings::UserSettingsInitializationData>(
          &DefaultSettingsHandler, &PatchUpUserSettings))
{
}

void ClientUserSettingsInitializationSystem::Describe(TypeDescription<ClientUserSettingsInitializationSystem>& type)
{
    type.Is<ISystemComposer>().Built<IConfigurationGetterFactory>("configurationGetterFactory");
    type.Gives<&ClientUserSettingsInitializationSystem::initializationData>("initializationData");
}

} // namespace Client::UserSettings
