#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

/// How lizards behave.
class LizardSettings final : public Engine::DataAsset {
public:
    /// From the hole's edge.
    float alertDistance = 1.0f;
    float runSpeed = 1.0f; // units per second
    /// Share of the way to the hiding place, from 0 to 1.
    Engine::Curve moveCurve;
    /// What each dash takes off the speed of all later ones.
    float speedPenaltyPerHide = 0.5f;
    float hideSeekRadius = 4.0f;
    float collectDuration = 1.0f; // seconds
    /// Share of the way to the hole's middle, and height in the world, while it is swallowed.
    Engine::Curve collectCurve;
    Engine::Curve downCurve;

    static void Describe(Engine::TypeDescription<LizardSettings>& type);
};
