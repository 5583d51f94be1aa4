/*
 * Works out what a camera sees, and carries points between the world, the viewport and pixels. The
 * size of the target gives Aspect, and Aspect with HalfHeight or the field of view gives
 * Projection. WorldToViewport goes through both matrices, while ViewportToWorld reckons the way
 * back from the angle or half height and the transform, so a change to one needs the matching
 * change in the other. The screen variants only scale by the pixel size. A camera stands in the
 * RenderList from Enabled to Disabled.
 */
#include "engine/render/Camera.h"

#include "engine/device/Screen.h"
#include "engine/math/Numbers.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"
#include "engine/render/internal/RenderList.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"

#include <cmath>

namespace Engine {

namespace {

constexpr float HalfHeightWithoutCanvas = 5.0f;

} // namespace

int Camera::PixelWidth() const
{
    return targetTexture ? targetTexture->Width() : Screen::Width();
}

int Camera::PixelHeight() const
{
    return targetTexture ? targetTexture->Height() : Screen::Height();
}

float Camera::Aspect() const
{
    if (aspect)
        return *aspect;
    const int width = PixelWidth();
    const int height = PixelHeight();
    // A target without height gives 1 instead of a division by zero. The casts keep the fraction:
    // 1920 by 1080 gives about 1.78, not 1.
    return height > 0 ? static_cast<float>(width) / static_cast<float>(height) : 1.0f;
}

float Camera::HalfHeight() const
{
    if (orthographicSize)
        return *orthographicSize;
    const std::vector<Canvas*> canvases = Canvas::DrawnThrough(*this);
    // With several canvases the first one decides. One that is 1080 high gives 540, so one world
    // unit is then one unit of the canvas.
    return canvases.empty() ? HalfHeightWithoutCanvas : canvases.front()->Size().y * 0.5f;
}

// Takes over the settings one by one, so a new field has to be added here as well. The transform
// isn't touched.
void Camera::CopySettingsFrom(const Camera& other)
{
    orthographic = other.orthographic;
    fieldOfView = other.fieldOfView;
    orthographicSize = other.orthographicSize;
    nearPlane = other.nearPlane;
    farPlane = other.farPlane;
    clear = other.clear;
    backgroundColor = other.backgroundColor;
    layerMask = other.layerMask;
    onlyWithin = other.onlyWithin;
    depth = other.depth;
    kind = other.kind;
    overlays = other.overlays;
    pipelineVariant = other.pipelineVariant;
    targetTexture = other.targetTexture;
    aspect = other.aspect;
}

void Camera::Render() const
{
    Renderer::Current().DrawNow(*this);
}

// The transform's scale is left out, so scaling a camera doesn't change its picture. The -1 turns
// z round: a point 5 units in front gets z -5 in view space.
Matrix4 Camera::WorldToCamera() const
{
    const Transform& transform = GetTransform();
    return Matrix4::Placement(transform.Position(), transform.Rotation(), {1.0f, 1.0f, -1.0f}).Inverse();
}

Matrix4 Camera::Projection() const
{
    if (!orthographic)
        return Matrix4::Perspective(fieldOfView, Aspect(), nearPlane, farPlane);
    const float halfHeight = HalfHeight();
    const float halfWidth = halfHeight * Aspect();
    return Matrix4::Orthographic(-halfWidth, halfWidth, -halfHeight, halfHeight, nearPlane, farPlane);
}

Vector3 Camera::WorldToViewport(Vector3 point) const
{
    const Vector3 inView = WorldToCamera().TransformPoint(point);
    const Vector3 projected = Projection().Project(inView);
    // Projected coordinates run from -1 to 1 and are brought to 0 to 1: -0.5 becomes 0.25. View
    // space is negative in front, hence the minus before z.
    return {projected.x * 0.5f + 0.5f, projected.y * 0.5f + 0.5f, -inView.z};
}

Vector3 Camera::ViewportToWorld(Vector3 point) const
{
    // In perspective the visible half height grows with the distance: at 60 degrees and 10 units
    // it is tan(30°) * 10, about 5.77. An orthographic one is the same at each distance.
    const float halfHeight = orthographic ? HalfHeight() : std::tan(fieldOfView * 0.5f * DegreesToRadians) * point.z;
    // Here z stays positive in front, because the rotation alone is applied below, without the
    // turned z of WorldToCamera. The middle, 0.5, becomes 0 and so lies on the camera's axis.
    const Vector3 inView = {
        (point.x * 2.0f - 1.0f) * halfHeight * Aspect(), (point.y * 2.0f - 1.0f) * halfHeight, point.z};
    return GetTransform().Position() + GetTransform().Rotation() * inView;
}

Vector3 Camera::WorldToScreen(Vector3 point) const
{
    const Vector3 inViewport = WorldToViewport(point);
    return {inViewport.x * static_cast<float>(PixelWidth()), inViewport.y * static_cast<float>(PixelHeight()),
        inViewport.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const
{
    return ViewportToWorld(
        {point.x / static_cast<float>(PixelWidth()), point.y / static_cast<float>(PixelHeight()), point.z});
}

void Camera::Enabled()
{
    RenderList::Add(*this);
}

void Camera::Disabled()
{
    RenderList::Remove(*this);
}

void Camera::Describe(TypeDescription<Camera>& type)
{
    // The texts are the names in stored data. That of kind is "cameraKind", so the two must not be
    // matched up by renaming one.
    type.Is<Component>()
        .Stored<&Camera::orthographic>("orthographic")
        .Stored<&Camera::fieldOfView>("fieldOfView")
        .Stored<&Camera::orthographicSize>("orthographicSize")
        .Stored<&Camera::nearPlane>("nearPlane")
        .Stored<&Camera::farPlane>("farPlane")
        .Stored<&Camera::clear>("clear")
        .Stored<&Camera::backgroundColor>("backgroundColor")
        .Stored<&Camera::layerMask>("layerMask")
        .Stored<&Camera::depth>("depth")
        .Stored<&Camera::kind>("cameraKind")
        .Stored<&Camera::overlays>("overlays")
        .Stored<&Camera::pipelineVariant>("pipelineVariant")
        .Stored<&Camera::targetTexture>("targetTexture", Optional)
        .Stored<&Camera::aspect>("aspect");
}

void Describe(TypeDescription<CameraClear>& type)
{
    type.Value(CameraClear::ColorAndDepth, "ColorAndDepth")
        .Value(CameraClear::DepthOnly, "DepthOnly")
        .Value(CameraClear::Nothing, "Nothing");
}

void Describe(TypeDescription<CameraKind>& type)
{
    type.Value(CameraKind::Base, "Base").Value(CameraKind::Overlay, "Overlay");
}

} // namespace Engine
