#pragma once

#include "presentation/screens/IScreen.h"
#include "presentation/screens/ViewControllerPresenter.h"

namespace Client::UI {

class LoadingViewController final : public ::ViewControllers::ResourceViewController {
public:
    LoadingViewController()
        : ResourceViewController("BootFlow/LoadingView")
    {
    }
};

/// Covers a change of screens with the loading view, which lies on top and so outlasts the change.
class LoadingTransition final : public ::ScreenManagement::IScreenTransition {
public:
    explicit LoadingTransition(Ref<::ViewControllers::ViewControllerPresenter> presenter)
        : presenter(std::move(presenter))
    {
    }

    Fibers::Routine In() override { return presenter->Show(loadingViewController); }
    Fibers::Routine Out() override { return presenter->Hide(loadingViewController); }

private:
    Ref<::ViewControllers::ViewControllerPresenter> presenter;
    Ref<LoadingViewController> loadingViewController = MakeRef<LoadingViewController>();
};

} // namespace Client::UI
