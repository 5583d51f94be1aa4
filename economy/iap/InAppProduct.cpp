/*
 * Merges what the configuration and the store say of one product. Texts are chosen field by field,
 * so a store answer with an empty title still supplies its price. The two numeric prices are never
 * mixed: one comes from the configuration, the other from the store.
 */
#include "economy/iap/InAppProduct.h"

#include "engine/text/NumberText.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace KorvaneModules::InAppPurchase {

InAppProduct::InAppProduct(Data::InAppProductKorvaneInfo korvaneInfo)
    : korvaneInfo(std::move(korvaneInfo))
{
}

std::string InAppProduct::Identifier() const
{
    return StoreValueOr(&Data::ProductStoreInfo::ProductIdentifier, korvaneInfo.FullIdentifier());
}

std::string InAppProduct::Title() const
{
    return StoreValueOr(&Data::ProductStoreInfo::Title, korvaneInfo.Title);
}

std::string InAppProduct::FormattedPrice() const
{
    return StoreValueOr(&Data::ProductStoreInfo::FormattedPrice, korvaneInfo.FormattedPrice);
}

int32_t InAppProduct::GetIntConvertedKorvaneInfoPrice() const
{
    constexpr double BinaryShortfall = 0.000001; // 19.99 * 100 lies just below 1999.
    constexpr double Largest = std::numeric_limits<int32_t>::max();
    const double hundredths = korvaneInfo.Price * 100.0 + BinaryShortfall;
    // Converting NaN or a value beyond the range to an integer is undefined, and `clamp` lets NaN
    // through, hence both guards. A price of 30000000 gives 2147483647.
    return std::isnan(hundredths) ? 0 : static_cast<int32_t>(std::clamp(hundredths, -Largest, Largest));
}

double InAppProduct::GetParsedLocalPrice() const
{
    // A price that can't be parsed also gives 0, so 0 doesn't prove that the store has yet to
    // answer.
    return storeInfo ? Engine::NumberText::ParseDouble(storeInfo->Price).value_or(0.0) : 0.0;
}

// Returns a copy because `ours` may be a temporary, as the full id in `Identifier` is; a reference
// to it would dangle.
std::string InAppProduct::StoreValueOr(std::string Data::ProductStoreInfo::* value, const std::string& ours) const
{
    return storeInfo && !((*storeInfo).*value).empty() ? (*storeInfo).*value : ours;
}

} // namespace KorvaneModules::InAppPurchase
