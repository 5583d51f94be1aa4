/*
 * Shows and closes the shop's views through the view presenter, or hands each call to the
 * overrider while there is one. Without an overrider, closing a view also destroys its object.
 */
#include "economy/shop/ShopViewPresentation.h"

#include "engine/scene/Scene.h"

namespace Client::Shop {

ShopViewPresentation::ShopViewPresentation(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine ShopViewPresentation::ShowView(Handle<IView> view)
{
    // The local reference keeps the overrider alive while this waits, even if another is set
    // meanwhile.
    if (const Ref<IShopViewPresentation> other = overrider)
        co_yield other->ShowView(view);
    else
        co_yield viewPresenter->Show(view);
}

Fibers::Routine ShopViewPresentation::CloseAndDestroyView(Handle<IView> view, bool animate)
{
    if (const Ref<IShopViewPresentation> other = overrider) {
        co_yield other->CloseAndDestroyView(view, true);
    } else if (animate) {
        co_yield viewPresenter->Hide(view);
        // Checked after the wait, since the view may have gone while it was being hidden.
        if (view)
            Engine::Scene::Destroy(view->ViewObject());
    } else {
        DiscardView(view);
    }
}

void ShopViewPresentation::DiscardView(Handle<IView> view)
{
    if (overrider) {
        overrider->DiscardView(view);
        return;
    }
    viewPresenter->HideInstantly(view);
    if (view)
        Engine::Scene::Destroy(view->ViewObject());
}

} // namespace Client::Shop
