/*
 * Drags fingers over a scroll area nested in another and checks which of the two moves. The inner
 * one settles on a direction early in a drag: vertically it scrolls itself, sideways it hands the
 * drag to an override, here the pager that names the outer area. Neither area glides, so the
 * content stays where the finger took it.
 */
#include "engine/ui/Image.h"
#include "presentation/elements/KorvaneUIScrollRect.h"
#include "tests/support/InterfaceFixture.h"

using namespace Engine;
using namespace Code::Modules::Client::UILayouts;

namespace {

// Writes a drag down as text: "(..)" is one start, two updates and one end.
class NotingOverride final : public Component, public IHorizontalScrollOverride {
public:
    Handle<ScrollArea> ScrollRect() override { return area; }
    void OnDragStart(const PointerEvent*) override { heard += "("; }
    void OnDragUpdated(const PointerEvent*) override { heard += "."; }
    void OnDragEnd(const PointerEvent*) override { heard += ")"; }

    Handle<ScrollArea> area;
    std::string heard;
};

/// An area that scrolls both ways, inside another one. Neither glides.
struct DirectionLock : InterfaceFixture {
    DirectionLock()
    {
        outer = AddArea<ScrollArea>(canvas->GetSceneObject());
        inner = AddArea<KorvaneUIScrollRect>(outer->content->GetSceneObject());
        pager = outer->GetSceneObject().AddComponent<NotingOverride>();
        pager->area = outer;
        host.Step();
    }
    template <class Area> static Area& AddArea(SceneObject& parent)
    {
        SceneObject& window = Add<Image>(parent, "Window", {}, {1000, 1000}).GetSceneObject();
        auto& area = window.AddComponent<Area>();
        area.content = Add<Image>(window, "Content", {}, {5000, 5000}).GetUiRect();
        area.hasInertia = false;
        return area;
    }
    /// Keeps the finger down. Points are on the canvas.
    void DragThrough(const std::vector<Vector2>& points, int finger = 0)
    {
        // The touch and each point get a step of their own, so the area sees separate moves.
        host.TouchDown(Pixel({}), finger);
        host.Step();
        for (const Vector2 point : points) {
            host.TouchMove(Pixel(point), finger);
            host.Step();
        }
    }
    void Release(int finger = 0)
    {
        host.TouchUp(Pixel({}), finger);
        host.Step();
    }
    static bool IsAt(const Handle<ScrollArea>& area, Vector2 position)
    {
        return Distance(area->content->AnchoredPosition(), position) < 0.1f;
    }

    Handle<ScrollArea> outer;
    Handle<KorvaneUIScrollRect> inner;
    Handle<NotingOverride> pager;
};

} // namespace

TEST_F(DirectionLock, ADiagonalStartIsVerticalAndStaysSo)
{
    // 40 by 40 is a tie and goes to vertical. Scrolling counts from there, so of the next move,
    // 300 by 100, only the 100 remain.
    DragThrough({{40, 40}, {340, 140}});
    Release();
    EXPECT_TRUE(IsAt(inner, {0, 100}));
    EXPECT_TRUE(IsAt(outer, {}));
    EXPECT_EQ(pager->heard, "");
}

TEST_F(DirectionLock, ASlowStartSidewaysIsHandedOnThoughItsLastStepTrembles)
{
    inner->horizontal = false;
    // The first two points are too close to decide. At {26, 6} the whole way counts, which is
    // sideways, and not the last step of {2, 6}, which is steep. The outer area then moves 126 -
    // 26 = 100.
    DragThrough({{12, 0}, {24, 0}, {26, 6}, {126, 300}});
    Release();
    EXPECT_TRUE(IsAt(inner, {}));
    EXPECT_TRUE(IsAt(outer, {100, 0}));
    EXPECT_EQ(pager->heard, "(..)");
}

TEST_F(DirectionLock, NeitherASecondFingerNorBeingSwitchedOffLeavesTheOverrideHolding)
{
    DragThrough({{40, 0}});
    // The first finger still holds the override. A second one must not scroll, nor end that drag
    // when it lifts; disabling the area does end it.
    DragThrough({{0, 40}, {0, 200}}, 1);
    Release(1);
    EXPECT_TRUE(IsAt(inner, {}));
    inner->SetEnabled(false);
    EXPECT_EQ(pager->heard, "(.)");
}

TEST_F(DirectionLock, AnOverrideMayNameTheAreaItselfAndEachLayoutIsAnnounced)
{
    int layouts = 0;
    const Subscription counted = inner->OnLayoutComplete().Subscribe([&layouts](const PointerEvent*) { ++layouts; });
    inner->GetSceneObject().AddComponent<NotingOverride>().area = inner;
    inner->content->SetSizeDelta({6000, 6000});
    inner->SetScrollPosition({0, 70});
    // The override names the inner area, so that one scrolls sideways itself: 140 - 40 = 100, with
    // y left at 70.
    DragThrough({{40, 0}, {140, 300}});
    Release();
    EXPECT_TRUE(IsAt(inner, {100, 70}));
    EXPECT_EQ(pager->heard, "");
    EXPECT_EQ(layouts, 1);
}
