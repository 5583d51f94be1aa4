#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Particles;
}

namespace Code::Client::Quarlow {

/// What all tufts of one kind share.
class CuttableGrassSettings final : public Engine::DataAsset {
public:
    /// Degrees, either way.
    float randomRotation = 1.0f;
    /// How far a tuft has sunk, by the seconds since it was cut.
    Engine::Curve sinkCurve;
    /// Added to the hole's diameter, not its radius, it gives how far from the hole's middle tufts are cut.
    float distanceAdjustment = 0.0f;
    Ref<Engine::Particles> clippingsEffect;

    static void Describe(TypeDescription<CuttableGrassSettings>& type);
};

} // namespace Code::Client::Quarlow
