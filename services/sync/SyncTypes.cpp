/*
 * Registers the data, event, system and builder types of synchronization with one type module, so
 * that they can be handled through their descriptions. The calls are grouped by area: the passes,
 * the device, the user and the client's own system.
 */
#include "services/ServiceTypes.h"

#include "engine/types/TypeModule.h"
#include "services/sync/ClientCloudSynchronizableSystem.h"
#include "services/sync/CloudSynchronizableSystemBuilder.h"
#include "services/sync/DeviceSynchronizationSystemBuilder.h"
#include "services/sync/SynchronizationAnalyticsEvents.h"
#include "services/sync/UserSynchronizationSystemBuilder.h"
#include "services/sync/internal/CloudSynchronizerAnalyticsDecorator.h"
#include "services/sync/internal/DevicePersistedState.h"
#include "services/sync/internal/DeviceRegistrator.h"
#include "services/sync/internal/UserPersistedState.h"
#include "services/sync/internal/UserRegistrator.h"

namespace KorvaneModules::UserSynchronization {

// An enum can't hold a static Describe as the structs do, so this is a free function. It stays in
// the enum's namespace, where lookup by argument can find it.
static void Describe(TypeDescription<ResultState>& type)
{
    using enum ResultState;
    type.Value(MigrationBlocked, "MigrationBlocked")
        .Value(Failed, "Failed")
        .Value(Success, "Success")
        .Value(AlreadyUpToDate, "AlreadyUpToDate");
}

} // namespace KorvaneModules::UserSynchronization

// The user namespace gets an alias instead of a using directive: it has a
// Persistance::PersistedState just as the device namespace does, and opening both would make that
// name ambiguous.
void RegisterSyncTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::CloudSynchronization;
    using namespace KorvaneModules::DeviceSynchronization;
    namespace Users = KorvaneModules::UserSynchronization;

    module.Add<SynchronizationState::Storage, CloudSynchronizedEvent, CloudSynchronizableSystem,
        CloudSynchronizableSystemBuilder>();
    module.Add<CloudDevice, Persistance::PersistedState, SynchronizationResult, Analytics::CreateOrUpdateRequestEvent,
        Analytics::CreateOrUpdateResponseEvent, DeviceSynchronizationSystem, DeviceSynchronizationSystemBuilder>();
    module.Add<Users::CloudUser, Users::Persistance::PersistedState, Users::ResultState,
        Users::UserRegistration::SynchronizationResult, Users::ExternalUserDeregisteredDueToUnsupportedEvent,
        Users::UserSynchronizationSystem, Users::UserSynchronizationSystemBuilder>();
    module.Add<Client::CloudSynchronization::ClientCloudSynchronizableSystem>();
}
