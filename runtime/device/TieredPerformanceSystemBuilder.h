/*
 * Declares the system that carries the device's tier and the builder that makes it. The services
 * that the builder needs are only declared by name, so including this header doesn't draw in
 * theirs.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "runtime/device/Tier.h"

namespace KorvaneModules {
namespace Analytics::Interfaces {
class IAnalytics;
}
namespace Configuration {
class IConfigurationGetterFactory;
}
namespace SystemInfoHelperModule {
class ISystemInfo;
}
} // namespace KorvaneModules

namespace KorvaneModules::TieredPerformance {

struct TieredPerformanceSystem final : Foundation::ISystem {
    // Empty until Build fills it. Others receive it under the name "deviceTier".
    Ref<Model::IDeviceTier> deviceTier;

    static void Describe(TypeDescription<TieredPerformanceSystem>& type);
};

class TieredPerformanceSystemBuilder final : public Foundation::ISystemBuilder {
public:
    TieredPerformanceSystemBuilder(Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo);

    Ref<Foundation::ISystem> Build() override;
    // Has to stay the type that Build returns.
    Engine::TypeId GetSystemType() const override { return typeid(TieredPerformanceSystem); }

    static void Describe(TypeDescription<TieredPerformanceSystemBuilder>& type);

private:
    // The builder shares these three with every DeviceTier it makes, and never exchanges them
    // after construction.
    const Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
};

} // namespace KorvaneModules::TieredPerformance
