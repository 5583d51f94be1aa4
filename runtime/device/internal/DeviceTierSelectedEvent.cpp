#include "runtime/device/internal/DeviceTierSelectedEvent.h"

#include "engine/types/TypeDescription.h"
#include "runtime/types/EnumName.h"

#include <fmt/format.h>

namespace KorvaneModules::TieredPerformance::Analytics {

DeviceTierSelectedEvent::DeviceTierSelectedEvent(const Model::Tier& tier, std::string rawModel)
    : Tier(EnumName(tier.CurrentTier))
    , RawModel(std::move(rawModel))
    , Passmark(tier.Passmark)
    , MappingInfo(EnumName(tier.MappingInfo))
    , DatabaseName(tier.DatabaseName)
    , Threshold(fmt::format("{}, {}", tier.LowerThreshold, tier.UpperThreshold))
{
}

void DeviceTierSelectedEvent::Describe(TypeDescription<DeviceTierSelectedEvent>& type)
{
    type.Attribute(::KorvaneAnalytics::EventAttribute{"deviceTierSelected"})
        .Stored<&DeviceTierSelectedEvent::Tier>("Tier")
        .Stored<&DeviceTierSelectedEvent::RawModel>("RawModel")
        .Stored<&DeviceTierSelectedEvent::Passmark>("Passmark")
        .Stored<&DeviceTierSelectedEvent::MappingInfo>("MappingInfo")
        .Stored<&DeviceTierSelectedEvent::DatabaseName>("DatabaseName")
        .Stored<&DeviceTierSelectedEvent::Threshold>("Threshold");
}

} // namespace KorvaneModules::TieredPerformance::Analytics
