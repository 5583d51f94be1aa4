/*
 * Checks how screens, views, cameras and touches play together by running a composed UI in a test
 * host and moving time on by hand. Most tests use the Views fixture, whose screens, presenters and
 * camera stack belong to one ui object, so a change of screen can also take views off the stack.
 * Results are read from the words gathered in notes and from the camera names that Cameras gives.
 * A Fiber made from a routine runs it at once up to its first wait; host.Run and host.Step carry
 * it on from there.
 */
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "fibers/FiberHelper.h"
#include "presentation/elements/ViewRevealAnimator.h"
#include "presentation/screens/CanvasViewSettings.h"
#include "presentation/screens/ClientUISystemComposer.h"
#include "presentation/screens/EmptyScreenTransition.h"
#include "presentation/screens/FullScreenOwners.h"
#include "presentation/screens/PlayerConsentSystemBuilder.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace KorvaneModules::CameraStacking;
using namespace KorvaneModules::CanvasViewPresentation;
using namespace KorvaneModules::PlayerConsent;
using Fibers::Fiber;
using Fibers::Routine;
using KorvaneModules::ViewFramework::IView;
using ScreenManagement::Screens;
using Words = std::vector<std::string>;

namespace {

// Longer than the moment for which a freshly shown view ignores presses, so a tap after this wait
// counts.
constexpr float UntilItTakesPresses = 0.55f; // seconds

struct NotingScreen final : ScreenManagement::IScreen {
    NotingScreen(std::string name, Words& notes)
        : name(std::move(name))
        , notes(notes)
    {
    }
    void Entered() override { notes.push_back("entered " + name); }
    void Exited() override { notes.push_back("exited " + name); }

    std::string name;
    // Refers to the list of the fixture, so that both screens write into one common sequence.
    Words& notes;
};

// A layer that belongs to no view. Left without cameras, it serves as the one the stack has to
// complain about.
struct WorldLayer final : ICameraLayer {
    std::vector<Handle<Camera>> Cameras() const override { return cameras; }
    int32_t SortOrder() const override { return DEFAULT_SORT_ORDER; }

    std::vector<Handle<Camera>> cameras;
};

/// A view that is one button as large as the screen.
CanvasView& MakeView(const char* name, bool onTop = false)
{
    auto& view = Scene::Create(name).AddComponent<CanvasView>();
    view.onTop = onTop;
    SceneObject& button = Scene::Create("Button", &view.ViewObject());
    button.AddComponent<Image>().GetUiRect().FillParent();
    button.AddComponent<Button>();
    return view;
}

/// Gives what pops up.
Transform& LetPopUp(const CanvasView& view)
{
    using namespace TimelineAdditions::ViewAnimation;
    auto& animator = view.ViewObject().AddComponent<ViewRevealAnimator>();
    animator.inAnimation = animator.outAnimation = Resources::Load<ViewRevealAnimationAsset>("Reveals/Pop");
    // What gets scaled is the button, the view's first child, and not the view itself. Its
    // transform is given back so that a test can read or set the scale.
    animator.target = view.ViewObject().Children()[0]->GetTransform();
    return *animator.target;
}

struct ButtonViewController final : ViewControllers::IViewController {
    Handle<IView> View() const override { return view; }
    void LoadView() override { view = Handle(MakeView("Menu", onTop)); }
    void UnloadView() override { Scene::Destroy(view->ViewObject()); }

