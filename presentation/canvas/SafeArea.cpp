/*
 * Fits a rectangle to the part of the screen that is free of insets. Refresh works out the wanted
 * area from the snapshot or the live screen, and passes it to Apply only when the area or the
 * screen size has changed. Apply turns the pixels into anchors.
 */
#include "presentation/canvas/SafeArea.h"

#include "engine/StartHooks.h"
#include "engine/device/Screen.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

namespace KorvaneModules::KorvaneUI {

using Engine::Rect;
using Engine::Screen;

namespace {

// An empty rectangle means that no snapshot was taken.
Rect safeAreaSnapshot;

} // namespace

Rect SafeAreaGetter::GetSafeArea()
{
    return safeAreaSnapshot == Rect() ? Screen::SafeArea() : safeAreaSnapshot;
}

void SafeAreaGetter::CreateSnapshot()
{
    safeAreaSnapshot = Screen::SafeArea();
}

void SafeAreaGetter::ResetStaticState()
{
    safeAreaSnapshot = {};
}

void SafeAreaGetter::Describe(TypeDescription<SafeAreaGetter>& type)
{
    type.Static().Attribute(Engine::ResetHook{&ResetStaticState});
}

Rect SafeArea::OwnSafeArea() const
{
    const Rect device = SafeAreaGetter::GetSafeArea();
    const auto height = static_cast<float>(Screen::Height());
    // On a height of 2000 with a safe area from 100 to 1900, a topPercent of 0.5 keeps 50 clear at
    // the top.
    const float top = (height - device.YMax()) * topPercent;
    const float bottom = device.y * bottomPercent;
    return {device.x, bottom, device.width, height - top - bottom};
}

void SafeArea::Refresh()
{
    const Rect area = OwnSafeArea();
    const Vector2 screen = {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    if (area == lastSafeArea && screen == lastScreenSize)
        return;
    lastSafeArea = area;
    lastScreenSize = screen;
    Apply(area, screen);
}

void SafeArea::Apply(Rect area, Vector2 screen) const
{
    // Keeps the divisions below from a zero screen size.
    if (screen.x < 1.0f || screen.y < 1.0f)
        return;
    // Anchors are fractions of the parent: 100 of 2000 pixels gives 0.05. An axis that doesn't
    // conform spans 0 to 1.
    const Vector2 min = {conformX ? area.XMin() / screen.x : 0.0f, conformY ? area.YMin() / screen.y : 0.0f};
    const Vector2 max = {conformX ? area.XMax() / screen.x : 1.0f, conformY ? area.YMax() / screen.y : 1.0f};
    if (min.x >= 0.0f && min.y >= 0.0f && max.x >= 0.0f && max.y >= 0.0f)
        dynamic_cast<Engine::UiRect&>(GetTransform()).SetAnchors(min, max);
}

void SafeArea::Describe(TypeDescription<SafeArea>& type)
{
    type.Is<Component>()
        .Requires<Engine::UiRect>()
        .Stored<&SafeArea::conformX>("conformX")
        .Stored<&SafeArea::conformY>("conformY")
        .Stored<&SafeArea::topPercent>("topPercent")
        .Stored<&SafeArea::bottomPercent>("bottomPercent");
}

} // namespace KorvaneModules::KorvaneUI
