/*
 * Describes the shop's module for the configuration, sorts out offers that can't be sold and
 * supplies a sample. `Mend` goes over the offers and asks `FaultOfRewards` for a reason against
 * each; an empty reason keeps the offer. The same function serves the catalog, so a change to it
 * affects both. The sample is built in code and doesn't go through `Mend`.
 */
#include "economy/shop/ShopConfig.h"

#include "economy/iap/IAPPurchase.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/items/Rewards.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/StylingIdentifiers.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"
#include "runtime/schema/ConfigSchema.h"

#include <fmt/format.h>

namespace KorvaneModules::Shop {

ShopEntry::ShopEntry(std::string id, std::string styleId, Ref<Purchasing::Purchase> purchase, int32_t purchaseLimit)
    : id(std::move(id))
    , styleId(std::move(styleId))
    , purchase(std::move(purchase))
    , purchaseLimit(purchaseLimit)
{
}

void ShopEntry::Describe(TypeDescription<ShopEntry>& type)
{
    // The JSON names differ from the fields' names, and the style's values come from
    // `ExportStyleIds`, the list that `CheckShop` compares with.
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
        .Attribute(Configuration::MendingAttribute(&Mend))
        .Json<&ShopConfig::HighlightedEntries>("highlightedEntries")
        .Json<&ShopConfig::Entries>("entries");
}

std::vector<std::string> ShopConfig::Mend(ShopConfig& module, const ShopConfig&)
{
    // Coin purchases are refused here and not in `FaultOfRewards`, so the catalog may still sell
    // them. Only `Entries` is changed: `HighlightedEntries` can name an offer that was taken out.
    return Configuration::DropFaulty(module.Entries, &ShopEntry::Id, [](const ShopEntry& entry) {
        return Engine::Cast<::Client::Shop::CoinPurchase>(entry.GetPurchase())
            ? "a CoinPurchase can't be bought in the shop"
            : FaultOfRewards(entry.GetPurchase());
    });
}

std::string FaultOfRewards(const Ref<Purchasing::Purchase>& purchase)
{
    // Comes first, as everything below reads through the pointer.
    if (!purchase)
        return "it has no purchase";
    if (purchase->Rewards.Items.empty())
        return "it gives nothing";
    // Ends at the first reward with a fault, so a purchase with two bad rewards is reported for
    // the earlier one.
    for (const GameItems::GameItemAmount& reward : purchase->Rewards.Items) {
        // Checked before the item's name, since `FaultOf` below gets only the name and the amount
        // and couldn't tell a foreign domain.
        if (reward.Id.Domain != InventoryItems::InventoryGameItems::DOMAIN)
            return fmt::format("nobody can be given \"{}\"; items are written as \"{}|Coin\"", reward.Id.SerializedId(),
                InventoryItems::InventoryGameItems::DOMAIN);
        // An id without an item is tested as an empty name.
        const std::string fault = ::Client::Quarlow::Rewards::FaultOf(reward.Id.Item.value_or(""), reward.Amount);
        if (!fault.empty())
            return fault;
    }
    return "";
}

Ref<ShopConfig> ShopConfigMock::Get() const
{
    // `auto` can hold this pointer only while `AmountOf` has a single overload.
    const auto item = &InventoryItems::InventoryGameItems::AmountOf;
    // Uses the id twice, for the offer and for the product it sells: "CoinPack1" is both. The
    // limit is left at its default of -1, so the samples can be bought without end.
    const auto entry = [](const char* id, const char* style, std::vector<GameItems::GameItemAmount> rewards) {
        return ShopEntry(
            id, style, MakeRef<IAPPurchasing::IAPPurchase>(id, GameItems::GameItemsPackage(std::move(rewards))));
    };
    auto config = MakeRef<ShopConfig>();
    config->HighlightedEntries = {"CoinPack1"};
    // Only the first offer is highlighted above; the other four need the long list. Most rewards
    // go through `item`, but "UnlimitedLives" is written out, as it names the domain "Lives"
    // itself.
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
