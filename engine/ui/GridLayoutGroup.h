#pragma once

#include "engine/ui/LayoutGroup.h"

#include <cstdint>

namespace Engine {

enum class GridCorner { UpperLeft = 0, UpperRight = 1, LowerLeft = 2, LowerRight = 3 };
enum class GridConstraint { Flexible = 0, FixedColumnCount = 1, FixedRowCount = 2 };

void Describe(TypeDescription<GridCorner>& type);
void Describe(TypeDescription<GridConstraint>& type);

/// Children in cells of one size, line by line.
class GridLayoutGroup : public LayoutGroup {
public:
    Vector2 cellSize = {100.0f, 100.0f};
    Vector2 spacing;
    GridCorner startCorner = GridCorner::UpperLeft;
    /// The direction of a line.
    UiAxis startAxis = UiAxis::Horizontal;
    GridConstraint constraint = GridConstraint::Flexible;
    /// Below 1 counts as 1.
    int32_t constraintCount = 2;

    LayoutWish Wish(UiAxis axis) const override;
    /// Only sizes the cells: where they lie may depend on the height.
    void SetLayoutHorizontal() override;
    void SetLayoutVertical() override;

    static void Describe(TypeDescription<GridLayoutGroup>& type);

protected:
    /// Of that many cells with the gaps between them.
    float LengthOf(UiAxis axis, int cells) const;
    /// Where the last line begins, which holds `cells`; all others hold `cellsOfFullLine`.
    virtual float StartOfLastLine(int cells, int cellsOfFullLine) const;

private:
    /// Columns or rows that there is room for.
    int Capacity(UiAxis axis, int childCount) const;
};

} // namespace Engine
