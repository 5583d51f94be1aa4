#pragma once

#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

class Camera;

/// What `DebugDraw` was asked for since the last picture. Without a renderer nobody keeps it.
class DebugShapes {
public:
    DebugShapes();
    ~DebugShapes();
    DebugShapes(const DebugShapes&) = delete;

    static DebugShapes* Current();
    void Clear();

    struct Line {
        Vector3 from;
        Vector3 to;
        Color color;
    };
    struct Text {
        Vector2 position;
        std::string text;
        Color color;
    };
    struct Surface {
        std::vector<Vector3> corners; // in the world
        std::vector<uint32_t> triangles;
        Color color;

        std::vector<uint32_t> TrianglesFacing(const Camera& camera) const;
    };
    std::vector<Surface> surfaces;
    std::vector<Line> inWorld;
    std::vector<Line> onScreen; // pixels from the bottom left
    std::vector<Text> texts;
};

} // namespace Engine
