#pragma once

#include "content/authoring/groups/GridPatterns.h"
#include "level/world/ElementId.h"

#include <string>
#include <vector>

namespace LevelEditing {

/// A grid as it is drawn with letters.
class GridPatternPicture final : public GridPatternBase {
public:
    using Legend = OrderedMap<std::string, std::vector<std::string>>;

    /// The far row first. Throws for rows of different lengths, and for a letter that the legend doesn't explain.
    GridPatternPicture(std::vector<std::string> rows, const Legend& legend);

    /// Gives the grid its counts and ids. The first id has no template: it stands where nothing does.
    void SetUp(GridGroup& grid) const;
    int GetItemIndex(const GridGroup& group, int x, int y, int z) const override;

private:
    std::vector<std::string> rows;
    std::vector<ElementId> ids = {ElementId()};
    OrderedMap<char, std::vector<int>> stacks;
};

} // namespace LevelEditing
