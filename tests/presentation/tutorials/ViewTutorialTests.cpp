/*
 * Runs the tutorial systems over small views written as JSON by the test itself, without the rest
 * of the game. A test defines its tutorials, calls Start to build the systems, and then shows and
 * closes views, since a change of views is what lets a tutorial begin. Taps and key presses
 * complete the steps, and the result is read from the running tutorial, the overlay, the record of
 * completed ones and the analytics events. Small types at the top stand for what a game plugs in:
 * a condition, a blocker, a slow view, a model with its own record. Definitions must be written
 * before Start, and models, blockers and handlers are added after it.
 */
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "engine/ui/Button.h"
#include "fibers/FiberCtrl.h"
#include "presentation/elements/UIList.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/ClientUISystemComposer.h"
#include "presentation/tutorials/content/TutorialOverlayView.h"
#include "presentation/tutorials/content/ViewTutorialsSystem.h"
#include "presentation/tutorials/cutouts/CutoutSurfacesSystem.h"
#include "presentation/tutorials/views/ITutorialDataProvider.h"
#include "presentation/tutorials/views/TutorialCheck.h"
#include "presentation/tutorials/views/TutorialDefinition.h"
#include "presentation/tutorials/views/ViewTutorialsConfiguration.h"
#include "presentation/tutorials/views/ViewTutorialsSystemComposer.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsManager.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/StandInAnalytics.h"
#include "tests/support/WrittenContent.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace KorvaneModules::ViewTutorials {
namespace {

using Engine::Scene;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;
using ViewFramework::IView;

// Tap and PressAKey wait this long before they act. Together with the tenth of a second that
// follows, a key press takes 0.65 seconds, a number that the timing test below relies on.
constexpr float UntilViewsTakePresses = 0.55f; // seconds

// A condition that a test can switch. The counter tells real starts apart from mere questions
// whether the tutorial could run.
struct Weather final : ITutorialCondition {
    bool isFine = true;
    int starts = 0;

    bool CanRun() const override { return isFine; }
    void TutorialIsAboutToRun() override { ++starts; }
    static void Describe(TypeDescription<Weather>& type) { type.Attribute(TutorialConditionIdAttribute("Weather")); }
};

// Has no Describe and so no id, which the registry must refuse.
struct Nameless final : ITutorialCondition {
    bool CanRun() const override { return true; }
    void TutorialIsAboutToRun() override { }
};

// Blocks tutorials until a test clears the flag, whatever their own conditions say.
struct Holiday final : ITutorialBlocker {
    bool isOn = true;
    bool ShouldBlockTutorials() const override { return isOn; }
};

// Announces that it is ready when a test calls ViewIsReadyForTutorial, so a test can decide how
// long a tutorial has to wait for it.
struct SlowView final : CanvasViewPresentation::CanvasView, ITutorialViewReady {
    Event<> ready;

    Event<>& OnViewReady() override { return ready; }
    void ViewIsReadyForTutorial() override { ready.Raise(); }
    static void Describe(TypeDescription<SlowView>& type) { type.Is<CanvasView>(); }
};

struct PriceTag final : Component, ITutorialDataProviderElement {
    std::string provider;
    // Not read from the template. It stays zero unless a data provider fills it in.
    int price = 0;

    std::string GetID() const override { return provider; }
    static void Describe(TypeDescription<PriceTag>& type)
    {
        type.Is<Component>().Stored<&PriceTag::provider>("provider");
    }
};

/// A model that brings its own provider and handler, and keeps its own record.
struct Grocer final : ITutorialModel,
                      ITutorialPersistLogic,
                      ITutorialDataProvider,
                      ITutorialViewEventHandler,
                      std::enable_shared_from_this<Grocer> {
    bool isCompleted = false;
    std::vector<std::string> heard;

    Ref<ITutorialPersistLogic> CreatePersistLogic(Ref<TutorialStateGetter>, const std::string&) override
    {
        // Grocer is its own record, so completion is kept in isCompleted. Sharing itself like this
        // works for objects made by MakeRef; for one on the stack shared_from_this would throw.
        return shared_from_this();
    }
    void OnTutorialWillStart(
        ITutorialViewEventHandlerRegistry& handlers, ITutorialDataProviderRegistry& providers) override
    {
        // Registers itself when its tutorial is about to start, under the ids "Bell" and "Prices"
        // given below. Definitions and content elements then reach it through those names.
        handlers.AddEventHandler(shared_from_this());
        providers.AddDataProvider(shared_from_this());
    }
    bool HasCompletedTutorial() const override { return isCompleted; }
    void AddCompletedTutorial() override { isCompleted = true; }
    void RemoveCompletedTutorial() override { isCompleted = false; }
    void InitializeElement(ITutorialDataProviderElement& element) override
    {
        // The cast to a reference throws if an element of another type asks for this provider.
        dynamic_cast<PriceTag&>(element).price = 7;
    }
    void OnTutorialStarted(Handle<IView> view) override { heard.push_back("start " + view->ViewObject().CleanName()); }
    void OnTutorialEnded(Handle<IView> view) override { heard.push_back("end " + view->ViewObject().CleanName()); }

    static void Describe(TypeDescription<Grocer>& type)
    {
        type.Attribute(TutorialModelIdAttribute("Grocer"))
            .Attribute(TutorialDataProviderIdAttribute("Prices"))
            .Attribute(TutorialEventHandlerIdAttribute("Bell"));
    }
};

/// Does something once, when the first tutorial ends.
struct Sequel final : ITutorialEventHandler<TutorialDefinition> {
    std::function<void()> action;

