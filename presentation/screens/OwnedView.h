#pragma once

#include "fibers/Routine.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/screens/IViewsInstanceFactory.h"

namespace Client::ViewControllers {

/// A view that leaves the screen and the scene with its owner. A routine keeps it in its frame, so that nothing stays
/// behind however that routine ends.
class OwnedViewBase {
public:
    OwnedViewBase(const OwnedViewBase&) = delete;

    void ShowInstantly();
    /// Whoever listens to its buttons only afterwards misses the taps that were meant for what lay there before.
    Fibers::Routine Show();
    Fibers::Routine Hide();

protected:
    using IView = KorvaneModules::ViewFramework::IView;
    using IViewPresenter = KorvaneModules::ViewPresentation::IViewPresenter;

    OwnedViewBase(Ref<IViewPresenter> viewPresenter, Handle<IView> view);
    ~OwnedViewBase();

    const Handle<IView> view;

private:
    const Ref<IViewPresenter> presenter;
    bool isShown = false;
};

/// `View` is the class of a view, or an interface of it.
template <class View> class OwnedView final : public OwnedViewBase {
public:
    /// A new one, of the template that is registered for `View`.
    OwnedView(Ref<IViewPresenter> viewPresenter, IViewsInstanceFactory& viewsInstanceFactory)
        : OwnedViewBase(std::move(viewPresenter), viewsInstanceFactory.CreateView<View>())
    {
    }
    /// Takes over one that has just been copied.
    OwnedView(Ref<IViewPresenter> viewPresenter, View& copy)
        : OwnedViewBase(std::move(viewPresenter), Handle<View>(copy))
    {
    }

    View& operator*() const { return dynamic_cast<View&>(*view); }
    View* operator->() const { return &**this; }
};

} // namespace Client::ViewControllers
