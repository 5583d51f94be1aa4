/*
 * Draws the picture of the cut-outs at the beginning of each frame. Draw clears the texture to
 * grey, then turns each cut-out's place and size from the world into fractions of the camera's
 * viewport and draws a disc or a rectangle there. The constructor subscribes Draw, and Destroy
 * ends this and lets go of the texture and meshes.
 */
#include "presentation/tutorials/cutouts/internal/CutoutSurface.h"

#include "engine/render/Camera.h"
#include "engine/render/CommandBuffer.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"
#include "engine/resources/Resources.h"
#include "presentation/tutorials/cutouts/internal/MeshFactory.h"

#include <utility>

namespace KorvaneModules::CutoutSurfaces {

using Engine::Matrix4;
using Engine::Quaternion;

namespace {

// Square whatever the window's shape: places are fractions of the viewport, so its middle, 0.5 and
// 0.5, falls on pixel 128 both ways.
constexpr int TextureSide = 256;
constexpr Engine::Color Uncut = {0.2f, 0.2f, 0.2f, 1.0f};
constexpr float ShapeDepth = 0.5f;

/// The texture covers x and y from 0 to 1, like a camera's viewport, seen from z = -1.
void LookAtUnitSquare(Engine::CommandBuffer& commands)
{
    // View space looks along -z, while the shapes lie along +z from the viewer. A shape at 0.5 is
    // 1.5 from the viewer at -1 and comes out at -1.5, halfway between the planes at 1 and 2.
    const Matrix4 flipDepth = Matrix4::Placement(Vector3::Zero, Quaternion::Identity, {1.0f, 1.0f, -1.0f});
    const Matrix4 viewer = Matrix4::Placement({0.0f, 0.0f, -1.0f}, Quaternion::Identity, Vector3::One);
    commands.SetViewProjection(flipDepth * viewer.Inverse(), Matrix4::Orthographic(0.0f, 1.0f, 0.0f, 1.0f, 1.0f, 2.0f));
}

} // namespace

Ref<Engine::Material> AssetModel::GetCutout() const
{
    return Engine::Resources::Load<Engine::Material>("CutoutSurfaces/Cutout");
}

CutoutSurface::CutoutSurface(Handle<Engine::Camera> camera, const IAssetModel& assetModel)
    : camera(camera)
    , cutoutMaterial(assetModel.GetCutout())
    , blobMesh(MeshFactory().GetBlobMesh())
    , rectMesh(MeshFactory().GetRectMesh())
    , renderTexture(MakeRef<Engine::RenderTexture>(TextureSide, TextureSide))
    , frameBegins(Engine::Renderer::BeginFrame().Subscribe([this] { Draw(); }))
{
}

void CutoutSurface::Destroy()
{
    // Comes first, since Draw would otherwise run in the next frame without texture or meshes.
    frameBegins.Cancel();
    blobMesh = nullptr;
    rectMesh = nullptr;
    renderTexture = nullptr;
}

void CutoutSurface::Draw() const
{
    if (!camera)
        return;
    Engine::CommandBuffer commands;
    commands.SetTarget(renderTexture);
    commands.Clear(Uncut, 0.0f);
    LookAtUnitSquare(commands);

    // It makes a half extent in the world a whole one in the viewport, and changes with the shape of the window.
    const Matrix4 cameraSizeMatrix = camera->WorldToCamera() * camera->Projection();
    cutoutMaterial->SetFloat("_Aspect", camera->Aspect());
    for (const Handle<ICutout>& cutout : cutouts) {
        // A cut-out can be destroyed while its handle is still in the list.
        if (!cutout)
            continue;
        const Vector3 middle = camera->WorldToViewport(cutout->Position());
        // Projected space is 2 high and the viewport 1, which is why half sizes fit. With a camera
        // that sees 10 units in height, a half height of 1 gives 1 / 5 = 0.2, and the whole height
        // of 2 is indeed 0.2 of 10.
        const Vector3 size = cameraSizeMatrix.TransformDirection({cutout->Size().x, cutout->Size().y, 0.0f});
        const Matrix4 placement =
            Matrix4::Placement({middle.x, middle.y, ShapeDepth}, Quaternion::Identity, {size.x, size.y, 1.0f});
        commands.DrawMesh(cutout->Oval() ? blobMesh : rectMesh, placement, cutoutMaterial);
    }
    commands.Execute();
}

CutoutSurfaceFactory::CutoutSurfaceFactory(Ref<IAssetModel> assetModel)
    : assetModel(std::move(assetModel))
{
}

Ref<ICutoutSurface> CutoutSurfaceFactory::Create(Handle<Engine::Camera> camera) const
{
    return MakeRef<CutoutSurface>(camera, *assetModel);
}

} // namespace KorvaneModules::CutoutSurfaces