    // Read when the view is loaded, so it has to be set before the controller is shown.
    bool onTop = false;
    // Turns false once the object behind it is destroyed, by which the tests see that the view has
    // been unloaded.
    Handle<IView> view;
};

struct Views : testing::Test {
    /// The names of the cameras from the back to the front, after a look at what the stack promises of them.
    Words Cameras() const
    {
        Words names;
        for (const Handle<Camera>& camera : ui.cameraStack->OrderedAndEnabledCameras()) {
            // The size is the number of cameras already passed, so the depths have to be 0, 1, 2
            // and so on without a gap.
            EXPECT_EQ(camera->depth, static_cast<float>(names.size()));
            // Just the rearmost camera clears the colour. If one in front did so too, it would
            // wipe out what the cameras behind it have drawn.
            EXPECT_EQ(camera->clear, names.empty() ? CameraClear::ColorAndDepth : CameraClear::DepthOnly);
            names.push_back(camera->GetSceneObject().Name());
        }
        return names;
    }
    // Both ends of a change are read as a NotingScreen. A test therefore has to make menu current
    // before it calls this, and must not change to or from null while the subscriptions last.
    void NoteChanges(Screens& screens)
    {
        const auto note = [this](const char* what) {
            return [this, what](const Screens::TransitionInfo& change) {
                notes.push_back(fmt::format("{} from {} to {}", what, Cast<NotingScreen>(change.from)->name,
                    Cast<NotingScreen>(change.to)->name));
            };
        };
        // Kept in the fixture because the subscriptions have to last beyond this method.
        changing = screens.Changing().Subscribe(note("changing"));
        changed = screens.Changed().Subscribe(note("changed"));
    }
    void TapMiddle()
    {
        // Press and release get a step each, so that the UI meets them in different frames.
        host.TouchDown({270.0f, 584.0f});
        host.Step();
        host.TouchUp({270.0f, 584.0f});
        host.Step();
    }
    // Notes the name of the view's object, since the buttons themselves are all called "Button" by
    // MakeView.
    Subscription NoteClicks(const IView& view)
    {
        SceneObject& object = view.ViewObject();
        return object.FindBelow<Button>()->Clicked().Subscribe([this, &object] { notes.push_back(object.Name()); });
    }

    // The order of these fields matters: the host is made before ui and destroyed after it, and
    // notes exists before the two screens that refer to it.
    TestHost host;
    Client::ScreenManagement::ClientUISystemComposer ui;
    Words notes;
    Ref<NotingScreen> menu = MakeRef<NotingScreen>("menu", notes);
    Ref<NotingScreen> level = MakeRef<NotingScreen>("level", notes);
    Subscription changing;
    Subscription changed;
};

} // namespace

TEST_F(Views, TheLoadingViewCoversAChangeOfScreensAndTakesTheTouches)
{
    ui.screens->Change(menu);
    const auto controller = MakeRef<ButtonViewController>();
    ui.viewControllerPresenter->ShowInstantly(controller);
    const Subscription clicks = NoteClicks(*controller->view);
    NoteChanges(*ui.screens);
    // Drops the "entered menu" of the first change, so that what follows starts from an empty
    // list.
    notes.clear();
    // Without this wait the menu would ignore the tap anyway, and the test would not show that the
    // loading view catches it.
    host.Run(UntilItTakesPresses);

    const Fiber change(ui.screens->ChangeWithTransition(level));
    // The change is still under way here. A tap that got through to the button would add "Menu" to
    // the notes.
    TapMiddle();
    EXPECT_EQ(notes, Words{});

    // Afterwards there is nothing behind it that it could fade to, so it leaves at once.
    ASSERT_TRUE(host.RunUntil([&] { return ui.screens->Current() == level; }, 1.0f));
    EXPECT_EQ(
        notes, (Words{"exited menu", "changing from menu to level", "entered level", "changed from menu to level"}));
    // The change of screens has also unloaded the view of the menu, though nobody hid it
    // explicitly.
    EXPECT_FALSE(controller->view);
    EXPECT_EQ(Cameras(), Words{});
    EXPECT_FALSE(Scene::FindAny<Canvas>());
}

TEST_F(Views, TheEmptyTransitionChangesWithinTheStep)
{
    ui.screens->Change(menu);
    NoteChanges(*ui.screens);
    const Fiber change(ui.screens->ChangeWithTransition(level, MakeRef<Client::Quarlow::EmptyScreenTransition>()));
    // No step is run between the start of the fiber and this check, so the change has to be
    // complete when the constructor returns.
    EXPECT_EQ(notes,
        (Words{"entered menu", "exited menu", "changing from menu to level", "entered level",
            "changed from menu to level"}));
}

