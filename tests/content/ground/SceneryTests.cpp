/*
 * Compares pictures of a level with and without its surroundings, for the themes in the themes
 * folder, to prove that the border and the outer ground never show inside the hole but do show
 * behind it. BuildWith sets up a still scene, PictureWith draws it with the surroundings on or
 * off, and the test compares the two pictures pixel by pixel. Anything that moves by itself
 * between the two pictures would count as a difference, so it has to be switched off first.
 */
#include "content/ground/AroundLevelGroundMesh.h"
#include "content/ground/VisualLevelEdge.h"
#include "content/ground/VisualLevelTheme.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "level/steering/CameraController.h"
#include "tests/content/sights/SightsFixture.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;
using Client::Quarlow::VisualLevelTheme;
using Client::Quarlow::VisualLevelThemeFactory;

namespace {

struct Scenery : SightsFixture {
    Scenery()
        : SightsFixture({.withPictures = true, .width = 200, .height = 200})
    {
    }
    void BuildWith(const VisualLevelTheme& theme)
    {
        // The level of the previous theme has to go before the next one is built.
        if (services)
            services->TearDown();
        const auto level = MakeLevel(10);
        // The theme is swapped in the level's text, so this relies on MakeLevel writing exactly
        // "th": 0.
        Change(*level, R"("th": 0)", fmt::format(R"("th": {})", static_cast<int>(theme.Theme())));
        Build(level);
        World().effectInFrontOfCamera_Pivot->GetSceneObject().SetActive(false); // No flake gets in the way.
        World().cameras->SetEnabled(false); // A camera on its way would change the picture by itself.
    }
    Texture PictureWith(bool surroundings)
    {
        World().visualLevelEdge->GetSceneObject().SetActive(surroundings);
        World().aroundGroundMesh->GetSceneObject().SetActive(surroundings);
        // The switches show on the screen only after a frame has been drawn.
        host.Step();
        return Renderer::ReadScreen();
    }
};

} // namespace

TEST_F(Scenery, StaysOutOfTheHoleAndStandsWholeAboveTheGround)
{
    for (const Ref<VisualLevelTheme>& theme :
        Resources::LoadAll<VisualLevelTheme>(VisualLevelThemeFactory::THEMES_FOLDER)) {
        BuildWith(*theme);
        // In a level of 10 by 10, the first hole lies half a unit from the middle of a side and
        // the second half a unit from two sides at once, in the corner.
        for (const auto& [border, hole] :
            {std::pair{"wall", Vector3{5.0f, 0.0f, 9.5f}}, {"post", {9.5f, 0.0f, 9.5f}}}) {
            SCOPED_TRACE(theme->Name() + ", " + border);
            PutHole(hole.x, hole.z);
            host.Step();
            Camera& camera = *services->Cameras().WorldCamera();
            camera.fieldOfView = 20.0f;
            camera.GetTransform().SetPosition(hole + Vector3{0.0f, 5.0f, -3.0f});
            camera.GetTransform().LookAt(hole);
            const Texture whole = PictureWith(true);
            const Texture bare = PictureWith(false);
            const auto differsAt = [&](Vector3 point) {
                const Vector3 pixel = camera.WorldToScreen(point);
                const auto x = static_cast<int>(pixel.x);
                const auto y = static_cast<int>(pixel.y);
                return whole.GetPixel(x, y) != bare.GetPixel(x, y);
            };
            // Inside the lip, on which the border throws its shadow, and in front of the border itself.
            const float step = services->Hole().Size() * 0.5f * 0.9f / 50.0f;
            int differences = 0;
            for (int column = -50; column <= 50; ++column) {
                for (int row = -50; row <= 50; ++row) {
                    const Vector3 point =
                        hole + Vector3{static_cast<float>(column), 0.0f, static_cast<float>(row)} * step;
                    // Keeps the samples in a circle and short of the border at 10: with the hole
                    // at z = 9.5, those more than 0.4 behind its middle drop out.
                    if (column * column + row * row < 50 * 50 && point.x < 9.9f && point.z < 9.9f && differsAt(point))
                        ++differences;
                }
            }
            EXPECT_EQ(differences, 0);
            // A point on the border must differ, or the zero above would also come from a border
            // that isn't drawn.
            EXPECT_TRUE(differsAt({hole.x, 0.2f, 10.1f}));
        }
    }
}