    void OnStarted(const TutorialDefinition&) override { }
    void OnEnded(const TutorialDefinition&) override
    {
        // The action is taken out before it runs. It may show a view and so start another
        // tutorial, whose end then finds nothing left to do.
        if (const std::function<void()> once = std::exchange(action, nullptr))
            once();
    }
};

// One object plays the repository, its getter and the factory, which is why Start passes it twice.
struct Tuning final : Configuration::IConfigurationRepository,
                      Configuration::IConfigurationRepositoryGetter,
                      Configuration::IConfigurationGetterFactory,
                      std::enable_shared_from_this<Tuning> {
    Event<> updated;

    int32_t GetVersion() const override { return 1; }
    Event<>& ConfigurationUpdated() override { return updated; }
    // Whatever type is asked for, the answer is a tutorial configuration with its default values.
    Engine::AnyRef FindConfig(Engine::TypeId) const override { return MakeRef<ViewTutorialsConfiguration>(); }
    Ref<IConfigurationRepositoryGetter> RepositoryGetter() const override
    {
        // In a const method shared_from_this yields a pointer to const, while the interface wants
        // a mutable one.
        return std::const_pointer_cast<Tuning>(shared_from_this());
    }
};

/// The tutorial systems without the game, over two views: "Home", and "Shop" with a row of three buttons.
class ViewTutorial : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        // The type registry outlives the suite. When the tests are repeated in one process, the
        // types are already there and must not be added again.
        if (!Engine::Types::Find(typeid(Weather)))
            Engine::Types::AddModule("com.vudaradidave.tutorials.tests").Add<Weather, SlowView, PriceTag, Grocer>();
    }

    // Writes the content that most tests share: the overlay, the views and two steps. "Press" ends
    // on any press, "Click" on a click of Row/Buy.
    ViewTutorial()
    {
        content.Write("Shaders/Lit.glsl", "");
        content.Write("CutoutSurfaces/Cutout.json", R"({"kind": "material"})");
        // The shade is no touch target. A tap that gets nowhere during a step is therefore refused
        // by the step and not swallowed by the shade.
        WriteTemplate("ViewTutorials/TutorialOverlayView",
            R"({"type": "TutorialOverlayView", "cutoutSurface": "#Shade"})",
            R"({"name": "Shade", "components": [{"type": "TextureImage", "isTouchTarget": false}]})");
        WriteTemplate("Home", R"("CanvasView")", ButtonAt("Door", 0, 900));
        WriteTemplate("HomeSlow", R"("SlowView")");
        // The backdrop fills the view and takes the touches that miss its buttons. The row lies at
        // y -500, so Buy has its middle at (-300, -500), well away from the Door of Home at y 900.
        WriteTemplate("Shop", R"("CanvasView")",
            R"({"name": "Backdrop", "rect": {"anchor": "Fill"}, "components": ["Image"]},
            {"name": "Row", "rect": {"size": [1000, 200], "position": [0, -500]}, "children": [)"
                + ButtonAt("Buy", -300, 0) + "," + ButtonAt("BuyMore", 0, 0) + "," + ButtonAt("Leave", 300, 0) + "]}");
        WriteTemplate("Press", R"("TutorialStepContent", "TutorialCompleteStepOnAnyPress")");
        WriteTemplate("Click", R"("TutorialStepContent",
            {"type": "TutorialElementButtonClick", "triggerStepCompleteViewElementPath": {"elementPath": "Row/Buy"}})");
    }

    // The position counts from the parent, so a button inside the row moves with it. Doubled
    // braces are how fmt writes a single one.
    static std::string ButtonAt(const char* name, int x, int y)
    {
        return fmt::format(
            R"({{"name": "{}", "rect": {{"size": [200, 200], "position": [{}, {}]}}, "components": ["Image", "Button"]}})",
            name, x, y);
    }
    void WriteTemplate(const std::string& name, const std::string& components, const std::string& children = "") const
    {
        // Both lists are pasted into JSON arrays, so several entries have to come joined with
        // commas.
        content.Write(name + ".json",
            fmt::format(
                R"({{"kind": "template", "rect": {{}}, "components": [{}], "children": [{}]}})", components, children));
    }
    /// `steps`: of each its view and its content.
    void Define(const std::string& name, const std::vector<std::pair<std::string, std::string>>& steps,
        std::map<std::string, std::string> fields = {})
    {
        // Inserting into a map leaves existing keys alone, so what a test passes in wins over
        // these defaults.
        fields.insert(
            {{"persistId", name}, {"persistBehaviour", "OnFinish"}, {"tutorialModelId", "DefaultTutorialModel"}});
        std::vector<std::string> stepTexts;
        for (const auto& [view, step] : steps) {
            // The content's name serves as the step's name too, which is why the reports read
            // "Press Started".
            stepTexts.push_back(fmt::format(
                R"({{"stepName": "{1}", "viewName": "{0}", "tutorialStepContentName": "{1}"}})", view, step));
        }
        std::string text =
            fmt::format(R"("kind": "data", "type": "TutorialDefinition", "steps": [{}])", fmt::join(stepTexts, ","));
        for (const auto& [key, value] : fields)
            text += fmt::format(R"(, "{}": "{}")", key, value);
        content.Write(name + ".json", "{" + text + "}");
        // The database is written anew with each definition and lists them in the order of the
        // calls. That order matters, because the first tutorial that can run is the one that
        // starts.
        names.push_back("\"@" + name + "\"");
        content.Write("TutorialsDatabase.json",
            fmt::format(R"({{"kind": "data", "type": "TutorialsDatabase", "tutorialDefinitions": [{}]}})",
                fmt::join(names, ",")));
    }

    // Builds from the bottom up: the engine, the user interface, the game's part, then the
    // tutorials that use both. To be called after the last Define and before anything is shown.
    void Start()
    {
        host = &content.Start();
        ui.emplace();
        game.emplace(ui->viewPresenter, ui->cameraStack, CutoutSurfaces::CutoutSurfacesSystem().cutoutSurfaceFactory);
        const auto tuning = MakeRef<Tuning>();
        const auto analytics = MakeRef<Analytics::StandInAnalytics>();
        // Listens before the tutorials exist, so no event of theirs is missed.
        events.emplace(*analytics);
        system.emplace(game->loaderFactory, game->viewQuery, tuning, tuning,
            UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities()), analytics);
        system->tutorialConditionRegistry->AddCondition(weather);
    }

    Handle<IView> Show(const std::string& name) const
    {
        const Handle<IView> view = Scene::Copy(Engine::Resources::Load<IView>(name));
        // Tutorials are considered within this call, so a test can ask for the running one right
        // after it.
        ui->viewPresenter->ShowInstantly(view);
        return view;
    }
    void Close(const Handle<IView>& view) const
    {
        // Hides first and destroys afterwards. Tests that want just one of the two call it
        // themselves.
        ui->viewPresenter->HideInstantly(view);
        Scene::Destroy(view->ViewObject());
    }
    static Engine::Button& ButtonOf(const Handle<IView>& view, const char* path)
    {
        // Neither the path nor the button is checked, so both must exist in the view.
        return *view->ViewObject().FindDescendant(path)->Find<Engine::Button>();
    }
    /// Whether that has clicked it.
    bool Tap(Engine::Button& button) const
    {
        bool isClicked = false;
        const Subscription clicked = button.Clicked().Subscribe([&] { isClicked = true; });
        // A view that has just appeared does not take presses yet. Without the wait a tap would
        // fail for that reason and prove nothing about the tutorial.
        host->Run(UntilViewsTakePresses);
        host->Tap(button.GetSceneObject());
        host->Run(0.1f);
        return isClicked;
    }
    void PressAKey() const
    {
        host->Run(UntilViewsTakePresses);
        host->Press(Engine::Key::Space);
        // The key stays down for one frame, so that the press is seen before it is released.
        host->Step();
        host->Release(Engine::Key::Space);
        host->Run(0.1f);
    }

    std::string Running() const
    {
        const Ref<TutorialDefinition> running = system->tutorials->RunningTutorial();
        return running ? running->Name() : "";
    }
    bool IsCompleted(const std::string& persistId) const
    {
        return system->tutorialPersistence->HasCompletedTutorial(persistId);
    }
    static Handle<Client::TutorialOverlayView> Overlay() { return Scene::FindAny<Client::TutorialOverlayView>(); }
    std::vector<std::string> Reported() const
    {
        std::vector<std::string> lines = events->Names();
        for (size_t i = 0; i < lines.size(); ++i) {
            // Turns a step event into its name and action, such as "Press Started". Names and
            // values share the same index, so the lines keep the order of the events.
            if (lines[i] == "tutorialStep")
                lines[i] = *events->Value(i, "TutorialStepName") + " " + *events->Value(i, "StepAction");
        }
        return lines;
    }

    // Members are destroyed in reverse order: the tutorial system goes first, then what it was
    // built on, and the content with the engine last.
    WrittenContent content;
    std::vector<std::string> names;
    // Belongs to the content and is null until Start.
    Engine::TestHost* host = nullptr;
    const Ref<Weather> weather = MakeRef<Weather>();
    std::optional<Client::ScreenManagement::ClientUISystemComposer> ui;
    std::optional<Client::ViewTutorialsSystem> game;
    std::optional<LoggedEvents> events;
    std::optional<ViewTutorialsSystemComposer> system;
};

