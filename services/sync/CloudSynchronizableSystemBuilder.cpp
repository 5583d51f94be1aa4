/*
 * Builds the cloud synchronizer with its data repository and its analytics wrapper, and gives them
 * out through three interfaces. Passes asked for through the system go through the wrapper, while
 * the events come from the synchronizer inside it. The builder only stores its collaborators; the
 * objects are made in `Build`.
 */
#include "services/sync/CloudSynchronizableSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/sync/internal/CloudSynchronizer.h"
#include "services/sync/internal/CloudSynchronizerAnalyticsDecorator.h"

namespace KorvaneModules::CloudSynchronization {

using KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository;

void CloudSynchronizableSystem::Describe(TypeDescription<CloudSynchronizableSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&CloudSynchronizableSystem::cloudSynchronizer>("cloudSynchronizer")
        .Gives<&CloudSynchronizableSystem::cloudSynchronizableDataDistributor>("cloudSynchronizableDataDistributor")
        .Gives<&CloudSynchronizableSystem::synchronizationEvents>("synchronizationEvents");
}

CloudSynchronizableSystemBuilder::CloudSynchronizableSystemBuilder(Ref<IAuthenticationProviderRepository> providers,
    Ref<Analytics::Interfaces::IAnalytics> analytics, Ref<RuntimeTools::IEngineApplication> application)
    : providers(std::move(providers))
    , analytics(std::move(analytics))
    , application(std::move(application))
{
}

Ref<Foundation::ISystem> CloudSynchronizableSystemBuilder::Build()
{
    // One repository for both sides: the synchronizer is built on it, and the system gives it out
    // as the data distributor. With two of them, the distributor would know nothing of what the
    // synchronizer stores.
    const auto repository = MakeRef<SynchronizedDataRepository>();
    const auto synchronizer = MakeRef<CloudSynchronizer>(repository, providers, application);
    const auto system = MakeRef<CloudSynchronizableSystem>();
    system->cloudSynchronizer = MakeRef<CloudSynchronizerAnalyticsDecorator>(synchronizer, analytics);
    system->cloudSynchronizableDataDistributor = repository;
    // The very synchronizer that the decorator wraps, so listeners hear of the passes that were
    // started through the decorator.
    system->synchronizationEvents = synchronizer;
    return system;
}

void CloudSynchronizableSystemBuilder::Describe(TypeDescription<CloudSynchronizableSystemBuilder>& type)
{
    // The names follow the order of the types, which is that of the constructor's parameters.
    type.Is<Foundation::ISystemBuilder>()
        .Built<IAuthenticationProviderRepository, Analytics::Interfaces::IAnalytics, RuntimeTools::IEngineApplication>(
            "authenticationProviderRepository", "analytics", "engineApplication");
}

} // namespace KorvaneModules::CloudSynchronization
