/*
 * Describes the tag sets and definitions, and joins a definition's own tags with those of its
 * sets. The joined list is made at the first request and then kept.
 */
#include "assets/loading/TagsDefinition.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AssetTags {

void TagsSet::Describe(TypeDescription<TagsSet>& type)
{
    type.Is<Engine::DataAsset>().Stored<&TagsSet::tags>("tags");
}

const Tags& TagsDefinition::GetTags() const
{
    // Empty means not built yet. Once filled, the list doesn't follow later changes to `tags` or
    // `sets`.
    if (fullTagsList.empty()) {
        Tags all = tags;
        // Repeats stay: own "a" and a set of "b", "a" give "a", "b", "a".
        for (const Ref<TagsSet>& set : sets)
            all.insert(all.end(), set->tags.begin(), set->tags.end());
        fullTagsList = std::move(all);
    }
    return fullTagsList;
}

void TagsDefinition::Describe(TypeDescription<TagsDefinition>& type)
{
    type.Is<Engine::DataAsset, ITagsDefinition>()
        .Stored<&TagsDefinition::id>("id")
        .Stored<&TagsDefinition::definitionName>("definitionName")
        .Stored<&TagsDefinition::sets>("sets")
        .Stored<&TagsDefinition::tags>("tags");
}

} // namespace KorvaneModules::AssetTags
