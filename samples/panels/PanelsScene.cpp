/*
 * Shows two full screens on a stack and logs each step as one gives way to the other.
 * StartPanelsScene adds the boot component, whose StartGame creates an Usher; Usher owns the
 * manager, builds both panels and pushes Home. A panel creates its view when it acquires the
 * screen and destroys it when it loses it, so the panel objects outlive their views. Buttons call
 * functions that Usher has put into the panels, and these must be set before the panel acquires
 * the screen, as Furnish hands them to the buttons then.
 */
#include "samples/panels/PanelsScene.h"

#include "boot/Boot_DI.h"
#include "composition/DIContainer.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberHelper.h"
#include "presentation/animations/AutonomousAnimationPlayer.h"
#include "presentation/animations/SceneObjectAnimationsSystemBuilder.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/elements/UIList.h"
#include "presentation/elements/ViewElementsController.h"
#include "presentation/screens/FullScreenConsoleCommands.h"
#include "presentation/screens/FullScreenManager.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/screens/ViewControllerPresenter.h"
#include "samples/panels/Movements.h"
#include "samples/panels/Pager.h"

#include <array>
#include <fmt/format.h>

using namespace Engine;
using namespace KorvaneModules::PuzzleGames::GameCore;
using namespace KorvaneModules::SceneObjectAnimations;
using namespace PanelsSample;
using Fibers::Routine;
using KorvaneModules::CanvasViewPresentation::CanvasView;
using KorvaneModules::ViewPresentation::IViewPresenter;
using ViewControllers::ResourceViewController;
using ViewControllers::ViewControllerPresenter;
using ViewElements::ViewWithElements;
using Query = Client::SceneObjectQueryExtensions;

namespace {

struct SlidingElement {
    const char* id; // the name of its object too
    Vector2 wayOut;
};

// Offsets from the resting place: Head waits 800 above, Lists and Again 2400 to the left,
// Somersault 2400 to the right. The order is also the order of entrance.
constexpr std::array<SlidingElement, 4> HomeElements = {
    {{"Head", {0, 800}}, {"Lists", {-2400, 0}}, {"Somersault", {2400, 0}}, {"Again", {-2400, 0}}}};
constexpr float SlideSeconds = 0.4f;
// Shorter than a slide, so the slides overlap: they begin at about 0, 0.15, 0.3 and 0.45 seconds,
// and the last ends at about 0.85.
constexpr float SecondsBetweenSlides = 0.15f;
constexpr size_t RowCount = 20;

void Tell(const char* step)
{
    Log::Plain("[Panels] {}", step);
}

// Tell in the form of a routine, which the curtain's series and the manager's change events ask
// for.
Routine TellOnce(const char* step)
{
    Tell(step);
    co_return;
}

void OnClick(SceneObject& root, std::string_view name, std::function<void()> action)
{
    Query::Q<Button>(root, name)->AddListener(std::move(action));
}

/// The game's own cover.
class Curtain final : public IFullScreenTransition {
public:
    explicit Curtain(Ref<ViewControllerPresenter> presenter)
        : presenter(std::move(presenter))
    {
    }

    // In series, so the log line comes before the cover starts to show.
    Routine TransitionOut() override { return FiberHelper::RunSerial(TellOnce("out"), presenter->Show(cover)); }
    Routine TransitionIn() override { return FiberHelper::RunSerial(TellOnce("in"), presenter->Hide(cover)); }
    void FullyOut() override { }

private:
    const Ref<ViewControllerPresenter> presenter;
    // One controller serves both directions: TransitionIn has to hide the very cover that
    // TransitionOut has shown.
    const Ref<ResourceViewController> cover = MakeRef<ResourceViewController>("BootFlow/LoadingView");
};

/// Has a view for as long as it holds the screen.
class Panel : public IFullScreenOwner {
public:
    Panel(Ref<IViewPresenter> presenter, std::string path)
        : presenter(std::move(presenter))
        , path(std::move(path))
    {
    }

