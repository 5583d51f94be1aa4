#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <cstdlib>
#include <fstream>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

Camera& AddCamera(Vector3 position, Vector3 target)
{
    auto& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.GetTransform().SetPosition(position);
    camera.GetTransform().LookAt(target);
    return camera;
}

MeshDrawer& AddMesh(Primitive primitive, Vector3 position, Color color)
{
    auto& drawer = Scene::Create("Mesh").AddComponent<MeshDrawer>();
    drawer.SetMesh(Mesh::Of(primitive));
    drawer.tint = color;
    drawer.GetTransform().SetPosition(position);
    return drawer;
}

/// The middle of the picture, or another place of it.
Color Seen(float x = 0.5f, float y = 0.5f)
{
    const Texture picture = Renderer::ReadScreen();
    if (const char* const file = std::getenv("QUARLOW_PICTURE")) {
        const std::vector<uint8_t> png = picture.EncodePng();
        std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(png.data()), png.size());
    }
    return picture.GetPixel(static_cast<int>(x * picture.Width()), static_cast<int>(y * picture.Height()));
}

} // namespace

TEST(Picture, ShowsALitMeshWithItsShadowOnTheGround)
{
    TestHost host({.withPictures = true, .width = 200, .height = 200});
    AddCamera({0, 8, -8}, {0, 0, 0}).backgroundColor = {0, 0, 1, 1};
    AddMesh(Primitive::Plane, {}, {0, 1, 0, 1});
    AddMesh(Primitive::Cube, {0, 0.5f, 0}, {1, 0, 0, 1});
    auto& sun = Scene::Create("Sun").AddComponent<Light>();
    sun.shadowStrength = 1.0f;
    sun.GetTransform().SetEulerAngles({45, 90, 0}); // From the left.
    host.Step();

    const Color cube = Seen();
    EXPECT_GT(cube.r, 0.4f);
    EXPECT_LT(cube.g, 0.1f);
    const Color inTheSun = Seen(0.35f, 0.45f);
    const Color inTheShadow = Seen(0.60f, 0.49f);
    EXPECT_GT(inTheSun.g, 0.8f);
    EXPECT_LT(inTheShadow.g, inTheSun.g * 0.8f);
    EXPECT_GT(Seen(0.5f, 0.99f).b, 0.9f);
}
