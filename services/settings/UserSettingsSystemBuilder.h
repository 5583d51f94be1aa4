#pragma once

#include "composition/ISystemBuilder.h"
#include "services/settings/UserSettingsGetter.h"
#include "services/settings/UserSettingsManager.h"

namespace KorvaneModules::UserSettings {

struct UserSettingsSystem final : Foundation::ISystem {
    Ref<Korvane::IUserSettings> userSettings;
    Ref<IUserSettingsGetterFactory> userSettingsGetterFactory;

    static void Describe(TypeDescription<UserSettingsSystem>& type);
};

/// The player's settings, loaded once it is built.
class UserSettingsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(UserSettingsSystem); }

    /// A store in the player's preferences, migrated and loaded.
    static Ref<Korvane::UserSettingsManager> BuildStore(const ISettingsProviderRepository& providers,
        UserSettingsInitializationData initializationData = {},
        Ref<Validation::IUserSettingsDataValidation> dataValidation =
            MakeRef<Validation::ProductionUserSettingsValidation>());

    static void Describe(TypeDescription<UserSettingsSystemBuilder>& type);
};

} // namespace KorvaneModules::UserSettings
