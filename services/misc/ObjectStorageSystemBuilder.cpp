/*
 * Puts a bucket-backed cloud storage into a system that offers it to the composition under the
 * name "CloudStorage". The builder keeps the parameters until `Build` makes the storage from them.
 */
#include "services/misc/ObjectStorageSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/misc/internal/ObjectStorage.h"

namespace KorvaneModules::ObjectStorage {

void ObjectStorageSystem::Describe(TypeDescription<ObjectStorageSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&ObjectStorageSystem::CloudStorage>("CloudStorage");
}

ObjectStorageSystemBuilder::ObjectStorageSystemBuilder(Ref<ObjectStorageParameters> parameters)
    : parameters(std::move(parameters))
{
}

Ref<Foundation::ISystem> ObjectStorageSystemBuilder::Build()
{
    const auto system = MakeRef<ObjectStorageSystem>();
    // The storage copies the strings it needs, so later changes to the parameters reach only
    // systems built afterwards.
    system->CloudStorage = MakeRef<ObjectStorage>(*parameters);
    return system;
}

void ObjectStorageSystemBuilder::Describe(TypeDescription<ObjectStorageSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<ObjectStorageParameters>("parameters");
}

} // namespace KorvaneModules::ObjectStorage
