/*
 * Carries one view from its creation to its end. Show and Close set the new state before they
 * yield to the presentation, so the destructor can tell at any moment what is left to do: discard
 * the view, destroy it directly or nothing.
 */
#include "economy/shop/internal/PresentedView.h"

#include "engine/core/Guard.h"
#include "engine/scene/Scene.h"

#include <stdexcept>

namespace KorvaneModules::Shop {

PresentedView::PresentedView(Ref<IShopViewPresentation> presentation, Handle<ViewFramework::IView> view)
    : presentation(std::move(presentation))
    , view(view)
{
    if (!view)
        throw std::runtime_error("A view of the shop has no template in data/Shop");
}

PresentedView::~PresentedView()
{
    // Closing counts as well, since the routine of Close may have been dropped before the
    // presentation was done.
    if (state == State::Shown || state == State::Closing)
        Engine::Guard::Run([this] { presentation->DiscardView(view); });
    else if (state == State::Created && view)
        Engine::Scene::Destroy(view->ViewObject());
}

Fibers::Routine PresentedView::Show()
{
    state = State::Shown;
    co_yield presentation->ShowView(view);
}

Fibers::Routine PresentedView::Close(bool animate)
{
    if (state != State::Shown)
        co_return;
    state = State::Closing;
    co_yield presentation->CloseAndDestroyView(view, animate);
    state = State::Closed;
}

} // namespace KorvaneModules::Shop
