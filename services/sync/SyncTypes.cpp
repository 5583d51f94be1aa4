#include "services/sync/SyncTypes.h"

#include "engine/types/TypeModule.h"
#include "services/sync/ICloudSynchronizer.h"

void RegisterSyncTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    module.Add<CloudSynchronization::ICloudSynchronizer>();
}
