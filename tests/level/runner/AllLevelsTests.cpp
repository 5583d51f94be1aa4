/*
 * Checks all shipped levels together, by their records and by playing them. The lighter tests load
 * each level, gather its tutorial steps or theme, or forecast what can be collected, and compare
 * that with the configuration or a minimum. The heavier ones open the levels in a game: one notes
 * which component classes occur in each, the other goes through all levels twice and compares how
 * many objects, subscriptions, routines and textures are alive after each round.
 */
#include "content/authoring/LevelForecast.h"
#include "content/authoring/TouchPilot.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "engine/resources/Resources.h"
#include "fibers/Routine.h"
#include "level/boosters/BoostersConfig.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/progression/LevelProgression.h"
#include "level/records/LevelData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/TutorialsData.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/ILevelTime.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "runtime/configuration/ConfigurationCheck.h"
#include "tests/support/PlayedGame.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <map>
#include <set>

using namespace KorvaneModules::LevelAbstractions;
using namespace KorvaneModules::Quarlow;
using Engine::Ref;

TEST(AllLevels, TheConfigurationKnowsWhichOfThemTeach)
{
    const Engine::TestHost host;
    const std::vector<std::string> names = LevelFiles::Names();
    // Levels are visited in order, so this ends as the highest number with such a step, counted
    // from 1; it stays 0 if there is none.
    int lastThatTeachesWithMoreThanAHint = 0;
    std::map<std::string, int> levelsThatTeachBoosters;
    for (size_t i = 0; i < names.size(); ++i) {
        const int number = static_cast<int>(i) + 1;
        const auto tutorial = LevelFiles::Load(names[i])->GetLevelData()->GetData<TutorialsData>();
        if (!tutorial || !tutorial->Steps)
            continue;
        for (const TutorialStepData& step : *tutorial->Steps) {
            if (step.type != "TimedMessage")
                lastThatTeachesWithMoreThanAHint = number;
            // try_emplace keeps the first level that teaches a booster, and later ones don't
            // overwrite it. A Booster step without a payload throws here.
            if (step.type == "Booster")
                levelsThatTeachBoosters.try_emplace(step.payload.value(), number);
        }
    }
    const auto shipped = KorvaneModules::Configuration::CheckConfiguration({}).Modules;
    const auto loop = shipped->GetConfig<Client::EOC::EndOfContentLoopConfig>();
    EXPECT_EQ(loop->IgnoreInitialLevelsCount, lastThatTeachesWithMoreThanAHint);

    const auto boosters = shipped->GetConfig<Client::Quarlow::BoostersConfig>();
    std::map<std::string, int> levelsThatUnlockBoosters;
    for (const auto& rules : boosters->BoosterRules)
        levelsThatUnlockBoosters[rules.Item] = rules.UnlocksAtLevel;
    // The pairs have to match whole: a booster unlocks at the very level that first teaches it.
    // Boosters that unlock without a lesson are allowed.
    EXPECT_THAT(levelsThatUnlockBoosters, testing::IsSupersetOf(levelsThatTeachBoosters));
}

TEST(AllLevels, ByTheForecastAllThatCountsCanBeTaken)
{
    using namespace Client::Quarlow;
    const Engine::TestHost host;
    const Ref<IElementsDatabase> elements = ElementsDatabaseLoader().Load("main");
    const auto sizes = Engine::Resources::Load<HoleSizesSetup>("HoleSizesSetup");
    const auto scores = Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH);
    for (const std::string& name : LevelFiles::Names()) {
        const LevelForecast forecast(*LevelFiles::Load(name)->GetLevelData(), *elements, *sizes, *scores);
        EXPECT_THAT(forecast.outOfReach, testing::IsEmpty()) << name;
    }
}

TEST(AllLevels, EveryThemeIsSeenTwice)
{
    const Engine::TestHost host;
    std::map<Client::Quarlow::LevelThemeType, int> levelsOfTheme;
    for (const std::string& name : LevelFiles::Names())
        ++levelsOfTheme[LevelFiles::Load(name)->GetLevelData()->GetData<LevelMetaData>()->Theme];
    // The next check sees only themes that occur, so the count of seven is what notices one that
    // no level uses.
    EXPECT_THAT(levelsOfTheme, testing::SizeIs(7));
    EXPECT_THAT(levelsOfTheme, testing::Each(testing::Pair(testing::_, testing::Ge(2))));
}

