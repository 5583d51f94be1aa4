#pragma once

#include "level/records/LevelData.h"

#include <optional>
#include <string>

namespace KorvaneModules::Quarlow {

/// Decoded levels may come from anywhere. What passes here can be built and played: all records that play needs, finite
/// numbers, sizes that a phone can carry. Serves the loader and the tools that bake levels.
class LevelChecker {
public:
    static constexpr int SmallestSide = 2; // cells
    static constexpr int LargestSide = 256;
    static constexpr size_t MostObjects = 10'000;
    static constexpr float LargestPatchRadius = 100.0f;
    static constexpr float LargestDiscArea = 4.0f * LargestSide * LargestSide; // of all round patches together
    static constexpr float FurthestPosition = 8.0f * LargestSide; // from the origin

    /// What is wrong with the level, none when it is sound.
    static std::optional<std::string> Check(const LevelAssetFramework::LevelData* level);
};

} // namespace KorvaneModules::Quarlow
