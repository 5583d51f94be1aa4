/*
 * Answers which views are on the camera stack and lets tutorials wait for a view or for a press.
 * Each answer is read from the stack at the moment of asking, with nothing cached, and a change of
 * the stack is passed on as a change of the top view. The waiting routines ask again once a frame.
 */
#include "presentation/tutorials/content/internal/TutorialViewQuery.h"

#include "engine/Application.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/HastyPressGuard.h"
#include "presentation/screens/internal/CanvasViewLayer.h"

#include <utility>

namespace Client {

using KorvaneModules::CameraStacking::ICameraLayer;
using KorvaneModules::CameraStacking::ICameraStack;
using ViewFramework::IView;

namespace {

Handle<IView> ViewOfLayer(const Ref<ICameraLayer>& layer)
{
    // The stack may also hold layers that carry no canvas view; these give null, which ShownViews
    // leaves out.
    const auto viewLayer = Engine::Cast<KorvaneModules::CanvasViewPresentation::CanvasViewLayer>(layer);
    return viewLayer ? viewLayer->View() : nullptr;
}

} // namespace

TutorialViewQuery::TutorialViewQuery(Ref<ICameraStack> cameraStack)
    : cameraStack(std::move(cameraStack))
    , stackChanged(this->cameraStack->Changed().Subscribe([this](const auto&) { OnStackChanged(); }))
{
}

void TutorialViewQuery::OnStackChanged()
{
    // When the game ends its views go one by one; a tutorial that started over the last would never be seen.
    if (!Engine::Application::Current().HasEnded())
        viewChanged.Raise(TopView());
}

Handle<IView> TutorialViewQuery::TopView() const
{
    return ViewOfLayer(cameraStack->Top());
}

std::vector<Handle<IView>> TutorialViewQuery::ShownViews() const
{
    std::vector<Handle<IView>> views;
    for (const Ref<ICameraLayer>& layer : cameraStack->Layers()) {
        if (const Handle<IView> view = ViewOfLayer(layer))
            views.push_back(view);
    }
    return views;
}

bool TutorialViewQuery::IsViewNameOnTop(const std::string& viewName) const
{
    const Handle<IView> view = TopView();
    // A beginning is enough: "Shop" fits an object called "Shop (2)", but also one called
    // "ShopOffers".
    return view && view->ViewObject().Name().starts_with(viewName);
}

Fibers::Routine TutorialViewQuery::WaitForStepViewToShowOnTop(std::string viewName, Ref<ViewResult> result)
{
    while (!IsViewNameOnTop(viewName))
        co_yield Fibers::NextFrame;
    // No frame passes between the check and this line, so the result is the view that matched.
    result->value = TopView();
}

Fibers::Routine TutorialViewQuery::WaitForAnyInput(bool)
{
    const auto isMeant = [this] {
        const Handle<IView> view = TopView();
        return !view || Engine::HastyPressGuard::LetsPress(view->ViewObject());
    };
    // The press is asked for first, so the guard judges only frames in which something went down.
    // With no view on top, any press counts.
    while (!Engine::Input::AnythingWentDown() || !isMeant())
        co_yield Fibers::NextFrame;
    co_yield Fibers::NextFrame;
}

} // namespace Client
