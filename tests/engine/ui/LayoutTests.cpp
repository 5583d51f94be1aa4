/*
 * Checks where layout groups put their children and how they share out room, from a single row to
 * nested columns and grids. Children are images of a given size, and their places are read as
 * rectangles measured from the parent's upper left corner. A layout is brought up to date either
 * by a direct rebuild or by a step of the host, and places may be read only after that.
 */
#include "engine/ui/GridLayoutGroup.h"
#include "engine/ui/Image.h"
#include "tests/support/InterfaceFixture.h"

using namespace Engine;

namespace {

// Put on the same object as a group, it counts how often that object's layout is rebuilt.
class RebuildCounter final : public LayoutController {
public:
    void LayoutRebuilt() override { ++count; }
    int count = 0;
};

struct Layouts : InterfaceFixture {
    UiRect& AddChild(const Component& group, Vector2 size)
    {
        return Add<Image>(group.GetSceneObject(), "Child", {}, size).GetUiRect();
    }
};

} // namespace

TEST_F(Layouts, ARowKeepsSizesAndPassesOverWhatIsOffDeadOrIgnored)
{
    auto& row = Add<HorizontalLayoutGroup>("Row", {}, {1000, 300});
    row.padding = {.left = 100, .top = 20};
    row.spacing = 50;
    row.childAlignment = TextAlignment::Center;
    const UiRect& first = AddChild(row, {200, 100});
    // If this child or one of the next two were counted, the row would be 60 longer, 10 for the
    // child and 50 for the gap, and the first child would stand 30 further left.
    AddChild(row, {10, 10}).GetSceneObject().SetActive(false);
    AddChild(row, {10, 10}).GetSceneObject().AddComponent<LayoutElement>().ignoresLayout = true;
    Scene::Destroy(AddChild(row, {10, 10}).GetSceneObject());
    UiRect& last = AddChild(row, {250, 200});
    // A pivot in the corner must not shift the place that the row gives.
    last.SetPivot({0, 0});

    Layout::RebuildNow(row.GetSceneObject());
    // The children take 200 + 50 + 250 = 500 of the 900 beside the padding, so 200 stay free on
    // each side and the first starts at 100 + 200. In height it is 20 + (280 - 100) / 2 = 110.
    EXPECT_EQ(PlaceInParent(first), (Rect{300, 110, 200, 100}));
    EXPECT_EQ(PlaceInParent(last), (Rect{550, 60, 250, 200}));
}

TEST_F(Layouts, RoomGoesToMinimumsFirstThenToWishesThenToTheFlexible)
{
    auto& row = Add<HorizontalLayoutGroup>("Row");
    row.controlsWidth = true;
    UiRect& stiff = AddChild(row, {200, 100});
    stiff.GetSceneObject().AddComponent<LayoutElement>().preferredWidth = 200;
    UiRect& flexible = AddChild(row, {1, 100});
    auto& element = flexible.GetSceneObject().AddComponent<LayoutElement>();
    element.minWidth = 100;
    element.preferredWidth = 300;
    element.flexibleWidth = 1;

    // At 50 the minimums of 0 and 100 stand, even though they overrun the row. At 300 the 200 left
    // over meet wishes of 200 each and are halved. At 900 both wishes are met, and the remaining
    // 400 go to the flexible child.
    for (const auto [room, ofStiff, ofFlexible] : {std::array{50.f, 0.f, 100.f}, {300, 100, 200}, {900, 200, 700}}) {
        row.GetUiRect().SetSize({room, 100});
        host.Step();
        EXPECT_EQ(stiff.Size().x, ofStiff) << room;
        EXPECT_EQ(flexible.Size().x, ofFlexible) << room;
    }
}

TEST_F(Layouts, NestedColumnsGrowWithATextInTheSameFrameAndLayOutNothingAtRest)
{
    auto& outer = Add<VerticalLayoutGroup>("Outer", {}, {500, 1});
    auto& inner = Add<VerticalLayoutGroup>(outer.GetSceneObject(), "Inner", {}, {400, 1});
    // The label gets the full 400 in width, so a long text has to wrap, and its height follows
    // from its lines.
    inner.controlsWidth = inner.expandsWidth = inner.controlsHeight = true;
    for (const Component* const column : {&outer, &inner})
        column->GetSceneObject().AddComponent<SizeFitter>().vertical = FitMode::Preferred;
    auto& label = Add<TextLabel>(inner.GetSceneObject(), "Label");
    label.SetText("One");
    const UiRect& below = AddChild(outer, {100, 100});
    const auto& rebuilds = outer.GetSceneObject().AddComponent<RebuildCounter>();
    host.Step();
    const float line = label.GetUiRect().Size().y;
    EXPECT_NEAR(outer.GetUiRect().Size().y, line + 100, 0.01f);

    // The first step has settled everything; half a second without a change must not add a
    // rebuild.
    const int atRest = rebuilds.count;
    host.Run(0.5f);
    EXPECT_EQ(rebuilds.count, atRest);

    label.SetText("Several words that need lines");
    host.Step();
    EXPECT_TRUE(label.Fits());
    // The longer text takes at least two lines, and the child below has moved down within the same
    // step. The factor stays just under 2 to allow for rounding.
    EXPECT_GT(PlaceInParent(below).y, line * 1.9f);
    EXPECT_NEAR(outer.GetUiRect().Size().y, PlaceInParent(below).YMax(), 0.01f);
    // The change passes through the label and both columns, yet the outer one is rebuilt only once
    // for it.
    EXPECT_EQ(rebuilds.count, atRest + 1);
}

TEST_F(Layouts, AGridFillsItsLinesFromItsCorner)
{
    // Room for exactly three cells of 100 with two gaps of 10.
    auto& grid = Add<GridLayoutGroup>("Grid", {}, {320, 320});
    grid.spacing = {10, 10};
    std::vector<const UiRect*> cells;
    for (int i = 0; i < 4; ++i)
        cells.push_back(&AddChild(grid, {1, 1}));
    // Flexible makes three columns, so the fourth cell begins a new line. From the lower right the
    // lines run backwards within the two rows in use, not from the bottom of the grid. A fixed
    // count of 0 works like 1: a single column, whose fourth cell starts at 330, beyond the grid.
    const struct {
        GridConstraint constraint;
        int count;
        GridCorner corner;
        UiAxis axis;
        Vector2 second, fourth;
    } cases[] = {
        {GridConstraint::Flexible, 0, GridCorner::UpperLeft, UiAxis::Horizontal, {110, 0}, {0, 110}},
        {GridConstraint::Flexible, 0, GridCorner::LowerRight, UiAxis::Horizontal, {110, 110}, {220, 0}},
        {GridConstraint::FixedRowCount, 2, GridCorner::UpperLeft, UiAxis::Vertical, {0, 110}, {110, 110}},
        {GridConstraint::FixedColumnCount, 0, GridCorner::UpperLeft, UiAxis::Horizontal, {0, 110}, {0, 330}},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(&one - cases);
        grid.constraint = one.constraint;
        grid.constraintCount = one.count;
        grid.startCorner = one.corner;
        grid.startAxis = one.axis;
        grid.MarkDirty();
        host.Step();
        EXPECT_EQ(PlaceInParent(*cells[1]), (Rect{one.second.x, one.second.y, 100, 100}));
        EXPECT_EQ(PlaceInParent(*cells[3]).Min(), one.fourth);
    }
}
