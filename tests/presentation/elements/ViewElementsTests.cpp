/*
 * Toggles, view buttons, lists, object queries and the centred grid are checked by clicking real
 * Button components and by reading places after a laid-out frame. The fixture supplies a canvas
 * and host and adds helpers for buttons and lists. Handlers write into local vectors, so the tests
 * can check the order and the number of calls as well as the fact that they came.
 */
#include "engine/ui/Image.h"
#include "presentation/elements/ButtonBinderRegistry.h"
#include "presentation/elements/CanvasViewButtonBinderSystem.h"
#include "presentation/elements/CenteredGridLayoutGroup.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/elements/ToggleButton.h"
#include "presentation/elements/UIList.h"
#include "presentation/elements/ViewButton.h"
#include "tests/support/InterfaceFixture.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace Client;
using testing::ElementsAre;
using Query = SceneObjectQueryExtensions;

namespace {

// Notes the state as the handler sees it. The tap in the test turns the toggle from off to on and
// true is noted, so isEnabled has already changed when OnToggleClicked is called.
class NotingToggle final : public ToggleButton {
public:
    void OnToggleClicked() override { seen.push_back(isEnabled); }
    std::vector<bool> seen;
};

// The button registry is static and would carry entries from one test into the next, so it is
// reset on both sides of each test.
struct ViewElements : InterfaceFixture {
    ViewElements() { ButtonBinderRegistry::StaticReload(); }
    ~ViewElements() override { ButtonBinderRegistry::StaticReload(); }

    Button& AddButton(const std::string& name) { return Add<Image>(name).GetSceneObject().AddComponent<Button>(); }
    UIList& AddList()
    {
        auto& list = Scene::Create("List", &canvas->GetSceneObject()).AddComponent<UIList>();
        list.SetItemTemplate(Add<Image>("Row", {}, {50, 100}).GetUiRect());
        return list;
    }
};

} // namespace

// The second Initialize must replace the state and not add a second click handler. Two handlers
// would note two values and turn the toggle back.
TEST_F(ViewElements, AToggleCountsOneTapOnceThoughItIsInitialisedTwice)
{
    auto& toggle = Scene::Create("Toggle").AddComponent<NotingToggle>();
    toggle.button = AddButton("Button");
    toggle.disableIcon = Scene::Create("Off");
    toggle.Initialize(true);
    toggle.Initialize(false);
    EXPECT_TRUE(toggle.disableIcon->IsActive());
    toggle.button->Click();
    EXPECT_FALSE(toggle.disableIcon->IsActive());
    EXPECT_THAT(toggle.seen, ElementsAre(true));
}

// The local handler is heard before the system-wide event, hence click before Main. The empty
// entry and the object without a Button in additional are passed over.
TEST_F(ViewElements, AViewButtonCountsOneTapOnceOnAnyOfItsObjectsAlsoAfterItsHandlersWereGone)
{
    const CanvasViewButtonBinderSystem system;
    std::vector<std::string> heard;
    const Subscription all = system.canvasViewButtonEvents->ButtonClicked().Subscribe(
        [&heard](const Handle<Button>& button) { heard.push_back(button->GetSceneObject().Name()); });
    Button& main = AddButton("Main");
    Button& extra = AddButton("Extra");
    {
        ViewButton button;
        button.button = main.GetSceneObject();
        button.additional = {nullptr, Scene::Create("No button"), extra.GetSceneObject()};
        const Subscription dropped = button.Clicked().Subscribe([&heard] { heard.emplace_back("dropped"); });
        // Clear drops the handler subscribed above, so "dropped" is never noted, while a later
        // Clicked call must connect the buttons again without counting a tap twice.
        button.Clear();
        const Subscription kept = button.Clicked().Subscribe([&heard] { heard.emplace_back("click"); });
        main.Click();
        extra.Click();
        // The last tap was on Extra, but the line names the main button of the ViewButton.
        EXPECT_EQ(host.Lines().back().text, "ViewButton Main clicked");
    }
    main.Click(); // It has outlived its view.
    EXPECT_THAT(heard, ElementsAre("click", "Main", "click", "Extra", "Main"));
}

