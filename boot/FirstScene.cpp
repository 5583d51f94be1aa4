/*
 * Loads the "Boot" object from the resources and copies it into the scene, or throws, naming the
 * content folder.
 */
#include "boot/FirstScene.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Folders.h"

#include <stdexcept>

void StartFirstScene()
{
    const auto boot = Engine::Resources::Load<Engine::SceneObject>("Boot");
    if (!boot)
        throw std::runtime_error("The first scene \"Boot\" is missing from " + Engine::Folders::Content());
    Engine::Scene::Copy(boot);
}
