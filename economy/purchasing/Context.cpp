/*
 * Renders a Context as one line of labelled fields, in which a missing AnalyticsTag looks the same
 * as an empty one.
 */
#include "economy/purchasing/Context.h"

#include <fmt/format.h>

namespace KorvaneModules::Purchasing {

std::string Context::ToString() const
{
    return fmt::format(
        "SourceCategory: {}, SourceDetails: {}, Milestone: {}, Location: {}, FeatureInstanceId: {}, AnalyticsTag: {}",
        SourceCategory, SourceDetails, Milestone, Location, FeatureInstanceId, AnalyticsTag.value_or(""));
}

} // namespace KorvaneModules::Purchasing
