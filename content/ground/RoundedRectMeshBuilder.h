#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <vector>

namespace Code::Client::Quarlow {

class RoundedRectMeshBuilder {
public:
    /// A rectangle round the origin. Texture coordinates are world units from its lower left corner.
    static void BuildRoundedRectMesh(Vector2 size, float cornerRadius, int cornerSegments,
        std::vector<Vector3>& vertices, std::vector<Vector2>& uvs, std::vector<uint32_t>& triangles);
};

} // namespace Code::Client::Quarlow