    Routine ScreenAcquired() override
    {
        Tell("acquired");
        // A fresh copy at each acquisition, so nothing of the last visit remains: claimed rows,
        // for example, can be claimed again.
        view = Scene::Copy(Resources::Load<CanvasView>(path));
        // Furnished before it is shown, so that no frame has the elements in their places before
        // they slide in.
        Furnish(view->ViewObject());
        presenter->ShowInstantly(view);
        co_return;
    }
    void ScreenLost() override
    {
        Tell("lost");
        // Hidden while it still exists; the presenter must be done with the view before the next
        // line destroys it.
        presenter->HideInstantly(view);
        Scene::Destroy(view->ViewObject());
    }
    void ScreenReady() override { Tell("ready"); }

protected:
    /// The sample's own components come by code: the game doesn't know them, so no template can name them.
    virtual void Furnish(SceneObject& root) = 0;

    // Valid between ScreenAcquired and ScreenLost only; it is set anew at each acquisition.
    Handle<CanvasView> view;

private:
    const Ref<IViewPresenter> presenter;
    const std::string path;
};

class Home final : public Panel, public ViewElements::ViewElementsController<CanvasView> {
public:
    Home(Ref<IViewPresenter> presenter, Ref<ISceneObjectAnimationPlayer> player)
        : Panel(std::move(presenter), "Samples/Panels/Home")
        , player(std::move(player))
    {
    }

    // Both are copied into the buttons by Furnish, so a change made later reaches no view that is
    // already up.
    std::function<void()> openLists;
    std::function<void()> startAgain;

    Handle<CanvasView> View() const override { return view; }
    // Writes the same handle that Panel uses, so the controller's view and the panel's cannot
    // differ.
    void SetView(Handle<CanvasView> value) override { view = value; }

    void ScreenReady() override
    {
        Panel::ScreenReady();
        // The entrance waits for ScreenReady; started at acquisition it would run while the cover
        // may still hide the view.
        entrance.Start(SlideIn());
    }
    void ScreenLost() override
    {
        // First of all: SlideIn may still be waiting between two elements, and would go on to
        // animate parts of a destroyed view.
        entrance.Terminate();
        Panel::ScreenLost(); // The star's animations end with it.
    }

private:
    void Furnish(SceneObject& root) override
    {
        for (const SlidingElement& element : HomeElements) {
            SceneObject& object = *Query::Q(root, element.id);
            auto& slide = object.AddComponent<Slide>();
            slide.duration = SlideSeconds;
            // Needed before InstantOut below, which moves the element by this offset.
            slide.wayOut = element.wayOut;
            auto& animator = object.AddComponent<ViewElements::ElementsAnimator>();
            animator.elementId = element.id;
            animator.elementAnimation = slide;
            // The animator has just been added by code, so the view has to look for it here; after
            // that InstantOut and AnimateElementIn can name it by its id.
            root.Find<ViewWithElements>()->SearchForAnimatorsAndPivots(object);
            InstantOut(element.id);
        }

        SceneObject& star = Scene::Copy(Resources::Load<SceneObject>("Samples/Panels/Star"));
        AttachToElement("Floor", star.GetTransform());
        player->Play(star, star.AddComponent<Bounce>());
        // The Somersault is added once, while the lambda is made, and each click plays that same
        // component. The star may be held by reference because it hangs in the view and goes with
        // it, as do the buttons.
        OnClick(
            root, "Somersault", [this, &star, &turn = star.AddComponent<Somersault>()] { player->Play(star, turn); });
        OnClick(root, "Lists", openLists);
        OnClick(root, "Again", startAgain);
    }

    Routine SlideIn()
    {
        for (const SlidingElement& element : HomeElements) {
            // Not waited for; only the pause below spaces the starts.
            AnimateElementIn(element.id);
            co_yield FiberHelper::Wait(SecondsBetweenSlides);
        }
    }

    const Ref<ISceneObjectAnimationPlayer> player;
    Fibers::Fiber entrance;
};

class Shelves final : public Panel {
public:
    explicit Shelves(Ref<IViewPresenter> presenter)
        : Panel(std::move(presenter), "Samples/Panels/Shelves")
    {
    }