TEST_F(ViewTutorial, TheFirstThatCanRunStartsAndTheNextWaitsForAnotherChangeOfViews)
{
    // Of these, just "First" can start over Home: "Empty" has no steps, "Off" is disabled by its
    // condition and "Elsewhere" wants another view. "Second" could run as well, but comes later in
    // the list.
    Define("Empty", {});
    Define("Off", {{"Home", "Press"}}, {{"tutorialConditionId", "ViewTutorials/DisableTutorial"}});
    Define("Elsewhere", {{"Shop", "Press"}}, {{"persistId", "First"}});
    Define("First", {{"Home", "Press"}});
    // "Ho" is a part of the name Home, which is enough to match. As it is never recorded, this
    // tutorial can run again and again.
    Define("Second", {{"Ho", "Press"}}, {{"tutorialConditionId", "Weather"}, {"persistBehaviour", "Never"}});
    Start();
    Show("Home");
    EXPECT_EQ(Running(), "First");
    EXPECT_TRUE(Overlay());
    EXPECT_FALSE(IsCompleted("First"));
    PressAKey();
    // "Second" could run now, yet nothing starts until the views change.
    EXPECT_EQ(Running(), "");
    EXPECT_THAT(Reported(), ElementsAre("tutorialStarted", "Press Started", "Press Ended", "tutorialEnded"));
    EXPECT_EQ(weather->starts, 0);

    for (const bool isFine : {true, false, true}) {
        weather->isFine = isFine;
        // Opening Shop starts nothing, and closing it brings Home back to the top, which is the
        // change that "Second" waits for. It runs on two of the three turns, hence the count of
        // two.
        Close(Show("Shop")); // Its tutorial shares the completion of the first.
        EXPECT_EQ(Running(), isFine ? "Second" : "");
        PressAKey();
    }
    EXPECT_EQ(weather->starts, 2);

    // Once the shared record is gone, the tutorial for Shop may run at last.
    system->tutorialPersistence->RemoveCompletedTutorial("First");
    Show("Shop");
    EXPECT_EQ(Running(), "Elsewhere");
}

