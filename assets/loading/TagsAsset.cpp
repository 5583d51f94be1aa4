/*
 * Describes the component with its one stored field, the definition that it takes its tags from.
 */
#include "assets/loading/TagsAsset.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AssetTags {

void TagsAsset::Describe(TypeDescription<TagsAsset>& type)
{
    type.Is<Component, ITagsAsset>().Stored<&TagsAsset::definition>("definition");
}

} // namespace KorvaneModules::AssetTags
