/*
 * Builds what one level needs to be played: the clock from its time record, the hole's size
 * progression, a copy of the world template, the goals and the tutorial runner. Goals and tutorial
 * come last because they are made from the world, which is injected before them. The accessors
 * hand out parts of that world, so they are for use before `TearDown` destroys its scene object.
 * The destructor doesn't call `TearDown`.
 */
#include "level/runner/MainLevelPlayServices.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/text/Text.h"
#include "level/boosters/IBoosters.h"
#include "level/databases/QuarlowLevel.h"
#include "level/goals/LevelGoalsFactory.h"
#include "level/hole/HoleController.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/records/LevelMetaData.h"
#include "level/records/TimeData.h"
#include "level/session/LevelPlayingContext.h"
#include "level/steering/CameraController.h"
#include "level/world/HoleAwareComponent.h"
#include "level/world/IElementsDatabase.h"
#include "level/world/LevelTime.h"
#include "level/world/MainWorld.h"
#include "level/world/internal/RequiredRecord.h"
#include "presentation/tutorials/InGameTutorialRunner.h"

#include <stdexcept>

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

MainLevelPlayServices::MainLevelPlayServices(const Ref<QuarlowLevel>& level, std::string_view flowContext,
    Ref<IBoosters> boosters,
    const Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
    const Ref<IElementsDatabaseLoader>& elementsDatabaseLoader,
    const Ref<IVisualLevelThemeFactory>& visualLevelThemeFactory)
    : boosters(std::move(boosters))
    , time(std::make_unique<LevelTime>(false, static_cast<float>(RequiredRecord<TimeData>(*level)->TimeInSeconds)))
    , levelType(RequiredRecord<LevelMetaData>(*level)->Type)
    , holeSizeProgression(std::make_unique<Quarlow::HoleSizeProgression>(1))
{
    const auto worldTemplate = Engine::Resources::Load<MainWorld>(MAIN_LEVEL_PREFAB_PATH);
    if (!worldTemplate)
        throw std::runtime_error(std::string("There is no world template at ") + MAIN_LEVEL_PREFAB_PATH);
    world = Engine::Scene::Copy(worldTemplate);
    // When a constructor throws, the destructor of its object doesn't run. The copy is in the
    // scene by now, so the catch block has to destroy it before passing the error on.
    try {
        world->GetTransform().SetPosition({});
        world->Inject(elementsDatabaseLoader->Load("main"), poolsCache, visualLevelThemeFactory);
        // All these components receive the same size progression, the one owned here.
        for (const auto& component : world->GetSceneObject().FindAllBelow<HoleAwareComponent>(Engine::Search::All))
            component->Inject(world->Hole(), *holeSizeProgression);
        levelGoals = LevelGoalsFactory::Create(level, flowContext, *world);
        // The last argument is the opposite of the question asked: it is true for flows in which
        // no tutorial may be shown.
        inGameTutorialRunner =
            std::make_unique<::Client::InGameTutorialRunner>(level->GetLevelData()->GetData<TutorialsData>(),
                Handle<IWorld>(*world), !IsAllowedToShowTutorial(flowContext));
    } catch (...) {
        Engine::Scene::Destroy(world->GetSceneObject());
        throw;
    }
}

// Defined here, where the types behind the `unique_ptr` members are complete, as their deletion
// requires.
MainLevelPlayServices::~MainLevelPlayServices() = default;

IWorld& MainLevelPlayServices::World()
{
    return *world;
}

IHole& MainLevelPlayServices::Hole()
{
    return world->Hole();
}

ILevelCameras& MainLevelPlayServices::Cameras()
{
    return world->LevelCameras();
}

bool MainLevelPlayServices::IsAllowedToShowTutorial(std::string_view flowContext)
{
    // Upper and lower case don't matter here, whereas `LevelTypeAttemptsFactory` compares its flow
    // exactly.
    return Engine::Text::AreEqualIgnoringCase(flowContext, LevelFlowContext::NORMAL);
}

void MainLevelPlayServices::TearDown()
{
    if (!world)
        return;
    // The world takes itself down while its scene object still exists, so the destruction has to
    // come second.
    world->TearDownWorld();
    Engine::Scene::Destroy(world->GetSceneObject());
}

} // namespace Client::Quarlow
