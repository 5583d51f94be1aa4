/*
 * Places the children of a group in a row or a column. `Wish` adds up what the children want, and
 * `Arrange` shares out the real length by the same wishes, either along the line or across it.
 * Both go through `WishOfChild`, so what a group asks for and what it hands out agree. Each child
 * ends up anchored to the upper left corner, and its position is counted from there.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>

namespace Engine {

void Padding::Describe(TypeDescription<Padding>& type)
{
    type.Stored<&Padding::left>("left")
        .Stored<&Padding::right>("right")
        .Stored<&Padding::top>("top")
        .Stored<&Padding::bottom>("bottom");
}

std::vector<UiRect*> LayoutGroup::LayoutChildren() const
{
    std::vector<UiRect*> children;
    for (const auto& child : GetSceneObject().Children()) {
        auto* const rect = dynamic_cast<UiRect*>(&child->GetTransform());
        if (!rect || !child->IsActive() || !child->IsAlive())
            continue;
        if (const auto* const element = Working<LayoutElement>(*child); !element || !element->ignoresLayout)
            children.push_back(rect);
    }
    return children;
}

float LayoutGroup::AlignmentOn(UiAxis axis) const
{
    // The alignments count as a grid of three by three, row by row from the top left. Number 5
    // gives column 2 and row 1, so 1 across and 0.5 down; the values of the enumeration must keep
    // that order.
    const int number = static_cast<int>(childAlignment);
    return static_cast<float>(axis == UiAxis::Horizontal ? number % 3 : number / 3) * 0.5f;
}

float LayoutGroup::StartOffset(UiAxis axis, float length) const
{
    // In a width of 200 with a padding of 10 on each side, children of 100 leave 80; centred, they
    // start at 10 + 40 = 50. If they need more than there is, the surplus is negative and centred
    // children stick out at both ends.
    const float surplus = Along(GetUiRect().Size(), axis) - padding.Along(axis) - length;
    return (axis == UiAxis::Horizontal ? padding.left : padding.top) + surplus * AlignmentOn(axis);
}

void LayoutGroup::PlaceChild(UiRect& child, UiAxis axis, float offset, float length)
{
    // Must come before the length is set, because it writes `sizeDelta` on both axes.
    MarkDriven(child);
    Along(child.sizeDelta, axis) = length;
    // The position is that of the pivot. With an offset of 20, a length of 100 and a pivot of 0.5,
    // x becomes 70 and y becomes -70, as y runs upwards and the anchor lies at the top.
    if (axis == UiAxis::Horizontal)
        child.anchoredPosition.x = offset + length * child.pivot.x;
    else
        child.anchoredPosition.y = -offset - length * (1.0f - child.pivot.y);
}

void LayoutGroup::MarkDriven(UiRect& child)
{
    constexpr Vector2 UpperLeft = {0.0f, 1.0f};
    // With both anchors in one point, `sizeDelta` is the size itself. The size is therefore read
    // while the old anchors still hold; otherwise a stretched child would lose its length on the
    // axis that is not being placed.
    child.SetSizeDelta(child.Size());
    child.SetAnchors(UpperLeft, UpperLeft);
}

// Adds each child that takes part, so one that comes, goes, moves in the order or changes its size
// brings a new layout.
size_t LayoutGroup::Fingerprint() const
{
    size_t fingerprint = LayoutController::Fingerprint();
    for (const UiRect* const child : LayoutChildren())
        Layout::AddToFingerprint(fingerprint, *child);
    return fingerprint;
}

void LayoutGroup::Describe(TypeDescription<LayoutGroup>& type)
{
    type.Is<LayoutController>().Stored<&LayoutGroup::padding>("padding").Stored<&LayoutGroup::childAlignment>(
        "childAlignment");
}

LayoutWish LineLayoutGroup::WishOfChild(const UiRect& child, UiAxis axis) const
{
    LayoutWish wish;
    if (Controls(axis))
        wish = Layout::WishOf(child, axis);
    else
        wish.min = wish.preferred = Layout::OwnLengthOf(child, axis);
    if (axis == UiAxis::Horizontal ? expandsWidth : expandsHeight)
        wish.flexible = std::max(wish.flexible, 1.0f);
    return wish;
}

LayoutWish LineLayoutGroup::Wish(UiAxis axis) const
{
    const std::vector<UiRect*> children = LayoutChildren();
    const bool isAlong = axis == Direction();
    // Along the line lengths add up, across it the longest counts. Three children of 50 with a
    // spacing of 10 and a padding of 5 at each end wish for 180 along and 60 across.
    const auto join = [isAlong](float& all, float one) { all = isAlong ? all + one : std::max(all, one); };
    LayoutWish all;
    for (const UiRect* const child : children) {
        const LayoutWish wish = WishOfChild(*child, axis);
        join(all.min, wish.min);
        join(all.preferred, wish.preferred);
        join(all.flexible, wish.flexible);
    }
    const float gaps = isAlong && !children.empty() ? spacing * static_cast<float>(children.size() - 1) : 0.0f;
    all.min += gaps + padding.Along(axis);
    all.preferred += gaps + padding.Along(axis);
    return all;
}

void LineLayoutGroup::Arrange(UiAxis axis)
{
    if (axis == Direction())
        ArrangeAlong(axis);
    else
        ArrangeAcross(axis);
}

void LineLayoutGroup::ArrangeAlong(UiAxis axis)
{
    const LayoutWish all = Wish(axis);
    // The whole length, padding included, because `Wish` has put padding and gaps into both the
    // minimum and the preferred sum.
    const float room = Along(GetUiRect().Size(), axis);
    // Short of room all give way alike, down to their minimum. Room to spare goes to the flexible ones.
    const float granted = InverseLerp(all.min, all.preferred, room);
    // A room of 260 for a preferred 200 and 3 shares gives 20 per share. Without flexible children
    // the rest stays free and is left to the alignment.
    const float perShare = all.flexible > 0.0f ? std::max(room - all.preferred, 0.0f) / all.flexible : 0.0f;
    const float taken = Lerp(all.min, all.preferred, granted) + perShare * all.flexible;

    float offset = StartOffset(axis, taken - padding.Along(axis));
    for (UiRect* const child : LayoutChildren()) {
        const LayoutWish wish = WishOfChild(*child, axis);
        const float place = Lerp(wish.min, wish.preferred, granted) + perShare * wish.flexible;
        // A child that keeps its length may be given a longer place. It is then aligned within it:
        // 100 in a place of 120, centred, begins 10 further in. The next child starts after the
        // place, not after the length.
        const float length = Controls(axis) ? place : wish.preferred;
        PlaceChild(*child, axis, offset + (place - length) * AlignmentOn(axis), length);
        offset += place + spacing;
    }
}

void LineLayoutGroup::ArrangeAcross(UiAxis axis)
{
    const float room = Along(GetUiRect().Size(), axis) - padding.Along(axis);
    for (UiRect* const child : LayoutChildren()) {
        const LayoutWish wish = WishOfChild(*child, axis);
        const bool fills = Controls(axis) && wish.flexible > 0.0f;
        // The minimum has the last word, even past the edge: a preferred 120 and a minimum of 100
        // in a room of 80 give 100.
        const float length = std::max(fills ? room : std::min(room, wish.preferred), wish.min);
        PlaceChild(*child, axis, StartOffset(axis, length), length);
    }
}

void LineLayoutGroup::Describe(TypeDescription<LineLayoutGroup>& type)
{
    type.Is<LayoutGroup>()
        .Stored<&LineLayoutGroup::spacing>("spacing")
        .Stored<&LineLayoutGroup::controlsWidth>("controlsWidth")
        .Stored<&LineLayoutGroup::controlsHeight>("controlsHeight")
        .Stored<&LineLayoutGroup::expandsWidth>("expandsWidth")
        .Stored<&LineLayoutGroup::expandsHeight>("expandsHeight");
}

void HorizontalLayoutGroup::Describe(TypeDescription<HorizontalLayoutGroup>& type)
{
    type.Is<LineLayoutGroup>();
}

void VerticalLayoutGroup::Describe(TypeDescription<VerticalLayoutGroup>& type)
{
    type.Is<LineLayoutGroup>();
}

} // namespace Engine
