/*
 * Ties a view's life to its time on the screen: the controller loads it, the view presenter shows
 * it, and once it is hidden the controller unloads it. The presenter remembers the controllers
 * that it has shown, and a change of screens goes through that list.
 */
#include "presentation/screens/ViewControllerPresenter.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "presentation/screens/Screens.h"

#include <stdexcept>
#include <utility>

namespace ViewControllers {

using Engine::Ref;
using Fibers::Routine;
using KorvaneModules::CameraStacking::ICameraLayer;
using KorvaneModules::ViewFramework::IView;
using KorvaneModules::ViewPresentation::IViewPresenter;

ResourceViewController::ResourceViewController(std::string viewResourcePath)
    : viewResourcePath(std::move(viewResourcePath))
{
}

void ResourceViewController::LoadView()
{
    const Ref<IView> original = Engine::Resources::Load<IView>(viewResourcePath);
    if (!original)
        throw std::runtime_error("No IView implementation on prefab '" + viewResourcePath + "'");
    view = Engine::Scene::Copy(original);
}

void ResourceViewController::UnloadView()
{
    // There is nothing to destroy when the view was not loaded.
    if (view)
        Engine::Scene::Destroy(view->ViewObject());
}

ViewControllerPresenter::ViewControllerPresenter(Ref<IViewPresenter> viewPresenter, ScreenManagement::Screens& screens)
    : viewPresenter(std::move(viewPresenter))
    , screenChanging(screens.Changing().Subscribe([this](const auto&) { ClearScreen(); }))
{
}

void ViewControllerPresenter::ShowInstantly(Ref<IViewController> controller)
{
    controller->LoadView();
    viewPresenter->ShowInstantly(controller->View());
    visibleControllers.push_back(std::move(controller));
}

void ViewControllerPresenter::HideInstantly(const Ref<IViewController>& controller)
{
    // Hiding comes before unloading, because the view presenter needs the view to find its layer.
    viewPresenter->HideInstantly(controller->View());
    Unload(controller);
}

Routine ViewControllerPresenter::Show(Ref<IViewController> controller)
{
    controller->LoadView();
    co_yield viewPresenter->Show(controller->View());
    visibleControllers.push_back(controller);
}

Routine ViewControllerPresenter::Hide(Ref<IViewController> controller)
{
    co_yield viewPresenter->Hide(controller->View());
    Unload(controller);
}

Routine ViewControllerPresenter::ShowModal(Ref<IModalViewController> controller)
{
    co_yield Show(controller);
    co_yield controller->WaitForResult();
    co_yield Hide(controller);
}

void ViewControllerPresenter::Unload(const Ref<IViewController>& controller)
{
    controller->UnloadView();
    // Finds nothing when called by way of `ClearScreen`, which has emptied the list by then.
    std::erase(visibleControllers, controller);
}

void ViewControllerPresenter::ClearScreen()
{
    // The list is swapped for an empty one first, since `HideInstantly` erases from it and would
    // upset the running loop. With a menu on the default order and a loading view on top, the menu
    // is hidden and unloaded. The loading view stays on the screen but is no longer listed, and a
    // later `Hide` still works for it.
    for (const Ref<IViewController>& controller : std::exchange(visibleControllers, {})) {
        if (viewPresenter->FindLayer(controller->View())->SortOrder() == ICameraLayer::DEFAULT_SORT_ORDER)
            HideInstantly(controller);
    }
}

} // namespace ViewControllers
