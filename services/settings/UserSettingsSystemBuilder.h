#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "runtime/device/ISystemInfo.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/settings/IUserSettingsProvider.h"
#include "services/settings/IUserSettingsStatus.h"
#include "services/settings/UserSettingsGetter.h"
#include "services/settings/UserSettingsManager.h"

namespace KorvaneModules::AccountModule {
class IAccount;
}
namespace KorvaneModules::CloudSynchronization {
class ICloudSynchronizer;
}
namespace KorvaneModules::KorvaneCloud::Api {
class IRequestFactory;
}

namespace KorvaneModules::UserSettings {

class AccountMonitor;

struct UserSettingsSystem final : Foundation::ISystem {
    Ref<Korvane::IUserSettings> userSettings;
    Ref<IUserSettingsCloudSynchronizer> userSettingsCloudSynchronizer;
    Ref<IUserSettingsGetterFactory> userSettingsGetterFactory;
    Ref<IUserSettingsStatus> userSettingsStatus;
    /// Only kept alive here.
    Ref<AccountMonitor> accountMonitor;

    static void Describe(TypeDescription<UserSettingsSystem>& type);
};

/// The player's settings, loaded once it is built, and kept in step with the cloud while somebody is logged in.
class UserSettingsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    UserSettingsSystemBuilder(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<AccountModule::IAccount> account, Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycle,
        Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<UserSettingsInitializationData> initializationData, Ref<IUserSettingsProvider> hooks,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<Analytics::Interfaces::IAnalytics> analytics);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(UserSettingsSystem); }

    /// A store in the player's preferences, migrated and loaded.
    static Ref<Korvane::UserSettingsManager> BuildStore(const ISettingsProviderRepository& providers,
        UserSettingsInitializationData initializationData = {},
        Ref<Validation::IUserSettingsDataValidation> dataValidation =
            MakeRef<Validation::ProductionUserSettingsValidation>(),
        Ref<IUserSettingsCloudSynchronizer> synchronizer = nullptr);

    static void Describe(TypeDescription<UserSettingsSystemBuilder>& type);

private:
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<AccountModule::IAccount> account;
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycle;
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    const Ref<UserSettingsInitializationData> initializationData;
    const Ref<IUserSettingsProvider> hooks;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::UserSettings
