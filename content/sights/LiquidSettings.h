#pragma once

#include "engine/resources/DataAsset.h"

/// How the liquid in a `LiquidContainer` sloshes and gleams. A container that moves or turns disturbs its liquid: from
/// 0, calm, to 1, where the waves are highest.
class LiquidSettings final : public Engine::DataAsset {
public:
    /// Added to the disturbance for each degree that the container turns.
    float disturbanceIncrease = 5.0f;
    float maxDisturbance = 5.0f; // Nothing reads it.
    /// How fast a liquid calms down: the part of its disturbance that it loses in a second.
    float dampingSpeed = 1.0f;
    float rotationLerpSpeed = 5.0f; // Nothing reads it.
    /// Of all waves, also small ones. At 0 or below they have the speed that the material names.
    float maxWaveSpeed = 1.0f;
    /// The height of the waves at a disturbance of 1.
    float maxWaveMagnitude = 1.0f;
    /// The least height: also a calm liquid has waves.
    float minWaveMagnitude = 0.1f;
    /// Added to the disturbance for each unit that the container moves.
    float disturbanceIncreaseLinear = 5.0f;
    /// How much the surface as a whole tilts to and fro with the waves; at 0 it stays level.
    float surfaceTilt = 0.0f;
    // The direction of the light that gleams on all liquids, in degrees: round the vertical axis, from +x towards +z,
    // and upwards from the ground.
    float specularAngle = 0.0f;
    float specularPitch = 0.0f;

    static void Describe(Engine::TypeDescription<LiquidSettings>& type);
};
