#include "services/sync/SyncTypes.h"

#include "engine/types/TypeModule.h"
#include "services/sync/ClientCloudSynchronizableSystem.h"
#include "services/sync/CloudSynchronizableSystemBuilder.h"
#include "services/sync/DeviceSynchronizationSystemBuilder.h"
#include "services/sync/SynchronizationAnalyticsEvents.h"
#include "services/sync/internal/CloudSynchronizerAnalyticsDecorator.h"
#include "services/sync/internal/DevicePersistedState.h"

void RegisterSyncTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::CloudSynchronization;
    using namespace KorvaneModules::DeviceSynchronization;

    module.Add<SynchronizationState::Storage, CloudSynchronizedEvent, CloudSynchronizableSystem,
        CloudSynchronizableSystemBuilder>();
    module.Add<CloudDevice, Persistance::PersistedState, CreateOrUpdateRequestEvent, CreateOrUpdateResponseEvent,
        DeviceSynchronizationSystem, DeviceSynchronizationSystemBuilder>();
    module.Add<Client::CloudSynchronization::ClientCloudSynchronizableSystem>();
}
