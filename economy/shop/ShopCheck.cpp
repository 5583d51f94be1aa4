/*
 * Compares the shop's offers with the known styles and the products for sale, and returns a line
 * of text for each problem. It changes nothing, and an entry with two problems gets two lines.
 */
#include "economy/shop/ShopCheck.h"

#include "economy/iap/IAPPurchase.h"
#include "economy/shop/StylingIdentifiers.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::Shop {

std::vector<std::string> CheckShop(const ShopConfig& shop, const InAppPurchase::Config::IAPConfig& products)
{
    const std::vector<std::string> styles = StylingIdentifiersEnumExporter::ExportStyleIds();
    std::vector<std::string> lines;
    for (const ShopEntry& entry : shop.Entries) {
        if (std::ranges::count(styles, entry.StyleId()) == 0)
            lines.push_back(fmt::format("Shop: \"{}\" has the unknown style \"{}\"", entry.Id(), entry.StyleId()));
        const auto forMoney = Engine::Cast<IAPPurchasing::IAPPurchase>(entry.GetPurchase());
        // Reads through `forMoney`, so it may run only after the null check below, which comes
        // first in the condition.
        const auto isIts = [&](const auto& product) { return product.Identifier == forMoney->IAPIdentifier; };
        if (forMoney && std::ranges::none_of(products.InAppProducts, isIts)) {
            lines.push_back(
                fmt::format("Shop: \"{}\" sells the unknown product \"{}\"", entry.Id(), forMoney->IAPIdentifier));
        }
        // A limit below 0 means no limit. A free offer with a limit of 1 passes, one with -1 is
        // reported.
        if (Engine::Cast<Purchasing::FreePurchase>(entry.GetPurchase()) && entry.PurchaseLimit() < 0)
            lines.push_back(fmt::format("Shop: \"{}\" is free and has no \"PurchaseLimit\"", entry.Id()));
    }
    return lines;
}

} // namespace KorvaneModules::Shop
