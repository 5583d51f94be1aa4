/*
 * Redraws a particle system as canvas geometry. LateUpdate finds the system, takes over its
 * drawing once, makes the shared camera if there is none and marks the graphic dirty. Build then
 * bakes particles and trails into one reused mesh, and AppendMesh copies each result into the
 * canvas geometry.
 */
#include "presentation/canvas/CanvasParticleSystem.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::CanvasUtils {

namespace {

constexpr int HiddenAndNotSaved = 53;

/// Shared by all; it only tells which way particles face, and never draws. It goes with the scene.
Handle<Engine::Camera> globalCamera;

void CreateGlobalCamera()
{
    SceneObject& object = Engine::Scene::Create("_CanvasParticleEffectCamera");
    object.SetHideFlags(HiddenAndNotSaved);
    globalCamera = object.AddComponent<Engine::Camera>();
    globalCamera->SetEnabled(false);
    globalCamera->orthographic = true;
    globalCamera->orthographicSize = 1.0f;
}

} // namespace

void CanvasParticleSystem::LateUpdate()
{
    // Comes before the early return, so the graphic is rebuilt in each frame even when no system
    // is found.
    MarkDirty();
    if (!particleSystem)
        particleSystem = GetSceneObject().Find<Engine::Particles>();
    if (!particleSystem)
        return;
    if (!mesh)
        TakeOverDrawing();
    if (!globalCamera)
        CreateGlobalCamera();
    if (setShapeToRectSize) {
        const Vector2 size = GetUiRect().Size();
        // The rectangle has no depth, so the third scale stays 1.
        particleSystem->shapeScale = {size.x, size.y, 1.0f};
    }
}

void CanvasParticleSystem::TakeOverDrawing()
{
    const std::vector<Ref<Engine::Material>>& materials = particleSystem->SharedMaterials();
    material = materials.empty() ? nullptr : materials.front();
    currentTexture = material ? material->GetTexture("_MainTexture") : nullptr;
    // Without this the particles would be drawn twice, by their own system and by the canvas.
    particleSystem->isDrawn = false;
    mesh = MakeRef<Engine::Mesh>();
}

void CanvasParticleSystem::Build(Engine::UiGeometry& built)
{
    // All three are set up in LateUpdate, so a build that comes earlier adds nothing.
    if (!particleSystem || !mesh || !globalCamera)
        return;
    particleSystem->BakeMesh(*mesh, *globalCamera);
    AppendMesh(built);
    if (particleSystem->hasTrails) {
        // Trails go into the same mesh, so the particles have to be appended before this.
        particleSystem->BakeTrails(*mesh, *globalCamera);
        AppendMesh(built);
    }
}

void CanvasParticleSystem::AppendMesh(Engine::UiGeometry& built) const
{
    // Particles simulated in world space are brought into this object's space; others are taken as
    // they are.
    const Engine::Matrix4 toLocal = particleSystem->inWorldSpace ? GetTransform().WorldToLocal() : Engine::Matrix4();
    // Taken before vertices are added, since the mesh counts its indices from 0. If the particles
    // left 8 vertices, index 0 of the trails becomes 8.
    const auto first = static_cast<uint32_t>(built.vertices.size());
    for (size_t i = 0; i < mesh->Vertices().size(); ++i) {
        built.vertices.push_back({toLocal.TransformPoint(mesh->Vertices()[i]), mesh->Colors()[i] * ShownColor(),
            mesh->TextureCoordinates()[i]});
    }
    for (const uint32_t index : mesh->Triangles())
        built.indices.push_back(first + index);
}

void CanvasParticleSystem::Describe(TypeDescription<CanvasParticleSystem>& type)
{
    // The stored system is optional because LateUpdate falls back to the one on its own object.
    type.Is<Graphic>()
        .Requires<Engine::Particles>()
        .Stored<&CanvasParticleSystem::particleSystem>("particleSystem", Engine::Optional)
        .Stored<&CanvasParticleSystem::setShapeToRectSize>("setShapeToRectSize");
}

} // namespace KorvaneModules::CanvasUtils
