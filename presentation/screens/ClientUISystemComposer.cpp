/*
 * Wires up the objects that show views and screens, and offers them to others by name. Each is
 * built from those before it: the camera stack goes into the view presenter, that and the screens
 * into the view controller presenter, and that into the loading transition. So the order in the
 * constructor matters.
 */
#include "presentation/screens/ClientUISystemComposer.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/EventSystem.h"
#include "presentation/screens/internal/CameraStack.h"
#include "presentation/screens/internal/CanvasViewLayer.h"
#include "presentation/screens/internal/CanvasViewPresenter.h"
#include "presentation/screens/internal/LoadingTransition.h"

namespace Client::ScreenManagement {

using namespace KorvaneModules::CanvasViewPresentation;

namespace {

/// The scene layers from here on belong to views.
constexpr int FirstCullingIndex = 20;

} // namespace

ClientUISystemComposer::ClientUISystemComposer()
{
    cameraStack = MakeRef<KorvaneModules::CameraStacking::CameraStack>();
    viewPresenter =
        MakeRef<CanvasViewPresenter>(cameraStack, MakeRef<CanvasViewLayerFactory>(*cameraStack, FirstCullingIndex));
    screens = MakeRef<::ScreenManagement::Screens>();
    viewControllerPresenter = MakeRef<::ViewControllers::ViewControllerPresenter>(viewPresenter, *screens);
    // Can't be set any earlier, as the transition needs the presenter, which in turn needs the
    // screens.
    screens->SetDefaultTransition(MakeRef<UI::LoadingTransition>(viewControllerPresenter));

    // The one EventSystem made here is kept across scenes, so touches still arrive after a scene
    // change.
    SceneObject& events = Engine::Scene::Create("EventsSystem");
    events.AddComponent<Engine::EventSystem>();
    events.KeepAcrossScenes();
}

void ClientUISystemComposer::Describe(TypeDescription<ClientUISystemComposer>& type)
{
    type.Is<ISystemComposer>()
        .Built<>()
        .Gives<&ClientUISystemComposer::screens>("screens")
        .Gives<&ClientUISystemComposer::viewControllerPresenter>("viewControllerPresenter")
        .Gives<&ClientUISystemComposer::cameraStack>("cameraStack")
        .Gives<&ClientUISystemComposer::viewPresenter>("viewPresenter");
}

} // namespace Client::ScreenManagement
