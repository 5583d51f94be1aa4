#include "services/settings/UserSettingsTypes.h"

#include "engine/types/TypeModule.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "services/settings/internal/UserSettingsCommands.h"
#include "services/settings/internal/UserSettingsManagerLifecycle.h"

namespace KorvaneModules::UserSettings {

void RegisterUserSettingsTypes(Engine::TypeModule& module)
{
    module.Add<UserSettingsManagerLifecycle, UserSettingsSystem, UserSettingsSystemBuilder, UserSettingsCommands>();
}

} // namespace KorvaneModules::UserSettings
