#pragma once

#include "presentation/screens/IScreen.h"
#include "presentation/screens/ViewControllerPresenter.h"

namespace Client::UI {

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
    Ref<::ViewControllers::IViewController> loadingViewController =
        MakeRef<::ViewControllers::ResourceViewController>("BootFlow/LoadingView");
};

} // namespace Client::UI
