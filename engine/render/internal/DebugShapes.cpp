/*
 * Gathers debug shapes and lets code reach the collector through a file-wide pointer, which the
 * constructor sets and which is null before that. A surface can pick out its triangles that are
 * turned towards a camera.
 */
#include "engine/render/internal/DebugShapes.h"

#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

DebugShapes* current = nullptr;

} // namespace

DebugShapes::DebugShapes()
{
    current = this;
}

DebugShapes::~DebugShapes()
{
    current = nullptr;
}

DebugShapes* DebugShapes::Current()
{
    return current;
}

std::vector<uint32_t> DebugShapes::Surface::TrianglesFacing(const Camera& camera) const
{
    const Transform& eye = camera.GetTransform();
    std::vector<uint32_t> facing;
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const Vector3 first = corners[triangles[i]];
        const Vector3 normal = Cross(corners[triangles[i + 1]] - first, corners[triangles[i + 2]] - first);
        // An orthographic camera looks one way everywhere, while a perspective one needs the
        // direction from the eye to the corner. Triangles seen edge-on give 0 and drop out.
        if (Dot(normal, camera.orthographic ? eye.Forward() : first - eye.Position()) < 0.0f)
            facing.insert(facing.end(), {triangles[i], triangles[i + 1], triangles[i + 2]});
    }
    return facing;
}

void DebugShapes::Clear()
{
    surfaces.clear();
    inWorld.clear();
    onScreen.clear();
    texts.clear();
}

} // namespace Engine
