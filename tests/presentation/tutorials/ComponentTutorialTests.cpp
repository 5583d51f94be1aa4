/*
 * Checks when the tutorial components of a view run, which of them are recorded, and how the
 * example tutorial carries its box from one view to the next. The fixture opens a played game, and
 * showing a view through its presenter sets the lessons off. A Lesson counts its runs and waits
 * until isOver is set, so a test can keep one unfinished while it shows or closes views. Recorded
 * reads the names from the user settings.
 */
#include "engine/resources/Resources.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "meta/hud/MainLevelsPreGameView.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/tutorials/components/TestBaseTutorialComponent.h"
#include "presentation/tutorials/components/TutorialPersistableState.h"
#include "tests/support/InterfaceFixture.h"
#include "tests/support/PlayedGame.h"

#include <gmock/gmock.h>

namespace Client {
namespace {

using Engine::InterfaceFixture;
using Engine::Scene;
using KorvaneModules::CanvasViewPresentation::CanvasView;
using KorvaneModules::ViewFramework::IView;
using KorvaneModules::ViewPresentation::IViewPresenter;
using testing::ElementsAre;

/// Runs until it is told to end.
struct Lesson : BaseTutorialComponent {
    bool isDue = true;
    bool isOver = false;
    int runs = 0;

    bool CanRun() const override { return isDue; }
    Fibers::Routine Run() override
    {
        ++runs;
        while (!isOver)
            co_yield Fibers::NextFrame;
    }
    static void Describe(TypeDescription<Lesson>& type) { type.Is<BaseTutorialComponent>(); }
};

// Needs a type of its own because the records are made of view and type, as in "Map_Lesson" and
// "Map_OtherLesson".
struct OtherLesson final : Lesson {
    static void Describe(TypeDescription<OtherLesson>& type) { type.Is<Lesson>(); }
};

struct ComponentTutorial : PlayedGame, testing::Test {
    static void SetUpTestSuite()
    {
        // Repeating the tests in one process calls this again, and the types must not be added
        // twice.
        if (!Engine::Types::Find(typeid(Lesson)))
            Engine::Types::AddModule("com.vudaradidave.component-tutorials.tests").Add<Lesson, OtherLesson>();
    }

    ComponentTutorial()
    {
        Open();
        host.Run(1.0f); // until the cover has gone
    }

    static SceneObject& MakeView(const char* name)
    {
        return Scene::Create(name).AddComponent<CanvasView>().ViewObject();
    }
    void Show(const SceneObject& view) const { Get<IViewPresenter>()->ShowInstantly(view.Find<IView>()); }
    void Close(SceneObject& view) const
    {
        Get<IViewPresenter>()->HideInstantly(view.Find<IView>());
        Scene::Destroy(view);
    }
    std::vector<std::string> Recorded() const
    {
        return Get<Korvane::IUserSettings>()->GetSettings<TutorialPersistableState>()->CompletedTutorials;
    }
};

TEST_F(ComponentTutorial, ThoseOfAViewRunInTurnOnceEachAlsoWhenItIsShownAgainMeanwhile)
{
    SceneObject& view = MakeView("Map");
    auto& first = view.AddComponent<Lesson>();
    auto& second = view.AddComponent<OtherLesson>();
    const auto& below = Scene::Create("Legend", &view).AddComponent<Lesson>();
    Show(view);
    // The first lesson is still waiting, so this must neither start it again nor let the second
    // one begin.
    Show(view);
    EXPECT_EQ(first.runs, 1);
    EXPECT_EQ(second.runs, 0);

    first.isOver = second.isOver = true;
    // One step is enough for the first lesson to end and for the second to run through.
    host.Step();
    Show(view);
    EXPECT_EQ(first.runs, 1);
    EXPECT_EQ(second.runs, 1);
    // The lesson on the child object does not run; those on the view's own object do.
    EXPECT_EQ(below.runs, 0);

    QuitAndStartAgain();
    // Read after a restart, so the names must have been saved and loaded again.
    EXPECT_THAT(Recorded(), ElementsAre("Map_Lesson", "Map_OtherLesson"));
}

TEST_F(ComponentTutorial, OneWhoseViewIsGoneEndsOrIsSkippedAndLaterOnesStillRun)
{
    SceneObject& map = MakeView("Map");
    map.AddComponent<Lesson>();
    map.AddComponent<OtherLesson>();
    Show(map);
    SceneObject& shop = MakeView("Shop");
    shop.AddComponent<OtherLesson>().isDue = false;
    shop.AddComponent<Lesson>();
    Show(shop);

    Close(map);
    host.Run(0.1f);
    // Neither Lesson is ever told to end, yet both are recorded. The Map's OtherLesson is missing
    // because its view had gone before its turn came, and the Shop's because it was not due.
    EXPECT_THAT(Recorded(), ElementsAre("Map_Lesson", "Shop_Lesson"));
}

TEST_F(ComponentTutorial, TheExampleTakesItsBoxAlongToThePreGameView)
{
    const Ref<SceneObject> original = Scene::CreateTemplate("Map");
    original->AddComponent<CanvasView>();
    auto& authored = original->AddComponent<TestBaseTutorialComponent>();
    authored.textBoxToShow = Scene::CreateInTemplate("Box", *original);
    authored.textBoxToShow->AddComponent<Engine::UiRect>().FillParent();
    SceneObject& go = Scene::CreateInTemplate("Go", *original);
    go.AddComponent<Engine::Image>();
    authored.buttonToShow = go.AddComponent<Engine::Button>();

    SceneObject& map = Scene::Copy(original);
    // Box and button are taken from the copied component, since the copy is what gets shown and
    // tapped, not the template.
    const auto example = map.Find<TestBaseTutorialComponent>();
    const SceneObject& box = *example->textBoxToShow;
    EXPECT_FALSE(box.IsActive());
    Show(map);
    EXPECT_TRUE(box.IsActive());
    // Showing the view has moved the button into the box.
    EXPECT_EQ(example->buttonToShow->GetSceneObject().Parent(), &box);
    host.Run(0.6f); // until it takes presses
    host.Tap(example->buttonToShow->GetSceneObject());

    SceneObject& preGame = Scene::Copy(Engine::Resources::Load<SceneObject>("Views/Levels/MainLevelsPreGameView"));
    auto& helper = preGame.AddComponent<TestBaseTutorialHelper>();
    helper.button =
        InterfaceFixture::Add<Engine::Image>(preGame, "Next").GetSceneObject().AddComponent<Engine::Button>();
    // The box is to fill this object: its size of 800 by 600 is what the box is measured against
    // below.
    helper.darkOverlayParent =
        InterfaceFixture::Add<Engine::Image>(preGame, "Dark", {50, 50}, {800, 600}).GetTransform();
    Show(preGame);
    host.Step();
    EXPECT_EQ(box.Find<Engine::UiRect>()->Size(), (Vector2{800, 600}));
    // The box has left the map for the second view and now holds that view's button, while the
    // first button is switched off.
    EXPECT_EQ(helper.button->GetSceneObject().Parent(), &box);
    EXPECT_FALSE(example->buttonToShow->GetSceneObject().IsActive());
}

} // namespace
} // namespace Client