    std::function<void()> goBack;

private:
    void Furnish(SceneObject& root) override
    {
        // Added by code to an object of the template, so its content and direction have to be set
        // here as well.
        auto& pager = Query::Q(root, "Pager")->AddComponent<Pager>();
        pager.content = Query::Q<UiRect>(root, "Pages");
        pager.vertical = false;
        for (const Handle<Client::UIList>& list : root.FindAllBelow<Client::UIList>()) {
            // Twenty zeros: only their number matters, as the binding ignores the value and labels
            // rows by index, from Row 1 to Row 20.
            list->SetDataSource(std::vector<int>(RowCount));
            list->SetBindMethod<int>([](int index, UiRect& rect, const int&) {
                SceneObject& row = rect.GetSceneObject();
                Query::Q<TextLabel>(row, "Label")->SetText(fmt::format("Row {}", index + 1));
                OnClick(row, "Claim", [claim = Query::Q<Button>(row)] { claim->isInteractable = false; });
            });
        }
        OnClick(root, "Back", goBack);
    }
};

/// Makes the changes, one at a time.
class Usher final : public Component {
public:
    void Open(const Ref<IViewPresenter>& presenter, Ref<ViewControllerPresenter> controllerPresenter)
    {
        manager = MakeRef<FullScreenManager>(MakeRef<Curtain>(std::move(controllerPresenter)));
        // These three only log, but each returns a routine, so a change can run it as one of its
        // steps.
        manager->PreChange().Register([](const ChangeInfo&) { return TellOnce("pre-change"); });
        manager->MidChange().Register([](const ChangeInfo&) { return TellOnce("mid-change"); });
        manager->PostChange().Register([](const ChangeInfo&) { return TellOnce("post-change"); });
        KorvaneModules::FullScreen::ConsoleCommands::FullScreenConsoleCommands::InjectDependencies(manager);

        const auto home = MakeRef<Home>(presenter, CreatePlayer());
        const auto shelves = MakeRef<Shelves>(presenter);
        // The lambda holds a reference to Shelves, so Home keeps it alive while it is off the
        // stack, and the same object is pushed each time.
        home->openLists = [this, shelves] { Change(manager->Push(shelves)); };
        home->startAgain = [this] { Change(manager->ChangeToSameScreen()); };
        shelves->goBack = [this] { Change(manager->Pop()); };
        // Comes last: the functions above have to be in place when Home acquires the screen and
        // furnishes its view. Being instant, it needs no fiber.
        manager->PushInstantly(home);
    }

private:
    static Ref<ISceneObjectAnimationPlayer> CreatePlayer()
    {
        const auto system = Cast<SceneObjectAnimationsSystem>(SceneObjectAnimationsSystemBuilder().Build());
        // One logic for each kind of animation that Home plays; a new kind needs its own line
        // here.
        system->LogicRegistry->RegisterLogic(MakeRef<BounceLogic>());
        system->LogicRegistry->RegisterLogic(MakeRef<SomersaultLogic>());
        return MakeRef<AutonomousAnimationPlayer>(system->PlayerFactory->CreatePlayer());
    }

    void Change(Routine change)
    {
        // A click during a running change is dropped, not queued, so that two changes never work
        // on the stack at once.
        if (fiber.IsTerminated())
            fiber.Start(std::move(change));
    }

    Ref<IFullScreenManager> manager;
    Fibers::Fiber fiber;
};

/// The game's systems show the views and give buttons their sounds; nothing else of the game starts.
class PanelsBoot final : public Boot_DI {
protected:
    Routine LoadAssets(DIContainer*) override { co_return; }
    Routine StartGame(Ref<IDIInstanceLocator> locator) override
    {
        // Open is called by hand because the component needs both presenters, which the locator
        // has only now that the game starts.
        Scene::Create("Usher").AddComponent<Usher>().Open(
            locator->Get<IViewPresenter>(), locator->Get<ViewControllerPresenter>());
        co_return;
    }
};

} // namespace

void StartPanelsScene()
{
    Scene::Create("Boot").AddComponent<PanelsBoot>();
}
