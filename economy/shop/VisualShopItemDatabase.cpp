/*
 * Searches a plain list of styles from front to back, comparing the ids letter for letter.
 */
#include "economy/shop/VisualShopItemDatabase.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Shop {

Ref<VisualShopItem> VisualShopItemDatabase::TryGetPrefab(const std::string& styleId) const
{
    // The first match wins, so an id should stand in the list once.
    const auto found = std::ranges::find(entries, styleId, &Entry::id);
    return found == entries.end() ? nullptr : found->itemPrefab;
}

std::vector<std::string> VisualShopItemDatabase::IterateIds() const
{
    std::vector<std::string> ids;
    // The ids keep the order of the list, and a repeated one is repeated here too.
    for (const Entry& entry : entries)
        ids.push_back(entry.id);
    return ids;
}

void VisualShopItemDatabase::Entry::Describe(TypeDescription<Entry>& type)
{
    type.Stored<&Entry::id>("id").Stored<&Entry::itemPrefab>("itemPrefab");
}

void VisualShopItemDatabase::Describe(TypeDescription<VisualShopItemDatabase>& type)
{
    type.Is<DataAsset, IVisualShopItemDatabase>().Stored<&VisualShopItemDatabase::entries>("entries");
}

} // namespace Client::Shop
