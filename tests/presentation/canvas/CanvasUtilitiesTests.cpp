/*
 * Checks canvas helpers by the layout, geometry and pixels they lead to: particles drawn as part
 * of the interface, a safe area under a notch, a progress bar and a copied scale. Tests change
 * live components, let frames pass and then read the result. The progress bar is the exception, as
 * its setter is checked at once.
 */
#include "engine/ui/Mask.h"
#include "presentation/canvas/CanvasParticleSystem.h"
#include "presentation/canvas/CopyScale.h"
#include "presentation/canvas/ProgressBar.h"
#include "presentation/canvas/SafeArea.h"
#include "tests/support/InterfaceFixture.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;
using namespace KorvaneModules::CanvasUtils;
using namespace KorvaneModules::KorvaneUI;

namespace {

using CanvasUtilities = InterfaceFixture;

struct CanvasParticles : InterfaceFixture {
    CanvasParticles()
        : InterfaceFixture(true)
    {
    }
};

} // namespace

TEST_F(CanvasParticles, LieBetweenTwoImagesAndAMaskCutsThem)
{
    Add<Image>("Behind", {}, {1200, 1200}).SetColor(Blue);
    auto& window = Add<Image>("Window", {0, 0}, {1000, 300});
    window.GetSceneObject().AddComponent<Mask>().showsGraphic = false;
    auto& sparkles = Add<CanvasParticleSystem>(window.GetSceneObject(), "Sparkles", {300, 300});
    sparkles.SetColor(Red);
    Add<Image>("InFront").SetColor(Green);
    // The window spans y from -150 to 150, but the particle is large enough to reach y = 200 too.
    // Blue there proves the mask, and red at y = 0 proves that particles cover the image behind
    // them.
    sparkles.GetSceneObject().Find<Particles>()->Emit({}, {}, 900, Color::White);
    host.Step();

    EXPECT_TRUE(Looks(ShownAt({0, 0}), Green));
    EXPECT_TRUE(Looks(ShownAt({-250, 0}), Red));
    EXPECT_TRUE(Looks(ShownAt({-250, 200}), Blue));
    EXPECT_FALSE(sparkles.particleSystem->isDrawn);
}

TEST_F(CanvasUtilities, ParticlesStartAllOverTheRectangleAndTrailsFollowInTheSameGeometry)
{
    auto& sparkles = Add<CanvasParticleSystem>("Sparkles", {}, {800, 100});
    sparkles.setShapeToRectSize = true;
    // A second system, so that a camera for each would make three and not two.
    Add<CanvasParticleSystem>("Other");
    host.Step();
    Particles& particles = *sparkles.particleSystem;
    particles.shape = ParticleShape::Box;
    particles.burst = 50;
    particles.Play();
    host.Run(0.1f);
    // 50 particles with four corners each.
    EXPECT_EQ(sparkles.Geometry().vertices.size(), 200u);
    EXPECT_NEAR(sparkles.GeometryBounds().width, 750, 51);
    EXPECT_NEAR(sparkles.GeometryBounds().height, 90, 11);

    particles.hasTrails = true;
    host.Run(0.1f);
    EXPECT_GT(sparkles.Geometry().vertices.size(), 400u);
    EXPECT_EQ(Scene::FindAll<Camera>().size(), 2u) << "the view's, and one for all particles";

    // The canvas component outlives its particle system and must then show nothing.
    Scene::Destroy(particles);
    host.Step();
    EXPECT_TRUE(sparkles.Geometry().vertices.empty());
}

TEST_F(CanvasUtilities, TheSafeAreaKeepsItsShareOfANotchClearAndASnapshotHoldsIt)
{
    auto& area = Scene::Create("Safe", &canvas->GetSceneObject()).AddComponent<SafeArea>();
    UiRect& rect = *area.GetSceneObject().Find<UiRect>();
    rect.SetSizeDelta({});
    const auto clearWith = [&](int notch) {
        Screen::SetNotch(notch);
        host.Step();
        return PlaceInParent(rect).y;
    };
    // Here 100 pixels of notch are 200 canvas units, so a share of 0.5 leaves 100. A notch of 300
    // would make that 300, but the snapshot holds the old value.
    EXPECT_NEAR(clearWith(100), 200, 0.01f);
    area.topPercent = 0.5f;
    EXPECT_NEAR(clearWith(100), 100, 0.01f);
    SafeAreaGetter::CreateSnapshot();
    EXPECT_NEAR(clearWith(300), 100, 0.01f);
    SafeAreaGetter::ResetStaticState();
    area.conformY = false;
    EXPECT_NEAR(clearWith(300), 0, 0.01f);
}

TEST_F(CanvasUtilities, AProgressBarOfNothingPossibleIsEmpty)
{
    auto& bar = Scene::Create("Bar").AddComponent<FilledProgressBar>();
    bar.filledImage = Add<Image>("Fill");
    bar.text = Add<TextLabel>("Label");
    bar.SetProgressAndText(3, 10);
    EXPECT_EQ(bar.filledImage->FillAmount(), 0.3f);
    EXPECT_EQ(bar.text->Text(), "3/10");
    // 3 of 0 cannot be divided, so the bar falls back to empty.
    bar.SetProgressAndText(3, 0);
    EXPECT_EQ(bar.filledImage->FillAmount(), 0.0f);
}

TEST_F(CanvasUtilities, ACopiedScaleStaysWhenItsModelIsGone)
{
    auto& copy = Scene::Create("Copy").AddComponent<CopyScale>();
    copy.transform = Scene::Create("Model").GetTransform();
    copy.transform->SetLocalScale({2, 3, 4});
    host.Step();
    // Several frames pass without the model, and the copy must keep the last scale it took.
    Scene::Destroy(copy.transform->GetSceneObject());
    host.Run(0.1f);
    EXPECT_EQ(copy.GetTransform().LocalScale(), (Vector3{2, 3, 4}));
}
