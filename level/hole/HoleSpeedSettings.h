#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client {

class HoleSpeedSettings final : public Engine::DataAsset {
public:
    /// Top speed at size level 1, 2, ...; at least one.
    std::vector<float> levelSpeeds;

    float GetCurrentMaxSpeed(int sizeLevel) const;

    static void Describe(TypeDescription<HoleSpeedSettings>& type);
};

} // namespace Client
