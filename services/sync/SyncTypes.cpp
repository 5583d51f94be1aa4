#include "services/sync/SyncTypes.h"

#include "engine/types/TypeModule.h"
#include "services/sync/ClientCloudSynchronizableSystem.h"
#include "services/sync/CloudSynchronizableSystemBuilder.h"
#include "services/sync/DeviceSynchronizationSystemBuilder.h"
#include "services/sync/SynchronizationAnalyticsEvents.h"
#include "services/sync/UserSynchronizationSystemBuilder.h"
#include "services/sync/internal/CloudSynchronizerAnalyticsDecorator.h"
#include "services/sync/internal/DevicePersistedState.h"
#include "services/sync/internal/UserPersistedState.h"

void RegisterSyncTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::CloudSynchronization;
    using namespace KorvaneModules::DeviceSynchronization;
    namespace Users = KorvaneModules::UserSynchronization;

    module.Add<SynchronizationState::Storage, CloudSynchronizedEvent, CloudSynchronizableSystem,
        CloudSynchronizableSystemBuilder>();
    module.Add<CloudDevice, Persistance::PersistedState, CreateOrUpdateRequestEvent, CreateOrUpdateResponseEvent,
        DeviceSynchronizationSystem, DeviceSynchronizationSystemBuilder>();
    module
        .Add<Users::CloudUser, Users::Persistance::PersistedState, Users::ExternalUserDeregisteredDueToUnsupportedEvent,
            Users::UserSynchronizationSystem, Users::UserSynchronizationSystemBuilder>();
    module.Add<Client::CloudSynchronization::ClientCloudSynchronizableSystem>();
}
