#include "content/sights/MirrorCamera.h"

#include "engine/render/Camera.h"
#include "engine/render/Drawer.h"
#include "engine/render/RenderTexture.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

using Engine::Vector3;

namespace {

// What is mirrored, from the box round the surface. Images fall towards the viewer, so it reaches further behind. It
// begins above the ground, the hole's lip and all that has fallen in.
constexpr Vector3 FromNearCorner = {0.0f, 0.2f, 0.5f};
constexpr Vector3 FromFarCorner = {0.0f, 8.0f, 1.0f};

} // namespace

void MirrorCamera::Start()
{
    if (!mainCamera)
        return;
    mirrorCamera = Engine::Scene::Create("MirrorCamera", &GetSceneObject()).AddComponent<Engine::Camera>();
    mirrorCamera->SetEnabled(false);
    mirrorCamera->CopySettingsFrom(*mainCamera);
    mirrorCamera->backgroundColor = {0.0f, 0.0f, 0.0f, 0.0f};
    mirrorCamera->targetTexture = renderTexture;
    mirrorCamera->pipelineVariant = rendererIndex;
    MirrorPosition();
}

void MirrorCamera::MirrorPosition() const
{
    if (!mainCamera || !mirrorCamera)
        return;
    const Engine::Transform& eye = mainCamera->GetTransform();
    const Vector3 position = eye.Position() - plane.normal * (2.0f * plane.DistanceTo(eye.Position()));
    const Vector3 forward = eye.Forward() - plane.normal * (2.0f * Dot(eye.Forward(), plane.normal));
    mirrorCamera->GetTransform().SetPositionAndRotation(position, Engine::Quaternion::LookRotation(forward, eye.Up()));
    // These change with the window and with the zoom.
    mirrorCamera->SetAspect(mainCamera->Aspect());
    mirrorCamera->farPlane = mainCamera->farPlane;
}

void MirrorCamera::LateUpdate()
{
    if (!mainCamera || !mirrorCamera)
        return;
    MirrorPosition();
    if (surface) {
        const Engine::Box box = surface->WorldBox();
        mirrorCamera->onlyWithin = Engine::Box::FromMinMax(box.Min() + FromNearCorner, box.Max() + FromFarCorner);
    }
    mirrorCamera->Render();
}

void MirrorCamera::Destroyed()
{
    if (mirrorCamera)
        Engine::Scene::Destroy(mirrorCamera->GetSceneObject());
}

void MirrorCamera::Describe(Engine::TypeDescription<MirrorCamera>& type)
{
    type.Is<Engine::Component>()
        .ExecutionOrder(10) // The main camera has moved by then.
        .Stored<&MirrorCamera::mainCamera>("mainCamera", Engine::Optional)
        .Stored<&MirrorCamera::renderTexture>("renderTexture")
        .Stored<&MirrorCamera::rendererIndex>("rendererIndex")
        .Stored<&MirrorCamera::surface>("surface", Engine::Optional);
}
