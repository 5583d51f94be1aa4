#pragma once

#include "runtime/device/Tier.h"

#include <vector>

namespace KorvaneModules::TieredPerformance::Config {

/// A table of benchmark scores and what they mean.
struct PassmarkDatabaseConfiguration {
    /// An authored text: {"raw model name": score}.
    std::string File;
    int32_t ThresholdLowToNormal = 5500;
    int32_t ThresholdNormalToHigh = 9000;

    static void Describe(TypeDescription<PassmarkDatabaseConfiguration>& type);
};

/// The configuration module "tieredPerformanceConfig".
struct TieredPerformanceConfig {
    std::vector<PassmarkDatabaseConfiguration> iOS;
    std::vector<PassmarkDatabaseConfiguration> Android;
    // For devices that no table knows.
    Model::Tier::TierType DefaultTierAndroid = Model::Tier::TierType::None;
    Model::Tier::TierType DefaultTierIOS = Model::Tier::TierType::None;

    /// The tables for this platform; the first that knows a device counts.
    const std::vector<PassmarkDatabaseConfiguration>& GetAll() const { return GetPlatform() == "ios" ? iOS : Android; }
    /// "android" or "ios".
    static std::string_view GetPlatform() { return "android"; }

    static void Describe(TypeDescription<TieredPerformanceConfig>& type);
};

} // namespace KorvaneModules::TieredPerformance::Config