TEST_F(Views, WithoutAnyTransitionTheScreenStillChangesAndTheLogSaysSo)
{
    host.ExpectError("No default IScreenTransition");
    // Made apart from ui, so it has no default transition to fall back on.
    Screens screens;
    const Fiber change(screens.ChangeWithTransition(level));
    host.Run(0.1f);
    EXPECT_EQ(screens.Current(), level);
    EXPECT_EQ(host.Count(LogKind::Error), 1u);
}

TEST_F(Views, AViewOnTopOutlastsTheScreenUntilItsOwnerHidesIt)
{
    const auto controller = MakeRef<ButtonViewController>();
    controller->onTop = true;
    ui.viewControllerPresenter->ShowInstantly(controller);
    ui.screens->Change(menu);
    // Changing to no screen takes ordinary views away, as the test of the wrapped view shows, but
    // the one on top has to stay.
    ui.screens->Change(nullptr);
    EXPECT_EQ(Cameras(), Words{"Camera (Menu)"});
    ui.viewControllerPresenter->HideInstantly(controller);
    EXPECT_FALSE(controller->view);
}

TEST_F(Views, LaterLayersLieInFrontButBehindThoseOnTop)
{
    host.ExpectError("must expose at least one camera");
    const auto world = MakeRef<WorldLayer>();
    for (const char* name : {"World", "Off"})
        world->cameras.emplace_back(Scene::Create(name).AddComponent<Camera>());
    // A disabled camera is left out of the order, which is why "Off" appears in none of the lists
    // below.
    world->cameras[1]->SetEnabled(false);
    CanvasView& cover = MakeView("Cover", true);

    ui.viewPresenter->ShowInstantly(cover);
    ui.cameraStack->Add(world);
    ui.viewPresenter->ShowInstantly(MakeView("Hud"));
    // The cover was shown first and still comes last: views on top stay in front of layers added
    // after them, and the rest keep the order in which they were added.
    EXPECT_EQ(Cameras(), (Words{"World", "Camera (Hud)", "Camera (Cover)"}));
    // The count matches the two view cameras that lie in front of the world.
    EXPECT_EQ(world->cameras[0]->overlays.size(), 2u);
    EXPECT_EQ(ui.cameraStack->Top(), ui.viewPresenter->FindLayer(cover));

    ui.cameraStack->Remove(world);
    EXPECT_EQ(Cameras(), (Words{"Camera (Hud)", "Camera (Cover)"}));

    ui.cameraStack->Add(MakeRef<WorldLayer>());
    EXPECT_TRUE(host.Lines().back().text.ends_with("WorldLayer' must expose at least one camera."));
}

TEST_F(Views, TheViewInFrontGetsTheTouch)
{
    CanvasView& hud = MakeView("Hud");
    CanvasView& pause = MakeView("Pause");
    const Subscription clicks[] = {NoteClicks(hud), NoteClicks(pause)};
    ui.viewPresenter->ShowInstantly(hud);
    // Both buttons fill the screen, so the order of showing alone decides which of them gets the
    // tap.
    ui.viewPresenter->ShowInstantly(pause);
    host.Run(UntilItTakesPresses);
    TapMiddle();
    ui.viewPresenter->HideInstantly(pause);
    // No new wait is needed, as hud has already stood long enough during the run above.
    TapMiddle();
    EXPECT_EQ(notes, (Words{"Pause", "Hud"}));
}

