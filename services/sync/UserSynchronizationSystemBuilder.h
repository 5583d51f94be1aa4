/*
 * Declares the system that offers the cloud user to the rest of the game, and the builder that
 * makes it. The builder only keeps its collaborators until Build is called, which creates the
 * objects, registers them with those collaborators and returns the filled system. Users of the
 * system see interfaces alone, so the classes behind them can change freely.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "services/accounts/IExternalAccountRepository.h"
#include "services/cloud/IAuthenticationProvider.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/RequestDecoration.h"
#include "services/misc/IUserNotification.h"
#include "services/sync/ICloudSynchronizer.h"
#include "services/sync/IUserRegistrator.h"

namespace KorvaneModules::UserSynchronization {

// The members are empty until the builder sets them. Some share an object: userEvents and
// userRegistrator are both the registrator.
struct UserSynchronizationSystem final : Foundation::ISystem {
    Ref<IUserEvents> userEvents;
    Ref<IUserCache> userCache;
    Ref<IUserState> userState;
    Ref<IUserRegistrator> userRegistrator;
    Ref<IUserDeletion> UserDeletion;

    static void Describe(TypeDescription<UserSynchronizationSystem>& type);
};

/// The cloud user: its registration, its share in requests, and its end.
class UserSynchronizationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    // Takes its Refs by value and moves them into the members; nothing is registered before Build.
    UserSynchronizationSystemBuilder(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers,
        Ref<KorvaneCloud::RequestManagement::IContextDecorator> contextDecorator,
        Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts,
        Ref<ExternalAccountsSynchronization::IUserNotification> userNotification,
        Ref<Analytics::Interfaces::IAnalytics> analytics);

    // Returns a UserSynchronizationSystem under its base type; GetSystemType tells which type that
    // is without building it.
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(UserSynchronizationSystem); }

    static void Describe(TypeDescription<UserSynchronizationSystemBuilder>& type);

private:
    // Besides registration, the factory is also handed to the logout and the deletion, which send
    // requests of their own.
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    const Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers;
    const Ref<KorvaneCloud::RequestManagement::IContextDecorator> contextDecorator;
    const Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts;
    const Ref<ExternalAccountsSynchronization::IUserNotification> userNotification;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::UserSynchronization
