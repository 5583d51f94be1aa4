#include "services/accounts/AccountSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/accounts/internal/Account.h"
#include "services/accounts/internal/AccountCommands.h"
#include "services/accounts/internal/AccountMonitors.h"

namespace KorvaneModules::AccountModule {

using Analytics::Interfaces::IAnalytics;
using ApplicationLifeCycle::IApplicationLifeCycleEvents;
using CloudSynchronization::ICloudSynchronizer;
using DeviceSynchronization::IDeviceCache;
using DeviceSynchronization::IDeviceRegistrator;
using DeviceSynchronization::IDeviceState;
using ExternalAccountsSynchronization::IExternalAccountRepository;
using KorvaneCloud::RequestManagement::ICloudRequestRunner;
using ProfileSynchronization::ILogoutNotification;
using ProfileSynchronization::IProfileAccess;
using SharedViewControllers::ISpinnerViewController;
using UserSynchronization::IUserCache;
using UserSynchronization::IUserDeletion;
using UserSynchronization::IUserEvents;
using UserSynchronization::IUserRegistrator;
using UserSynchronization::IUserState;

void AccountSystem::Describe(TypeDescription<AccountSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&AccountSystem::account>("account");
}

AccountSystemBuilder::AccountSystemBuilder(Ref<IExternalAccountRepository> externalAccounts,
    Ref<ISpinnerViewController> spinner, Ref<IUserRegistrator> userRegistrator, Ref<IUserState> userState,
    Ref<IUserCache> userCache, Ref<IUserEvents> userEvents, Ref<IDeviceCache> deviceCache,
    Ref<IDeviceState> deviceState, Ref<IDeviceRegistrator> deviceRegistrator, Ref<IProfileAccess> profileAccess,
    Ref<IUserDeletion> userDeletion, Ref<IAnalytics> analytics, Ref<ILogoutNotification> logoutNotification,
    Ref<ICloudRequestRunner> requestRunner, Ref<IApplicationLifeCycleEvents> lifeCycle,
    Ref<ICloudSynchronizer> cloudSynchronizer)
    : parts{std::move(externalAccounts), std::move(userRegistrator), std::move(userState), std::move(userCache),
          std::move(userEvents), std::move(userDeletion), std::move(deviceCache), std::move(deviceState),
          std::move(deviceRegistrator), std::move(profileAccess), std::move(analytics)}
    , spinner(std::move(spinner))
    , logoutNotification(std::move(logoutNotification))
    , requestRunner(std::move(requestRunner))
    , lifeCycle(std::move(lifeCycle))
    , cloudSynchronizer(std::move(cloudSynchronizer))
{
}

Ref<Foundation::ISystem> AccountSystemBuilder::Build()
{
    const auto commandFactory = MakeRef<Commands::CommandFactory>(parts, MakeRef<Commands::AndroidSessionHandler>());
    const Ref<IAccount> account = MakeRef<Account>(parts, commandFactory, spinner);

    const auto system = MakeRef<AccountSystem>();
    system->account = account;
    system->monitors = std::shared_ptr<AccountMonitors>(new AccountMonitors{
        .nativeLogout{parts, logoutNotification},
        .userExpiration{*parts.userEvents, logoutNotification, account},
        .authenticationFailed{*requestRunner, account, logoutNotification},
        .partialDetachedLogin{account, parts, *lifeCycle},
        .detachedAccount{parts.externalAccounts, cloudSynchronizer, *account},
    });
    return system;
}

void AccountSystemBuilder::Describe(TypeDescription<AccountSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>()
        .Built<IExternalAccountRepository, ISpinnerViewController, IUserRegistrator, IUserState, IUserCache,
            IUserEvents, IDeviceCache, IDeviceState, IDeviceRegistrator, IProfileAccess, IUserDeletion, IAnalytics,
            ILogoutNotification, ICloudRequestRunner, IApplicationLifeCycleEvents, ICloudSynchronizer>(
            "externalAccountRepository", "spinnerViewController", "userRegistrator", "userState", "userCache",
            "userEvents", "deviceCache", "deviceState", "deviceRegistrator", "profileAccess", "userDeletion",
            "analytics", "logoutNotification", "cloudRequestRunner", "applicationLifeCycleEvents", "cloudSynchronizer");
}

} // namespace KorvaneModules::AccountModule
