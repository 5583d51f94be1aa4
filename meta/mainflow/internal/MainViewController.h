#pragma once

#include "meta/mainflow/MainScreenFactory.h"
#include "meta/mainflow/MainView.h"
#include "presentation/screens/ViewControllerPresenter.h"

namespace Client::MainFlow {

/// Makes the main view, and the island behind it, anew for each visit of the main screen.
class MainViewController final : public ::ViewControllers::IViewController {
public:
    explicit MainViewController(const MainScreenServices& services);

    Handle<KorvaneModules::ViewFramework::IView> View() const override { return view; }
    /// None while it isn't loaded.
    Handle<MainView> GetMainView() const { return view; }
    void LoadView() override;
    void UnloadView() override;

    Event<>& OnPlayButtonClicked() { return playButtonClicked; }
    /// Which level comes next. Only while the view is loaded.
    void ShowLevelState();

private:
    Ref<Quarlow::INextLevelProxyGetter> nextLevelProxyGetter;
    Ref<EOC::EndOfContentLoop> eocLoop;
    Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack;

    Event<> playButtonClicked;
    Handle<MainView> view;
    Handle<SceneObject> island;
    Ref<KorvaneModules::CameraStacking::ICameraLayer> islandLayer;
    Subscription viewClicked;
    Subscription contextChanged;
};

} // namespace Client::MainFlow
