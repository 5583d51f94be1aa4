/*
 * Puts together the system through which others get the device's tier. The builder is handed three
 * services, keeps them, and makes a DeviceTier from them and the configuration. Building doesn't
 * work out the tier; that waits for the first GetTier.
 */
#include "runtime/device/TieredPerformanceSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/device/internal/DeviceTier.h"

namespace KorvaneModules::TieredPerformance {

void TieredPerformanceSystem::Describe(TypeDescription<TieredPerformanceSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&TieredPerformanceSystem::deviceTier>("deviceTier");
}

TieredPerformanceSystemBuilder::TieredPerformanceSystemBuilder(
    Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory,
    Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo)
    : configurationGetterFactory(std::move(configurationGetterFactory))
    , analytics(std::move(analytics))
    , systemInfo(std::move(systemInfo))
{
}

Ref<Foundation::ISystem> TieredPerformanceSystemBuilder::Build()
{
    auto system = MakeRef<TieredPerformanceSystem>();
    // DeviceTier reads the tables through this getter in its own constructor, so the configuration
    // has to be available by the time Build runs.
    system->deviceTier =
        MakeRef<DeviceTier>(configurationGetterFactory->GetConfiguration<Config::TieredPerformanceConfig>(),
            Engine::DeviceFacts::BuiltFor, analytics, systemInfo);
    return system;
}

void TieredPerformanceSystemBuilder::Describe(TypeDescription<TieredPerformanceSystemBuilder>& type)
{
    // Types and names follow the order of the constructor's parameters; change all three together.
    type.Is<Foundation::ISystemBuilder>()
        .Built<Configuration::IConfigurationGetterFactory, ::KorvaneModules::Analytics::Interfaces::IAnalytics,
            SystemInfoHelperModule::ISystemInfo>("configurationGetterFactory", "analytics", "systemInfo");
}

} // namespace KorvaneModules::TieredPerformance
