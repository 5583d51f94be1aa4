/*
 * Pairs style ids with the item templates that the shop view copies. The interface is for looking
 * up only; the asset behind it stores the entries.
 */
#pragma once

#include "economy/shop/VisualShopItem.h"
#include "engine/resources/DataAsset.h"

namespace Client::Shop {

/// The template of each style.
class IVisualShopItemDatabase {
public:
    virtual ~IVisualShopItemDatabase() = default;

    /// None for an unknown style.
    virtual Ref<VisualShopItem> TryGetPrefab(const std::string& styleId) const = 0;
    virtual std::vector<std::string> IterateIds() const = 0;
};

class VisualShopItemDatabase final : public Engine::DataAsset, public IVisualShopItemDatabase {
public:
    struct Entry {
        // Compared with the style id of a shop entry.
        std::string id;
        // The view makes a copy for each shop entry, so several entries can share one style.
        Ref<VisualShopItem> itemPrefab;

        static void Describe(TypeDescription<Entry>& type);
    };

    std::vector<Entry> entries;

    Ref<VisualShopItem> TryGetPrefab(const std::string& styleId) const override;
    std::vector<std::string> IterateIds() const override;

    static void Describe(TypeDescription<VisualShopItemDatabase>& type);
};

} // namespace Client::Shop
