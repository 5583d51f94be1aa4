/*
 * Reads the catalog from its configuration module and answers lookups by identifier and by
 * category. Items whose rewards can't be given are sorted out by `Mend`, with the same test that
 * the shop uses for its offers. The lookups hold no list of their own: each asks for the
 * configuration anew and returns copies.
 */
#include "economy/shop/ShopCatalog.h"

#include "economy/shop/ShopConfig.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"

#include <algorithm>

namespace KorvaneModules::ShopCatalog {

void CatalogItemIdentifier::Describe(TypeDescription<CatalogItemIdentifier>& type)
{
    type.Stored<&CatalogItemIdentifier::value>("value");
}

void CatalogItem::Describe(TypeDescription<CatalogItem>& type)
{
    type.Json<&CatalogItem::Identifier>("Identifier")
        .Json<&CatalogItem::Category>("Category")
        .Json<&CatalogItem::Purchase>("Purchase");
}

std::vector<std::string> ShopCatalogConfig::Mend(ShopCatalogConfig& module, const ShopCatalogConfig&)
{
    // An empty text from `FaultOfRewards` means that nothing is wrong with the item; any other
    // text is the reason against it.
    return Configuration::DropFaulty(module.CatalogItems, &CatalogItem::Identifier,
        [](const CatalogItem& item) { return Shop::FaultOfRewards(item.Purchase); });
}

void ShopCatalogConfig::Describe(TypeDescription<ShopCatalogConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"ShopCatalogConfig"})
        .Attribute(Configuration::MendingAttribute(&Mend))
        .Json<&ShopCatalogConfig::CatalogItems>("CatalogItems");
}

ShopCatalog::ShopCatalog(Ref<PuzzleGames::Configuration::IConfigGetter<ShopCatalogConfig>> config)
    : config(std::move(config))
{
}

std::optional<CatalogItem> ShopCatalog::GetCatalogItem(const CatalogItemIdentifier& identifier) const
{
    // Held in a local, since `found` points into its list until the item has been copied.
    const Ref<ShopCatalogConfig> current = config->Get();
    const auto found = std::ranges::find(current->CatalogItems, identifier.value, &CatalogItem::Identifier);
    return found == current->CatalogItems.end() ? std::nullopt : std::optional(*found);
}

std::vector<CatalogItem> ShopCatalog::GetCatalogItemWithCategory(const std::string& category) const
{
    std::vector<CatalogItem> items = config->Get()->CatalogItems;
    // What is left keeps the configuration's order; a category that no item has gives an empty
    // list.
    std::erase_if(items, [&](const CatalogItem& item) { return item.Category != category; });
    return items;
}

} // namespace KorvaneModules::ShopCatalog
