#include "economy/shop/ShopCheck.h"

#include "economy/iap/IAPPurchase.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/StylingIdentifiers.h"
#include "runtime/configuration/ShippedConfiguration.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::Shop {

using InAppPurchase::Config::IAPConfig;

namespace {

std::vector<std::string> FaultsOfPurchase(const Ref<Purchasing::Purchase>& purchase, const IAPConfig& products)
{
    if (!purchase)
        return {"it has no purchase"};
    std::vector<std::string> faults;
    if (Engine::Cast<::Client::Shop::CoinPurchase>(purchase))
        faults.emplace_back("a CoinPurchase can't be bought in the shop");
    if (const auto forMoney = Engine::Cast<IAPPurchasing::IAPPurchase>(purchase)) {
        const auto isIts = [&](const auto& product) { return product.Identifier == forMoney->IAPIdentifier; };
        if (std::ranges::none_of(products.InAppProducts, isIts))
            faults.push_back(fmt::format("unknown product \"{}\"", forMoney->IAPIdentifier));
    }
    if (purchase->Rewards.Items.empty())
        faults.emplace_back("it gives nothing");
    for (const GameItems::GameItemAmount& reward : purchase->Rewards.Items) {
        if (reward.Id.Domain != InventoryItems::InventoryGameItems::DOMAIN || !reward.Id.Item || reward.Amount < 0)
            faults.push_back(fmt::format("nobody takes {} of \"{}\"", reward.Amount, reward.Id.ToString()));
        else if (reward.Amount == 0)
            faults.push_back(fmt::format("it gives 0 of \"{}\"", reward.Id.ToString()));
    }
    return faults;
}

} // namespace

std::vector<std::string> CheckShop(const ShopConfig& shop, const IAPConfig& products)
{
    const std::vector<std::string> styles = StylingIdentifiersEnumExporter::ExportStyleIds();
    std::vector<std::string> lines;
    for (const ShopEntry& entry : shop.Entries) {
        std::vector<std::string> faults = FaultsOfPurchase(entry.GetPurchase(), products);
        if (std::ranges::count(styles, entry.StyleId()) == 0)
            faults.push_back(fmt::format("unknown style \"{}\"", entry.StyleId()));
        for (const std::string& fault : faults)
            lines.push_back(fmt::format("Configuration/configuration.json: Shop, {}: {}", entry.Id(), fault));
    }
    return lines;
}

std::vector<std::string> CheckShippedShop()
{
    try {
        const auto shop = Configuration::ReadShippedModule<ShopConfig>("Shop");
        const auto products = Configuration::ReadShippedModule<IAPConfig>("IAPConfig");
        return CheckShop(shop ? *shop : ShopConfig(), products ? *products : IAPConfig());
    } catch (const std::exception& error) {
        return {fmt::format("Configuration/configuration.json: Shop: {}", error.what())};
    }
}

} // namespace KorvaneModules::Shop
