/*
 * Declares the presenter that gives each shown view a camera layer and tells of showing and hiding
 * by events.
 */
#pragma once

#include "presentation/screens/IViewPresenter.h"

#include <map>

namespace KorvaneModules::CanvasViewPresentation {

class CanvasViewLayerFactory;

class CanvasViewPresenter final : public ViewPresentation::IViewPresenter {
public:
    using IView = ViewFramework::IView;

    CanvasViewPresenter(Ref<CameraStacking::ICameraStack> cameraStack, Ref<CanvasViewLayerFactory> layerFactory);

    Event<Handle<IView>>& ViewShown() override { return viewShown; }
    Event<Handle<IView>>& ViewHidden() override { return viewHidden; }
    void ShowInstantly(Handle<IView> view) override;
    void HideInstantly(Handle<IView> view) override;
    Fibers::Routine Show(Handle<IView> view) override;
    Fibers::Routine Hide(Handle<IView> view) override;
    Ref<CameraStacking::ICameraLayer> FindLayer(Handle<IView> view) const override;

private:
    void RemoveLayer(const Handle<IView>& view);

    // Raised once the layer is on the stack, before an entrance animation plays.
    Event<Handle<IView>> viewShown;
    // Raised once the layer is gone, after an exit animation has played.
    Event<Handle<IView>> viewHidden;
    Ref<CameraStacking::ICameraStack> cameraStack;
    Ref<CanvasViewLayerFactory> layerFactory;
    // The views now shown. An entry is made in `ShowInstantly` and lasts until `RemoveLayer`, so
    // through the exit animation too.
    std::map<Handle<IView>, Ref<CameraStacking::ICameraLayer>> layerByView;
};

} // namespace KorvaneModules::CanvasViewPresentation
