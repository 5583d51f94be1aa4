#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Particles;
}

/// How things float in water.
class BouyancySettings final : public Engine::DataAsset {
public:
    float angularSpring = 1.0f; // how strongly things right themselves
    /// Acceleration upwards of what is fully under.
    float updriftBelow = 10.0f;
    float angularDampening = 1.0f;
    /// Lifts the surface that counts above the one that is seen.
    float gravityCounterMeasure = 0.5f;
    /// How deep things sit unless they say otherwise: 0 on the surface, 1 fully under.
    float defaultSubmerged = 0.5f;

    Engine::Ref<Engine::Particles> waterParticlesPrefab;
    /// Square of the speed along the surface from which on things splash.
    float splashThreshold = 1.0f;
    float splashInterval = 0.0f; // seconds
    float particleSizeScale = 1.0f;
    /// Share of the body's velocity that its splashes take over.
    float splashVelocityInheritance = 0.0f;

    static void Describe(Engine::TypeDescription<BouyancySettings>& type);
};
