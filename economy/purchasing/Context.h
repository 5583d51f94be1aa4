#pragma once

#include <optional>
#include <string>

namespace KorvaneModules::Purchasing {

/// Why a transaction happens, for its analytics events.
struct Context {
    /// The reason in a word: "LevelCompleted", "Shop".
    std::string SourceCategory;
    std::string SourceDetails;
    std::string Milestone;
    std::string Location;
    std::string FeatureInstanceId;
    /// Where a purchase was begun.
    std::optional<std::string> AnalyticsTag;

    std::string ToString() const;
};

} // namespace KorvaneModules::Purchasing
