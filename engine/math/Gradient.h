#pragma once

#include "engine/math/Color.h"

#include <vector>

namespace Engine {

/// A colour that changes from 0 to 1.
struct Gradient {
    struct Key {
        float time = 0.0f;
        Color color;
    };

    std::vector<Key> keys; // in order of time

    /// White without keys; the end colours hold outside.
    Color Evaluate(float time) const;
};

} // namespace Engine
