/*
 * Lists what is wrong with the layout of a view, as one line of text per fault. A first pass
 * gathers the screen areas of its labels and buttons and notes text that doesn't fit. A second
 * pass reports small buttons, areas that leave the safe area and areas that overlap. Areas are
 * measured in canvas units, with pixels divided by the canvas's PixelsPerUnit, and what masks hide
 * counts only towards a button's size.
 */
#include "presentation/preview/LayoutFaults.h"

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Mask.h"
#include "engine/ui/TextLabel.h"

#include <algorithm>
#include <fmt/format.h>
#include <limits>

namespace Client::UI {

using namespace Engine;

namespace {

// Canvas units.
constexpr float SmallestButton = 120.0f;
constexpr float Tolerance = 1.0f;

/// A label's letters or a button, in canvas units from the screen's lower left corner.
struct Area {
    const SceneObject* object;
    bool isButton;
    Rect whole;
    /// What masks leave of it.
    Rect seen;
};

// Rectangles that don't meet give a negative extent: 0 to 10 and 20 to 30 have 20 as minimum and
// 10 as maximum. HasExtent turns such a result down.
Rect Common(const Rect& a, const Rect& b)
{
    return Rect::FromMinMax({std::max(a.XMin(), b.XMin()), std::max(a.YMin(), b.YMin())},
        {std::min(a.XMax(), b.XMax()), std::min(a.YMax(), b.YMax())});
}

// Both sides must exceed the tolerance, so areas that merely touch, or share a strip one unit
// wide, don't count as overlapping.
bool HasExtent(const Rect& rect)
{
    return rect.width > Tolerance && rect.height > Tolerance;
}

// Projects all four corners, because a rotated rectangle may have its outermost points at any of
// them. The result is the upright box around them: pixels 300 to 600 at 2 pixels per unit become
// 150 to 300.
Rect OnScreen(const UiRect& owner, const Rect& own)
{
    const Handle<Canvas> canvas = owner.GetCanvas();
    // Starts inside out, so that the first corner sets both limits.
    Vector2 min = Vector2::One * std::numeric_limits<float>::max();
    Vector2 max = -min;
    for (const Vector2 corner :
        {own.Min(), own.Max(), Vector2{own.XMin(), own.YMax()}, Vector2{own.XMax(), own.YMin()}}) {
        const Vector3 pixel = canvas->camera->WorldToScreen(owner.ToWorld({corner.x, corner.y, 0.0f}));
        min = {std::min(min.x, pixel.x), std::min(min.y, pixel.y)};
        max = {std::max(max.x, pixel.x), std::max(max.y, pixel.y)};
    }
    return Rect::FromMinMax(min / canvas->PixelsPerUnit(), max / canvas->PixelsPerUnit());
}

Area AreaOf(const UiRect& owner, const Rect& own, bool isButton)
{
    Area area = {&owner.GetSceneObject(), isButton, OnScreen(owner, own)};
    area.seen = area.whole;
    // Starts at the parent, so a mask on the object itself doesn't cut it. Nested masks each take
    // away their part.
    for (const SceneObject* above = area.object->Parent(); above; above = above->Parent()) {
        if (const Handle<Mask> mask = above->Find<Mask>())
            area.seen = Common(area.seen, OnScreen(mask->GetUiRect(), mask->GetUiRect().GetRect()));
    }
    return area;
}

/// A label on its button is meant to be there, and so is one that repeats another as its shadow.
bool BelongTogether(const Area& a, const Area& b)
{
    // For two labels the order matters: only the first may be the shadow. The caller passes them
    // in the order they were found, so a shadow must come before the label it repeats.
    if (!a.isButton && !b.isButton) {
        return a.object->Parent() == b.object->Parent() && a.object->Name() == "Shadow"
            && a.object->Find<TextLabel>()->Text() == b.object->Find<TextLabel>()->Text();
    }
    // Holds at any depth below the button, and for a button inside another too.
    return (a.isButton && b.object->IsBelow(*a.object)) || (b.isButton && a.object->IsBelow(*b.object));
}

} // namespace

std::vector<std::string> LayoutFaults(const SceneObject& view)
{
    std::vector<std::string> faults;
    const auto nameOf = [&view](const SceneObject& object) {
        // Cuts off the view's path and one separator. For a view path of 9 characters the name
        // starts at the tenth index; the view itself is too short for that, and min leaves it with
        // just "#".
        return "#" + object.Path().substr(std::min(view.Path().size() + 1, object.Path().size()));
    };

    std::vector<Area> areas;
    for (const Handle<TextLabel>& label : view.FindAllBelow<TextLabel>()) {
        // Labels without a canvas must go, since OnScreen uses the canvas unchecked.
        if (!label->IsEnabled() || label->Text().empty() || !label->GetUiRect().GetCanvas())
            continue;
        if (!label->Fits())
            faults.push_back(fmt::format("{}: \"{}\" doesn't fit", nameOf(label->GetSceneObject()), label->Text()));
        // Measures the letters, not the label's box, so empty space around a text can't overlap
        // anything.
        areas.push_back(AreaOf(label->GetUiRect(), label->TextBounds(), false));
    }
    for (const Handle<Button>& button : view.FindAllBelow<Button>()) {
        const Handle<UiRect> rect = button->GetSceneObject().Find<UiRect>();
        // One that covers the whole screen is the way out of a dialog, and lies below all else.
        if (rect && rect->GetCanvas() && rect->Size() != rect->GetCanvas()->Size())
            areas.push_back(AreaOf(*rect, rect->GetRect(), true));
    }

    for (size_t i = 0; i < areas.size(); ++i) {
        const Area& area = areas[i];
        const std::string name = nameOf(*area.object);
        // Uses the whole area, so a button half hidden by a mask isn't called small. A side of 118
        // is reported, one of 119 is not.
        if (area.isButton && std::min(area.whole.width, area.whole.height) < SmallestButton - Tolerance)
            faults.push_back(fmt::format("{}: is only {:.0f} x {:.0f}", name, area.whole.width, area.whole.height));
        // What masks hide completely can neither leave the safe area nor overlap.
        if (!HasExtent(area.seen))
            continue;

        const float pixelsPerUnit = area.object->Find<UiRect>()->GetCanvas()->PixelsPerUnit();
        const Rect safe =
            Rect::FromMinMax(Screen::SafeArea().Min() / pixelsPerUnit, Screen::SafeArea().Max() / pixelsPerUnit);
        // Compares sizes before and after cutting to the safe area: 200 x 120 with 5 units outside
        // becomes 195 x 120, a distance of 5, and is reported.
        if (Distance(Common(area.seen, safe).Size(), area.seen.Size()) > Tolerance)
            faults.push_back(name + ": leaves the safe area");
        // Looks only at later areas, so each pair is tested once and no area is compared with
        // itself.
        for (const Area& other : std::span(areas).subspan(i + 1)) {
            if (HasExtent(Common(area.seen, other.seen)) && !BelongTogether(area, other))
                faults.push_back(fmt::format("{}: overlaps {}", name, nameOf(*other.object)));
        }
    }
    return faults;
}

} // namespace Client::UI
