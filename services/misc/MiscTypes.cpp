#include "services/ServiceTypes.h"

#include "engine/types/TypeModule.h"
#include "services/misc/KorvaneRequestSystemBuilder.h"
#include "services/misc/ObjectStorageSystemBuilder.h"

void RegisterMiscTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    module.Add<KorvaneRequest::KorvaneRequestSystem, KorvaneRequest::KorvaneRequestSystemBuilder>();
    module.Add<ObjectStorage::ObjectStorageSystem, ObjectStorage::ObjectStorageSystemBuilder>();
}
