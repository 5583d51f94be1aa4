#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::AssetTags {

using Tags = std::vector<std::string>;

/// Tags are equal whatever their case.
class TagsUtility {
public:
    static bool IsEqual(std::string_view a, std::string_view b);
    static bool Contains(const Tags& tags, std::string_view tag);
    /// A list never takes a tag twice.
    static bool IsTagAllowedInList(std::string_view tag, const Tags& tags) { return !Contains(tags, tag); }
    /// Gives the last place at which it stands, or -1.
    static bool CanRemoveTagInList(std::string_view tag, const Tags& tags, int& indexToRemove);
};

} // namespace KorvaneModules::AssetTags
