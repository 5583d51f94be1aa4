/*
 * Tells the type system the bases of the tag categories and that their list of tags is stored.
 */
#include "assets/loading/TagCategoryAssets.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AssetTags {

void TagCategoryAssetBase::Describe(TypeDescription<TagCategoryAssetBase>& type)
{
    type.Is<Engine::DataAsset, ITagCategoryAsset>().Stored<&TagCategoryAssetBase::tagsList>("tagsList");
}

void ColorTags::Describe(TypeDescription<ColorTags>& type)
{
    // `tagsList` is described at the base, so there is nothing more to store.
    type.Is<TagCategoryAssetBase>();
}

void ThemeTags::Describe(TypeDescription<ThemeTags>& type)
{
    type.Is<TagCategoryAssetBase>();
}

} // namespace KorvaneModules::AssetTags
