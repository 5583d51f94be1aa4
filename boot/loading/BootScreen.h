#pragma once

#include "boot/loading/ILoadingProgressTracker.h"
#include "presentation/screens/IScreen.h"

namespace ViewControllers {
class ViewControllerPresenter;
}

namespace BootFlow {

/// The first screen: shows the boot view while the game loads. The view stays until the next screen comes.
class BootScreen final : public ScreenManagement::IScreen {
public:
    /// `loading` has not been started; it puts its trackers into the list before its first wait.
    BootScreen(Engine::Ref<ViewControllers::ViewControllerPresenter> presenter, Fibers::Routine loading,
        Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers);

    void Entered() override { }
    void Exited() override { }

    /// Once. Ends half a second after the loading has. Whoever waits for it holds the screen.
    Fibers::Routine Run();

private:
    const Engine::Ref<ViewControllers::ViewControllerPresenter> presenter;
    Fibers::Routine loading;
    const Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers;
};

} // namespace BootFlow
