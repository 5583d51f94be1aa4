/*
 * Compares and searches tags without regard to case; both searches go through `IsEqual`, so they
 * agree on what counts as the same tag.
 */
#include "assets/loading/TagsUtility.h"

#include "engine/text/Text.h"

#include <algorithm>

namespace KorvaneModules::AssetTags {

bool TagsUtility::IsEqual(std::string_view a, std::string_view b)
{
    return Engine::Text::AreEqualIgnoringCase(a, b);
}

bool TagsUtility::Contains(const Tags& tags, std::string_view tag)
{
    return std::ranges::any_of(tags, [tag](const std::string& listed) { return IsEqual(listed, tag); });
}

bool TagsUtility::CanRemoveTagInList(std::string_view tag, const Tags& tags, int& indexToRemove)
{
    // Goes backwards: "b" in "a", "B", "b" gives 2. An empty list starts at -1 and gives false.
    indexToRemove = static_cast<int>(tags.size()) - 1;
    while (indexToRemove >= 0 && !IsEqual(tags[static_cast<size_t>(indexToRemove)], tag))
        --indexToRemove;
    return indexToRemove >= 0;
}

} // namespace KorvaneModules::AssetTags
