/*
 * Renders icons of templates with ThumbnailGenerator and checks single pixels, whole images and
 * what remains afterwards. The tests vary the template's shape, pose and paint, or what else is in
 * the scene, and read the returned texture. Most icons are only a few pixels wide, which is enough
 * to place an edge exactly.
 */
#include "engine/render/MeshRecipe.h"
#include "engine/resources/Resources.h"
#include "level/world/HoleObjectRotationForGoalIcon.h"
#include "presentation/elements/ThumbnailGenerator.h"
#include "tests/support/RenderFixture.h"

#include <gmock/gmock.h>

using namespace RenderFixture;
using Thumbnails::ThumbnailGenerator;

namespace {

Ref<Texture> AppleIcon(int size = 64)
{
    return ThumbnailGenerator::CreateThumbnailForTemplate(
        *Resources::Load<SceneObject>("Elements/Apple"), ThumbnailGenerator::STANDARD_ROTATION, size);
}

struct GoalIcons : testing::Test {
    TestHost host{{.withPictures = true, .width = 16, .height = 16}};
};

} // namespace

TEST_F(GoalIcons, ShowTheThingInItsColoursAndAsBrightInTheThirdSlotAsInTheFirst)
{
    const Ref<Texture> first = AppleIcon();
    const Color middle = first->GetPixel(32, 24);
    EXPECT_GT(middle.a, 0.99f);
    EXPECT_GT(middle.r, 0.7f);
    EXPECT_GT(middle.r, 2.0f * middle.g);
    EXPECT_EQ(first->GetPixel(1, 1), Color::Clear);

    AddSun({10.0f, 90.0f, 0.0f}).color = Blue; // of all layers
    AddMesh(Mesh::Of(Primitive::Cube), {0.0f, 100.0f, -2.0f});
    AppleIcon();
    // Neither the blue sun nor the cube may show: the third icon equals the first in each pixel.
    EXPECT_EQ(AppleIcon()->Pixels(), first->Pixels());
}

TEST_F(GoalIcons, AreAsLargeAsTheLongestSideAllowsInTheThingsOwnPose)
{
    const Ref<SceneObject> pole = Scene::CreateTemplate("Pole");
    pole->AddComponent<MeshDrawer>().mesh = Mesh::Of(Primitive::Cube);
    pole->GetTransform().SetLocalScale({10.0f, 30.0f, 28.0f}); // reaches behind the camera
    const Ref<Texture> upright = ThumbnailGenerator::CreateThumbnailForTemplate(*pole, {}, 30);
    // The longest side, 30, fills 30 pixels, so one unit is one pixel. The width of 10 then takes
    // columns 10 to 19, over the full height.
    EXPECT_EQ(upright->GetPixel(10, 0).a, 1.0f);
    EXPECT_EQ(upright->GetPixel(19, 29).a, 1.0f);
    EXPECT_EQ(upright->GetPixel(9, 15).a, 0.0f);

    pole->AddComponent<KorvaneModules::Quarlow::HoleObjectRotationForGoalIcon>().rotation = Quaternion::Euler(0, 0, 90);
    const Ref<Texture> lying = ThumbnailGenerator::CreateThumbnailForTemplate(*pole, {}, 30);
    // After a quarter turn the pole fills columns 0 to 29, but only rows 10 to 19.
    EXPECT_EQ(lying->GetPixel(0, 15).a, 1.0f);
    EXPECT_EQ(lying->GetPixel(15, 0).a, 0.0f);
}

TEST_F(GoalIcons, ShowPaintOnThePaintedPartsOnly)
{
    const auto paint = MakeRef<Material>();
    paint->SetColor("_Paint", Blue);
    for (const bool isPainted : {false, true}) {
        const Ref<SceneObject> box = Scene::CreateTemplate("Box");
        auto& drawer = box->AddComponent<MeshDrawer>();
        drawer.mesh =
            MeshRecipe{.parts = {{.shape = MeshShape::Box, .color = Red, .isPainted = isPainted}}}.Build("Box");
        drawer.materials = {paint};
        const Color middle = ThumbnailGenerator::CreateThumbnailForTemplate(*box, {}, 8)->GetPixel(4, 4);
        // The paint is blue and the part red, so blue leads exactly when the part takes paint.
        EXPECT_EQ(middle.b > middle.r, isPainted);
    }
}

TEST_F(GoalIcons, LeaveNoObjectOrTextureBehind)
{
    const auto census = [this] {
        // Steps first, so that objects destroyed in this frame are gone before they are counted.
        host.Step();
        return std::pair(HandleTarget::LivingCount(), Texture::CountOnCard());
    };
    // Made before the first count, so that what is loaded once and kept does not count as left
    // behind.
    AppleIcon(4);
    const auto before = census();
    for (int i = 0; i < 500; ++i)
        AppleIcon(4);
    EXPECT_EQ(census(), before);
    EXPECT_EQ(Renderer::LastFrame().drawCalls, 0u);
}

TEST_F(GoalIcons, AreClearForAThingWithoutARenderer)
{
    const auto icon = ThumbnailGenerator::CreateThumbnailForTemplate(*Scene::CreateTemplate("Nothing"), {}, 4);
    // 4 * 4 pixels of four bytes each, all zero.
    EXPECT_THAT(icon->Pixels(), testing::AllOf(testing::SizeIs(64), testing::Each(0)));
}

TEST(GoalIconsWithoutGraphics, AreClear)
{
    // This host is not asked for pictures, yet the caller still gets a texture of the right size.
    const TestHost host;
    EXPECT_THAT(AppleIcon(4)->Pixels(), testing::AllOf(testing::SizeIs(64), testing::Each(0)));
}
