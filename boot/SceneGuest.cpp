#include "boot/SceneGuest.h"

#include "boot/GuestBoot.h"
#include "content/authoring/LevelRecipe.h"
#include "engine/scene/Scene.h"
#include "level/databases/QuarlowLevel.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "runtime/json/JsonSerializer.h"

#include <stdexcept>

using LevelEditing::LevelRecipe;

void SceneGuest::Play(const std::string& recipeName)
try {
    const auto recipe = LevelRecipe::Read(LevelRecipe::PathOf(recipeName));
    auto& guest = Engine::Scene::Create("Scene guest").AddComponent<SceneGuest>();
    guest.elements = Client::Quarlow::ElementsDatabaseLoader().Load("main");
    LevelEditing::LevelBaker& baker = guest.baker.emplace(*guest.elements);
    baker.Play(*recipe, [&guest, name = recipe->Name()](const LevelEditing::LevelBaker::Level& data) {
        const auto level = Engine::MakeRef<KorvaneModules::Quarlow::QuarlowLevel>();
        level->SetName(name);
        level->levelDataJSON = JsonSerializer::Encode(data);
        GuestBoot::StartWith(level);
        Engine::Scene::Destroy(guest.GetSceneObject());
    });
    baker.Export(); // names what is wrong before anything is shown
} catch (const std::invalid_argument& refusal) {
    throw std::invalid_argument("data/" + LevelRecipe::PathOf(recipeName) + ".json: " + refusal.what());
}
