/*
 * Assembles the part of the game that deals with the cloud user. One persisted state is shared by
 * everything built here, so a user cached by the registrator is at once what the request
 * decorator, the authentication provider, the logout and the deletion see. Build also hooks the
 * pieces into services made elsewhere: the synchronizer, the context decorator and the provider
 * repository.
 */
#include "services/sync/UserSynchronizationSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/sync/internal/CloudUserCheckerSynchronizer.h"
#include "services/sync/internal/GwsUserDeletion.h"
#include "services/sync/internal/UserProviders.h"
#include "services/sync/internal/UserRegistrator.h"
#include "services/sync/internal/UserState.h"

namespace KorvaneModules::UserSynchronization {

using Analytics::Interfaces::IAnalytics;
using CloudSynchronization::ICloudSynchronizer;
using ExternalAccountsSynchronization::IExternalAccountRepository;
using ExternalAccountsSynchronization::IUserNotification;
using KorvaneCloud::Api::IRequestFactory;
using KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository;
using KorvaneCloud::RequestManagement::IContextDecorator;

// Each string repeats its member's spelling, including the capital in UserDeletion.
void UserSynchronizationSystem::Describe(TypeDescription<UserSynchronizationSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&UserSynchronizationSystem::userEvents>("userEvents")
        .Gives<&UserSynchronizationSystem::userCache>("userCache")
        .Gives<&UserSynchronizationSystem::userState>("userState")
        .Gives<&UserSynchronizationSystem::userRegistrator>("userRegistrator")
        .Gives<&UserSynchronizationSystem::UserDeletion>("UserDeletion");
}

UserSynchronizationSystemBuilder::UserSynchronizationSystemBuilder(Ref<IRequestFactory> requestFactory,
    Ref<ICloudSynchronizer> cloudSynchronizer, Ref<IAuthenticationProviderRepository> providers,
    Ref<IContextDecorator> contextDecorator, Ref<IExternalAccountRepository> externalAccounts,
    Ref<IUserNotification> userNotification, Ref<IAnalytics> analytics)
    : requestFactory(std::move(requestFactory))
    , cloudSynchronizer(std::move(cloudSynchronizer))
    , providers(std::move(providers))
    , contextDecorator(std::move(contextDecorator))
    , externalAccounts(std::move(externalAccounts))
    , userNotification(std::move(userNotification))
    , analytics(std::move(analytics))
{
}

// Every call makes new objects and registers them again with the shared services, so it is meant
// to run once for each set of collaborators.
Ref<Foundation::ISystem> UserSynchronizationSystemBuilder::Build()
{
    const auto state = MakeRef<Persistance::PersistedStateHandler>();
    // The synchronizer goes in as a plain reference, because it receives a Ref to the registrator
    // below; holding a Ref in both directions could keep the two alive for ever.
    const auto registrator = MakeRef<UserRegistration::UserRegistrator>(
        requestFactory, state, UserInfoBuilder(externalAccounts), *cloudSynchronizer);
    const auto userState = MakeRef<UserState>(registrator, state, requestFactory);

    // Registered before the checker and with the same priority of 0. Between parts of equal
    // authentication mode and priority the earlier one goes first, so swapping the two calls could
    // change their order in a pass.
    cloudSynchronizer->RegisterCloudSynchronizable(registrator, 0);
    // The decorator and the provider read the shared state, so they follow a login or logout
    // without being registered anew.
    contextDecorator->Register(MakeRef<ContextUserIdDecorator>(state));
    providers->Register(MakeRef<UserAuthenticationProvider>(state));
    // The checker gets the user state besides the cache, which gives it the means to log out a
    // user as well as to look at one.
    cloudSynchronizer->RegisterCloudSynchronizable(
        MakeRef<CloudUserCheckerSynchronizer>(externalAccounts, state, userState, userNotification, analytics), 0);

    const auto system = MakeRef<UserSynchronizationSystem>();
    // Events and registration are two faces of one object: listeners must subscribe to the very
    // registrator that takes part in the passes.
    system->userEvents = registrator;
    system->userCache = state;
    system->userState = userState;
    system->userRegistrator = registrator;
    system->UserDeletion = MakeRef<GwsUserDeletion>(requestFactory, state);
    return system;
}

void UserSynchronizationSystemBuilder::Describe(TypeDescription<UserSynchronizationSystemBuilder>& type)
{
    // Types and names are matched by position and follow the constructor's parameters. A new
    // dependency has to be added in the same place in all three lists.
    type.Is<Foundation::ISystemBuilder>()
        .Built<IRequestFactory, ICloudSynchronizer, IAuthenticationProviderRepository, IContextDecorator,
            IExternalAccountRepository, IUserNotification, IAnalytics>("requestFactory", "cloudSynchronizer",
            "authenticationProviderRepository", "contextDecorator", "externalAccountRepository", "userNotification",
            "analytics");
}

} // namespace KorvaneModules::UserSynchronization
