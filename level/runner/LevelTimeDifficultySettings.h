#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Client {

/// For designers: how many times the least possible time a level should give.
class LevelTimeDifficultySettings final : public Engine::DataAsset {
public:
    float easyTimeMultiplier = 4.0f;
    float hardTimeMultiplier = 1.5f;

    /// From 0, easy, to 1, hard; throws for any other.
    float GetLerpedTimeMultiplier(float difficulty) const;

    static void Describe(TypeDescription<LevelTimeDifficultySettings>& type);
};

} // namespace Client