TEST_F(Views, AViewTakesNoPressBeforeItHasStoodForAMomentHoweverItsComingEnds)
{
    constexpr float popUpSeconds = 0.25f;
    for (const bool isCutShort : {false, true}) {
        CanvasView& view = MakeView("Offer");
        LetPopUp(view);
        const Subscription clicks = NoteClicks(view);
        Fiber coming(ui.viewPresenter->Show(view));
        host.Run(isCutShort ? popUpSeconds / 2 : popUpSeconds + 0.05f);
        coming.Terminate();
        // A pop-up that was cut short leaves the button at some scale in between. At full size the
        // taps hit it, and just the wait decides whether they count.
        view.ViewObject().Children()[0]->GetTransform().SetLocalScale(Vector3::One);
        // The wait counts from the end of the coming, not from its start. An uncut pop-up ends at
        // 0.25 s, so the first tap comes about 0.45 s later and must fail; after a cut at 0.125 s
        // it comes 0.4 s later and must fail too. A further 0.1 s is enough in both cases.
        host.Run(0.4f);
        TapMiddle();
        EXPECT_EQ(notes, Words{});
        host.Run(0.1f);
        TapMiddle();
        // Taking the words out leaves the list empty for the second round.
        EXPECT_EQ(std::exchange(notes, {}), Words{"Offer"});
        ui.viewPresenter->HideInstantly(view);
    }
}

TEST_F(Views, EachViewHasTheLowestFreeSceneLayerAndTheLastOneIsShared)
{
    std::vector<Handle<CanvasView>> views;
    for (int i = 0; i < 13; ++i) {
        ui.viewPresenter->ShowInstantly(views.emplace_back(MakeView("View")));
        // The first twelve views get the layers 20 to 31. For the thirteenth, i = 12 would give
        // 32, so it shares layer 31 with the one before.
        EXPECT_EQ(views.back()->ViewObject().Children()[0]->Layer(), std::min(20 + i, 31));
    }
    ui.viewPresenter->HideInstantly(views[1]);
    CanvasView& next = MakeView("Next");
    ui.viewPresenter->ShowInstantly(next);
    // Hiding views[1] freed layer 21, the lowest free one, so the camera of the next view sees
    // that layer alone.
    EXPECT_EQ(ui.viewPresenter->FindLayer(next)->Cameras()[0]->layerMask, 1u << 21);
}

TEST_F(Views, AViewLeavesNoLayerBehindWhenItIsShownTwiceOrDestroyedWhileShown)
{
    const Handle<CanvasView> view = MakeView("Logo");
    ui.viewPresenter->ShowInstantly(view);
    // Showing the view again must not add a second layer, or the single hide below would leave a
    // camera behind.
    ui.viewPresenter->ShowInstantly(view);
    ui.viewPresenter->HideInstantly(view);
    EXPECT_FALSE(Scene::FindAny<Camera>());
    ASSERT_TRUE(view);
    // The view still exists after it was hidden, but hiding one that is not shown is an error of
    // the caller.
    EXPECT_THROW(ui.viewPresenter->HideInstantly(view), std::invalid_argument);

    // With an animator the hiding takes time, so the view can be destroyed while its routine is
    // still waiting.
    LetPopUp(*view);
    ui.viewPresenter->ShowInstantly(view);
    const Fiber hiding(ui.viewPresenter->Hide(view));
    Scene::Destroy(view->ViewObject());
    host.Run(0.5f);
    EXPECT_FALSE(Scene::FindAny<Camera>());
}

