/*
 * Lays children out in cells of one size, filling lines along `startAxis`. Wish reports the
 * lengths the grid would like, SetLayoutHorizontal gives the children their size and
 * SetLayoutVertical places them on both axes, once width and height are known. Capacity and
 * LengthOf serve both the wishes and the placing, so the two agree on how many cells a line holds.
 */
#include "engine/ui/GridLayoutGroup.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Rounds up: 7 cells at 3 per line take (7 + 2) / 3 = 3 lines. No cells still count as one line.
// `cellsPerLine` must be at least 1, which the callers see to.
int LinesFor(int cells, int cellsPerLine)
{
    return cells > cellsPerLine ? (cells + cellsPerLine - 1) / cellsPerLine : 1;
}

UiAxis Across(UiAxis axis)
{
    return axis == UiAxis::Horizontal ? UiAxis::Vertical : UiAxis::Horizontal;
}

} // namespace

float GridLayoutGroup::LengthOf(UiAxis axis, int cells) const
{
    const auto count = static_cast<float>(cells);
    // Three cells of 100 with gaps of 10 take 300 + 20 = 320. No cells take 0, not minus one gap.
    return cells > 0 ? count * Along(cellSize, axis) + (count - 1.0f) * Along(spacing, axis) : 0.0f;
}

int GridLayoutGroup::Capacity(UiAxis axis, int childCount) const
{
    if (constraint != GridConstraint::Flexible) {
        const int count = std::max(constraintCount, 1);
        // True for columns along the horizontal and for rows along the vertical. The other axis
        // gets as many lines as the children need: 5 children in 2 fixed columns give 3 rows.
        const bool isFixed = (constraint == GridConstraint::FixedColumnCount) == (axis == UiAxis::Horizontal);
        return isFixed ? count : LinesFor(childCount, count);
    }
    constexpr float RoundingSlack = 0.001f;
    const float step = Along(cellSize, axis) + Along(spacing, axis);
    // One gap is added because the last cell has none after it: a room of 320 with cells of 100
    // and gaps of 10 gives 330 / 110 = 3. The slack keeps a rounding error from costing that third
    // cell.
    const float room = Along(GetUiRect().Size(), axis) - padding.Along(axis) + Along(spacing, axis) + RoundingSlack;
    const auto all = static_cast<float>(childCount);
    // Limited to the child count before it becomes an integer, and never below 1, as callers
    // divide by it. Where a step takes no room, all children fit.
    return std::max(FloorToInt(step > 0.0f ? std::min(room / step, all) : all), 1);
}

LayoutWish GridLayoutGroup::Wish(UiAxis axis) const
{
    const auto count = static_cast<int>(LayoutChildren().size());
    // Cells beyond the number of children aren't asked for: 4 fixed columns with 2 children wish
    // for the width of 2. An empty group wishes for its padding alone.
    const auto lengthOf = [&](int cells) { return LengthOf(axis, std::min(cells, count)) + padding.Along(axis); };
    // A flexible grid can shrink to one column and prefers a square: 7 children give 3 columns.
    // Its height follows from the columns that fit the present width, so the width must be set
    // before the vertical wish is asked for.
    if (constraint == GridConstraint::Flexible && axis == UiAxis::Horizontal)
        return {.min = lengthOf(1), .preferred = lengthOf(CeilToInt(std::sqrt(count)))};
    const float length =
        lengthOf(constraint == GridConstraint::Flexible ? LinesFor(count, Capacity(UiAxis::Horizontal, count))
                                                        : Capacity(axis, count));
    return {.min = length, .preferred = length};
}

void GridLayoutGroup::SetLayoutHorizontal()
{
    for (UiRect* const child : LayoutChildren()) {
        MarkDriven(*child);
        child->SetSizeDelta(cellSize);
    }
}

void GridLayoutGroup::SetLayoutVertical()
{
    const std::vector<UiRect*> children = LayoutChildren();
    const auto count = static_cast<int>(children.size());
    if (count == 0)
        return;
    const UiAxis across = Across(startAxis);
    const int perLine = std::min(Capacity(startAxis, count), count);
    const int lineCount = LinesFor(count, perLine);
    // The block is aligned by the lines that fit; the others run over the edge.
    const int linesInRoom = std::min(Capacity(across, count), lineCount);
    const float lineStart = StartOffset(startAxis, LengthOf(startAxis, perLine));
    // The last line holds the rest: 7 children at 3 per line leave 7 - 2 * 3 = 1.
    const float lastLineStart = StartOfLastLine(count - (lineCount - 1) * perLine, perLine);
    const float firstLine = StartOffset(across, LengthOf(across, linesInRoom));

    const auto place = [this](UiRect& child, UiAxis axis, float start, int index, int cells) {
        const int corner = static_cast<int>(startCorner);
        // Takes the corner's number apart: odd means right, 2 and above means lower. LowerLeft, 2,
        // so mirrors only the vertical.
        const bool isMirrored = (axis == UiAxis::Horizontal ? corner % 2 : corner / 2) == 1;
        // Mirrored, the first of 3 cells goes to step 2. A line beyond those that fit gets a
        // negative step and so runs over the far edge, away from the start corner.
        const auto steps = static_cast<float>(isMirrored ? cells - 1 - index : index);
        PlaceChild(child, axis, start + (Along(cellSize, axis) + Along(spacing, axis)) * steps, Along(cellSize, axis));
    };
    for (int i = 0; i < count; ++i) {
        UiRect& child = *children[static_cast<size_t>(i)];
        const int line = i / perLine;
        place(child, startAxis, line == lineCount - 1 ? lastLineStart : lineStart, i % perLine, perLine);
        place(child, across, firstLine, line, linesInRoom);
    }
}

// Ignores how many cells are left, so the last line keeps to the columns or rows of the full ones.
// An override can shift it by that number.
float GridLayoutGroup::StartOfLastLine(int, int cellsOfFullLine) const
{
    return StartOffset(startAxis, LengthOf(startAxis, cellsOfFullLine));
}

void GridLayoutGroup::Describe(TypeDescription<GridLayoutGroup>& type)
{
    type.Is<LayoutGroup>()
        .Stored<&GridLayoutGroup::cellSize>("cellSize")
        .Stored<&GridLayoutGroup::spacing>("spacing")
        .Stored<&GridLayoutGroup::startCorner>("startCorner")
        .Stored<&GridLayoutGroup::startAxis>("startAxis")
        .Stored<&GridLayoutGroup::constraint>("constraint")
        .Stored<&GridLayoutGroup::constraintCount>("constraintCount");
}

void Describe(TypeDescription<GridCorner>& type)
{
    type.Value(GridCorner::UpperLeft, "UpperLeft")
        .Value(GridCorner::UpperRight, "UpperRight")
        .Value(GridCorner::LowerLeft, "LowerLeft")
        .Value(GridCorner::LowerRight, "LowerRight");
}

void Describe(TypeDescription<GridConstraint>& type)
{
    type.Value(GridConstraint::Flexible, "Flexible")
        .Value(GridConstraint::FixedColumnCount, "FixedColumnCount")
        .Value(GridConstraint::FixedRowCount, "FixedRowCount");
}

} // namespace Engine
