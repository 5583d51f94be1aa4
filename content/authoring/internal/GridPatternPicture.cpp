/*
 * Reads a grid layout from rows of letters, where the legend gives each letter a stack of ids from
 * the bottom up. The constructor numbers the ids and checks the rows, SetUp hands the ids and
 * counts to the grid, and GetItemIndex then answers with those same numbers. SetUp therefore has
 * to come before the grid asks for items.
 */
#include "content/authoring/internal/GridPatternPicture.h"

#include "content/authoring/groups/GridGroup.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

GridPatternPicture::GridPatternPicture(std::vector<std::string> letters, const Legend& legend)
    : rows(std::move(letters))
{
    stacks['.'] = {};
    for (const auto& [letter, stack] : legend) {
        if (letter.size() != 1)
            throw std::invalid_argument(fmt::format("\"{}\" in the legend is not one letter", letter));
        std::vector<int>& indexes = stacks[letter.front()];
        for (const std::string& id : stack) {
            // Index 0 is already taken by the empty id: a legend of a = [x, y], b = [z] gives a
            // the indexes 1, 2 and b the index 3.
            indexes.push_back(static_cast<int>(ids.size()));
            ids.emplace_back(id);
        }
    }
    if (rows.empty())
        throw std::invalid_argument("a picture needs \"rows\"");
    for (const std::string& row : rows) {
        if (row.size() != rows.front().size())
            throw std::invalid_argument(fmt::format("the row \"{}\" is not as long as the first", row));
        for (const char letter : row) {
            if (!stacks.Find(letter))
                throw std::invalid_argument(fmt::format("the legend doesn't say what \"{}\" is", letter));
        }
    }
}

void GridPatternPicture::SetUp(GridGroup& grid) const
{
    grid.SetIds(ids);
    grid.numX = static_cast<int>(rows.front().size());
    grid.numZ = static_cast<int>(rows.size());
    // The height is only ever raised, so a grid that was taller stays so.
    for (const auto& [letter, stack] : stacks)
        grid.numY = std::max(grid.numY, static_cast<int>(stack.size()));
}

int GridPatternPicture::GetItemIndex(const GridGroup&, int x, int y, int z) const
{
    // Rows are written with the far one first, while z grows away from the near one: of three
    // rows, z = 0 reads the last.
    const char letter = rows.at(rows.size() - 1 - static_cast<size_t>(z)).at(static_cast<size_t>(x));
    const std::vector<int>& stack = *stacks.Find(letter);
    // Above the top of a stack the empty id fills the cell. The lookup before can rely on the
    // constructor having checked every letter.
    return y < std::ssize(stack) ? stack[static_cast<size_t>(y)] : 0;
}

} // namespace LevelEditing
