#pragma once

#include "engine/ui/Layout.h"
#include "engine/ui/TextLabel.h"

#include <vector>

namespace Engine {

/// Canvas units that stay free inside a rectangle.
struct Padding {
    float left = 0.0f;
    float right = 0.0f;
    float top = 0.0f;
    float bottom = 0.0f;

    /// Of both ends together.
    float Along(UiAxis axis) const { return axis == UiAxis::Horizontal ? left + right : top + bottom; }

    static void Describe(TypeDescription<Padding>& type);
};

/// Base of what places its children. Their scale and rotation stay free for animations.
class LayoutGroup : public LayoutController {
public:
    Padding padding;
    TextAlignment childAlignment = TextAlignment::TopLeft;

    /// What it needs for its children, with the padding.
    virtual LayoutWish Wish(UiAxis axis) const = 0;

    static void Describe(TypeDescription<LayoutGroup>& type);

protected:
    /// Those that take part, in child order: active, not dead, not marked to be ignored.
    std::vector<UiRect*> LayoutChildren() const;
    /// 0 at the left or top, 1 at the right or bottom.
    float AlignmentOn(UiAxis axis) const;
    /// How far from its left or upper edge children begin that take `length` together.
    float StartOffset(UiAxis axis, float length) const;
    /// `offset` is counted from the left or upper edge.
    void PlaceChild(UiRect& child, UiAxis axis, float offset, float length);
    /// Takes over the child's anchors, which go to the upper left corner.
    void MarkDriven(UiRect& child);

    size_t Fingerprint() const override;
};

/// Children one after another.
class LineLayoutGroup : public LayoutGroup {
public:
    float spacing = 0.0f;
    /// On: children get that length by their wishes. Off: they keep their own.
    bool controlsWidth = false;
    bool controlsHeight = false;
    /// On: every child has a share in the room that is left over.
    bool expandsWidth = false;
    bool expandsHeight = false;

    LayoutWish Wish(UiAxis axis) const override;
    void SetLayoutHorizontal() override { Arrange(UiAxis::Horizontal); }
    void SetLayoutVertical() override { Arrange(UiAxis::Vertical); }

    static void Describe(TypeDescription<LineLayoutGroup>& type);

protected:
    virtual UiAxis Direction() const = 0;

private:
    bool Controls(UiAxis axis) const { return axis == UiAxis::Horizontal ? controlsWidth : controlsHeight; }
    LayoutWish WishOfChild(const UiRect& child, UiAxis axis) const;
    void Arrange(UiAxis axis);
    void ArrangeAlong(UiAxis axis);
    void ArrangeAcross(UiAxis axis);
};

class HorizontalLayoutGroup final : public LineLayoutGroup {
public:
    static void Describe(TypeDescription<HorizontalLayoutGroup>& type);

protected:
    UiAxis Direction() const override { return UiAxis::Horizontal; }
};

class VerticalLayoutGroup final : public LineLayoutGroup {
public:
    static void Describe(TypeDescription<VerticalLayoutGroup>& type);

protected:
    UiAxis Direction() const override { return UiAxis::Vertical; }
};

} // namespace Engine
