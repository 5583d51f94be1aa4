/*
 * Ends a level of the whole game while creatures are at all stages of leaping, sinking and
 * fleeing, and checks that nothing stays behind or counts twice. The fixture starts the level,
 * grows the hole and hangs a Breeder on the world's root, which keeps setting down litters. What
 * it sees goes into a shared Tally that outlives it, so the tests can still read the last frame of
 * a level that has gone. They pause, quit, lose or win the level or close the game, and take the
 * Breeder's dead handle as the sign that the level is gone.
 */
#include "content/creatures/HoleProximity.h"
#include "engine/math/Random.h"
#include "engine/render/Particles.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/WrittenLevels.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <memory>

namespace {

using Engine::Handle;
using Engine::Scene;
using Engine::Vector3;
using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::ILevelPlayServices;

// Both goals ask for this many, so the level is not won by what the hole swallows; the test that
// wants to win fills them itself.
constexpr int MoreThanAnybodyGets = 500;

/// In the snow, with a whirlpool under the hole and a mirror beside it.
std::string WildLevel()
{
    return fmt::format(R"({{"sd": {{
        "map": {{"_type_": "map", "s": true, "w": 24, "h": 24, "hp": {{"x": 12, "y": 0, "z": 12}}}},
        "meta": {{"_type_": "meta", "th": 5}},
        "time": {{"_type_": "time", "t": 90}},
        "goals": {{"_type_": "goals", "g": [{{"id": "Duck", "ga": {0}}}, {{"id": "Tuft", "ga": {0}}}]}},
        "los": {{"_type_": "los", "objs": [
            {{"id": "Whirlpool", "p": {{"x": 12, "y": 0, "z": 12}}, "c": [{{"_type_": "CirclePatch", "cr": 3.6}}]}},
            {{"id": "MirrorRink", "p": {{"x": 20, "y": 0, "z": 20}}, "c": [{{"_type_": "CirclePatch", "cr": 2}}]}},
            {{"id": "JamJar", "p": {{"x": 12, "y": 0, "z": 18}}}},
            {{"id": "Crate", "p": {{"x": 18, "y": 0, "z": 12}}}}]}}}}}})",
        MoreThanAnybodyGets);
}

/// What has become of the creatures of one level.
struct Tally {
    int frames = 0;
    std::map<std::string, int> collected;
    // Handles to what has been reported so far, compared to find an element that is reported
    // again.
    std::vector<Handle<Element>> counted;
    int countedTwice = 0;
    // In the level's latest frame.
    int inTheAir = 0;
    int goingDown = 0;
};

/// Keeps setting creatures down in and round the hole for as long as the level stands, behind views too. So whenever
/// something happens, some of each kind are at the start, in the middle and at the end of what they do.
class Breeder final : public Engine::Component {
public:
    void Start() override
    {
        counting = level->World().ElementCollected().Subscribe([this](Element& element) {
            ++tally->collected[element.id];
            // Looks before it adds: a first report finds nothing and adds 0, a second finds one
            // and adds 1.
            tally->countedTwice += static_cast<int>(std::ranges::count(tally->counted, Handle<Element>(element)));
            tally->counted.emplace_back(element);
        });
    }

    void Update() override
    {
        if (tally->frames++ % FramesBetweenLitters == 0)
            SetDownLitter();
        // Starts from 0 in each frame, so when the level goes, the values of its last frame
        // remain.
        tally->inTheAir = tally->goingDown = 0;
        for (const Handle<Element>& element : level->World().Elements().IterateElements()) {
            const float height = element->GetTransform().Position().y;
            tally->inTheAir += element->id == "Frog" && height > 0.2f;
            tally->goingDown += element->id == "Duck" && height < -0.2f;
        }
    }

    // The fixture sets both right after AddComponent; Start and Update use them unchecked.
    ILevelPlayServices* level = nullptr;
    std::shared_ptr<Tally> tally;

private:
    static constexpr int FramesBetweenLitters = 18;

