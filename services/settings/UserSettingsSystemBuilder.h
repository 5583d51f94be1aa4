#pragma once

#include "composition/ISystemBuilder.h"
#include "services/settings/UserSettingsGetter.h"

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

    static void Describe(TypeDescription<UserSettingsSystemBuilder>& type);
};

} // namespace KorvaneModules::UserSettings
