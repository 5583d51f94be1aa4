/*
 * Gives a particle system the mesh that a canvas skeleton drew last as its shape. Creation, each
 * update and a newly set skeleton all attempt it, until the particles have a mesh; from then on
 * another skeleton changes nothing.
 */
#include "presentation/elements/SkeletonMeshParticleLink.h"

#include "engine/animation/AnimatedSkeleton.h"
#include "engine/render/Particles.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void SkeletonMeshParticleLink::SetSkeletonGraphic(Handle<Engine::CanvasSkeleton> graphic)
{
    skeletonGraphic = graphic;
    ConfigureParticles();
}

void SkeletonMeshParticleLink::ConfigureParticles() const
{
    // While `LastMesh` yields none, `shapeMesh` stays empty and the next update tries again.
    if (!particleSystem || !skeletonGraphic || particleSystem->shapeMesh)
        return;
    particleSystem->shape = Engine::ParticleShape::Mesh;
    particleSystem->shapeMesh = skeletonGraphic->LastMesh();
}

void SkeletonMeshParticleLink::Describe(TypeDescription<SkeletonMeshParticleLink>& type)
{
    type.Is<Component>()
        .Stored<&SkeletonMeshParticleLink::skeletonGraphic>("skeletonGraphic", Engine::Optional)
        .Stored<&SkeletonMeshParticleLink::particleSystem>("particleSystem");
}

} // namespace Client
