/*
 * Builds the two objects through which view tutorials reach the game's views, and offers them to
 * others by name. The query is made from the camera stack. The loader factory gets the view
 * presenter, the cut-out factory and an asset model made just for it.
 */
#include "presentation/tutorials/content/ViewTutorialsSystem.h"

#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/content/internal/TutorialStepContentLoader.h"
#include "presentation/tutorials/content/internal/TutorialViewQuery.h"

namespace Client {

using CutoutSurfaces::ICutoutSurfaceFactory;
using KorvaneModules::CameraStacking::ICameraStack;
using KorvaneModules::ViewPresentation::IViewPresenter;

ViewTutorialsSystem::ViewTutorialsSystem(const Ref<IViewPresenter>& viewPresenter, const Ref<ICameraStack>& cameraStack,
    const Ref<ICutoutSurfaceFactory>& cutoutSurfaceFactory)
    : viewQuery(MakeRef<TutorialViewQuery>(cameraStack))
    , loaderFactory(MakeRef<TutorialStepContentLoaderFactory>(
          TutorialStepContentLoaderCollaborators{viewPresenter, MakeRef<AssetModel>(), cutoutSurfaceFactory}))
{
}

void ViewTutorialsSystem::Describe(TypeDescription<ViewTutorialsSystem>& type)
{
    // `Built` lists what the constructor takes, in its order. `Gives` names the two public members
    // that are handed out; both are filled in the initializer list, so they are ready as soon as
    // the system is built.
    type.Is<ISystemComposer>()
        .Built<IViewPresenter, ICameraStack, ICutoutSurfaceFactory>(
            "viewPresenter", "cameraStack", "cutoutSurfaceFactory")
        .Gives<&ViewTutorialsSystem::viewQuery>("TutorialViewQuery")
        .Gives<&ViewTutorialsSystem::loaderFactory>("TutorialStepContentLoaderFactory");
}

} // namespace Client