    void SetDownLitter() const
    {
        // Read for each litter, so places outside the hole stay outside when it has grown.
        const float edge = level->HoleSizeProgression().CurrentRadius();
        const std::pair<const char*, Vector3> litter[] = {{"Bird", {0, edge + 0.6f, 0}}, {"Duck", {}},
            {"Duck", {-edge - 0.5f, 0, 0}}, {"Duckling", {0.5f, 0, 0}}, {"Bean", {}}, {"Lizard", {}},
            {"Lizard", {edge + 0.5f, 0, 0}}, {"Frog", {0, 0, -edge - 0.5f}}, {"Tuft", {}}, {"Hare", {}},
            {"Butterfly", {}}};
        for (const auto& [id, place] : litter)
            level->World().CreateElement(id, level->Hole().WorldPosition() + place, {});
    }

    Engine::Subscription counting;
};

struct InterruptedCreatures : testing::Test, PlayedGame {
    InterruptedCreatures()
    {
        // The same level in each slot, so whichever number is started is this one.
        ShipLevels(std::vector(LevelCount, WildLevel()));
        StartAtLevel(4);
        Choose(View::Main, "Play");
        WaitUntilPlayable();
        Engine::Random::Seed(1); // Frogs leap by chance.
        Level().HoleSizeProgression().InstantGrowth(4);
        breeder = Level().World().WorldRoot().GetSceneObject().AddComponent<Breeder>();
        breeder->level = &Level();
        breeder->tally = tally;
        host.Run(1.5f);
    }

    int StillWanted(const char* id) const { return Level().LevelGoals().GetGoal(id)->Amount(); }

    /// The host and the sanitizers check the rest.
    void ExpectThatTheLevelTakesAllAlong()
    {
        Until([this] { return !breeder; }, "the end of the level");
        // From the last frame before the end: a frog was in mid-leap and a duck was sinking, so
        // the level really did interrupt them.
        EXPECT_GT(tally->inTheAir, 0);
        EXPECT_GT(tally->goingDown, 0);
        EXPECT_EQ(tally->countedTwice, 0);
        EXPECT_TRUE(Scene::FindAll<Code::Client::Quarlow::HoleProximity>().empty());
        for (const Handle<Engine::Particles>& effect : Scene::FindAll<Engine::Particles>())
            EXPECT_FALSE(effect->GetSceneObject().Name().starts_with("Feathers"));
        // Gives anything that still refers to the old level time to run into it.
        host.Run(1.5f);
    }

    const std::shared_ptr<Tally> tally = std::make_shared<Tally>();
    Handle<Breeder> breeder;
};

TEST_F(InterruptedCreatures, GoOnAndCountBehindThePauseViewAndGoWithALevelThatIsQuit)
{
    TapHud("Pause");
    WaitForView(View::Paused);
    // Emptied once the pause view is up, so the counts below come from behind it. The wanted ducks
    // are read at the same moment, which makes the two comparable.
    tally->collected.clear();
    const int ducksWanted = StillWanted("Duck");
    for (const char* id : {"Bird", "Duck", "Duckling", "Bean", "Lizard", "Frog", "Tuft"})
        Until([&] { return tally->collected[id] > 0; }, id);
    EXPECT_EQ(StillWanted("Duck"), ducksWanted - tally->collected["Duck"]);

    TapNow(Find(View::Paused), "Resume");
    Until([this] { return IsPlayable(); }, "the level to go on");
    TapHud("Pause");
    Choose(View::Paused, "Quit");
    ExpectThatTheLevelTakesAllAlong();
}

TEST_F(InterruptedCreatures, GoWithALevelThatIsLost)
{
    LoseLevel();
    Tap("Retry");
    ExpectThatTheLevelTakesAllAlong();
}

TEST_F(InterruptedCreatures, GoWithALevelThatIsWon)
{
    for (const char* id : {"Duck", "Tuft"}) {
        // Collects by hand until the goal takes no more.
        while (Level().LevelGoals().GetGoal(id)->TryToCollect(id)) { }
    }
    SkipCelebration();
    ExpectThatTheLevelTakesAllAlong();
}

TEST_F(InterruptedCreatures, GoWithAGameThatIsClosed)
{
    // Checked before closing, to be sure that the game is closed in the middle of a leap and of a
    // fall.
    ASSERT_GT(tally->inTheAir, 0);
    ASSERT_GT(tally->goingDown, 0);
    Quit();
    EXPECT_FALSE(breeder);
}

} // namespace
