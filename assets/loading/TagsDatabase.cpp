/*
 * Answers queries over a database's list of tag categories, by class or by name. The queries by
 * class compare the runtime class of each category, and the name of a class is taken from the
 * first category in its group. None of them changes the stored list.
 */
#include "assets/loading/TagsDatabase.h"

#include "engine/types/TypeDescription.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::AssetTags {

using Engine::TypeId;

namespace {

TypeId ClassOf(const TagCategoryAssetBase& category)
{
    // On a reference to a polymorphic object `typeid` gives the runtime class, such as
    // `ColorTags`, not the base.
    return typeid(category);
}

} // namespace

TagCategoryAssets TagsDatabase::GetTagCategoryAssetsOfType(TypeId type) const
{
    // A copy of the references, so that the erasing below leaves the database's own list whole.
    TagCategoryAssets group = tagCategoryAssets;
    std::erase_if(group, [type](const Ref<TagCategoryAssetBase>& category) { return ClassOf(*category) != type; });
    return group;
}

std::optional<std::string> TagsDatabase::GetTagCategoryNameOfType(TypeId type) const
{
    const TagCategoryAssets group = GetTagCategoryAssetsOfType(type);
    return group.empty() ? std::nullopt : std::optional(group.front()->CategoryName());
}

Ref<ITagCategoryAsset> TagsDatabase::GetTagCategoryAssetCategoryName(std::string_view categoryName) const
{
    for (const Ref<TagCategoryAssetBase>& category : tagCategoryAssets) {
        // Compared without case, so "colors" finds the category "Colors".
        if (TagsUtility::IsEqual(category->CategoryName(), categoryName))
            return category;
    }
    throw std::runtime_error(fmt::format("Not category found with name: {} in database: {}", categoryName, databaseId));
}

std::vector<TypeId> TagsDatabase::GetTagsTypes() const
{
    // Drops repeats but keeps the order: categories of color, theme and color give `ColorTags`,
    // `ThemeTags`.
    OrderedSet<TypeId> types;
    for (const Ref<TagCategoryAssetBase>& category : tagCategoryAssets)
        types.Add(ClassOf(*category));
    return {types.begin(), types.end()};
}

void TagsDatabase::Describe(TypeDescription<TagsDatabase>& type)
{
    type.Is<Engine::DataAsset, ITagsDatabase>()
        .Stored<&TagsDatabase::tagCategoryAssets>("tagCategoryAssets")
        .Stored<&TagsDatabase::databaseId>("databaseId");
}

} // namespace KorvaneModules::AssetTags
