#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/device/ActivityManager.h"
#include "runtime/device/DeviceUtilsSystemBuilder.h"
#include "runtime/device/SystemInfo.h"
#include "runtime/device/SystemInfoHelperSystemBuilder.h"
#include "runtime/device/TieredPerformanceAdapterSystem.h"
#include "runtime/device/TieredPerformanceSystemBuilder.h"
#include "runtime/device/internal/DeviceTier.h"
#include "runtime/device/internal/DeviceTierSelectedEvent.h"

void RegisterDeviceTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;

    module.Add<ActivityManager, DeviceUtils::DeviceUtilsSystem, DeviceUtils::DeviceUtilsSystemBuilder>();
    {
        using namespace SystemInfoHelperModule;
        module
            .Add<ISystemInfo, SystemInfo, SystemInfoNativeListener, SystemInfoSystem, SystemInfoHelperSystemBuilder>();
    }
    {
        using namespace TieredPerformance;
        module.Add<TieredPerformance::Analytics::DeviceToTierMappingInfo, Model::Tier::TierType, Model::IDeviceTier>();
        module.Add<Config::PassmarkDatabaseConfiguration, Config::TieredPerformanceConfig, PersistableTier,
            TieredPerformance::Analytics::DeviceTierSelectedEvent>();
        module.Add<TieredPerformanceSystem, TieredPerformanceSystemBuilder,
            ::Client::TieredPerformance::TieredPerformanceAdapterSystem>();
    }
}
