#include "services/settings/UserSettingsSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/internal/KorvanePlayerPrefsStorage.h"
#include "services/settings/internal/MigrationHandler.h"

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
    system->userSettings = BuildStore(SettingsProviderUtilities());
    system->userSettingsGetterFactory =
        MakeRef<::Shared::UserSettings::Module::UserSettingsGetterFactory>(system->userSettings);
    return system;
}

Ref<Korvane::UserSettingsManager> UserSettingsSystemBuilder::BuildStore(const ISettingsProviderRepository& providers,
    UserSettingsInitializationData initializationData, Ref<Validation::IUserSettingsDataValidation> dataValidation)
{
    constexpr int dataVersion = 0;
    const auto storage = MakeRef<KorvanePlayerPrefsStorage>();
    const auto store = MakeRef<Korvane::UserSettingsManager>(
        dataVersion, nullptr, std::move(dataValidation), storage, providers, std::move(initializationData));
    MigrationHandler::RunMigrations(*store, *storage);
    store->Initialize();
    return store;
}

void UserSettingsSystemBuilder::Describe(TypeDescription<UserSettingsSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::UserSettings
