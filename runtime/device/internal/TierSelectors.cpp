/*
 * Rates a device by looking its model name up in JSON tables that are loaded once, when a selector
 * is built. One selector finds a number in the first table that knows the model and compares it
 * with that table's own two thresholds; the other reads a tier's name straight from a single
 * table. Both answer `None` when they have nothing to say, so that a caller can go on to its next
 * source.
 */
#include "runtime/device/internal/TierSelectors.h"

#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/text/Text.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"

#include <limits>

namespace KorvaneModules::TieredPerformance {

using Analytics::DeviceToTierMappingInfo;
using Model::Tier;

namespace {

using LogCategory = KorvaneLogging::NamedLogCategory<"TieredPerformance">;

/// Empty when there is no such text or it holds no table.
JsonTable LoadTable(const std::string& path)
{
    // Damaged text costs only this table: the warning is logged and the selector is still built,
    // with nothing to find here.
    try {
        return hashtableFromJson(Engine::Resources::LoadText(path).value_or("")).value_or(JsonTable());
    } catch (const JSON::DataError& error) {
        Engine::Log::Warning("{} can't be read: {}", path, error.what());
        return {};
    }
}

/// A threshold of 0 or less switches its rule off.
Tier::TierType TierOf(int32_t score, int32_t lowToNormal, int32_t normalToHigh)
{
    // With thresholds 5500 and 9000, a score of 9000 is `High`, 5500 is `Low` and 5501 to 8999 are
    // `Normal`. High is tested first, so it wins should the two ranges overlap.
    if (normalToHigh > 0 && score >= normalToHigh)
        return Tier::TierType::High;
    if (lowToNormal > 0 && score <= lowToNormal)
        return Tier::TierType::Low;
    // Reached by scores between the thresholds or with rules switched off; -1 with both off ends
    // as `None`.
    return score > 0 ? Tier::TierType::Normal : Tier::TierType::None;
}

} // namespace

PassmarkTierSelector::PassmarkTierSelector(const std::vector<Config::PassmarkDatabaseConfiguration>& databases)
{
    // Each table is kept with a copy of its configuration, as its thresholds fit only its own
    // scores. The order of the list is the order of the search.
    for (const Config::PassmarkDatabaseConfiguration& configuration : databases)
        passmarksDatabases.push_back({configuration, LoadTable(configuration.File)});
}

int32_t PassmarkTierSelector::PassmarksDatabase::GetPassmark(std::string_view rawModel) const
{
    const double* const score = passmarks[rawModel].As<double>();
    // Converting a double that doesn't fit into an int32_t is undefined, so the range is checked
    // first. NaN fails the comparisons too and gives -1. A fraction is cut off: 5500.9 becomes
    // 5500.
    const bool isInRange =
        score && *score > std::numeric_limits<int32_t>::min() && *score <= std::numeric_limits<int32_t>::max();
    return isInRange ? static_cast<int32_t>(*score) : -1;
}

Tier PassmarkTierSelector::SelectTier(const std::string& rawModel) const
{
    // These values stay when no table knows the device: thresholds of -1 switch both rules off in
    // `TierOf`.
    Tier tier{Tier::TierType::None, DeviceToTierMappingInfo::PassmarkMapping, -1, "None", -1, -1};
    for (const PassmarksDatabase& database : passmarksDatabases) {
        tier.Passmark = database.GetPassmark(rawModel);
        if (tier.Passmark != -1) {
            tier.DatabaseName = database.configuration.File;
            tier.LowerThreshold = database.configuration.ThresholdLowToNormal;
            tier.UpperThreshold = database.configuration.ThresholdNormalToHigh;
            break;
        }
    }
    if (tier.Passmark <= 0)
        KorvaneLogging::Log::Info(LogCategory::Instance(), [&] { return "RawModel not found :" + rawModel; });
    tier.CurrentTier = TierOf(tier.Passmark, tier.LowerThreshold, tier.UpperThreshold);
    return tier;
}

FallbackTierSelector::FallbackTierSelector()
    : rawModelsToTiers(LoadTable(RawModelToTierFileName))
{
}

Tier::TierType FallbackTierSelector::SelectTier(std::string_view rawModel) const
{
    const std::string* const text = rawModelsToTiers[rawModel].As<std::string>();
    const std::string name = text ? Engine::Text::ToLower(*text) : "";
    // Case doesn't matter, but any other word, "normal" included, gives `None`.
    return name == "low" ? Tier::TierType::Low : name == "high" ? Tier::TierType::High : Tier::TierType::None;
}

} // namespace KorvaneModules::TieredPerformance
