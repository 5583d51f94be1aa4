#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/tutorials/cutouts/ICutoutSurface.h"
#include "presentation/tutorials/views/ITutorialStepContent.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"

namespace Client {

/// The game's side of the view tutorials: how its views are found, and how a step is laid over one.
class ViewTutorialsSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ViewTutorialsSystem(const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter,
        const Ref<KorvaneModules::CameraStacking::ICameraStack>& cameraStack,
        const Ref<KorvaneModules::CutoutSurfaces::ICutoutSurfaceFactory>& cutoutSurfaceFactory);

    Ref<KorvaneModules::ViewTutorials::ITutorialViewQuery> viewQuery;
    Ref<KorvaneModules::ViewTutorials::ITutorialStepContentLoaderFactory> loaderFactory;

    static void Describe(TypeDescription<ViewTutorialsSystem>& type);
};

} // namespace Client
