#pragma once

#include "presentation/screens/ICameraStack.h"
#include "presentation/screens/IView.h"

#include <set>

namespace KorvaneModules::CanvasViewPresentation {

/// A camera that sees one view and nothing else. Owns the camera, not the view.
class CanvasViewLayer final : public CameraStacking::ICameraLayer {
public:
    CanvasViewLayer(ViewFramework::IView& view, int cullingIndex);

    const Handle<ViewFramework::IView>& View() const { return view; }
    /// The scene layer that the view lies on.
    int CullingIndex() const { return cullingIndex; }

    std::vector<Handle<Engine::Camera>> Cameras() const override { return {camera}; }
    int32_t SortOrder() const override { return sortOrder; }

    /// The view survives, at the top of the scene.
    void Destroy();

private:
    Handle<ViewFramework::IView> view;
    Handle<SceneObject> root;
    Handle<Engine::Camera> camera;
    int cullingIndex;
    int32_t sortOrder = DEFAULT_SORT_ORDER;
};

/// Makes the layers of views, each on a free scene layer, and destroys those that leave the stack.
class CanvasViewLayerFactory {
public:
    CanvasViewLayerFactory(CameraStacking::ICameraStack& cameraStack, int startingCullingIndex);

    Ref<CameraStacking::ICameraLayer> CreateCameraLayerFromView(ViewFramework::IView& view);

private:
    void OnStackChanged(const CameraStacking::CameraStackChangeDetails& change);

    int startingCullingIndex;
    std::set<int> usedIndices;
    Subscription stackChanged;
};

} // namespace KorvaneModules::CanvasViewPresentation
