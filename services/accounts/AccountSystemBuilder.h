#pragma once

#include "composition/ISystemBuilder.h"
#include "presentation/dialogs/ISpinnerViewController.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/accounts/internal/AccountParts.h"
#include "services/cloud/ICloudRequestRunner.h"
#include "services/misc/ILogoutNotification.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::AccountModule {

struct AccountMonitors;

struct AccountSystem final : Foundation::ISystem {
    Ref<IAccount> account;
    /// Only kept alive here.
    Ref<AccountMonitors> monitors;

    static void Describe(TypeDescription<AccountSystem>& type);
};

/// The player's account and those who watch over it.
class AccountSystemBuilder final : public Foundation::ISystemBuilder {
public:
    /// The container builds in this order, which makes the order of the pass: user, then profile.
    AccountSystemBuilder(Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts,
        Ref<SharedViewControllers::ISpinnerViewController> spinner,
        Ref<UserSynchronization::IUserRegistrator> userRegistrator, Ref<UserSynchronization::IUserState> userState,
        Ref<UserSynchronization::IUserCache> userCache, Ref<UserSynchronization::IUserEvents> userEvents,
        Ref<DeviceSynchronization::IDeviceCache> deviceCache, Ref<DeviceSynchronization::IDeviceState> deviceState,
        Ref<DeviceSynchronization::IDeviceRegistrator> deviceRegistrator,
        Ref<ProfileSynchronization::IProfileAccess> profileAccess, Ref<UserSynchronization::IUserDeletion> userDeletion,
        Ref<Analytics::Interfaces::IAnalytics> analytics,
        Ref<ProfileSynchronization::ILogoutNotification> logoutNotification,
        Ref<KorvaneCloud::RequestManagement::ICloudRequestRunner> requestRunner,
        Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycle,
        Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(AccountSystem); }

    static void Describe(TypeDescription<AccountSystemBuilder>& type);

private:
    const AccountParts parts;
    const Ref<SharedViewControllers::ISpinnerViewController> spinner;
    const Ref<ProfileSynchronization::ILogoutNotification> logoutNotification;
    const Ref<KorvaneCloud::RequestManagement::ICloudRequestRunner> requestRunner;
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycle;
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
};

} // namespace KorvaneModules::AccountModule
