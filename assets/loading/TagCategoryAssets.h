/*
 * Gives each trait of assets its own class with a list of allowed tags. The shared base does the
 * lookup and holds the list, while a final class adds only its category name. `TagsDatabase` tells
 * categories apart by these classes.
 */
#pragma once

#include "assets/loading/TagsUtility.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::AssetTags {

/// The tags that are allowed for one trait of assets.
class ITagCategoryAsset {
public:
    virtual ~ITagCategoryAsset() = default;

    virtual std::string CategoryName() const = 0;
    virtual bool HasTag(std::string_view tag) const = 0;
    virtual const Tags& GetTags() const = 0;
};

class TagCategoryAssetBase : public Engine::DataAsset, public ITagCategoryAsset {
public:
    Tags tagsList;

    // Case is ignored: a list with "Red" also has "red".
    bool HasTag(std::string_view tag) const override { return TagsUtility::Contains(tagsList, tag); }
    // Refers to the asset's own list, so it must not outlive the asset.
    const Tags& GetTags() const override { return tagsList; }

    static void Describe(TypeDescription<TagCategoryAssetBase>& type);
};

class ColorTags final : public TagCategoryAssetBase {
public:
    std::string CategoryName() const override { return "Colors"; }

    static void Describe(TypeDescription<ColorTags>& type);
};

class ThemeTags final : public TagCategoryAssetBase {
public:
    std::string CategoryName() const override { return "Themes"; }

    static void Describe(TypeDescription<ThemeTags>& type);
};

} // namespace KorvaneModules::AssetTags
