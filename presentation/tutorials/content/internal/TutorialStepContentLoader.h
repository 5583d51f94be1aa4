/*
 * Declares the loader that puts step content over a view, the factory that makes one loader for a
 * given view, and the source of the overlay. The factory hands its collaborators on to its
 * loaders, so these share the presenter, the asset model and the surface factory, while overlay,
 * surface and switched-off controls belong to the single loader.
 */
#pragma once

#include "fibers/Fiber.h"
#include "presentation/screens/OwnedView.h"
#include "presentation/tutorials/content/TutorialOverlayView.h"
#include "presentation/tutorials/content/internal/ViewInteractablesDisabler.h"
#include "presentation/tutorials/views/ITutorialStepContent.h"

#include <optional>
#include <string>

namespace Client {

class IAssetModel {
public:
    virtual ~IAssetModel() = default;

    // Gives a new copy at each call; the loader puts it into an OwnedView, which then answers for
    // its end.
    virtual TutorialOverlayView& CreateTutorialOverlayView() const = 0;
};

class AssetModel final : public IAssetModel {
public:
    TutorialOverlayView& CreateTutorialOverlayView() const override;
};

struct TutorialStepContentLoaderCollaborators {
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    Ref<IAssetModel> assetModel;
    Ref<CutoutSurfaces::ICutoutSurfaceFactory> cutoutSurfaceFactory;
};

/// Puts a step's content on an overlay in front of its view, whose own controls are off meanwhile.
class TutorialStepContentLoader final : public ViewTutorials::ITutorialStepContentLoader {
public:
    TutorialStepContentLoader(
        Handle<ViewFramework::IView> stepContentView, TutorialStepContentLoaderCollaborators collaborators);
    ~TutorialStepContentLoader() override;

    Handle<ViewTutorials::ITutorialStepContent> LoadTutorialStepContent(
        const std::string& contentName, bool hasDarkOverlay) override;
    Fibers::Routine UnloadTutorialStepContent(Handle<ViewTutorials::ITutorialStepContent> content) override;

private:
    void AddCutoutSurface(TutorialOverlayView& overlay);
    void RemoveOverlay();

    const Handle<ViewFramework::IView> stepContentView;
    const TutorialStepContentLoaderCollaborators collaborators;
    // Remembers what was switched off between loading and RemoveOverlay.
    ViewInteractablesDisabler viewInteractablesDisabler;
    // Empty while no content is loaded; RemoveOverlay and the unloading routine go by this.
    std::optional<ViewControllers::OwnedView<TutorialOverlayView>> overlayView;
    Ref<CutoutSurfaces::ICutoutSurface> cutoutSurface;
    // Declared after overlayView, whose Show routine it runs, so it is also destroyed before it.
    Fibers::Fiber viewStackPushFiber;
};

class TutorialStepContentLoaderFactory final : public ViewTutorials::ITutorialStepContentLoaderFactory {
public:
    explicit TutorialStepContentLoaderFactory(TutorialStepContentLoaderCollaborators collaborators);

    Ref<ViewTutorials::ITutorialStepContentLoader> CreateTutorialStepContentLoader(
        Handle<ViewFramework::IView> view) override;

private:
    const TutorialStepContentLoaderCollaborators collaborators;
};

} // namespace Client
