#pragma once

#include "composition/ISystemBuilder.h"
#include "foundation/EngineNames.h"
#include "services/misc/ICloudStorage.h"

namespace KorvaneModules::ObjectStorage {

/// Whoever needs the storage binds these at the boot; the game doesn't.
struct ObjectStorageParameters {
    /// The id of the account's key.
    std::string Key;
    std::string Secret;
    std::string Bucket;
    /// The game's folder in the bucket.
    std::string GameName;
    /// A bucket's host is its name, a dot and this.
    std::string ServiceHost;
};

struct ObjectStorageSystem final : Foundation::ISystem {
    Ref<KorvaneModules::CloudStorage::ICloudStorage> CloudStorage;

    static void Describe(TypeDescription<ObjectStorageSystem>& type);
};

class ObjectStorageSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit ObjectStorageSystemBuilder(Ref<ObjectStorageParameters> parameters);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(ObjectStorageSystem); }

    static void Describe(TypeDescription<ObjectStorageSystemBuilder>& type);

private:
    const Ref<ObjectStorageParameters> parameters;
};

} // namespace KorvaneModules::ObjectStorage
