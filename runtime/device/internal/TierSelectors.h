#pragma once

#include "runtime/device/TieredPerformanceConfig.h"
#include "runtime/json/JsonValue.h"

#include <string_view>

namespace KorvaneModules::TieredPerformance {

/// Rates a device by its benchmark score.
class PassmarkTierSelector {
public:
    /// Loads the tables. Their names may come from a download; one that isn't there is empty.
    explicit PassmarkTierSelector(const std::vector<Config::PassmarkDatabaseConfiguration>& databases);

    /// `None` for a device that no table knows.
    Model::Tier SelectTier(const std::string& rawModel) const;

private:
    struct PassmarksDatabase {
        /// -1 for a device that isn't there or has no number for a score.
        int32_t GetPassmark(std::string_view rawModel) const;

        Config::PassmarkDatabaseConfiguration configuration;
        JsonTable passmarks;
    };

    std::vector<PassmarksDatabase> passmarksDatabases;
};

/// Rates devices that have no score by name.
class FallbackTierSelector {
public:
    static constexpr const char* RawModelToTierFileName = "RawModelToTier";

    FallbackTierSelector();

    /// `Low`, `High` or `None`.
    Model::Tier::TierType SelectTier(std::string_view rawModel) const;

private:
    JsonTable rawModelsToTiers;
};

} // namespace KorvaneModules::TieredPerformance
