#pragma once

#include "analytics/events/IAnalytics.h"
#include "services/accounts/IExternalAccountRepository.h"
#include "services/misc/IUserNotification.h"
#include "services/sync/ICloudSynchronizable.h"
#include "services/sync/IUserRegistrator.h"

namespace KorvaneModules::UserSynchronization {

/// The part of the pass that logs the cloud user out when the external login behind it is gone.
class CloudUserCheckerSynchronizer final : public CloudSynchronization::ICloudSynchronizable {
public:
    /// Seconds of real time that the providers get to start. After that the check is left to the next pass.
    static constexpr double LongestWaitForProviders = 10.0;

    CloudUserCheckerSynchronizer(Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts,
        Ref<IUserCache> userCache, Ref<IUserState> userState,
        Ref<ExternalAccountsSynchronization::IUserNotification> userNotification,
        Ref<Analytics::Interfaces::IAnalytics> analytics);

    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override;
    CloudSynchronization::SynchronizationFrequency GetSynchronizationFrequency() const override;
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>> result) override;
    void OnNewData(const Engine::AnyRef&) override { }

private:
    const Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts;
    const Ref<IUserCache> userCache;
    const Ref<IUserState> userState;
    const Ref<ExternalAccountsSynchronization::IUserNotification> userNotification;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::UserSynchronization
