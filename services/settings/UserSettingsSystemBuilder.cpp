#include "services/settings/UserSettingsSystemBuilder.h"

#include "engine/core/TypeDescription.h"
#include "services/settings/BakedSettingsProviders.h"
#include "services/settings/UserSettingsManager.h"

namespace KorvaneModules::UserSettings {

void UserSettingsSystem::Describe(TypeDescription<UserSettingsSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&UserSettingsSystem::userSettings>("userSettings")
        .Gives<&UserSettingsSystem::userSettingsGetterFactory>("userSettingsGetterFactory");
}

Ref<Foundation::ISystem> UserSettingsSystemBuilder::Build()
{
    const auto system = MakeRef<UserSettingsSystem>();
    system->userSettings = MakeRef<Korvane::UserSettingsManager>(BakedSettingsProviders::GetBakedMap());
    system->userSettingsGetterFactory = MakeRef<UserSettingsGetterFactory>(system->userSettings);
    return system;
}

void UserSettingsSystemBuilder::Describe(TypeDescription<UserSettingsSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::UserSettings
