#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::InAppPurchase::Data {

struct InAppProductSaleInfo {
    /// Takes the place of the product's own amount.
    int32_t Amount = 0;
    /// Only advertised.
    int32_t PercentageOff = 0;

    static void Describe(TypeDescription<InAppProductSaleInfo>& type);
};

/// What we say of a product. Title and prices hold until the store has given its own.
struct InAppProductKorvaneInfo {
    /// The short id.
    std::string Identifier;
    std::string Title;
    std::string Description;
    double Price = 0.0;
    std::string CurrencyCode;
    std::string FormattedPrice;
    int32_t Amount = 0;
    /// "Consumable", which empty means too, "Non-Consumable" or "Auto-Renewable Subscription".
    std::string ProductType;
    std::optional<InAppProductSaleInfo> OnSale;

    const std::string& PartialIdentifier() const { return Identifier; }
    /// The store's id; empty without a short one.
    std::string FullIdentifier() const;
    int32_t RealAmount() const { return OnSale ? OnSale->Amount : Amount; }
    const std::string& ToString() const { return Title; }

    /// What full ids begin with in this build: "a.b.c.iap." for the packages "a.b.c" and "a.b.c.google".
    static std::string IdentifierPrefix();
    static std::string GetIdentifierPrefix(std::string_view bundleIdentifier, std::string_view store);
    static std::string RemoveStorePartFromBundleIdentifier(std::string_view bundleIdentifier, std::string_view store);

    static void Describe(TypeDescription<InAppProductKorvaneInfo>& type);
};

} // namespace KorvaneModules::InAppPurchase::Data

namespace KorvaneModules::InAppPurchase::Config {

/// The configuration's module with all that is sold for real money.
struct IAPConfig {
    std::vector<Data::InAppProductKorvaneInfo> InAppProducts;

    static void Describe(TypeDescription<IAPConfig>& type);
};

} // namespace KorvaneModules::InAppPurchase::Config
