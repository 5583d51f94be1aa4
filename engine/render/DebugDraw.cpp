/*
 * Collects lines and texts in the current DebugShapes, and drops them when there is none. World
 * lines and screen lines go into separate lists; screen lines get a z of 0.
 */
#include "engine/render/DebugDraw.h"

#include "engine/render/internal/DebugShapes.h"

namespace Engine {

void DebugDraw::Line(Vector3 from, Vector3 to, Color color)
{
    if (DebugShapes* const shapes = DebugShapes::Current())
        shapes->inWorld.push_back({from, to, color});
}

void DebugDraw::WireBox(const Box& box, Color color, const Matrix4& toWorld)
{
    const auto corner = [&](int i) {
        // Each bit of the number picks a side of one axis: corner 5, binary 101, lies at +x, -y,
        // +z.
        const Vector3 side = {i & 1 ? 1.0f : -1.0f, i & 2 ? 1.0f : -1.0f, i & 4 ? 1.0f : -1.0f};
        return toWorld.TransformPoint(box.center + box.extents * side);
    };
    for (int i = 0; i < 8; ++i) {
        for (const int axis : {1, 2, 4}) {
            // Draws an edge only from the end whose bit is clear, so that each of the 12 comes
            // once. Corner 0 starts three, corner 7 none.
            if ((i & axis) == 0)
                Line(corner(i), corner(i | axis), color);
        }
    }
}

void DebugDraw::ScreenLine(Vector2 from, Vector2 to, Color color)
{
    if (DebugShapes* const shapes = DebugShapes::Current())
        shapes->onScreen.push_back({{from.x, from.y, 0.0f}, {to.x, to.y, 0.0f}, color});
}

void DebugDraw::ScreenText(Vector2 position, std::string text, Color color)
{
    if (DebugShapes* const shapes = DebugShapes::Current())
        shapes->texts.push_back({position, std::move(text), color});
}

} // namespace Engine
