/*
 * Drives the panels sample through screen changes, entrance movements and paging by swipe. The
 * scene logs each step of a change, and the fixture turns the new log lines into a list that the
 * tests compare in order. Positions are read from the scene objects after a set number of frames
 * or seconds, so most tests let things settle first.
 */
#include "samples/panels/PanelsScene.h"

#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/elements/UIList.h"
#include "presentation/preview/LayoutFaults.h"
#include "samples/panels/Movements.h"
#include "samples/panels/Pager.h"
#include "tests/support/RunCommand.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using Query = Client::SceneObjectQueryExtensions;

namespace {

struct PanelsScene : testing::Test {
    PanelsScene()
    {
        StartPanelsScene();
        // The star's component shows that the first screen is there; the tests need its parts from
        // the start.
        EXPECT_TRUE(host.RunUntil([] { return static_cast<bool>(Scene::FindAny<PanelsSample::Bounce>()); }, 1.0f));
    }

    static SceneObject& View() { return Scene::FindAny<Canvas>()->GetSceneObject(); }
    static SceneObject& Part(std::string_view name) { return *Query::Q(View(), name); }
    void Settle() { host.Run(1.5f); }
    void TapAndSettle(std::string_view name)
    {
        host.Tap(Part(name));
        Settle();
    }
    /// Since the last question.
    std::vector<std::string> Steps()
    {
        // linesRead stays where the last call stopped, so each call gives only the new steps.
        // "[Panels] out" is cut after its first space and becomes "out".
        std::vector<std::string> steps;
        for (; linesRead < host.Lines().size(); ++linesRead) {
            if (const std::string& text = host.Lines()[linesRead].text; text.starts_with("[Panels] "))
                steps.push_back(text.substr(text.find(' ') + 1));
        }
        return steps;
    }
    /// From the middle of the screen: three frames of the first step, five of the second, in pixels.
    void Swipe(Vector2 first, Vector2 second)
    {
        Vector2 finger = {270, 584};
        host.TouchDown(finger);
        for (int i = 0; i < 8; ++i) {
            host.Step();
            host.TouchMove(finger += i < 3 ? first : second);
        }
        // One more frame lets the last move take effect before the finger lifts.
        host.Step();
        host.TouchUp(finger);
        host.Run(0.6f);
    }

    TestHost host;
    size_t linesRead = 0;
};

} // namespace

TEST_F(PanelsScene, EveryChangeButTheInstantFirstGoesThroughHooksAndTransitionInOrder)
{
    const auto wholeChange =
        ElementsAre("pre-change", "out", "lost", "mid-change", "acquired", "in", "post-change", "ready");
    // The first screen appears at once, so it logs neither hooks nor a transition.
    EXPECT_THAT(Steps(), ElementsAre("acquired", "ready"));
    Settle();
    for (const char* const button : {"Lists", "Back", "Again"}) {
        TapAndSettle(button);
        EXPECT_THAT(Steps(), wholeChange) << button;
        EXPECT_THAT(Client::UI::LayoutFaults(View()), IsEmpty()) << button;
    }
    RunCommand("ChangeToSameScreen");
    Settle();
    EXPECT_THAT(Steps(), wholeChange);
    RunCommand("ChangeToSameScreen"); // It ends with the scene.
}

TEST_F(PanelsScene, HeadAndButtonsArriveOneAfterAnotherAndTheStarTurnsWhileItBounces)
{
    std::vector<std::string> arrived;
    for (int frame = 0; frame < 90; ++frame, host.Step()) {
        // The names are tried in the reverse of the expected order, so parts that arrived in the
        // same frame would be listed the wrong way round and fail the test.
        for (const char* const name : {"Again", "Somersault", "Lists", "Head"}) {
            const Vector3 place = Part(name).GetTransform().Position();
            if (std::abs(place.x) < 100 && place.y < 1389 && std::ranges::count(arrived, name) == 0)
                arrived.emplace_back(name);
        }
    }
    EXPECT_THAT(arrived, ElementsAre("Head", "Lists", "Somersault", "Again"));

    const Transform& star = Scene::FindAny<PanelsSample::Bounce>()->GetTransform();
    host.Tap(Part("Somersault"));
    host.Run(0.2f);
    const float height = star.LocalPosition().y;
    host.Run(0.1f);
    // Height and tilt are checked together: the star must still be moving up or down while it is
    // upside down.
    EXPECT_NE(star.LocalPosition().y, height);
    EXPECT_LT(star.Up().y, 0.0f);
}

TEST_F(PanelsScene, ADragKeepsToTheDirectionInWhichItBeganAndATapStillClicks)
{
    Settle();
    TapAndSettle("Lists");
    const Handle<PanelsSample::Pager> pager = Scene::FindAny<PanelsSample::Pager>();
    const auto scrolled = [](const char* page) {
        return Query::Q<ScrollArea>(Part(page))->content->AnchoredPosition().y;
    };

    // The finger goes (-60, 15) and then (-150, 300). The whole way is more down than sideways,
    // yet the page turns and its list stays, because the first frames went sideways.
    Swipe({-20, 5}, {-30, 60});
    EXPECT_EQ(pager->Page(), 1);
    EXPECT_NEAR(pager->content->AnchoredPosition().x, -1000, 0.01f);
    EXPECT_NEAR(scrolled("Coins"), 0, 0.01f);

    SceneObject& claim = *Query::Q(Query::Q<Client::UIList>(Part("Hearts"))->Get(2)->GetSceneObject(), "Claim");
    host.Tap(claim);
    // The claim takes effect, so the pager has not swallowed a tap made without a drag.
    EXPECT_FALSE(claim.Find<Button>()->isInteractable);

    // The reverse case: (-15, 60) and then (-225, 100). The finger ends further sideways, but the
    // drag began upright, so the list scrolls and the page stays.
    Swipe({-5, 20}, {-45, 20});
    EXPECT_NEAR(pager->content->AnchoredPosition().x, -1000, 0.01f);
    EXPECT_GT(scrolled("Hearts"), 300);
}
