/*
 * Holds the texts and the sprite name with which a catalog item is shown, and the interface for
 * getting them from an item. Title and description have fallbacks, so an asset without texts can
 * still be shown.
 */
#pragma once

#include "economy/shop/ShopCatalog.h"
#include "engine/resources/DataAsset.h"
#include "runtime/tools/ManagerWithMetaData.h"

namespace KorvaneModules::ShopCatalog {

/// Named after its item.
class CatalogItemMetaData : public Engine::DataAsset {
public:
    std::string title;
    std::string description;
    std::string imageSpriteName;

    const std::string& Title() const { return title.empty() ? Name() : title; }
    // Returned by value, since the fallback is put together here: with the title "Hat" and no
    // description it is "Description of Hat".
    std::string Description() const { return description.empty() ? "Description of " + Title() : description; }
    // Without the fallback, so a caller can tell that no description was written.
    const std::string& DescriptionRaw() const { return description; }
    const std::string& ImageSpriteName() const { return imageSpriteName; }

    static void Describe(TypeDescription<CatalogItemMetaData>& type);
};

class IShopCatalogMetadata {
public:
    virtual ~IShopCatalogMetadata() = default;

    /// None, and an error in the log, when the item has none.
    virtual Ref<CatalogItemMetaData> GetMetaDataForShopItem(const CatalogItem& item) const = 0;
};

class ShopCatalogMetadata final : public Korvane::ManagerWithMetaData<CatalogItemIdentifier, CatalogItemMetaData>,
                                  public IShopCatalogMetadata {
public:
    ShopCatalogMetadata();

    Ref<CatalogItemMetaData> GetMetaDataForShopItem(const CatalogItem& item) const override;
};

} // namespace KorvaneModules::ShopCatalog
