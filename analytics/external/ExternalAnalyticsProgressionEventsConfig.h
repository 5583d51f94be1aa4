#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

/// The numbers that get an event of their own.
struct TrackedValues {
    std::vector<int32_t> Values;
    /// Once more, when completed within a day of the first install.
    std::vector<int32_t> InFirst24Hours;

    static void Describe(TypeDescription<TrackedValues>& type);
};

struct ExternalAnalyticsProgressionEventsConfig {
    bool Enabled = false;
    Ref<TrackedValues> TrackedLevels;
    Ref<TrackedValues> TrackedChapters;

    static void Describe(TypeDescription<ExternalAnalyticsProgressionEventsConfig>& type);
};

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