TEST(AllLevels, EveryBehaviourComesInALevelAndAgainInALaterOne)
{
    std::map<std::string, int> levelsWith;
    for (const std::string& name : LevelFiles::Names()) {
        // Each level gets a game of its own, so that components of the one before aren't counted
        // again.
        PlayedGame game;
        game.OpenShipped(name);
        // A set, so that ten butterflies in one level still count as one level.
        std::set<std::string> classes;
        for (const auto& component : Engine::Scene::FindAll<Engine::Component>())
            classes.insert(component->Class().name);
        for (const std::string& found : classes)
            ++levelsWith[found];
    }
    // A name that was found nowhere gets a 0 from the index operator and fails the comparison.
    for (const char* behaviour : {"BeanLogic", "BirdGravityTrigger", "BirdLogic", "Butterfly", "Catcher",
             "CharacterMotor", "ConstantRotation", "Cuttable", "DeformableGround", "DuckLogic", "DucklingLogic",
             "FleeEntity", "FrogDeathState", "FrogElementAwakener", "HoleProximity", "LightningStrikeScaler",
             "LiquidContainer", "Lizard", "PickleMovement", "ProceduralPlane", "RenderTextureClearer",
             "SimpleRandomYRotator", "Vortex", "VortexSuction", "WorldEffects"})
        EXPECT_GE(levelsWith[behaviour], 2) << behaviour;
}

TEST(LongPlayOfAllLevels, ASecondRoundLeavesNoMoreBehindThanTheFirst)
{
    const std::vector<std::string> names = LevelFiles::Names();
    PlayedGame game;
    game.OpenShipped(names.front());
    size_t played = 0;
    const Engine::Subscription ended =
        game.Get<ILevelSessionEvents>()->SessionEnded().Subscribe([&](const Ref<ILevelSessionData>&) {
            // played is raised first and then wrapped: with 10 levels the first end leads to
            // number 2 and the tenth back to number 1.
            game.Progression()->SetNextLevelToPlay(static_cast<int>(++played % names.size()) + 1);
        });
    // Weak, so that this list doesn't itself keep alive the textures it is there to count.
    std::vector<Engine::WeakRef<Engine::RenderTexture>> textures;

    // Each level is left while things fall and creatures flee. A round ends at the start of the first level.
    const auto playRound = [&] {
        for (const std::string& name : names) {
            game.WaitUntilPlayable();
            if (played > 0)
                EXPECT_EQ(game.sessions.back().level->LevelFilename, name);
            Client::Quarlow::TouchPilot pilot;
            for (int frame = 0; frame < 45 && pilot.Steer(); ++frame)
                game.host.Step();
            pilot.LetGo();
            for (const auto& camera : Engine::Scene::FindAll<Engine::Camera>())
                textures.emplace_back(camera->targetTexture);
            // The SessionEnded handler raises the count, possibly while a button is being tapped,
            // so it has to be read before.
            const size_t before = played;
            if (game.Level().GetLevelType() == LevelType::Bonus) { // It can't be quit.
                game.Level().Time().Remove(game.TimeLeft());
                game.SkipCelebration();
            } else {
                game.Tap("Pause");
                game.Tap("Quit");
            }
            game.Until([&] { return played > before; }, "the end of " + name);
        }
        // Both rounds are measured at the same point, three seconds after the first level has
        // become playable again, so the same level is loaded in both counts.
        game.WaitUntilPlayable();
        game.host.Run(3.0f);

        std::set<const Engine::RenderTexture*> livingTextures;
        // Cameras can share a texture, and those that are gone all lock to null, which the set
        // keeps as a single entry.
        for (const auto& texture : textures)
            livingTextures.insert(texture.Lock().Get());
        // The pool keeps as many sources as ever sounded at once: each an object with three components.
        const size_t sources = Engine::Scene::FindAll<Engine::AudioSource>().size();
        // Four are taken off for each source, the object and its three components. Otherwise a
        // round in which more sounded at once would look like a leak.
        return std::map<std::string, size_t>{{"objects", Engine::HandleTarget::LivingCount() - 4 * sources},
            {"subscriptions", Engine::Subscription::LivingCount()}, {"routines", Fibers::Routine::LivingCount()},
            {"render textures", livingTextures.size()}};
    };
    const auto afterFirstRound = playRound();
    // Equality is stricter than needed for a leak: a second round that leaves fewer behind fails
    // as well.
    EXPECT_EQ(playRound(), afterFirstRound);
}
