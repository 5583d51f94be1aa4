/*
 * Carries the outcome of a tier selection to analytics as a plain value, filled in one go from a
 * tier and described field by field for the event schema.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "runtime/device/Tier.h"

namespace KorvaneModules::TieredPerformance::Analytics {

struct DeviceTierSelectedEvent {
    // Has to be spelt out, because the constructor below suppresses the implicit one.
    DeviceTierSelectedEvent() = default;
    DeviceTierSelectedEvent(const Model::Tier& tier, std::string rawModel);

    ::KorvaneAnalytics::RequiredParam<std::string> Tier;
    ::KorvaneAnalytics::RequiredParam<std::string> RawModel;
    ::KorvaneAnalytics::RequiredParam<int32_t> Passmark;
    ::KorvaneAnalytics::RequiredParam<std::string> MappingInfo;
    ::KorvaneAnalytics::RequiredParam<std::string> DatabaseName;
    /// Both, "5500, 9000".
    ::KorvaneAnalytics::RequiredParam<std::string> Threshold;

    static void Describe(TypeDescription<DeviceTierSelectedEvent>& type);
};

} // namespace KorvaneModules::TieredPerformance::Analytics
