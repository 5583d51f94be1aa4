/*
 * Renders a copy of a template object into a square texture. The copy is placed at a remote spot
 * on a layer of its own and measured there; a temporary camera and light then draw it into a
 * target larger than the picture, whose pixels are read back and averaged down. Copy, camera and
 * light sit in scoped holders, so they leave the scene on return and also when something throws.
 */
#include "presentation/elements/ThumbnailGenerator.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/world/HoleObjectRotationForGoalIcon.h"

#include <algorithm>
#include <array>
#include <optional>

namespace Thumbnails {

using namespace Engine;

namespace {

/// High above the ground: near it and below it the shaders take light away.
constexpr Vector3 Studio = {0.0f, 100.0f, 0.0f};
// The camera is orthographic, so this distance doesn't change the size of the thing; it only sets
// where the clipping planes lie.
constexpr float CameraDistance = 10.0f;
constexpr float LightIntensity = 0.55f;
/// Along each side of a pixel, for soft edges.
constexpr int SamplesPerPixel = 2;

/// An object for the time of one picture. It is switched off at once: the next picture may be taken in the same frame.
class Temporary {
public:
    explicit Temporary(SceneObject& object)
        : object(object)
    {
    }
    ~Temporary()
    {
        object.SetActive(false);
        Scene::Destroy(object);
    }
    // A copy would switch off and destroy the same object a second time.
    Temporary(const Temporary&) = delete;

    SceneObject& object;
};

/// By the corners of its meshes: the box round a turned box would leave the thing small in its picture.
std::optional<Box> BoundsOf(const SceneObject& instance)
{
    std::optional<Box> bounds;
    const auto add = [&bounds](const Box& box) {
        // The first box starts the bounds. Starting from an empty box at the origin would stretch
        // them all the way from there to the studio.
        bounds = bounds.value_or(box);
        bounds->Encapsulate(box);
    };
    for (const Handle<Drawer>& drawer : instance.FindAllBelow<Drawer>()) {
        const Handle<MeshDrawer> meshDrawer = Cast<MeshDrawer>(drawer);
        if (!meshDrawer) {
            add(drawer->WorldBox());
        } else if (meshDrawer->mesh && meshDrawer->IsEnabled()) {
            const Matrix4& placement = drawer->GetTransform().LocalToWorld();
            for (const Vector3 corner : meshDrawer->mesh->Vertices())
                add({placement.TransformPoint(corner), Vector3::Zero});
        }
    }
    return bounds;
}

/// Each pixel is the mean of its samples; the clear ones give no colour.
void Shrink(const Texture& samples, Texture& picture)
{
    std::vector<uint8_t> pixels;
    pixels.reserve(picture.Pixels().size());
    for (int y = 0; y < samples.Height(); y += SamplesPerPixel) {
        for (int x = 0; x < samples.Width(); x += SamplesPerPixel) {
            std::array<int, 4> sum = {};
            for (int i = 0; i < SamplesPerPixel * SamplesPerPixel; ++i) {
                // With two samples a side, `i` from 0 to 3 visits (0,0), (1,0), (0,1) and (1,1):
                // the quotient is the row, the remainder the column.
                const int sample = (y + i / SamplesPerPixel) * samples.Width() + x + i % SamplesPerPixel;
                for (int part = 0; part < 4; ++part)
                    sum[part] += samples.Pixels()[sample * 4 + part];
            }
            // Colour is divided by the summed alpha, not by the number of samples, so soft edges
            // don't darken. Two opaque red samples and two clear ones sum to red 510 and alpha
            // 510: red stays 255, while alpha becomes 510 / 4 = 127. The `max` avoids a division
            // by zero where all samples are clear.
            for (int part = 0; part < 3; ++part)
                pixels.push_back(static_cast<uint8_t>(std::min(sum[part] * 255 / std::max(sum[3], 1), 255)));
            pixels.push_back(static_cast<uint8_t>(sum[3] / (SamplesPerPixel * SamplesPerPixel)));
        }
    }
    picture.SetPixels(std::move(pixels));
    picture.Apply();
}

void TakePicture(const Box& bounds, float halfSize, Texture& picture)
{
    const int side = picture.Width() * SamplesPerPixel;
    // Layer 31 is the top bit of the mask, hence the unsigned 1. Camera and light share the mask,
    // so the rest of the scene is neither drawn nor lit.
    const uint32_t layerMask = 1u << ThumbnailGenerator::ThumbnailLayer;
    const Vector3 eye = bounds.center - Vector3::Forward * CameraDistance;

    const Temporary cameraObject(Scene::Create("TempCamera"));
    auto& camera = cameraObject.object.AddComponent<Camera>();
    camera.GetTransform().SetPosition(eye);
    camera.backgroundColor = Color::Clear;
    camera.orthographic = true;
    camera.orthographicSize = halfSize;
    // For a half size of 1.5 the planes lie at 7 and 13, while the thing itself reaches from 8.5
    // to 11.5, so its depth isn't cut.
    camera.nearPlane = CameraDistance - 2.0f * halfSize;
    camera.farPlane = CameraDistance + 2.0f * halfSize;
    camera.layerMask = layerMask;
    camera.targetTexture = MakeRef<RenderTexture>(side, side, 16);

    const Temporary lightObject(Scene::Create("TempLight"));
    auto& light = lightObject.object.AddComponent<Light>();
    light.GetTransform().SetPosition(eye);
    light.intensity = LightIntensity;
    light.layerMask = layerMask;

    camera.Render();
    Texture samples(side, side);
    // `ReadPixels` takes its pixels from the active render texture, so the target is made active
    // after rendering and let go before its release.
    RenderTexture::SetActive(camera.targetTexture);
    samples.ReadPixels();
    RenderTexture::SetActive(nullptr);
    camera.targetTexture->Release();
    Shrink(samples, picture);
}

} // namespace

// The right factor works first: a turn of 160 degrees about the upright axis, then the tilt about
// the sideways one. Swapped, they would give another view.
const Quaternion ThumbnailGenerator::STANDARD_ROTATION =
    Quaternion::Euler(-30.0f, 0.0f, 0.0f) * Quaternion::Euler(0.0f, 160.0f, 0.0f);

Ref<Texture> ThumbnailGenerator::CreateThumbnailForTemplate(
    const SceneObject& objectTemplate, Quaternion rotation, int textureSize)
{
    const auto picture = MakeRef<Texture>(textureSize, textureSize);
    const Temporary instance(Scene::Copy(objectTemplate));
    const auto own = instance.object.Find<KorvaneModules::Quarlow::HoleObjectRotationForGoalIcon>();
    instance.object.GetTransform().SetPositionAndRotation(Studio, own ? own->Rotation() : rotation);
    instance.object.SetLayerOfSubtree(ThumbnailLayer);

    // Measured only after the copy is placed and turned, because the bounds are in world space and
    // the camera is aimed at their centre.
    const Box bounds = BoundsOf(instance.object).value_or(Box());
    const float halfSize = std::max({bounds.extents.x, bounds.extents.y, bounds.extents.z});
    if (halfSize > 0.0f && Renderer::HasGraphics())
        TakePicture(bounds, halfSize, *picture);
    return picture;
}

} // namespace Thumbnails
