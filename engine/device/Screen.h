#pragma once

#include "engine/math/Rect.h"

namespace Engine {

/// How the device is held, numbered as it is sent.
enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 3, LandscapeRight = 4 };

/// The screen's shape; it may change in any frame. All in pixels from the bottom left.
class Screen {
public:
    static int Width();
    static int Height();
    /// Free of notches and round corners.
    static Rect SafeArea();
    static float DotsPerInch();
    /// By its shape: a desktop isn't turned.
    static ScreenOrientation Orientation();

    static void SetSize(int width, int height);
    /// Pixels that a notch takes at the top; 0: none.
    static void SetNotch(int height);
};

} // namespace Engine
