#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Code::Client::LevelEditing {

/// Free words about elements, by which designers find them.
class ElementTagsDatabase final : public Engine::DataAsset {
public:
    struct Entry {
        std::string elementId;
        std::vector<std::string> tags;

        static void Describe(TypeDescription<Entry>& type);
    };

    /// The form of the file; it is brought up to date before saving.
    std::vector<Entry> entries;

    std::vector<std::string> GetTags(const std::string& elementId) const;
    /// In addition to those that it has.
    void SetTags(const std::string& elementId, const std::vector<std::string>& newTags);
    /// Whether one of its tags contains the text; case counts.
    bool HasTag(const std::string& id, std::string_view tag) const;

    /// Throws when an element is listed twice.
    void AfterLoad() override;
    void BeforeSave() override;

    static void Describe(TypeDescription<ElementTagsDatabase>& type);

private:
    OrderedMap<std::string, OrderedSet<std::string>> tagsByElement;
};

} // namespace Code::Client::LevelEditing

namespace Code::Client::Quarlow::VisualObjects {

class IElementTagsDatabase {
public:
    virtual ~IElementTagsDatabase() = default;
    virtual std::optional<std::vector<std::string>> GetLabels(const std::string& id) const = 0;
};

class IElementTagsDatabaseExtensions {
public:
    /// Whether one of its labels is the tag, whatever the case.
    static bool HasTag(const IElementTagsDatabase& database, const std::string& id, std::string_view tag);
};

} // namespace Code::Client::Quarlow::VisualObjects
