#pragma once

#include "economy/shop/ShopContent.h"

namespace KorvaneModules::Shop {

/// A view of the shop that goes with its owner at the latest.
class PresentedView {
public:
    /// Throws for no view: its template is missing.
    PresentedView(Ref<IShopViewPresentation> presentation, Handle<ViewFramework::IView> view);
    ~PresentedView();
    PresentedView(const PresentedView&) = delete;

    Fibers::Routine Show();
    /// Does nothing for a view that is closed already, or closing.
    Fibers::Routine Close(bool animate);

private:
    enum class State { Created, Shown, Closing, Closed };

    const Ref<IShopViewPresentation> presentation;
    const Handle<ViewFramework::IView> view;
    State state = State::Created;
};

} // namespace KorvaneModules::Shop
