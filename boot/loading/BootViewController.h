#pragma once

#include "boot/loading/IBootView.h"
#include "presentation/screens/ViewControllerPresenter.h"

namespace BootFlow {

class IBootFlowAssets {
public:
    virtual ~IBootFlowAssets() = default;
    /// A new one in the scene.
    virtual IBootView& CreateBootView() = 0;
};

class BootFlowAssets final : public IBootFlowAssets {
public:
    /// Throws when the template is missing, or has no boot view on its root.
    IBootView& CreateBootView() override;
};

/// Held by the presenter, which unloads the view at the next change of screens.
class BootViewController final : public ViewControllers::IViewController {
public:
    BootViewController(Engine::Ref<IBootFlowAssets> assets,
        Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers);

    Engine::Handle<KorvaneModules::ViewFramework::IView> View() const override { return bootView; }
    void LoadView() override;
    void UnloadView() override;

    void LoadingFinished();
    Engine::Event<>& StartClicked() { return startClicked; }

private:
    Engine::Event<> startClicked;
    const Engine::Ref<IBootFlowAssets> assets;
    const Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers;
    Engine::Handle<IBootView> bootView;
    Engine::Subscription startClickedInView;
};

} // namespace BootFlow
