/*
 * Shows a waiting view over the game while a purchase is with the store. The system hands out a
 * factory, the factory makes a controller for each request, and the controller owns at most one
 * view at a time. The view presenter is passed down this chain and is first used when a view is
 * shown.
 */
#include "economy/iap/InAppPurchaseProgressView.h"

#include "assets/localization/L.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "presentation/screens/OwnedView.h"

namespace Client::InAppPurchase {

using ::KorvaneModules::InAppPurchase::IProgressViewController;
using ::KorvaneModules::InAppPurchase::IProgressViewControllerFactory;
using ::KorvaneModules::ViewPresentation::IViewPresenter;

namespace {

// The loaded resource serves as a template: each call makes a new copy in the scene, so text set
// on one view doesn't alter the resource.
InAppPurchaseProgressView& CreateInAppPurchaseProgressView()
{
    return Engine::Scene::Copy(
        Engine::Resources::Load<InAppPurchaseProgressView>("InAppPurchase/InAppPurchaseProgressView"));
}

class InAppPurchaseProgressViewController final : public IProgressViewController {
public:
    explicit InAppPurchaseProgressViewController(Ref<IViewPresenter> viewPresenter)
        : viewPresenter(std::move(viewPresenter))
    {
    }

    // Showing again while a view is up replaces it: `emplace` destroys the old one before it
    // constructs the new owner.
    void ShowView() override
    {
        auto& view = currentView.emplace(viewPresenter, CreateInAppPurchaseProgressView());
        // The text is set before the view appears, so the player doesn't see the label's stored
        // content first.
        view->Initialize(L::Get("Please wait..."));
        view.ShowInstantly();
    }
    // Closing is left to the destruction of the owner. Resetting an empty optional does nothing,
    // so repeated calls are harmless.
    void CloseView() override { currentView.reset(); }

private:
    const Ref<IViewPresenter> viewPresenter;
    // Destroyed with the controller, so a view that is still up doesn't outlast it even when
    // `CloseView` wasn't called.
    std::optional<ViewControllers::OwnedView<InAppPurchaseProgressView>> currentView;
};

class InAppPurchaseProgressViewControllerFactory final : public IProgressViewControllerFactory {
public:
    explicit InAppPurchaseProgressViewControllerFactory(Ref<IViewPresenter> viewPresenter)
        : viewPresenter(std::move(viewPresenter))
    {
    }

    // A new controller each time keeps the views of separate purchases apart; they share only the
    // presenter.
    Ref<IProgressViewController> CreateProgressViewController() override
    {
        return MakeRef<InAppPurchaseProgressViewController>(viewPresenter);
    }

private:
    const Ref<IViewPresenter> viewPresenter;
};

} // namespace

void InAppPurchaseProgressView::Describe(TypeDescription<InAppPurchaseProgressView>& type)
{
    type.Is<CanvasView>().Stored<&InAppPurchaseProgressView::label>("label");
}

// The presenter is moved into the factory, which is the only part of the system that keeps it.
InAppPurchaseSystem::InAppPurchaseSystem(Ref<IViewPresenter> viewPresenter)
    : ProgressViewControllerFactory(MakeRef<InAppPurchaseProgressViewControllerFactory>(std::move(viewPresenter)))
{
}

void InAppPurchaseSystem::Describe(TypeDescription<InAppPurchaseSystem>& type)
{
    type.Is<::KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IViewPresenter>("viewPresenter")
        .Gives<&InAppPurchaseSystem::ProgressViewControllerFactory>("ProgressViewControllerFactory");
}

} // namespace Client::InAppPurchase
