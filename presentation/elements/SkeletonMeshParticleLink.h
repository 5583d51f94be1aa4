#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class CanvasSkeleton;
class Particles;
} // namespace Engine

namespace Client {

/// Lets particles rise from all over a figure on a canvas, unless their shape has a mesh already.
class SkeletonMeshParticleLink final : public Component {
public:
    Handle<Engine::CanvasSkeleton> skeletonGraphic;
    Handle<Engine::Particles> particleSystem;

    Handle<Engine::Particles> ParticleSystem() const { return particleSystem; }
    void SetSkeletonGraphic(Handle<Engine::CanvasSkeleton> graphic);

    void Created() override { ConfigureParticles(); }
    void Update() override { ConfigureParticles(); }

    static void Describe(TypeDescription<SkeletonMeshParticleLink>& type);

private:
    void ConfigureParticles() const;
};

} // namespace Client
