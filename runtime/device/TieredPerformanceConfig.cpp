#include "runtime/device/TieredPerformanceConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::TieredPerformance::Config {

void PassmarkDatabaseConfiguration::Describe(TypeDescription<PassmarkDatabaseConfiguration>& type)
{
    type.Json<&PassmarkDatabaseConfiguration::File>("file")
        .Json<&PassmarkDatabaseConfiguration::ThresholdLowToNormal>("thresholdLowToNormal")
        .Json<&PassmarkDatabaseConfiguration::ThresholdNormalToHigh>("thresholdNormalToHigh");
}

void TieredPerformanceConfig::Describe(TypeDescription<TieredPerformanceConfig>& type)
{
    type.Json<&TieredPerformanceConfig::iOS>("passmarkDatabaseConfigurationIOS")
        .Json<&TieredPerformanceConfig::Android>("passmarkDatabaseConfigurationAndroid")
        .Json<&TieredPerformanceConfig::DefaultTierAndroid>("defaultTierAndroid")
        .Json<&TieredPerformanceConfig::DefaultTierIOS>("defaultTierIOS")
        .Attribute(Korvane::ConfigProviderAttribute{"tieredPerformanceConfig"});
}

} // namespace KorvaneModules::TieredPerformance::Config
