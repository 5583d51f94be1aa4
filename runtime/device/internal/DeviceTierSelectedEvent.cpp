/*
 * Turns a tier and the device's model name into the flat parameters of an analytics event, and
 * describes to the schema which field goes out under which name.
 */
#include "runtime/device/internal/DeviceTierSelectedEvent.h"

#include "analytics/events/EventSchema.h"
#include "runtime/types/EnumName.h"

#include <fmt/format.h>

namespace KorvaneModules::TieredPerformance::Analytics {

// Enums go out as their names. A tier that the benchmark tables could not place has a score of -1,
// "None" as database and "-1, -1" as threshold.
DeviceTierSelectedEvent::DeviceTierSelectedEvent(const Model::Tier& tier, std::string rawModel)
    : Tier(EnumName(tier.CurrentTier))
    , RawModel(std::move(rawModel))
    , Passmark(tier.Passmark)
    , MappingInfo(EnumName(tier.MappingInfo))
    , DatabaseName(tier.DatabaseName)
    , Threshold(fmt::format("{}, {}", tier.LowerThreshold, tier.UpperThreshold))
{
}

// The quoted names are what the event carries, so renaming a field here must leave them alone.
void DeviceTierSelectedEvent::Describe(TypeDescription<DeviceTierSelectedEvent>& type)
{
    ::KorvaneAnalytics::EventSchema(type)
        .Named("deviceTierSelected")
        .Parameter<&DeviceTierSelectedEvent::Tier>("Tier")
        .Parameter<&DeviceTierSelectedEvent::RawModel>("RawModel")
        .Parameter<&DeviceTierSelectedEvent::Passmark>("Passmark")
        .Parameter<&DeviceTierSelectedEvent::MappingInfo>("MappingInfo")
        .Parameter<&DeviceTierSelectedEvent::DatabaseName>("DatabaseName")
        .Parameter<&DeviceTierSelectedEvent::Threshold>("Threshold");
}

} // namespace KorvaneModules::TieredPerformance::Analytics