TEST_F(ViewTutorial, OneWhoseNextViewIsNotOnTopEndsAndCountsOnlyIfItIsRecordedAtItsStart)
{
    // The second step wants Shop, but Home stays on top, so both tutorials break off after their
    // first step. "Early" was recorded when it began, "Late" would have been at its finish.
    const std::vector<std::pair<std::string, std::string>> steps = {{"Home", "Press"}, {"Shop", "Click"}};
    Define("Early", steps, {{"persistBehaviour", "OnStart"}});
    Define("Late", steps);
    Start();
    const Handle<IView> home = Show("Home");
    EXPECT_TRUE(IsCompleted("Early"));
    PressAKey();
    EXPECT_THAT(Reported(), ElementsAre("tutorialStarted", "Press Started", "Press Ended", "tutorialEnded"));

    // Showing the same view again counts as a change. "Early" is already recorded, so the turn
    // passes to "Late".
    ui->viewPresenter->ShowInstantly(home);
    EXPECT_EQ(Running(), "Late");
    PressAKey();
    EXPECT_FALSE(IsCompleted("Late"));
}

TEST_F(ViewTutorial, GoesOnOverTheViewThatItsButtonOpens)
{
    WriteTemplate("Enter", R"("TutorialStepContent",
        {"type": "TutorialElementButtonClick", "triggerStepCompleteViewElementPath": {"elementPath": "Door"}})");
    Define("Errand", {{"Home", "Enter"}, {"Shop", "Click"}});
    Start();
    const Handle<IView> home = Show("Home");
    Handle<IView> shop;
    // The button's own listener replaces Home by Shop during the click. The step must still count
    // the click, and the tutorial must find its next view on top.
    ButtonOf(home, "Door").AddListener([&] {
        Close(home); // before the step has heard of the click
        shop = Show("Shop");
    });
    Tap(ButtonOf(home, "Door"));
    // The step asks for Row/Buy, and Row/BuyMore contains that path, so this button completes the
    // step as well.
    EXPECT_TRUE(Tap(ButtonOf(shop, "Row/BuyMore"))) << "Its path holds that of the step";
    EXPECT_THAT(Reported(),
        ElementsAre(
            "tutorialStarted", "Enter Started", "Enter Ended", "Click Started", "Click Ended", "tutorialEnded"));
    EXPECT_TRUE(IsCompleted("Errand"));
}

