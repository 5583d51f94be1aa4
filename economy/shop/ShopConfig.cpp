#include "economy/shop/ShopConfig.h"

#include "economy/iap/IAPPurchase.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/shop/StylingIdentifiers.h"
#include "engine/core/Log.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/ConfigSchema.h"

#include <algorithm>

namespace KorvaneModules::Shop {

ShopEntry::ShopEntry(std::string id, std::string styleId, Ref<Purchasing::Purchase> purchase, int32_t purchaseLimit)
    : id(std::move(id))
    , styleId(std::move(styleId))
    , purchase(std::move(purchase))
    , purchaseLimit(purchaseLimit)
{
}

bool ShopEntry::HasEmptyReward() const
{
    if (!purchase)
        return false;
    const std::vector<GameItems::GameItemAmount>& items = purchase->Rewards.Items;
    return items.empty() || std::ranges::any_of(items, [](const auto& item) { return item.Amount <= 0; });
}

void ShopEntry::Describe(TypeDescription<ShopEntry>& type)
{
    type.Json<&ShopEntry::id>("Identifier")
        .Json<&ShopEntry::styleId>("StyleIdentifier",
            ConfigSchema::StringEnumAttribute(typeid(StylingIdentifiersEnumExporter), "ExportStyleIds"))
        .Json<&ShopEntry::purchase>("Purchase")
        .Json<&ShopEntry::purchaseLimit>("PurchaseLimit", ConfigSchema::DefaultValueAttribute(-1),
            ConfigSchema::DescriptionAttribute(
                "Number of times this bundle can be purchased. -1 represents unlimited"));
}

void ShopConfig::Describe(TypeDescription<ShopConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"Shop"})
        .Json<&ShopConfig::HighlightedEntries>("highlightedEntries")
        .Json<&ShopConfig::Entries>("entries");
}

std::vector<ShopEntry> FairEntries(const ShopConfig& config)
{
    std::vector<ShopEntry> entries = config.Entries;
    std::erase_if(entries, [](const ShopEntry& entry) {
        if (!entry.HasEmptyReward())
            return false;
        Engine::Log::Warning("The shop's entry {} has an empty reward; it is left out", entry.Id());
        return true;
    });
    return entries;
}

Ref<ShopConfig> ShopConfigMock::Get() const
{
    const auto item = &InventoryItems::InventoryGameItems::AmountOf;
    const auto entry = [](const char* id, const char* style, std::vector<GameItems::GameItemAmount> rewards) {
        return ShopEntry(
            id, style, MakeRef<IAPPurchasing::IAPPurchase>(id, GameItems::GameItemsPackage(std::move(rewards))));
    };
    auto config = MakeRef<ShopConfig>();
    config->HighlightedEntries = {"CoinPack1"};
    config->Entries = {
        entry("CoinPack1", "Coins", {item("Coin", 1000)}),
        entry("CoinPack2", "Coins", {item("Coin", 2000)}),
        entry("CoinPack3", "Coins", {item("Coin", 5000)}),
        entry("SpecialPack1", "Pack1",
            {item("Coin", 2000), item("BoosterBomb", 2), item("BoosterRocket", 2), item("BoosterBomb_Unlimited", 300),
                item("BoosterRocket_Unlimited", 300), {{"Lives", "UnlimitedLives"}, 900}}),
        entry("SpecialPack2", "Pack2",
            {item("Coin", 4000), item("BoosterBomb", 2), item("BoosterRocket", 2), item("BoosterBomb_Unlimited", 300),
                item("BoosterRocket_Unlimited", 300)}),
    };
    return config;
}

} // namespace KorvaneModules::Shop
