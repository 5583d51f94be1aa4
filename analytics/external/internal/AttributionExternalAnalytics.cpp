/*
 * Translates external events into calls of the attribution SDK. Track sorts them by name: ad
 * revenue and the first purchase have forms of their own, in_app_purchase and an empty name are
 * dropped, and the rest go out with their value as made by InAppValues.
 */
#include "analytics/external/internal/AttributionExternalAnalytics.h"

#include "engine/core/Log.h"
#include "engine/text/NumberText.h"

namespace KorvaneModules::Attribution {

using Engine::AttributionSdk;
using ExternalAnalytics::AdRevenueDTO;
using ExternalAnalytics::InAppPurchaseDTO;

namespace {

/// A simple value goes along as text, a record doesn't.
struct InAppValues {
    using Values = AttributionSdk::Values;

    Values operator()(std::monostate) const { return {}; }
    Values operator()(const std::string& text) const { return {{"value", text}}; }
    // Written out, because std::to_string would turn true into "1".
    Values operator()(bool value) const { return {{"value", value ? "True" : "False"}}; }
    Values operator()(int32_t number) const { return {{"value", std::to_string(number)}}; }
    Values operator()(int64_t number) const { return {{"value", std::to_string(number)}}; }
    Values operator()(double number) const { return {{"value", Engine::NumberText::General(number)}}; }
    // Takes the two records. A new alternative of TrackedValue would land here too until it has an
    // overload, since the template matches exactly and beats a conversion. The empty result
    // doesn't stop the event: it is sent without values.
    Values operator()(const auto&) const
    {
        Engine::Log::Warning("[Client Error]: Event object for event {} is not primitive", eventName);
        return {};
    }

    // Refers to the name given to Track; the visitor lives only for that one visit.
    const std::string& eventName;
};

} // namespace

AttributionExternalAnalytics::AttributionExternalAnalytics(Ref<AttributionConfig> config)
    : config(std::move(config))
{
}

void AttributionExternalAnalytics::Track(const std::string& eventName, const ExternalAnalytics::TrackedValue& value)
{
    // With another type of value nothing is sent, not even the bare name.
    if (eventName == "ad_revenue") {
        if (const auto* const ad = std::get_if<AdRevenueDTO>(&value))
            LogAdRevenue(*ad, config->MediationNetwork);
    } else if (eventName == "first_purchase") {
        // Only the product's identifier goes along; title, price, currency and transaction stay
        // behind.
        if (const auto* const purchase = std::get_if<InAppPurchaseDTO>(&value))
            AttributionSdk::Instance().SendEvent(eventName, {{"product_id", purchase->Identifier}});
    } else if (!eventName.empty() && eventName != "in_app_purchase") {
        // An int32_t of 12, for example, goes out as "value" with the text "12".
        AttributionSdk::Instance().SendEvent(eventName, std::visit(InAppValues{eventName}, value));
    }
}

// AdPlatform, AdUnitName and ImpressionId aren't passed on. The network is a parameter, so a
// caller needs neither a listener nor a config.
void AttributionExternalAnalytics::LogAdRevenue(const AdRevenueDTO& ad, Engine::MediationNetwork mediationNetwork)
{
    Engine::Log::Plain("Ad revenue: unit {}, type {}, placement {}, {} {}", ad.AdUnitId, ad.AdType, ad.AdPlacementName,
        ad.Revenue, ad.CurrencyCode);
    AttributionSdk::Instance().LogAdRevenue({ad.NetworkName, mediationNetwork, ad.CurrencyCode, ad.Revenue},
        {{"ad_unit", ad.AdUnitId}, {"ad_type", ad.AdType}, {"placement", ad.AdPlacementName}});
}

} // namespace KorvaneModules::Attribution