TEST_F(Views, AViewPopsUpAndShrinksAwayAndIsAnnouncedWhileItIsOnTheScreen)
{
    CanvasView& view = MakeView("Offer");
    Transform& panel = LetPopUp(view);
    // Both handlers replace the notes with the cameras of that very moment, so the notes tell
    // whether the view was on the stack when it was announced.
    const Subscription shown = ui.viewPresenter->ViewShown().Subscribe([&](auto) { notes = Cameras(); });
    const Subscription hidden = ui.viewPresenter->ViewHidden().Subscribe([&](auto) { notes = Cameras(); });

    Fiber fiber(ui.viewPresenter->Show(view));
    EXPECT_EQ(notes, Words{"Camera (Offer)"});
    EXPECT_LT(panel.LocalScale().x, 0.1f);
    host.Run(0.17f);
    // The pop-up overshoots: it starts near 0, is above 1 at 0.17 s and settles at exactly 1.
    EXPECT_GT(panel.LocalScale().x, 1.02f);
    ASSERT_TRUE(host.RunUntil([&] { return fiber.IsTerminated(); }, 0.5f));
    EXPECT_EQ(panel.LocalScale().x, 1.0f);

    fiber.Start(ui.viewPresenter->Hide(view));
    host.Run(0.1f);
    EXPECT_LT(panel.LocalScale().x, 0.9f);
    // The view is shrinking but has not been announced as hidden yet, so the name from its showing
    // still stands. The event comes once its camera has gone and then empties the notes.
    EXPECT_EQ(notes.size(), 1u);
    host.Run(0.2f);
    EXPECT_EQ(notes, Words{});
}

TEST_F(Views, AViewWhoseAnimatorHasNoAssetsComesAndGoesAtOnce)
{
    CanvasView& view = MakeView("Offer");
    view.ViewObject().AddComponent<TimelineAdditions::ViewAnimation::ViewRevealAnimator>();
    // The temporary fiber gets no further step, so the routine has to finish without a single
    // wait.
    EXPECT_TRUE(Fiber(ui.viewPresenter->Show(view)).IsTerminated());
    EXPECT_TRUE(Fiber(ui.viewPresenter->Hide(view)).IsTerminated());
    EXPECT_EQ(Cameras(), Words{});
}

TEST_F(Views, AViewTakesTheReferenceResolutionUnlessItHasItsOwn)
{
    CanvasViewSettings::SetReferenceResolution({500.0f, 1000.0f});
    CanvasView& plain = MakeView("Plain");
    CanvasView& special = MakeView("Special");
    // A size set on the canvas itself before the view is shown wins over the common one, here 600
    // high instead of 1000.
    special.ViewObject().Find<Canvas>()->referenceSize = {300.0f, 600.0f};
    ui.viewPresenter->ShowInstantly(plain);
    ui.viewPresenter->ShowInstantly(special);
    EXPECT_FLOAT_EQ(plain.ViewObject().Find<Canvas>()->Size().y, 1000.0f);
    EXPECT_FLOAT_EQ(special.ViewObject().Find<Canvas>()->Size().y, 600.0f);
}

TEST_F(Views, AModalViewStaysUntilItIsAnsweredAndAWrappedOneOutlivesItsShowing)
{
    struct Question final : ViewControllers::IModalViewController {
        Handle<IView> View() const override { return view; }
        void LoadView() override { view = Handle(MakeView("Question")); }
        void UnloadView() override { Scene::Destroy(view->ViewObject()); }
        // The result comes after one second, so the view is still there at 0.9 s and has been
        // unloaded at 1.1 s.
        Routine WaitForResult() override { return FiberHelper::Wait(1.0f); }

        Handle<IView> view;
    };
    const auto question = MakeRef<Question>();
    const Fiber asking(ui.viewControllerPresenter->ShowModal(question));
    host.Run(0.9f);
    EXPECT_EQ(Cameras(), Words{"Camera (Question)"});
    host.Run(0.2f);
    EXPECT_FALSE(question->view);

    const Handle<CanvasView> lasting = MakeView("Lasting");
    ui.viewControllerPresenter->ShowInstantly(ViewControllers::WrapperViewController<CanvasView>::Create(lasting));
    EXPECT_EQ(Cameras(), Words{"Camera (Lasting)"});
    // This takes the wrapped view off the stack but does not destroy it, unlike the controllers
    // above, whose UnloadView destroys what LoadView made.
    ui.screens->Change(nullptr);
    EXPECT_EQ(Cameras(), Words{});
    EXPECT_TRUE(lasting);
}

