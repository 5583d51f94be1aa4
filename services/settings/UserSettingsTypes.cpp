#include "services/ServiceTypes.h"

#include "engine/types/TypeModule.h"
#include "services/settings/ClientUserSettingsSystems.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "services/settings/UserSwitchEvents.h"
#include "services/settings/internal/CompatibilityHandler.h"
#include "services/settings/internal/UserSettingsCommands.h"
#include "services/settings/internal/UserSettingsManagerLifecycle.h"
#include "services/settings/internal/UserStore.h"

namespace KorvaneModules::UserSettings {

void RegisterUserSettingsTypes(Engine::TypeModule& module)
{
    module.Add<UserSettingsManagerLifecycle, UserSettingsSystem, UserSettingsSystemBuilder, UserSettingsCommands>();
    module.Add<UserStore::Data, CompatabilityData, LoginSwitchUserEvent, LoginCancelSwitchUserEvent>();
    module.Add<::Client::UserSettings::ClientUserSettingsInitializationSystem,
        ::Client::UserSettings::ClientUserSettingsProviderSystem>();
}

} // namespace KorvaneModules::UserSettings