TEST_F(ViewTutorial, WhileAStepRunsNoTouchReachesAnotherButtonOrAViewBelow)
{
    Define("Errand", {{"Shop", "Click"}});
    Start();
    const Handle<IView> home = Show("Home");
    const Handle<IView> shop = Scene::Copy(Engine::Resources::Load<IView>("Shop"));
    // Switched off before the view is shown. The step has to enable the button that it waits for,
    // or it could not be completed.
    ButtonOf(shop, "Row/Buy").SetEnabled(false);
    ui->viewPresenter->ShowInstantly(shop);
    EXPECT_FALSE(Tap(ButtonOf(home, "Door")));
    EXPECT_FALSE(Tap(ButtonOf(shop, "Row/Leave")));
    EXPECT_EQ(Running(), "Errand");

    EXPECT_TRUE(Tap(ButtonOf(shop, "Row/Buy")));
    EXPECT_EQ(Running(), "");
    EXPECT_TRUE(Tap(ButtonOf(shop, "Row/Leave")));
    EXPECT_TRUE(Tap(ButtonOf(shop, "Row/Buy"))) << "What a step has enabled stays so";
    EXPECT_FALSE(Tap(ButtonOf(home, "Door"))) << "The backdrop takes touches again";
    // Without the backdrop nothing of Shop lies over the Door, so the touch falls through to Home.
    Scene::Destroy(shop->ViewObject().FindDescendant("Backdrop"));
    EXPECT_TRUE(Tap(ButtonOf(home, "Door")));
}