// The second data source replaces the first before a frame has passed, so only 10 + 0, 20 + 1 and
// 30 + 2 are bound. The spacing counts as item 0, which makes the last row item 3, at 40 + 2 * 100
// = 240 from the top, and the content 40 + 3 * 100 = 340 high.
TEST_F(ViewElements, AListStacksItsRowsOnceAFrameAndKeepsTheOldOnesUntilItEnds)
{
    UIList& list = AddList();
    EXPECT_TRUE(list.GetItems().empty());
    list.topSpacingTemplate = Add<Image>("Spacing", {}, {50, 40}).GetUiRect();
    std::vector<int> bound;
    list.SetBindMethod<int>([&bound](int index, UiRect&, const int& number) { bound.push_back(number + index); });
    list.SetDataSource(std::vector{1});
    list.SetDataSource(std::vector{10, 20, 30});
    host.Run(0.1f);
    EXPECT_THAT(bound, ElementsAre(10, 21, 32));
    EXPECT_FALSE(list.ItemTemplate()->GetSceneObject().IsActive());
    EXPECT_EQ(PlaceInParent(*list.Get(3)), (Rect{0, 240, 100, 100}));
    EXPECT_EQ(list.GetSceneObject().Find<ScrollArea>()->content->Size().y, 340);
    EXPECT_FALSE(list.Get(4));

    // Rebuilding adds four new items while the four old ones are still there until the frame ends,
    // so 8 are counted before the step and 4 after it.
    list.Rebuild();
    EXPECT_EQ(list.GetItems().size(), 8u);
    host.Step();
    EXPECT_EQ(list.GetItems().size(), 4u);
}

// Data and bind method meet only when the list is built, so the mismatch of float and int shows up
// while the host runs. Several frames pass, but one exception is expected.
TEST_F(ViewElements, AListNamesDataOfAnotherTypeOnce)
{
    UIList& list = AddList();
    list.SetDataSource(std::vector{1.5f});
    list.SetBindMethod<int>([](int, UiRect&, const int&) { });
    host.ExpectException("Invalid cast");
    host.Run(0.1f);
}

// Both names match PLAYBUTTON, and depth first finds the one under First before its later sibling
// of the root, although First is inactive. Asking for a Button passes over that object, since it
// has none, and goes on to the later one.
TEST_F(ViewElements, QueriesGoDepthFirstThroughInactiveObjectsAndIgnoreCase)
{
    SceneObject& root = Scene::Create("Root");
    SceneObject& first = Scene::Create("First", &root);
    SceneObject& deep = Scene::Create("PlayButton", &first);
    const Button& later = Scene::Create("playbutton", &root).AddComponent<Button>();
    first.SetActive(false);
    EXPECT_EQ(Query::Q(root, "ROOT").Get(), &root);
    EXPECT_EQ(Query::Q(root, "PLAYBUTTON").Get(), &deep);
    EXPECT_EQ(Query::Q<Button>(root, "PlayButton").Get(), &later);
    EXPECT_FALSE(Query::Q<Button>(root, "First"));

    TransformExtensions::DestroyChildrenImmediately(root.GetTransform());
    EXPECT_TRUE(root.Children().empty());
}

// Four cells of 100 fit into the width of 400. With 7 cells the last line holds 3, is 300 wide and
// starts at 50, so its last cell lies at 250. A full line ends with a cell at 300, and a single
// cell lies at (400 - 100) / 2 = 150.
TEST_F(ViewElements, TheLastLineOfACenteredGridStandsInTheMiddle)
{
    for (const auto [cells, lastLeft] : {std::pair(7, 250.0f), {8, 300.0f}, {1, 150.0f}}) {
        auto& grid = Add<CenteredGridLayoutGroup>("Grid", {}, {400, 200});
        grid.childAlignment = TextAlignment::Top;
        for (int i = 0; i < cells; ++i)
            Add<Image>(grid.GetSceneObject(), "Cell");
        host.Step();
        EXPECT_EQ(PlaceInParent(*grid.GetSceneObject().Children().back()->Find<UiRect>()).x, lastLeft) << cells;
    }
}
