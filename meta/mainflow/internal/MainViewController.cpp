/*
 * Copies the island and the main view into the scene for a visit and destroys them after it. The
 * level state is shown once on loading and again whenever the current playing context changes.
 * Clicks on the view's button are passed on through the controller's own event, so listeners
 * needn't subscribe anew to each view.
 */
#include "meta/mainflow/internal/MainViewController.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/mainflow/internal/ToyIsland.h"

namespace Client::MainFlow {

using Engine::Resources;
using Engine::Scene;

namespace {

// Offers the island's camera to the camera stack. It keeps only the camera's handle, not the
// island it was made from.
class IslandLayer final : public KorvaneModules::CameraStacking::ICameraLayer {
public:
    explicit IslandLayer(const ToyIsland& island)
        : camera(island.camera)
    {
    }

    std::vector<Handle<Engine::Camera>> Cameras() const override { return {camera}; }
    int32_t SortOrder() const override { return DEFAULT_SORT_ORDER; }

private:
    Handle<Engine::Camera> camera;
};

} // namespace

MainViewController::MainViewController(const MainScreenServices& services)
    : nextLevelProxyGetter(services.nextLevelProxyGetter)
    , eocLoop(services.eocLoop)
    , cameraStack(services.cameraStack)
{
}

void MainViewController::LoadView()
{
    const ToyIsland& toyIsland = Scene::Copy(Resources::Load<ToyIsland>("MainFlow/Island"));
    island = toyIsland.GetSceneObject();
    islandLayer = MakeRef<IslandLayer>(toyIsland);
    cameraStack->Add(islandLayer); // before the view's own layer, and so behind it

    view = Scene::Copy(Resources::Load<MainView>("MainFlow/MainView"));
    ShowLevelState();
    viewClicked = view->OnPlayButtonClicked().Subscribe([this] { playButtonClicked.Raise(); });
    // Looked up only here: if there is no context at loading, the state shown above stays until
    // someone calls `ShowLevelState`.
    if (const Ref<ICurrentLevelPlayingContext> context = LevelPlayingContextService::CurrentContext())
        contextChanged = context->OnChanged().Subscribe([this](const auto&) { ShowLevelState(); });
}

void MainViewController::UnloadView()
{
    // Both subscriptions end first, as their callbacks use this controller and `ShowLevelState`
    // needs a living view.
    contextChanged.Cancel();
    viewClicked.Cancel();
    Scene::Destroy(view->GetSceneObject());
    // The layer leaves the stack before the island, and the camera in it, is destroyed.
    cameraStack->Remove(std::exchange(islandLayer, nullptr));
    Scene::Destroy(island);
}

void MainViewController::ShowLevelState()
{
    view->VisualizeLevelState(nextLevelProxyGetter->Get()->HumanNumber(), eocLoop->IsEndOfContent());
}

} // namespace Client::MainFlow
