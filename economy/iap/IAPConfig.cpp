/*
 * Maps the product configuration to JSON and works out the id under which the store knows a
 * product. `FullIdentifier` starts the chain: it takes the bundle identifier and store name of the
 * running build, drops a trailing store part, then adds ".iap." and the short id. The two helpers
 * that take both values as arguments read nothing else, so their result depends on those arguments
 * alone.
 */
#include "economy/iap/IAPConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/device/SystemInfoHelper.h"
#include "runtime/json/JsonAttributes.h"
#include "runtime/schema/ConfigSchema.h"

namespace KorvaneModules::InAppPurchase {

namespace Data {

void InAppProductSaleInfo::Describe(TypeDescription<InAppProductSaleInfo>& type)
{
    type.Json<&InAppProductSaleInfo::Amount>("Amount").Json<&InAppProductSaleInfo::PercentageOff>("PercentageOff");
}

std::string InAppProductKorvaneInfo::FullIdentifier() const
{
    // Without this check, a product with no short id would get the bare prefix as its id. With the
    // prefix "a.b.c.iap.", the short id "gems" gives "a.b.c.iap.gems".
    return Identifier.empty() ? "" : IdentifierPrefix() + Identifier;
}

std::string InAppProductKorvaneInfo::IdentifierPrefix()
{
    return GetIdentifierPrefix(SystemInfoHelper::BundleIdentifier(), SystemInfoHelper::GetStoreName());
}

std::string InAppProductKorvaneInfo::GetIdentifierPrefix(std::string_view bundleIdentifier, std::string_view store)
{
    return RemoveStorePartFromBundleIdentifier(bundleIdentifier, store) + ".iap.";
}

std::string InAppProductKorvaneInfo::RemoveStorePartFromBundleIdentifier(
    std::string_view bundleIdentifier, std::string_view store)
{
    // The empty store must be ruled out first: every string ends with an empty one, so the last
    // part of the package would be cut off.
    if (store.empty() || !bundleIdentifier.ends_with(store))
        return std::string(bundleIdentifier);
    // Cutting at the last dot removes the dot too: "a.b.c.google" with the store "google" becomes
    // "a.b.c". Without a dot, `rfind` gives `npos` and the whole string stays.
    return std::string(bundleIdentifier.substr(0, bundleIdentifier.rfind('.')));
}

void InAppProductKorvaneInfo::Describe(TypeDescription<InAppProductKorvaneInfo>& type)
{
    type.Json<&InAppProductKorvaneInfo::Identifier>("Identifier")
        .Json<&InAppProductKorvaneInfo::Title>("Title")
        .Json<&InAppProductKorvaneInfo::Description>("Description")
        .Json<&InAppProductKorvaneInfo::Price>("Price")
        .Json<&InAppProductKorvaneInfo::CurrencyCode>("CurrencyCode")
        .Json<&InAppProductKorvaneInfo::FormattedPrice>("FormattedPrice")
        .Json<&InAppProductKorvaneInfo::Amount>("Amount")
        .Json<&InAppProductKorvaneInfo::ProductType>("ProductType",
            ConfigSchema::StringEnumAttribute({"Consumable", "Non-Consumable", "Auto-Renewable Subscription"}))
        .Json<&InAppProductKorvaneInfo::OnSale>("OnSale")
        .Attribute(ObsoleteJsonNameAttribute{{"Type", "TypeId", "Consumable"}});
}

} // namespace Data

void Config::IAPConfig::Describe(TypeDescription<IAPConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"IAPConfig"}).Json<&IAPConfig::InAppProducts>("InAppProducts");
}

} // namespace KorvaneModules::InAppPurchase
