#pragma once

#include "engine/resources/DataAsset.h"

/// How liquids slosh and gleam. Their disturbance runs from 0, calm, to 1.
class LiquidSettings final : public Engine::DataAsset {
public:
    /// For each degree that a container turns.
    float disturbanceIncrease = 5.0f;
    float maxDisturbance = 5.0f; // kept only
    /// The part of the disturbance that a second takes away.
    float dampingSpeed = 1.0f;
    float rotationLerpSpeed = 5.0f; // kept only
    /// When this isn't above 0, the material's own speed counts.
    float maxWaveSpeed = 1.0f;
    float maxWaveMagnitude = 1.0f;
    float minWaveMagnitude = 0.1f;
    /// For each unit that a container moves.
    float disturbanceIncreaseLinear = 5.0f;
    /// How far the whole surface rocks with the waves.
    float surfaceTilt = 0.0f;
    // Where the light comes from that gleams on all liquids, in degrees: from +x towards +z, and above the ground.
    float specularAngle = 0.0f;
    float specularPitch = 0.0f;

    static void Describe(Engine::TypeDescription<LiquidSettings>& type);
};
