#pragma once

#include "fibers/Routine.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/ViewControllerPresenter.h"

#include <string>

namespace Client::ViewControllers {

/// A fresh copy of a view's template, which leaves the screen and the scene with its owner. A routine keeps it in its
/// frame, so that nothing stays behind however that routine ends.
class OwnedViewBase {
public:
    OwnedViewBase(const OwnedViewBase&) = delete;

    void ShowInstantly();
    /// Whoever listens to its buttons only afterwards misses the taps that were meant for what lay there before.
    Fibers::Routine Show();
    Fibers::Routine Hide();

protected:
    /// Throws when there is no such template or no view on its root.
    OwnedViewBase(Ref<IViewPresenter> viewPresenter, std::string path);
    ~OwnedViewBase();

    ::ViewControllers::ResourceViewController copy;

private:
    const Ref<IViewPresenter> presenter;
    bool isShown = false;
};

template <class View> class OwnedView final : public OwnedViewBase {
public:
    explicit OwnedView(Ref<IViewPresenter> viewPresenter)
        : OwnedViewBase(std::move(viewPresenter), View::PATH)
    {
    }

    View& operator*() const { return dynamic_cast<View&>(*copy.View()); }
    View* operator->() const { return &**this; }
};

} // namespace Client::ViewControllers
