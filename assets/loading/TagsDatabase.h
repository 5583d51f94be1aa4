#pragma once

#include "assets/loading/TagCategoryAssets.h"

#include <optional>

namespace KorvaneModules::AssetTags {

using TagCategoryAssets = std::vector<Ref<TagCategoryAssetBase>>;

/// A vocabulary of tags, by category. "Of a type" means of exactly that class.
class ITagsDatabase {
public:
    virtual ~ITagsDatabase() = default;

    virtual const std::string& Id() const = 0;
    virtual const TagCategoryAssets& GetTagCategoryAssets() const = 0;
    virtual TagCategoryAssets GetTagCategoryAssetsOfType(Engine::TypeId type) const = 0;
    template <class T> TagCategoryAssets GetTagCategoryAssetsOfType() const
    {
        return GetTagCategoryAssetsOfType(typeid(T));
    }
    /// None when it has no category of the type.
    virtual std::optional<std::string> GetTagCategoryNameOfType(Engine::TypeId type) const = 0;
    template <class T> std::optional<std::string> GetTagCategoryNameOfType() const
    {
        return GetTagCategoryNameOfType(typeid(T));
    }
    /// The first of that name, in any case. Throws when there is none.
    virtual Ref<ITagCategoryAsset> GetTagCategoryAssetCategoryName(std::string_view categoryName) const = 0;
};

class TagsDatabase final : public Engine::DataAsset, public ITagsDatabase {
public:
    using ITagsDatabase::GetTagCategoryAssetsOfType;
    using ITagsDatabase::GetTagCategoryNameOfType;

    TagCategoryAssets tagCategoryAssets;
    std::string databaseId;

    const std::string& Id() const override { return databaseId; }
    const TagCategoryAssets& GetTagCategoryAssets() const override { return tagCategoryAssets; }
    TagCategoryAssets GetTagCategoryAssetsOfType(Engine::TypeId type) const override;
    std::optional<std::string> GetTagCategoryNameOfType(Engine::TypeId type) const override;
    Ref<ITagCategoryAsset> GetTagCategoryAssetCategoryName(std::string_view categoryName) const override;
    /// The classes of its categories, in the order in which they first appear.
    std::vector<Engine::TypeId> GetTagsTypes() const;

    static void Describe(TypeDescription<TagsDatabase>& type);
};

} // namespace KorvaneModules::AssetTags
