#pragma once

#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"
#include "engine/ui/UiRect.h"

#include <cstddef>
#include <optional>

namespace Engine {

enum class UiAxis { Horizontal = 0, Vertical = 1 };

void Describe(TypeDescription<UiAxis>& type);

inline float& Along(Vector2& vector, UiAxis axis)
{
    return axis == UiAxis::Horizontal ? vector.x : vector.y;
}
inline float Along(const Vector2& vector, UiAxis axis)
{
    return axis == UiAxis::Horizontal ? vector.x : vector.y;
}

/// How long an object would like to be on one axis, in canvas units.
struct LayoutWish {
    float min = 0.0f;
    float preferred = 0.0f;
    /// Its share of the room that is left over; 0: none.
    float flexible = 0.0f;
};

/// Tells the layout what its object needs. What is left unset comes from the object's group, text or rectangle.
class LayoutElement final : public Component {
public:
    /// The group above passes the object over.
    bool ignoresLayout = false;
    std::optional<float> minWidth;
    std::optional<float> minHeight;
    std::optional<float> preferredWidth;
    std::optional<float> preferredHeight;
    std::optional<float> flexibleWidth;
    std::optional<float> flexibleHeight;

    static void Describe(TypeDescription<LayoutElement>& type);
};

/// Base of what sizes or places rectangles. It is laid out before the picture of each frame in which a size, a text or
/// the set of children has changed, and never otherwise.
class LayoutController : public Component {
public:
    UiRect& GetUiRect() const;
    /// For code that has changed one of its fields.
    void MarkDirty() { seen.reset(); }

    /// The first pass: all widths, from the top down.
    virtual void SetLayoutHorizontal() { }
    /// The second: all heights, which may depend on the widths.
    virtual void SetLayoutVertical() { }
    /// After both, when all sizes on and below its object are final.
    virtual void LayoutRebuilt() { }

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<LayoutController>& type);

protected:
    /// Changes with anything that its layout depends on.
    virtual size_t Fingerprint() const;

private:
    friend class Layout;
    std::optional<size_t> seen; // the fingerprint after the last layout
};

enum class FitMode { Unconstrained, Min, Preferred };

void Describe(TypeDescription<FitMode>& type);

/// Makes its rectangle as large as its own text or group wishes.
class SizeFitter final : public LayoutController {
public:
    FitMode horizontal = FitMode::Unconstrained;
    FitMode vertical = FitMode::Unconstrained;

    /// None on an axis that it leaves alone.
    std::optional<float> FittedLength(UiAxis axis) const;

    void SetLayoutHorizontal() override { Fit(UiAxis::Horizontal); }
    void SetLayoutVertical() override { Fit(UiAxis::Vertical); }

    static void Describe(TypeDescription<SizeFitter>& type);

private:
    void Fit(UiAxis axis);
};

class Layout {
public:
    /// Inside the call; all sizes on and below `root` are final on return.
    static void RebuildNow(SceneObject& root);
    /// All whose surroundings have changed. Called once a frame.
    static void RebuildChanged();

    static LayoutWish WishOf(const UiRect& rect, UiAxis axis);
    /// The length that it has when no group sets one.
    static float OwnLengthOf(const UiRect& rect, UiAxis axis);
    /// Mixes into `fingerprint` all that the wishes of one object depend on, its children aside.
    static void AddToFingerprint(size_t& fingerprint, const UiRect& rect);
};

} // namespace Engine
