/*
 * Joins a level's world and its HUD into one camera layer. The constructor creates the scene root,
 * hangs the world under it and lists the cameras.
 */
#include "level/runner/MainLevelsCameraLayer.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"
#include "meta/hud/IMainLevelsGameView.h"

namespace Client::Quarlow {

MainLevelsCameraLayer::MainLevelsCameraLayer(
    KorvaneModules::Quarlow::ILevelPlayServices& services, const IMainLevelsGameView& gameView)
    : root(Engine::Scene::Create("MainLevels").GetTransform())
    , cameraOrder(services.Cameras().GetOrderedCameras())
{
    services.World().WorldRoot().GetSceneObject().SetParent(&root->GetSceneObject(), Engine::Keep::LocalPlacement);
    // Placed last, behind the level's own cameras in the order they were given.
    cameraOrder.push_back(gameView.Camera());
}

} // namespace Client::Quarlow
