/*
 * Boots the game's systems without the game and shows a view whose buttons try out shared tools.
 * ToolboxBoot resolves the store launcher, then StartGame copies the view, adds Toolbox and passes
 * it the presenter and the store. Toolbox connects the buttons by name and runs its dialogs and
 * spinner on a single fiber. Results go to the Outcome label, and the frame rate is refreshed in
 * each update.
 */
#include "samples/toolbox/ToolboxScene.h"

#include "boot/Boot_DI.h"
#include "boot/PerformanceCounter.h"
#include "composition/DIContainer.h"
#include "engine/core/Clock.h"
#include "engine/device/AddressOpener.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberHelper.h"
#include "presentation/dialogs/SharedViewControllersSystemBuilder.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/ViewPresenterAdapter.h"
#include "runtime/stores/IStoreLauncher.h"
#include "runtime/tools/RandomHelper.h"

using namespace Engine;
using namespace KorvaneModules::SharedViewControllers;
using Fibers::Routine;
using KorvaneModules::AppStoreLauncher::IStoreLauncher;
using KorvaneModules::CanvasViewPresentation::CanvasView;
using KorvaneModules::ViewPresentation::IViewPresenter;

namespace {

using Query = Client::SceneObjectQueryExtensions;

/// Sits on the view, and runs one tool at a time.
class Toolbox final : public Component {
public:
    // Must run before the first Update, which uses the frameRate label found here. The names
    // looked up have to match the objects in the view.
    void Open(const Ref<IViewPresenter>& presenter, const Ref<IStoreLauncher>& store)
    {
        const SharedViewControllersSystemBuilder shared(
            MakeRef<KorvaneModules::ViewFramework::ViewPresenterAdapter>(presenter),
            MakeRef<KorvaneModules::RuntimeTools::InternetConnectionStatus>());
        // The builder is local to this method. What the routines need later is kept in the two
        // members.
        views = shared.sharedViewControllersFactory;
        internet = shared.internetHelper;

        frameRate = Query::Q<TextLabel>(GetSceneObject(), "FrameRate");
        outcome = Query::Q<TextLabel>(GetSceneObject(), "Outcome");
        OnClick("Ask", [this] { fiber.Start(Ask()); });
        OnClick("Wait", [this] { fiber.Start(Wait()); });
        OnClick("Offline", [this] { fiber.Start(Apologise()); });
        // Captures its own reference to the store, so the launcher lives as long as the listener
        // does.
        OnClick("Store", [store] { store->OpenCurrentStore(); });
        opened = AddressOpener::Opened().Subscribe([this](const std::string& address) { outcome->SetText(address); });
    }

    void Update() override
    {
        counter.AddSample(Clock::FrameTime());
        frameRate->SetText(counter.GetFPSString());
    }

private:
    void OnClick(std::string_view button, std::function<void()> action)
    {
        Query::Q<Button>(GetSceneObject(), button)->AddListener(std::move(action));
    }

    Routine Ask()
    {
        const Ref<IBasicDialogViewController> dialog = views->CreateBasicDialogViewController();
        dialog->ShowView("A snack", "The hole is hungry. What shall it have?", "Apples", "Melons");
        dialog->ShowView("Too late", "One dialog at a time: nobody sees this one.");

        // The answer arrives while this routine is suspended, so it is written into a shared
        // result that both sides hold.
        const auto answer = MakeRef<Fibers::EnumeratorResult<BasicDialogResult>>();
        co_yield dialog->WaitForResultAndClose(answer);
        // Whatever is not the first button is reported as the second.
        const bool isFirst = answer->value == BasicDialogResult::FirstButtonClicked;
        outcome->SetText(isFirst ? "FirstButtonClicked" : "SecondButtonClicked");
    }

    Routine Wait()
    {
        const Ref<ISpinnerViewController> spinner = views->CreateSpinnerViewController();
        spinner->ShowView("Looking for a friend...");
        // The spinner is up for three seconds in all: 1.5 with each message.
        co_yield FiberHelper::Wait(1.5f);
        spinner->UpdateMessage("Found " + RandomHelper::RandomName() + "!");
        co_yield FiberHelper::Wait(1.5f);
        spinner->CloseView();
    }

    Routine Apologise()
    {
        co_yield internet->ShowNoInternetDialog("No internet", "Check your connection and try again.", "Okay");
        // Asked after the dialog's routine has ended, so the text tells the state at that moment
        // and not the one at the click.
        outcome->SetText(internet->HasInternet() ? "There is a connection" : "There is no connection");
    }

    Ref<ISharedViewControllersFactory> views;
    Ref<IInternetHelper> internet;
    Code::Client::Performance::PerformanceCounter counter;
    Handle<TextLabel> frameRate;
    Handle<TextLabel> outcome;
    Subscription opened;
    // Declared last and therefore destroyed first, so the routines are gone before the members
    // they use.
    Fibers::Fiber fiber;
};

/// The game's systems, and the store launcher on top; nothing else of the game starts.
class ToolboxBoot final : public Boot_DI {
protected:
    void ResolveObjects(IDIResolver& resolver) override
    {
        // The base class resolves its own objects first, and the launcher is added to them.
        // StartGame relies on store being set by then.
        Boot_DI::ResolveObjects(resolver);
        store = resolver.Resolve<IStoreLauncher>();
    }
    // Replaces the loading step with a routine that ends at once. The co_return is what makes it a
    // coroutine.
    Routine LoadAssets(DIContainer*) override { co_return; }
    Routine StartGame(Ref<IDIInstanceLocator> locator) override
    {
        const Ref<IViewPresenter> presenter = locator->Get<IViewPresenter>();
        CanvasView& view = Scene::Copy(Resources::Load<CanvasView>("Samples/Toolbox/View"));
        // Open comes before the view is shown, so labels and buttons are connected when it
        // appears.
        view.GetSceneObject().AddComponent<Toolbox>().Open(presenter, store);
        presenter->ShowInstantly(view);
        co_return;
    }

private:
    Ref<IStoreLauncher> store;
};

} // namespace

void StartToolboxScene()
{
    Scene::Create("Boot").AddComponent<ToolboxBoot>();
}
