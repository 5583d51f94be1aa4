/*
 * Keeps the tags of elements in two forms, a list of entries for the file and a map for lookups.
 * AfterLoad fills the map from the list, and BeforeSave rebuilds the list from the map, so an edit
 * made only to the list after loading is lost on saving. The helper at the end works on a separate
 * label interface.
 */
#include "content/authoring/utilities/ElementTags.h"

#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <stdexcept>

namespace Code::Client::LevelEditing {

std::vector<std::string> ElementTagsDatabase::GetTags(const std::string& elementId) const
{
    const OrderedSet<std::string>* const tags = tagsByElement.Find(elementId);
    return tags ? std::vector<std::string>(tags->begin(), tags->end()) : std::vector<std::string>();
}

void ElementTagsDatabase::SetTags(const std::string& elementId, const std::vector<std::string>& newTags)
{
    // The lookup creates the element's set, so even an empty list of new tags leaves an entry that
    // will be saved.
    OrderedSet<std::string>& tags = tagsByElement[elementId];
    for (const std::string& tag : newTags)
        tags.Add(tag);
}

bool ElementTagsDatabase::HasTag(const std::string& id, std::string_view tag) const
{
    // Searching for "stone" also finds "sandstone". An empty text matches any tag, yet an element
    // without tags still gives false.
    return std::ranges::any_of(GetTags(id), [&](const std::string& own) { return own.find(tag) != own.npos; });
}

void ElementTagsDatabase::AfterLoad()
{
    tagsByElement.Clear();
    for (const Entry& entry : entries) {
        // Checked before SetTags, which would silently merge the two lists.
        if (tagsByElement.Find(entry.elementId))
            throw std::invalid_argument("The tags of an element are listed twice: " + entry.elementId);
        SetTags(entry.elementId, entry.tags);
    }
}

void ElementTagsDatabase::BeforeSave()
{
    entries.clear();
    for (const auto& [elementId, tags] : tagsByElement)
        entries.push_back({elementId, GetTags(elementId)});
}

void ElementTagsDatabase::Entry::Describe(TypeDescription<Entry>& type)
{
    type.Stored<&Entry::elementId>("elementId").Stored<&Entry::tags>("tags");
}

void ElementTagsDatabase::Describe(TypeDescription<ElementTagsDatabase>& type)
{
    type.Is<Engine::DataAsset>().Stored<&ElementTagsDatabase::entries>("entries");
}

} // namespace Code::Client::LevelEditing

namespace Code::Client::Quarlow::VisualObjects {

bool IElementTagsDatabaseExtensions::HasTag(
    const IElementTagsDatabase& database, const std::string& id, std::string_view tag)
{
    const std::optional<std::vector<std::string>> labels = database.GetLabels(id);
    // No labels at all counts as not having the tag. Here the whole label must match, so "stone"
    // does not find "sandstone".
    return labels && std::ranges::any_of(*labels, [&](const std::string& label) {
        return Engine::Text::AreEqualIgnoringCase(label, tag);
    });
}

} // namespace Code::Client::Quarlow::VisualObjects
