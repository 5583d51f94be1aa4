/*
 * Makes the tip of a funnel lag behind its vortex. In each frame the material gets the tip's
 * present place, and then the tip moves part of the way to its resting point. The tip is cut loose
 * from its parent at the start, so the vortex has to destroy it itself.
 */
#include "content/sights/Vortex.h"

#include "engine/core/Clock.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

void Vortex::Start()
{
    // As a child the tip would move rigidly with its parent, and nothing would trail.
    if (endPoint)
        endPoint->GetSceneObject().SetParent(nullptr);
}

void Vortex::Update()
{
    static const int property = Engine::Material::PropertyId("_EndPoint");
    const Engine::Vector3 position = GetTransform().Position();
    const Engine::Vector3 tip = endPoint ? endPoint->Position() : position;
    GetSceneObject().Find<Engine::MeshDrawer>()->OwnMaterial().SetVector(property, {tip.x, tip.y, tip.z, 0.0f});
    // The offset is subtracted, so the default of -1 in y puts the resting point 1 above the
    // vortex. At a speed of 1, a frame of 0.02 seconds covers 2 percent of the way left.
    if (endPoint)
        endPoint->SetPosition(Lerp(tip, position - funnelOffset, funnelFollowSpeed * Engine::Clock::FrameTime()));
}

void Vortex::Destroyed()
{
    // No longer a child, it wouldn't go with the vortex.
    if (endPoint)
        Engine::Scene::Destroy(endPoint->GetSceneObject());
}

void Vortex::Describe(Engine::TypeDescription<Vortex>& type)
{
    type.Is<Engine::Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&Vortex::endPoint>("endPoint", Engine::Optional)
        .Stored<&Vortex::funnelFollowSpeed>("funnelFollowSpeed")
        .Stored<&Vortex::funnelOffset>("funnelOffset");
}
