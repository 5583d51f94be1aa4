#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace Engine {

/// A picture of what a shape covers, turned into distances to its edge.
class EdgeDistances {
public:
    /// `coverage` row by row, 0 outside and 255 inside the shape.
    EdgeDistances(const std::vector<uint8_t>& coverage, int width, int height);

    /// In pixels, above 0 outside the shape.
    float At(int x, int y) const { return distances[static_cast<size_t>(y * width + x)]; }

private:
    int width;
    std::vector<float> distances;
};

} // namespace Engine
