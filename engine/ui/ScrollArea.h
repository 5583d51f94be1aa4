#pragma once

#include "engine/ui/Layout.h"
#include "engine/ui/PointerHandler.h"

#include <optional>

namespace Engine {

/// Lets a finger move content that is larger than its window. It needs a touch target below it, and a `Mask` on the
/// viewport to hide what sticks out.
class ScrollArea : public LayoutController, public IDragHandler {
public:
    /// None: its own rectangle.
    Handle<UiRect> viewport;
    /// A child of the viewport.
    Handle<UiRect> content;
    bool horizontal = true;
    bool vertical = true;
    /// The content glides on after the finger has left.
    bool hasInertia = true;
    /// The content can be pulled beyond its ends, and springs back.
    bool isElastic = true;

    /// (0, 1) at the left and top, (1, 0) at the right and bottom; beyond that while it is pulled too far.
    Vector2 NormalizedPosition() const;
    /// At once; it stops gliding.
    void SetNormalizedPosition(Vector2 position);
    /// The content's anchored position, on the axes that scroll.
    void SetContentPosition(Vector2 position);
    /// Canvas units a second.
    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 value) { velocity = value; }

    bool Catch(const PointerEvent& event) override;
    void BeginDrag(PointerEvent& event) override;
    void Drag(PointerEvent& event) override;
    void EndDrag(PointerEvent& event) override;

    void LateUpdate() override;
    void Disabled() override;

    static void Describe(TypeDescription<ScrollArea>& type);

protected:
    size_t Fingerprint() const override;

private:
    /// Anchored positions of the content at its two ends, on one axis.
    struct Range {
        float min;
        float max;
    };
    struct Grip {
        int finger;
        Vector2 fingerStart; // in the viewport
        Vector2 contentStart;
    };

    const UiRect& Window() const;
    bool Scrolls(UiAxis axis) const { return axis == UiAxis::Horizontal ? horizontal : vertical; }
    Range RangeOn(UiAxis axis) const;
    void Glide(UiAxis axis, float seconds);

    std::optional<Grip> grip;
    Vector2 velocity;
    Vector2 lastPosition; // of the content, a frame ago
};

} // namespace Engine
