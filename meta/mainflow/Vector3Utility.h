#pragma once

#include "engine/math/Random.h"
#include "foundation/EngineNames.h"

namespace Client {

struct Vector3Utility {
    /// Of length 1, or in the rarest case zero. Drawn in a cube, so the diagonals come a little more often.
    static Vector3 CreateRandomDirection()
    {
        constexpr float Shortest = 0.00001f;
        const auto draw = [] { return Engine::Random::Range(-1.0f, 1.0f); };
        const Vector3 drawn{draw(), draw(), draw()};
        return drawn.Length() > Shortest ? drawn / drawn.Length() : Vector3();
    }
};

} // namespace Client
