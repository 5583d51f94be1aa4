#pragma once

#include "composition/ISystemComposer.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/settings/IUserSettingsProvider.h"
#include "services/settings/UserSettingsManager.h"

// What this game brings to its settings.

namespace Client::UserSettings {

/// It shows no view, and so always cancels a switch to another user.
class UserSettingsProvider final : public KorvaneModules::UserSettings::IUserSettingsProvider {
public:
    void ShowIncompatibilityInfo(const std::optional<std::string>& minCompatibleVersion) override;
    Fibers::Routine ShowApplicationQuitView() override;
    Fibers::Routine ChooseUserSettingsForUserSwitch(JsonTable localPrivateSettings, JsonTable remotePrivateSettings,
        Ref<Fibers::EnumeratorResult<KorvaneModules::UserSettings::LoginPickResult>> result) override;
};

struct ClientUserSettingsProviderSystem final : KorvaneModules::SystemComposition::ISystemComposer {
    Ref<KorvaneModules::UserSettings::IUserSettingsProvider> userSettingsProvider = MakeRef<UserSettingsProvider>();

    static void Describe(TypeDescription<ClientUserSettingsProviderSystem>& type);
};

/// No defaults but those of the providers, and nothing to convert.
struct ClientUserSettingsInitializationSystem final : KorvaneModules::SystemComposition::ISystemComposer {
    explicit ClientUserSettingsInitializationSystem(
        const Ref<KorvaneModules::Configuration::IConfigurationGetterFactory>&);

    static void DefaultSettingsHandler(Korvane::IUserSettings&) { }
    static void PatchUpUserSettings(JsonTable&, JsonTable&) { }

    Ref<KorvaneModules::UserSettings::UserSettingsInitializationData> initializationData;

    static void Describe(TypeDescription<ClientUserSettingsInitializationSystem>& type);
};

} // namespace Client::UserSettings
