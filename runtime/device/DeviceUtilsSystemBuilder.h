#pragma once

#include "composition/ISystemBuilder.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::DeviceUtils {

/// The package gives no services; its functions are static.
struct DeviceUtilsSystem final : Foundation::ISystem {
    static void Describe(TypeDescription<DeviceUtilsSystem>& type);
};

class DeviceUtilsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override { return MakeRef<DeviceUtilsSystem>(); }
    Engine::TypeId GetSystemType() const override { return typeid(DeviceUtilsSystem); }

    static void Describe(TypeDescription<DeviceUtilsSystemBuilder>& type);
};

} // namespace KorvaneModules::DeviceUtils
