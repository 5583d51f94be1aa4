#pragma once

#include "economy/iap/IAPConfig.h"

namespace KorvaneModules::InAppPurchase {

namespace Data {

/// What the store says of a product, in the player's language and currency.
struct ProductStoreInfo {
    std::string ProductIdentifier;
    std::string Title;
    std::string Description;
    /// A number, written the same everywhere: "2.29".
    std::string Price;
    std::string CurrencySymbol;
    std::string CurrencyCode;
    std::string FormattedPrice;
};

} // namespace Data

/// Something that is sold for real money. The catalogue changes it in place, so whoever holds one sees later news.
class InAppProduct {
public:
    explicit InAppProduct(Data::InAppProductKorvaneInfo korvaneInfo);

    const Data::InAppProductKorvaneInfo& KorvaneInfo() const { return korvaneInfo; }
    void SetKorvaneInfo(Data::InAppProductKorvaneInfo info) { korvaneInfo = std::move(info); }
    const std::optional<Data::ProductStoreInfo>& StoreInfo() const { return storeInfo; }
    void SetStoreInfo(std::optional<Data::ProductStoreInfo> info) { storeInfo = std::move(info); }
    void AddStoreInfo(Data::ProductStoreInfo info) { storeInfo = std::move(info); }

    // These give what the store says of the product or, where it has said nothing, what the configuration does.
    std::string Identifier() const;
    std::string Title() const;
    std::string FormattedPrice() const;
    std::string ToString() const { return Title(); }

    const std::string& Description() const { return korvaneInfo.Description; }
    const std::string& ProductType() const { return korvaneInfo.ProductType; }
    bool Consumable() const { return ProductType().empty() || ProductType() == "Consumable"; }
    int32_t Amount() const { return korvaneInfo.RealAmount(); }
    /// Our own price in whole hundredths.
    int32_t GetIntConvertedKorvaneInfoPrice() const;

    // 0 and empty until the store has answered.
    double GetParsedLocalPrice() const;
    std::string GetCurrencyCode() const { return storeInfo ? storeInfo->CurrencyCode : ""; }

private:
    std::string StoreValueOr(std::string Data::ProductStoreInfo::* value, const std::string& ours) const;

    Data::InAppProductKorvaneInfo korvaneInfo;
    std::optional<Data::ProductStoreInfo> storeInfo;
};

} // namespace KorvaneModules::InAppPurchase
