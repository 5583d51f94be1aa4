/*
 * Builds small scenes from code and checks the colours of the drawn picture. A test adds a camera,
 * meshes and a sun, has a frame drawn, then takes the pixel at a world point with `SeenAt` and
 * judges it with `Looks`. The helpers draw nothing themselves, so a change to the scene shows only
 * after another frame.
 */
#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

namespace RenderFixture {

using namespace Engine;

inline Camera& AddCamera(Vector3 position, Vector3 target)
{
    auto& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.GetTransform().SetPosition(position);
    // Comes after the position, since the direction to the target depends on where the camera
    // stands.
    camera.GetTransform().LookAt(target);
    return camera;
}

inline MeshDrawer& AddMesh(Ref<Mesh> mesh, Vector3 position, Color color = Color::White, const char* shader = "Lit")
{
    auto& drawer = Scene::Create("Mesh").AddComponent<MeshDrawer>();
    drawer.SetMesh(std::move(mesh));
    drawer.SetSharedMaterial(MakeRef<Material>(shader));
    drawer.tint = color;
    drawer.GetTransform().SetPosition(position);
    return drawer;
}

inline Light& AddSun(Vector3 degrees)
{
    auto& sun = Scene::Create("Sun").AddComponent<Light>();
    sun.shadowStrength = 1.0f;
    sun.GetTransform().SetEulerAngles(degrees);
    return sun;
}

/// What the last picture shows where the camera sees that point.
inline Color SeenAt(const Camera& camera, Vector3 point)
{
    // The casts cut off fractions, so 120.7 reads pixel 120. The point has to lie within the
    // picture.
    const Vector3 place = camera.WorldToScreen(point);
    return Renderer::ReadScreen().GetPixel(static_cast<int>(place.x), static_cast<int>(place.y));
}

constexpr Color Red = {1, 0, 0, 1};
constexpr Color Green = {0, 1, 0, 1};
constexpr Color Blue = {0, 0, 1, 1};

inline testing::AssertionResult Looks(Color seen, Color expected)
{
    // Each channel may be off by less than 0.08, about 20 steps of 255: 0.95 passes for 1, 0.9
    // doesn't. Alpha isn't compared.
    const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.08f; };
    if (isNear(seen.r, expected.r) && isNear(seen.g, expected.g) && isNear(seen.b, expected.b))
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << "it looks " << seen.ToHex() << ", not " << expected.ToHex();
}

} // namespace RenderFixture
