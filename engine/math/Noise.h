#pragma once

namespace Engine {

/// Rolling hills, about one to a unit, from 0 to 1. The same place always has the same height, and whole numbers
/// have 0.5. Draws nothing from the shared generator.
float SmoothNoise(float x, float y);

} // namespace Engine