TEST(FullScreenOwners, ChangeInTheOrderOfScreensAndNameAMissingTransition)
{
    using namespace Client::ScreenManagement;
    // Plays both the owner and the transition, so the calls to either role land in one list and
    // their order can be compared.
    struct Owner final : IFullScreenOwner, Client::ScreenManagement::IScreenTransition {
        void Entered() override { notes.emplace_back("entered"); }
        void Exited() override { notes.emplace_back("exited"); }
        Routine In() override
        {
            return FiberHelper::RunDelayed(0.0f, [this] { notes.emplace_back("in"); });
        }
        Routine Out() override
        {
            return FiberHelper::RunDelayed(0.0f, [this] { notes.emplace_back("out"); });
        }

        Words notes;
    };
    TestHost host;
    const auto owner = MakeRef<Owner>();
    FullScreenOwners owners;
    host.ExpectError("FullScreenOwners.SetDefaultTransition()");
    Fiber fiber(owners.ChangeWithTransition(owner, nullptr));
    // Even without a transition the change is not complete when the fiber is made; it needs the
    // run below.
    EXPECT_FALSE(owners.Current());
    host.Run(0.1f);
    EXPECT_EQ(owners.Current(), owner);

    const Subscription changing =
        owners.Changing().Subscribe([&](const auto&) { owner->notes.emplace_back("changing"); });
    owners.SetDefaultTransition(owner);
    fiber.Start(owners.ChangeWithTransition(nullptr, nullptr));
    host.Run(0.1f);
    // "entered" is left from the first change, which had no transition and so adds no "in" or
    // "out". In the second change the old owner leaves after In has finished and before Out
    // begins.
    EXPECT_EQ(owner->notes, (Words{"entered", "in", "exited", "changing", "out"}));
    EXPECT_FALSE(owners.Current());
}

TEST_F(Views, ATemplateWithoutAViewIsNamed)
{
    try {
        ViewControllers::ResourceViewController("Interface/Panel").LoadView();
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "No IView implementation on prefab 'Interface/Panel'");
    }
}

namespace {

struct Consent final : IPlayerConsent {
    Consent(int priority, Words& answered, size_t onlyAfter = 0)
        : priority(priority)
        , answered(answered)
        , onlyAfter(onlyAfter)
    {
    }
    int32_t GetPriority() const override { return priority; }
    // Asks for the number of answers at the moment of the call, which shows when the presenter
    // puts the question.
    bool ShouldShow() override { return answered.size() >= onlyAfter; }
    Routine Show() override
    {
        // A higher priority takes more frames. If the consents were shown side by side, 0 would
        // answer before 10 and the order would give it away.
        co_yield FiberHelper::WaitForFrames(priority + 1);
        answered.push_back(std::to_string(priority));
    }

    int priority;
    Words& answered;
    size_t onlyAfter;
};

} // namespace

TEST(PlayerConsents, AreAskedOneAfterAnotherByPriorityIfTheyWantToWhenTheirTurnComes)
{
    TestHost host;
    const auto system = Cast<PlayerConsentSystem>(PlayerConsentSystemBuilder().Build());
    Fiber fiber(system->playerConsentsPresenter->Show());
    EXPECT_TRUE(fiber.IsTerminated());

    Words answered;
    system->playerConsentRegistry->AddConsent(MakeRef<Consent>(5, answered, 1));
    system->playerConsentRegistry->AddConsent(MakeRef<Consent>(10, answered));
    system->playerConsentRegistry->AddConsent(MakeRef<Consent>(0, answered));
    system->playerConsentRegistry->AddConsent(MakeRef<Consent>(7, answered, 2));
    fiber.Start(system->playerConsentsPresenter->Show());
    host.Run(1.0f);
    // By priority the turns are 10, 7, 5, 0. At the turn of 7 there is one answer and it wants
    // two, so it is passed over and not asked again later; 5 wants one and is shown.
    EXPECT_EQ(answered, (Words{"10", "5", "0"}));
}
