#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <vector>

namespace Code::Client::Quarlow {

class CircleMeshBuilder {
public:
    /// A disc of rings round the origin. Neighbouring vertices are at most `maxSegmentLength` apart unless the disc is
    /// very large. Texture coordinates are places in the world, so that patches side by side go together.
    static void BuildCircleMesh(float radius, float maxSegmentLength, const Transform& transform,
        std::vector<Vector3>& vertices, std::vector<Vector2>& uvs, std::vector<uint32_t>& triangles);
};

} // namespace Code::Client::Quarlow
