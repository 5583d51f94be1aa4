/*
 * Lets a template answer questions about its tags by passing each of them on to a shared
 * definition. The component keeps no tags itself, so templates with one definition give the same
 * answers.
 */
#pragma once

#include "assets/loading/TagsDefinition.h"
#include "engine/scene/Component.h"

namespace KorvaneModules::AssetTags {

/// What a template is tagged with.
class ITagsAsset {
public:
    virtual ~ITagsAsset() = default;

    virtual const std::string& Id() const = 0;
    virtual const std::string& Name() const = 0;
    virtual bool HasTag(std::string_view tag) const = 0;
    virtual const Tags& GetAllTags() const = 0;
};

/// Gives its template the tags of a definition.
class TagsAsset final : public Component, public ITagsAsset {
public:
    // Has to be set before any of the methods below is called, as each goes straight through it.
    Ref<TagsDefinition> definition;

    const std::string& Id() const override { return definition->Id(); }
    const std::string& Name() const override { return definition->Name(); }
    bool HasTag(std::string_view tag) const override { return definition->HasTag(tag); }
    const Tags& GetAllTags() const override { return definition->GetTags(); }

    static void Describe(TypeDescription<TagsAsset>& type);
};

} // namespace KorvaneModules::AssetTags
