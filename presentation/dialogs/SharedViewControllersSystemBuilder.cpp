/*
 * Puts together one controller factory and one internet helper and gives both out as interfaces.
 * The factory makes a controller at its first request and hands out the same one from then on. The
 * helper works through that same factory, so its message uses the dialog that all other users of
 * the factory share.
 */
#include "presentation/dialogs/SharedViewControllersSystemBuilder.h"

#include "assets/localization/L.h"
#include "engine/types/TypeDescription.h"
#include "presentation/dialogs/internal/AssetModel.h"
#include "presentation/dialogs/internal/BasicDialogViewController.h"
#include "presentation/dialogs/internal/SpinnerViewController.h"

namespace KorvaneModules::SharedViewControllers {

using RuntimeTools::IInternetConnectionStatus;
using ViewFramework::IViewPresentation;

namespace {

class SharedViewControllersFactory final : public ISharedViewControllersFactory {
public:
    // Nothing is instantiated here: both references are just kept for the controllers to come.
    SharedViewControllersFactory(Ref<IAssetModel> assets, Ref<IViewPresentation> viewPresentation)
        : assets(std::move(assets))
        , viewPresentation(std::move(viewPresentation))
    {
    }

    Ref<IBasicDialogViewController> CreateBasicDialogViewController() override
    {
        // Sharing one controller is what keeps dialogs to one at a time, because the controller's
        // own `view` is the guard. A new controller for each caller could open a second dialog
        // over the first.
        if (!basicDialogController)
            basicDialogController = MakeRef<BasicDialogViewController>(assets, viewPresentation);
        return basicDialogController;
    }
    Ref<ISpinnerViewController> CreateSpinnerViewController() override
    {
        // Shared for the same reason: whoever asks for the spinner can update or close the one
        // that another user has shown.
        if (!spinnerViewController)
            spinnerViewController = MakeRef<SpinnerViewController>(assets, viewPresentation);
        return spinnerViewController;
    }

private:
    const Ref<IAssetModel> assets;
    const Ref<IViewPresentation> viewPresentation;
    Ref<IBasicDialogViewController> basicDialogController;
    Ref<ISpinnerViewController> spinnerViewController;
};

class InternetHelper final : public IInternetHelper {
public:
    InternetHelper(Ref<IInternetConnectionStatus> internetConnectionStatus, Ref<ISharedViewControllersFactory> factory)
        : internetConnectionStatus(std::move(internetConnectionStatus))
        , factory(std::move(factory))
    {
    }

    // Asks for the status at every call and keeps no answer.
    bool HasInternet() const override { return internetConnectionStatus->IsConnected(); }

    // The texts are taken by value because they must live in the coroutine, which can run after
    // the caller's own strings are gone.
    Fibers::Routine ShowNoInternetDialog(std::string header, std::string message, std::string buttonText) override
    {
        const Ref<IBasicDialogViewController> dialog = factory->CreateBasicDialogViewController();
        // All three texts are translated here, since the overload with four parameters shows them
        // as they are. When another dialog is already open this call does nothing, and the wait
        // below is then for that one.
        dialog->ShowView(L::Get(header), L::Get(message), L::Get(buttonText), std::nullopt);
        // Having one button, the dialog leaves no choice to report, so the result object is
        // dropped. Yielding the inner routine makes this one last until the dialog is answered or
        // gone.
        co_yield dialog->WaitForResultAndClose(MakeRef<Fibers::EnumeratorResult<BasicDialogResult>>());
    }

private:
    const Ref<IInternetConnectionStatus> internetConnectionStatus;
    const Ref<ISharedViewControllersFactory> factory;
};

} // namespace

// The helper copies the factory reference made one line earlier. That works because members are
// initialized in the order of their declaration, factory first.
SharedViewControllersSystemBuilder::SharedViewControllersSystemBuilder(
    Ref<IViewPresentation> viewPresentation, Ref<IInternetConnectionStatus> internetConnectionStatus)
    : sharedViewControllersFactory(
          MakeRef<SharedViewControllersFactory>(MakeRef<AssetModel>(), std::move(viewPresentation)))
    , internetHelper(MakeRef<InternetHelper>(std::move(internetConnectionStatus), sharedViewControllersFactory))
{
}

void SharedViewControllersSystemBuilder::Describe(TypeDescription<SharedViewControllersSystemBuilder>& type)
{
    // The names given to `Built` follow the order of the constructor's parameters.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IViewPresentation, IInternetConnectionStatus>("viewPresentation", "internetConnectionStatus")
        .Gives<&SharedViewControllersSystemBuilder::sharedViewControllersFactory>("sharedViewControllersFactory")
        .Gives<&SharedViewControllersSystemBuilder::internetHelper>("internetHelper");
}

} // namespace KorvaneModules::SharedViewControllers
