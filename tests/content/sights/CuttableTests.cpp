/*
 * Checks plants that are cut when the hole passes under them: they count at once, then spray
 * clippings, sink and vanish. Sow builds a level from the given plants and subscribes to the
 * collected event, noting how many cuts there were and in which frames. The tests then move the
 * hole or let frames pass, and compare those notes with what is left in the scene.
 */
#include "content/sights/Cuttable.h"
#include "engine/core/Clock.h"
#include "engine/render/Particles.h"
#include "engine/scene/Scene.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/collection/CustomCollectableHandlingSystem.h"
#include "level/goals/ILevelGoals.h"
#include "level/hole/IHoleSizeProgression.h"
#include "tests/content/sights/SightsFixture.h"

#include <cmath>
#include <fmt/ranges.h>
#include <set>

using Code::Client::Quarlow::Cuttable;
using Engine::Handle;
using Engine::Scene;

namespace {

struct Grass : SightsFixture {
    void Sow(const std::vector<std::string>& tufts)
    {
        Build(MakeLevel(20, fmt::to_string(fmt::join(tufts, ","))));
        collected = World().ElementCollected().Subscribe([this](const Element&) {
            ++cut;
            framesOfCuts.insert(Engine::Clock::FrameNumber());
        });
    }

    int cut = 0;
    std::set<int64_t> framesOfCuts;
    // Declared last and so destroyed first, before the counters that its handler writes to.
    Engine::Subscription collected;
};

} // namespace

TEST_F(Grass, APassCutsEveryTuftInReachOnceAndEachMakesTheHoleGrow)
{
    std::vector<std::string> tufts;
    for (const float z : {12.0f, 13.0f, 14.0f}) {
        // From the hole's path along x = 10, the tufts at 9.4, 10.0 and 10.6 are within 0.7, while
        // those at 9.2 and 10.8 are 0.8 away.
        for (const float x : {9.2f, 9.4f, 10.0f, 10.6f, 10.8f}) // The first hole reaches 0.7.
            tufts.push_back(Shipped("Tuft", x, z));
    }
    Sow(tufts);
    auto& growth =
        World().AddSystem(std::make_unique<Client::CollectionHoleSizeIncreaser>(services->HoleSizeProgression()));
    // Both systems have to be in place before the hole moves, so that they hear of the cuts; the
    // second one passes them on to growth.
    World().AddSystem(std::make_unique<Client::CustomCollectableHandlingSystem>(World(), growth));

    MoveHole(10.0f, 15.0f);
    MoveHole(10.0f, 10.0f);
    World().TickSystems();
    // Three tufts in each of three rows are cut, which leaves 15 - 9 = 6. Nine cuts fill 0.9 of
    // the way to the next size, so a tuft that counted twice would show here as well.
    EXPECT_EQ(cut, 9);
    EXPECT_EQ(Elements("Tuft").size(), 6u);
    EXPECT_FLOAT_EQ(services->HoleSizeProgression().NormalizedProgressionTowardsNextLevel(), 0.9f);
}

TEST_F(Grass, CountsAtOnceThenSpraysItsOwnColourAndSinks)
{
    Sow({Shipped("Lavender", 10.3f, 10.0f)});
    const Handle<Cuttable> tuft = Elements("Lavender").front()->GetSceneObject().Find<Cuttable>();
    // Taken before the cut, to see at the end that the spray has been removed again.
    const size_t effects = Scene::FindAll<Engine::Particles>().size();
    ASSERT_TRUE(host.RunUntil([&] { return cut == 1; }, 0.1f));
    // The cut is counted while the tuft still stands at its full height; the sinking comes after.
    EXPECT_EQ(tuft->GetTransform().Position().y, 0.0f);

    host.Run(0.2f);
    EXPECT_LT(tuft->GetTransform().Position().y, -0.3f);
    const Handle<Engine::Particles> clippings = Scene::FindAll<Engine::Particles>().back();
    ASSERT_GT(clippings->ParticleCount(), 0);
    EXPECT_GT(clippings->Alive().front().color.b, clippings->Alive().front().color.g);

    host.Run(1.0f);
    EXPECT_FALSE(tuft);
    EXPECT_EQ(Scene::FindAll<Engine::Particles>().size(), effects);
}

TEST_F(Grass, TuftsTakeTurnsAndStandEachTheirOwnWay)
{
    Sow(std::vector(40, Shipped("Tuft", 10.0f, 10.5f)));
    host.Run(0.1f);
    EXPECT_EQ(cut, 40);
    // The tufts share one place and are in reach together, yet their cuts are spread over five
    // frames, which limits the work in any one of them.
    EXPECT_EQ(framesOfCuts.size(), 5u);
    std::set<float> turns;
    // Rounding to whole degrees keeps tiny differences from passing as different turns.
    for (const Handle<Element>& tuft : Elements("Tuft"))
        turns.insert(std::round(tuft->GetTransform().EulerAngles().y));
    EXPECT_GT(turns.size(), 30u);
}

TEST_F(Grass, AFrameSplitCountIsAtLeastOne)
{
    Shipped("Tuft", 0.0f, 0.0f);
    // Changed on the loaded prefab before Sow builds the level, so that the new tuft starts with
    // zero. It has to act like one: the tuft is cut in the very first frame.
    Engine::Resources::Load<Cuttable>("Elements/Tuft")->frameSplitCount = 0;
    Sow({Shipped("Tuft", 10.0f, 10.5f)});
    host.Step();
    EXPECT_EQ(cut, 1);
}

TEST_F(Grass, ALevelThatEndsInTheMiddleOfACutLeavesNothingBehind)
{
    Sow({Shipped("Tuft", 10.0f, 10.5f)});
    host.Run(0.2f);
    ASSERT_EQ(cut, 1);
    // Leaves services null, so the level that was just torn down isn't used again. At 0.2 seconds
    // the tuft is still sinking and its spray is alive.
    std::exchange(services, nullptr)->TearDown();
    host.Step();
    EXPECT_TRUE(Scene::FindAll<Engine::Particles>().empty());
}
