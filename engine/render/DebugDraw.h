#pragma once

#include "engine/math/Box.h"
#include "engine/math/Color.h"

#include <string>

namespace Engine {

/// Lines, boxes and text over the picture, for one frame. Development builds only.
class DebugDraw {
public:
    static void Line(Vector3 from, Vector3 to, Color color);
    static void WireBox(const Box& box, Color color, const Matrix4& toWorld = {});
    /// Pixels from the bottom left.
    static void ScreenLine(Vector2 from, Vector2 to, Color color);
    static void ScreenText(Vector2 position, std::string text, Color color);
};

} // namespace Engine
