/*
 * Decides when rectangles are laid out anew and how long each wants to be. Controllers register
 * themselves while enabled; once a frame `RebuildChanged` compares each one's fingerprint with the
 * one kept from its last layout, and on a difference rebuilds from the outermost group round it.
 * `RebuildNow` runs all widths, then all heights, then keeps the new fingerprints and only then
 * gives notice. Groups and fitters ask `WishOf` and `OwnLengthOf` for lengths, so both see the
 * same wishes.
 */
#include "engine/ui/Layout.h"

#include "engine/core/Guard.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/internal/UserInterfaceState.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>
#include <functional>

namespace Engine {

namespace {

template <class T> void Mix(size_t& fingerprint, const T& value)
{
    constexpr size_t Prime = 1'099'511'628'211u;
    // The order of the values counts, so two children that change places alter the result. The
    // added 1 keeps a run of zeros from leaving the fingerprint at 0.
    fingerprint = (fingerprint ^ std::hash<T>()(value)) * Prime + 1;
}

// The first that applies decides: a working group, then a working label, then the present size of
// the rectangle. A label beside a group therefore has no say.
LayoutWish WishOfContent(const UiRect& rect, UiAxis axis)
{
    const SceneObject& object = rect.GetSceneObject();
    if (const auto* const group = Working<LayoutGroup>(object))
        return group->Wish(axis);
    if (auto* const label = Working<TextLabel>(object)) {
        // Without a hair of room to spare the last word may wrap.
        const float length =
            axis == UiAxis::Horizontal ? label->PreferredSize().x + 1.0f : label->PreferredHeight() + 1.0f;
        return {.preferred = length};
    }
    return {.preferred = Along(rect.Size(), axis)};
}

} // namespace

void Describe(TypeDescription<UiAxis>& type)
{
    type.Value(UiAxis::Horizontal, "Horizontal").Value(UiAxis::Vertical, "Vertical");
}

void LayoutElement::Describe(TypeDescription<LayoutElement>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&LayoutElement::ignoresLayout>("ignoresLayout")
        .Stored<&LayoutElement::minWidth>("minWidth", Optional)
        .Stored<&LayoutElement::minHeight>("minHeight", Optional)
        .Stored<&LayoutElement::preferredWidth>("preferredWidth", Optional)
        .Stored<&LayoutElement::preferredHeight>("preferredHeight", Optional)
        .Stored<&LayoutElement::flexibleWidth>("flexibleWidth", Optional)
        .Stored<&LayoutElement::flexibleHeight>("flexibleHeight", Optional);
}

UiRect& LayoutController::GetUiRect() const
{
    // A cast to a reference throws when the transform is of another type; `Describe` requires a
    // `UiRect` for that reason.
    return dynamic_cast<UiRect&>(GetTransform());
}

size_t LayoutController::Fingerprint() const
{
    size_t fingerprint = 0;
    Layout::AddToFingerprint(fingerprint, GetUiRect());
    return fingerprint;
}

void LayoutController::Enabled()
{
    // An empty `seen` equals no fingerprint, so the next `RebuildChanged` is sure to lay it out,
    // even if nothing changed while it was off.
    MarkDirty();
    // The list holds bare pointers, so `Disabled` has to take this one out again.
    UserInterface::Current().state->layoutControllers.push_back(this);
}

void LayoutController::Disabled()
{
    std::erase(UserInterface::Current().state->layoutControllers, this);
}

void LayoutController::Describe(TypeDescription<LayoutController>& type)
{
    type.Is<Component>().Requires<UiRect>();
}

void Describe(TypeDescription<FitMode>& type)
{
    type.Value(FitMode::Unconstrained, "Unconstrained")
        .Value(FitMode::Min, "Min")
        .Value(FitMode::Preferred, "Preferred");
}

std::optional<float> SizeFitter::FittedLength(UiAxis axis) const
{
    const FitMode mode = axis == UiAxis::Horizontal ? horizontal : vertical;
    if (mode == FitMode::Unconstrained)
        return std::nullopt;
    const LayoutWish wish = Layout::WishOf(GetUiRect(), axis);
    return mode == FitMode::Min ? wish.min : wish.preferred;
}

void SizeFitter::Fit(UiAxis axis)
{
    Vector2 size = GetUiRect().Size();
    // An axis left unconstrained gets its present length back, so that `SetSize` changes only the
    // other.
    Along(size, axis) = FittedLength(axis).value_or(Along(size, axis));
    GetUiRect().SetSize(size);
}

void SizeFitter::Describe(TypeDescription<SizeFitter>& type)
{
    type.Is<LayoutController>().Stored<&SizeFitter::horizontal>("horizontal").Stored<&SizeFitter::vertical>("vertical");
}

void Layout::RebuildNow(SceneObject& root)
{
    // Switched-off controllers are dropped once, here; both passes and the notices work on the
    // same list.
    std::vector<Handle<LayoutController>> controllers = root.FindAllBelow<LayoutController>();
    std::erase_if(controllers, [](const auto& controller) { return !controller->IsActiveAndEnabled(); });

    // An object has its own size before its group shares that out.
    const auto runPass = [&controllers](void (LayoutController::*pass)()) {
        for (const Handle<LayoutController>& controller : controllers) {
            if (auto* const fitter = Working<SizeFitter>(controller->GetSceneObject()))
                (fitter->*pass)();
            (*controller.*pass)();
        }
    };
    runPass(&LayoutController::SetLayoutHorizontal);
    // Heights wait until all widths are set, because the height of a wrapped text follows from its
    // width.
    runPass(&LayoutController::SetLayoutVertical);

    // Taken after both passes, since these change the very sizes that go into it. Taken earlier,
    // the layout's own work would look like a change in the next frame.
    for (const Handle<LayoutController>& controller : controllers)
        controller->seen = controller->Fingerprint();
    for (const Handle<LayoutController>& controller : controllers) {
        // A notice may destroy a controller that is still to come, so each handle is tested first.
        // What a notice changes is found by a later comparison, as the fingerprints are already
        // kept.
        if (controller)
            Guard::Run([&controller] { controller->LayoutRebuilt(); });
    }
}

void Layout::RebuildChanged()
{
    // By index: a notice may switch controllers on or off.
    const std::vector<LayoutController*>& controllers = UserInterface::Current().state->layoutControllers;
    for (size_t i = 0; i < controllers.size(); ++i) {
        const LayoutController& controller = *controllers[i];
        if (!controller.IsActiveAndEnabled() || controller.seen == controller.Fingerprint())
            continue;
        // What it wishes may have changed too, and with that the groups round it.
        SceneObject* top = &controller.GetSceneObject();
        // Climbs as long as the parent has a working group: for a label in a row in a column, the
        // rebuild starts at the column. It also renews the fingerprints of controllers below, so
        // those are passed over when their turn comes, unless they have changed again.
        while (top->Parent() && Working<LayoutGroup>(*top->Parent()))
            top = top->Parent();
        RebuildNow(*top);
    }
}

// Each field set on a working `LayoutElement` replaces the one from the content, and a set 0
// counts as set. The minimum wins over the preferred length: a minimum of 50 over a content of 30
// gives a preferred length of 50.
LayoutWish Layout::WishOf(const UiRect& rect, UiAxis axis)
{
    LayoutWish wish = WishOfContent(rect, axis);
    if (const auto* const element = Working<LayoutElement>(rect.GetSceneObject())) {
        const bool isWidth = axis == UiAxis::Horizontal;
        wish.min = (isWidth ? element->minWidth : element->minHeight).value_or(wish.min);
        wish.preferred = (isWidth ? element->preferredWidth : element->preferredHeight).value_or(wish.preferred);
        wish.flexible = (isWidth ? element->flexibleWidth : element->flexibleHeight).value_or(wish.flexible);
    }
    wish.preferred = std::max(wish.preferred, wish.min);
    return wish;
}

float Layout::OwnLengthOf(const UiRect& rect, UiAxis axis)
{
    // The fitter is asked for its result instead of trusting the rectangle, because a group places
    // its children before their own fitters have had their turn in the pass.
    const auto* const fitter = Working<SizeFitter>(rect.GetSceneObject());
    const std::optional<float> fitted = fitter ? fitter->FittedLength(axis) : std::nullopt;
    return fitted ? *fitted : Along(rect.Size(), axis);
}

void Layout::AddToFingerprint(size_t& fingerprint, const UiRect& rect)
{
    const Vector2 size = rect.Size();
    // With the identity mixed in, a child replaced by another of the same size is noticed too.
    Mix(fingerprint, rect.UniqueId());
    Mix(fingerprint, size.x);
    Mix(fingerprint, size.y);
    if (const auto* const label = Working<TextLabel>(rect.GetSceneObject()))
        Mix(fingerprint, label->Changes());
    if (const auto* const element = Working<LayoutElement>(rect.GetSceneObject())) {
        for (const std::optional<float>& length : {element->minWidth, element->minHeight, element->preferredWidth,
                 element->preferredHeight, element->flexibleWidth, element->flexibleHeight})
            Mix(fingerprint, length);
    }
}

} // namespace Engine
