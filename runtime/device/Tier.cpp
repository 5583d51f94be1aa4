/*
 * Gives the values of the two tier enums their names in the type descriptions. The texts are
 * literals: renaming an enumerator leaves its text as it was, and a new enumerator needs its own
 * entry here.
 */
#include "runtime/device/Tier.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::TieredPerformance {

void Analytics::Describe(TypeDescription<DeviceToTierMappingInfo>& type)
{
    type.Value(DeviceToTierMappingInfo::PassmarkMapping, "PassmarkMapping")
        .Value(DeviceToTierMappingInfo::FallbackMapping, "FallbackMapping")
        .Value(DeviceToTierMappingInfo::UserMapping, "UserMapping")
        .Value(DeviceToTierMappingInfo::NoMapping, "NoMapping");
}

void Model::Describe(TypeDescription<Tier::TierType>& type)
{
    type.Value(Tier::TierType::None, "None")
        .Value(Tier::TierType::Low, "Low")
        .Value(Tier::TierType::Normal, "Normal")
        .Value(Tier::TierType::High, "High");
}

} // namespace KorvaneModules::TieredPerformance
