/*
 * Holds the screen's size and notch height, from which the safe area, density and orientation are
 * worked out at each call.
 */
#include "engine/device/Screen.h"

#include <algorithm>

namespace Engine {

namespace {

int screenWidth = 540;
int screenHeight = 1168;
int notchHeight = 0;

} // namespace

int Screen::Width()
{
    return screenWidth;
}

int Screen::Height()
{
    return screenHeight;
}

Rect Screen::SafeArea()
{
    // The origin is at the bottom, so a notch only lowers the height: 1168 with a notch of 100
    // leaves 1068.
    return {0.0f, 0.0f, static_cast<float>(screenWidth), static_cast<float>(std::max(screenHeight - notchHeight, 0))};
}

// 540 pixels across give 200.
float Screen::DotsPerInch()
{
    // A phone's screen is about 2.7 inches wide, whatever its pixels.
    return static_cast<float>(screenWidth) / 2.7f;
}

ScreenOrientation Screen::Orientation()
{
    // A square counts as portrait.
    return screenHeight >= screenWidth ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft;
}

void Screen::SetSize(int width, int height)
{
    screenWidth = width;
    screenHeight = height;
}

void Screen::SetNotch(int height)
{
    notchHeight = height;
}

} // namespace Engine
