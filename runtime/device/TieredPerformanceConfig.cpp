/*
 * Ties the fields of the tier configuration to their JSON keys, titles and required marks. The
 * description of a single table serves for the entries of both the iOS and the Android list. The
 * keys are what authored configurations are written against: a field can be renamed freely, but a
 * changed key no longer fits existing data.
 */
#include "runtime/device/TieredPerformanceConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace KorvaneModules::TieredPerformance::Config {

using namespace JsonSchemaGeneration;

void PassmarkDatabaseConfiguration::Describe(TypeDescription<PassmarkDatabaseConfiguration>& type)
{
    // Both thresholds are marked as required, although the struct starts them at 5500 and 9000.
    type.Json<&PassmarkDatabaseConfiguration::File>("file", TitleAttribute{"Database File"}, RequiredAttribute())
        .Json<&PassmarkDatabaseConfiguration::ThresholdLowToNormal>(
            "thresholdLowToNormal", TitleAttribute{"Threshold, Low To Normal"}, RequiredAttribute())
        .Json<&PassmarkDatabaseConfiguration::ThresholdNormalToHigh>(
            "thresholdNormalToHigh", TitleAttribute{"Threshold, Normal To High"}, RequiredAttribute());
}

// The two lists are marked as required, the default tiers are not. A default that stays None
// leaves the choice to DeviceTier, which takes High in the editor and Low elsewhere.
void TieredPerformanceConfig::Describe(TypeDescription<TieredPerformanceConfig>& type)
{
    type.Json<&TieredPerformanceConfig::iOS>("passmarkDatabaseConfigurationIOS",
            TitleAttribute{"Passmark Databases Configuration for iOS"}, RequiredAttribute())
        .Json<&TieredPerformanceConfig::Android>("passmarkDatabaseConfigurationAndroid",
            TitleAttribute{"Passmark Databases Configuration for Android"}, RequiredAttribute())
        .Json<&TieredPerformanceConfig::DefaultTierAndroid>(
            "defaultTierAndroid", TitleAttribute{"Default Tier for Android in case device is not recognized"})
        .Json<&TieredPerformanceConfig::DefaultTierIOS>(
            "defaultTierIOS", TitleAttribute{"Default Tier for iOS in case device is not recognized"})
        .Attribute(TitleAttribute{"Tiered Performance Configuration"})
        .Attribute(Korvane::ConfigProviderAttribute{"tieredPerformanceConfig"});
}

} // namespace KorvaneModules::TieredPerformance::Config