TEST_F(ViewTutorial, WhatComesIntoTheViewDuringAStepIsOffTooAndWorksAfterwards)
{
    WriteTemplate("Pay", R"("TutorialStepContent",
        {"type": "TutorialElementButtonClick", "triggerStepCompleteViewElementPath": {"elementPath": "Till"}})");
    WriteTemplate("Market", R"("CanvasView")",
        ButtonAt("Till", 0, -500) + "," + ButtonAt("Offer", 0, 900) + R"(,
        {"name": "List", "rect": {"size": [200, 400]}, "components": [{"type": "UIList", "itemTemplate": "#Row"}],
         "children": [)"
            + ButtonAt("Row", 0, 0) + "]}");
    Define("Errand", {{"Market", "Pay"}});
    Start();
    const Handle<IView> market = Scene::Copy(Engine::Resources::Load<IView>("Market"));
    SceneObject& offer = *market->ViewObject().FindDescendant("Offer");
    Client::UIList& list = *market->ViewObject().FindDescendant("List")->Find<Client::UIList>();
    // Hidden until the step has begun, so that the step cannot have found it active at its start.
    // The row of the list does not exist at all before its data arrives.
    offer.SetActive(false);
    ui->viewPresenter->ShowInstantly(market);
    offer.SetActive(true);
    // The rows need no content, so binding does nothing. One item makes one row, which is there
    // after the short run below.
    list.SetBindMethod<int>([](int, Engine::UiRect&, const int&) { });
    list.SetDataSource(std::vector{1});
    host->Run(0.1f);

    Engine::Button& row = *list.Get(0)->GetSceneObject().Find<Engine::Button>();
    EXPECT_FALSE(Tap(*offer.Find<Engine::Button>()));
    EXPECT_FALSE(Tap(row));
    EXPECT_TRUE(Tap(ButtonOf(market, "Till")));
    EXPECT_EQ(Running(), "");
    EXPECT_TRUE(Tap(*offer.Find<Engine::Button>()));
    EXPECT_TRUE(Tap(row));
}

TEST_F(ViewTutorial, AStepWhoseViewIsGoneEndsAndUnloadsAndItsTutorialIsNotCompleted)
{
    // Waits a minute, far longer than the test takes, so it is the loss of the view that ends it.
    WriteTemplate("Patient", R"({"type": "TutorialStepContent", "waitTime": 60})");
    Define("Errand", {{"Shop", "Click"}});
    Define("Wait", {{"Home", "Patient"}});
    Start();
    // Hidden and destroyed, just hidden, just destroyed. With two tutorials, one waiting for a
    // click and one for time, that makes six runs.
    const std::function<void(Handle<IView>)> waysToGo[] = {
        [this](Handle<IView> view) { Close(view); },
        [this](Handle<IView> view) { ui->viewPresenter->HideInstantly(view); },
        [](Handle<IView> view) { Scene::Destroy(view->ViewObject()); },
    };
    for (const auto& [viewName, tutorial] : {std::pair("Shop", "Errand"), std::pair("Home", "Wait")}) {
        for (const auto& go : waysToGo) {
            // Each run is judged by its own events alone.
            events->Clear();
            const Handle<IView> view = Show(viewName);
            EXPECT_EQ(Running(), tutorial);
            go(view);
            host->Run(0.2f);
            EXPECT_FALSE(Overlay());
            EXPECT_THAT(
                Reported(), ElementsAre("tutorialStarted", HasSubstr("Started"), HasSubstr("Ended"), "tutorialEnded"));
            EXPECT_FALSE(IsCompleted(tutorial));
        }
    }
}

TEST_F(ViewTutorial, AViewThatGoesBetweenTwoStepsDoesNotHoldUpLaterTutorials)
{
    Define("Errand", {{"Shop", "Press"}, {"Shop", "Click"}});
    Start();
    const Handle<IView> shop = Show("Shop");
    host->Run(UntilViewsTakePresses);
    // Pressed by hand, because PressAKey would run on for a tenth of a second and could pass the
    // gap between the steps. The wait ends when the first overlay is gone, and the view is closed
    // right there.
    host->Press(Engine::Key::Space);
    ASSERT_TRUE(host->RunUntil([] { return !Overlay(); }, 1.0f));
    Close(shop);
    host->Run(0.1f);
    EXPECT_EQ(Running(), "");
    EXPECT_FALSE(IsCompleted("Errand"));
}

TEST_F(ViewTutorial, AViewThatIsShownAsOneEndsGetsItsOwn)
{
    Define("Welcome", {{"Home", "Press"}});
    Define("Errand", {{"Shop", "Click"}});
    Start();
    Handle<IView> shop;
    const auto sequel = MakeRef<Sequel>();
    // Shows Shop while the end of "Welcome" is still being announced. That change of views must
    // not be lost, although one tutorial is just finishing.
    sequel->action = [&] { shop = Show("Shop"); };
    system->tutorialDefinitionEventHandlerRegistry->AddEventHandler(sequel);
    Show("Home");
    PressAKey();
    ASSERT_EQ(Running(), "Errand");
    EXPECT_TRUE(Tap(ButtonOf(shop, "Row/Buy")));
    EXPECT_FALSE(Overlay());
    EXPECT_TRUE(IsCompleted("Welcome") && IsCompleted("Errand"));
}

TEST_F(ViewTutorial, OneThatIsEndedFromOutsideLeavesItsViewAsItWas)
{
    Define("Errand", {{"Shop", "Click"}, {"Shop", "Press"}});
    Start();
    const Handle<IView> shop = Show("Shop");
    // Stops the fibers in the middle of the first step. The end must still be reported, the
    // overlay removed and the buttons of the view given back, and the second step must not begin.
    FiberCtrl::TerminateAll();
    EXPECT_FALSE(Overlay());
    EXPECT_EQ(Running(), "");
    EXPECT_EQ(Reported().back(), "tutorialEnded");
    EXPECT_TRUE(Tap(ButtonOf(shop, "Row/Leave")));
}

TEST_F(ViewTutorial, AStepWithoutItsContentIsSkippedAndLoggedAndSwitchesNothingOff)
{
    Define("Errand", {{"Shop", "Missing"}, {"Shop", "Press"}});
    Start();
    // Announced before the view is shown, since the step is tried within that call.
    host->ExpectError("no step content \"Missing\"");
    const Handle<IView> shop = Show("Shop");
    EXPECT_TRUE(ButtonOf(shop, "Row/Leave").IsEnabled());
    // One frame later the second step is there, so the skipped one did not end the tutorial.
    host->Step();
    EXPECT_TRUE(Overlay());
}

TEST_F(ViewTutorial, AStepEndsWhenAnyOrAllOfItsConditionsHold)
{
    const std::string both =
        R"("TutorialCompleteStepOnAnyPress", {"type": "TutorialCompleteStepOnTimeout", "waitTime": 2})";
    // Each case has its components, whether a key is pressed early, and the time after which the
    // step should be over. With "All", a press at 0.65 seconds still waits for the timeout at 2.
    // With a waitTime of 1, the early press is lost and the two seconds count from there, which
    // gives 3.
    const struct {
        std::string components;
        bool pressesSoon;
        float seconds;
    } cases[] = {
        {R"("TutorialStepContent", )" + both, true, 0.65f}, {R"("TutorialStepContent", )" + both, false, 2.0f},
        {R"({"type": "TutorialStepContent", "conditionType": "All"}, )" + both, true, 2.0f},
        {R"({"type": "TutorialStepContent", "waitTime": 1}, )" + both, true, 3.0f}, // too early to count
        {R"("TutorialStepContent")", false, 0.0f},
        {R"("TutorialStepContent", "TutorialElementButtonClick")", true, 0.65f}, // no button: any press
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        WriteTemplate(fmt::format("Step{}", i), cases[i].components);
        Define(fmt::format("Tutorial{}", i), {{"Home", fmt::format("Step{}", i)}});
    }
    Start();
    // The tutorials share one view and are taken in order. Each is recorded when it finishes, so
    // the next showing of Home starts the next case, and a step that did not end would upset those
    // after it.
    for (const auto& c : cases) {
        Show("Home");
        float seconds = 0.0f;
        if (c.pressesSoon) {
            PressAKey();
            // PressAKey has already let this much time go by, so the count starts there.
            seconds += UntilViewsTakePresses + 0.1f;
        }
        // Gives up after five seconds, so a step that does not end fails the comparison instead of
        // hanging the test.
        for (; Overlay() && seconds < 5.0f; seconds += 1.0f / 60.0f)
            host->Step();
        EXPECT_NEAR(seconds, c.seconds, 0.1f) << c.components;
    }
}

TEST_F(ViewTutorial, ALiftedElementKeepsItsLookAndComesBackToItsPlaceAndAFollowerStaysOnIt)
{
    WriteTemplate("Lift", R"("TutorialStepContent", "TutorialCompleteStepOnAnyPress")", R"(
        {"name": "Hand", "rect": {"position": [0, 0, 5]}, "components": [
            {"type": "TutorialElementFollower", "followTutorialViewElementPath": {"elementPath": "Row/Buy"}}]},
        {"name": "Stage", "rect": {"size": [10, 10], "position": [70, 70]}, "components": [
            {"type": "TutorialElementHighlightByLayer", "elementPathToHighlight": {"elementPath": "Row/Buy"},
             "parentForHighlight": "#."}]})");
    Define("Errand", {{"Shop", "Lift"}}, {{"persistBehaviour", "Never"}});
    Start();
    const Handle<IView> shop = Scene::Copy(Engine::Resources::Load<IView>("Shop"));
    const Handle<Engine::UiRect> buy = ButtonOf(shop, "Row/Buy").GetSceneObject().Find<Engine::UiRect>();
    // Stretched over the height of its parent, the button gets 200 from the row and 200 of its
    // own, 400 in all. Under the stage, which is 10 high, it would shrink unless the lifting made
    // up for it.
    buy->SetAnchors({0.5f, 0.0f}, {0.5f, 1.0f});
    ui->viewPresenter->ShowInstantly(shop);
    const auto expectOn = [&](const SceneObject& view) {
        EXPECT_TRUE(buy->GetSceneObject().IsBelow(view));
        EXPECT_EQ(buy->GetSceneObject().Layer(), view.Layer());
        // The middle is at (-300, -500), the width 200 and the height 400, so the lower left
        // corner lies at (-400, -700), both when lifted and when back.
        EXPECT_LT(Distance(buy->WorldCorners()[0], Vector3{-400.0f, -700.0f, 0.0f}), 0.1f);
    };
    expectOn(Overlay()->ViewObject());
    const Transform& hand = Overlay()->ViewObject().FindDescendant("Lift(Clone)/Hand")->GetTransform();
    // The follower takes over x and y from the button and keeps its own depth of 5.
    EXPECT_LT(Distance(hand.Position(), Vector3{-300.0f, -500.0f, 5.0f}), 0.1f);

    PressAKey();
    expectOn(shop->ViewObject());
    // Back in front of its two neighbours in the row, where it came from.
    EXPECT_EQ(buy->GetSceneObject().SiblingIndex(), 0);

    ui->viewPresenter->ShowInstantly(shop);
    // Closed while the button is lifted out of it again. The button must go with its view,
    // although it lies under the overlay at that moment.
    Close(shop);
    host->Run(0.2f);
    EXPECT_FALSE(buy);
}

TEST_F(ViewTutorial, NoneStartsWhileABlockerHoldsOrBeforeItsViewIsReady)
{
    Define("Welcome", {{"Home", "Press"}});
    Start();
    const auto holiday = MakeRef<Holiday>();
    system->tutorialBlockerRegistry->RegisterTutorialBlocker(holiday);
    // Nothing may start here, because the blocker still holds.
    Close(Show("Home"));
    holiday->isOn = false;
    const Handle<SlowView> slow = Engine::Cast<SlowView>(Show("HomeSlow"));
    // Another change of views while the slow one is not ready. It must not lead to a second
    // subscription, hence the single handler below.
    Close(Show("Shop"));
    EXPECT_THAT(Reported(), testing::IsEmpty());
    EXPECT_EQ(slow->ready.HandlerCount(), 1u);
    slow->ViewIsReadyForTutorial();
    EXPECT_EQ(Running(), "Welcome");
}

TEST_F(ViewTutorial, AModelFillsTheContentHearsOfItsViewAndKeepsTheRecordAndAnUnknownOneKeepsNone)
{
    // The first tag names a provider that nobody offers and keeps its zero. The second is inactive
    // and must be filled in nevertheless.
    WriteTemplate("Offer",
        R"("TutorialStepContent", "TutorialCompleteStepOnAnyPress", {"type": "PriceTag", "provider": "Nobody"})",
        R"({"name": "Tag", "active": false, "components": [{"type": "PriceTag", "provider": "Prices"}]})");
    Define("Errand", {{"Shop", "Offer"}}, {{"tutorialModelId", "Grocer"}, {"tutorialEventsId", "Bell"}});
    Define("Lost", {{"Home", "Press"}}, {{"tutorialModelId", "Nobody"}, {"persistBehaviour", "OnStart"}});
    Start();
    const auto grocer = MakeRef<Grocer>();
    // Added before the view is shown, since the definition looks for its model by id when it
    // starts.
    system->tutorialModelRegistry->AddModel(grocer);
    Show("Shop");
    const std::vector<Handle<PriceTag>> tags = Scene::FindAll<PriceTag>();
    EXPECT_EQ(tags.at(0)->price, 0);
    EXPECT_EQ(tags.at(1)->price, 7);
    PressAKey();
    EXPECT_THAT(grocer->heard, ElementsAre("start Shop", "end Shop"));
    EXPECT_TRUE(grocer->isCompleted);

    Show("Home");
    EXPECT_EQ(Running(), "Lost");
    // It was to be recorded at its start, but without a known model there is nothing that keeps
    // the record.
    EXPECT_FALSE(IsCompleted("Lost"));
}

TEST_F(ViewTutorial, IdsThatAreMissingTakenOrUnknownAreNamed)
{
    Define("Errand", {{"Shop", "Press"}}, {{"tutorialConditionId", "Tide"}});
    Start();
    // Start has already added this very condition, so a second time is one too many.
    EXPECT_THAT([this] { system->tutorialConditionRegistry->AddCondition(weather); },
        ThrowsMessage<std::logic_error>("Weather already added to TutorialConditionRegistry"));
    EXPECT_THAT([this] { system->tutorialConditionRegistry->AddCondition(MakeRef<Nameless>()); },
        ThrowsMessage<std::logic_error>(testing::ContainsRegex("Could not get conditionId attribute from .*Nameless")));
    // An unknown condition surfaces in the call that shows the view, because the tutorials are
    // looked through there.
    EXPECT_THAT([this] { Show("Shop"); },
        ThrowsMessage<std::logic_error>("No TutorialCondition could be found for tutorialConditionId Tide"));
}

TEST_F(ViewTutorial, TheCheckNamesWhatADefinitionAsksForInVain)
{
    // Home has no such row, but the path is marked as dynamic, so the check has to let it pass.
    WriteTemplate("Later", R"("TutorialStepContent", {"type": "TutorialElementFollower",
        "followTutorialViewElementPath": {"elementPath": "List/Row3", "isDynamicPath": true}})");
    Define("Fine", {{"Shop", "Click"}, {"Home", "Later"}}, {{"tutorialConditionId", "Weather"}});
    // Everything about this one is wrong, and each mistake yields a complaint of its own, in the
    // order of the list below. "Fine" must add none.
    Define("Odd", {{"Cellar", "Press"}, {"Shop", "Missing"}, {"Home", "Click"}},
        {{"persistId", ""}, {"tutorialConditionId", "Tide"}, {"tutorialModelId", "Nobody"}});
    // Only the content is started, not the tutorial systems. No condition has been added to a
    // registry, and yet "Weather" must count as known.
    content.Start();
    EXPECT_THAT(CheckShippedTutorials(),
        ElementsAre("The tutorial Odd: it has no persistId", HasSubstr("no condition \"Tide\""),
            HasSubstr("no model \"Nobody\""), HasSubstr("steps[0]: there is no view \"Cellar\""),
            HasSubstr("steps[1]: there is no step content \"Missing\""),
            HasSubstr("steps[2]: Home has no \"Row/Buy\"")));
}

TEST_F(ViewTutorial, WithoutADatabaseThereAreNone)
{
    // Nothing was defined, so no database was written. Starting and showing a view must both get
    // along without it.
    Start();
    Show("Home");
    EXPECT_EQ(Running(), "");
}

} // namespace
} // namespace KorvaneModules::ViewTutorials
