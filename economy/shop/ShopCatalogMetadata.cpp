/*
 * Describes the stored fields of an item's display data and finds that data by the item's
 * identifier.
 */
#include "economy/shop/ShopCatalogMetadata.h"

#include "engine/types/TypeDescription.h"
#include "presentation/elements/UISpriteNameAttribute.h"

namespace KorvaneModules::ShopCatalog {

void CatalogItemMetaData::Describe(TypeDescription<CatalogItemMetaData>& type)
{
    type.Is<DataAsset>()
        .Stored<&CatalogItemMetaData::title>("title")
        .Stored<&CatalogItemMetaData::description>("description")
        .Stored<&CatalogItemMetaData::imageSpriteName>("imageSpriteName", UISpriteNameAttribute());
}

// The folder that the manager is given for its assets; moving them means changing this path too.
ShopCatalogMetadata::ShopCatalogMetadata()
    : ManagerWithMetaData("Assets/[CatalogItems]/Resources/CatalogItemMetaData")
{
}

Ref<CatalogItemMetaData> ShopCatalogMetadata::GetMetaDataForShopItem(const CatalogItem& item) const
{
    // Only the identifier counts; the item's category and purchase play no part.
    return GetMetaData(item.Identifier);
}

} // namespace KorvaneModules::ShopCatalog
