#pragma once

#include "assets/loading/TagsUtility.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::AssetTags {

/// Tags that several definitions share.
class TagsSet final : public Engine::DataAsset {
public:
    Tags tags;

    bool HasTag(std::string_view tag) const { return TagsUtility::Contains(tags, tag); }

    static void Describe(TypeDescription<TagsSet>& type);
};

/// The tags of one kind of asset.
class ITagsDefinition {
public:
    virtual ~ITagsDefinition() = default;

    virtual const std::string& Id() const = 0;
    virtual const std::string& Name() const = 0;
    /// Among its own; its sets aren't asked.
    virtual bool HasTag(std::string_view tag) const = 0;
    /// Its own, then those of each set.
    virtual const Tags& GetTags() const = 0;
};

class TagsDefinition final : public Engine::DataAsset, public ITagsDefinition {
public:
    std::string id;
    std::string definitionName;
    std::vector<Ref<TagsSet>> sets;
    Tags tags;

    const std::string& Id() const override { return id; }
    const std::string& Name() const override { return definitionName; }
    bool HasTag(std::string_view tag) const override { return TagsUtility::Contains(tags, tag); }
    const Tags& GetTags() const override;

    static void Describe(TypeDescription<TagsDefinition>& type);

private:
    mutable Tags fullTagsList;
};

} // namespace KorvaneModules::AssetTags
