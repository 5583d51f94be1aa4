/*
 * Builds level goals from JSON through the factory, then collects elements in a test world and
 * watches the amounts, the events and the completed state. Ordinary goals count named elements
 * down, a bonus level counts points up, and the completionist flow looks at what is left in the
 * world. The goals listen to the world they were made with, so they have to exist before anything
 * is collected.
 */
#include "tests/level/world/WorldFixture.h"

#include "engine/physics/Body.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/databases/QuarlowLevel.h"
#include "level/goals/LevelGoal.h"
#include "level/goals/LevelGoalsFactory.h"

using namespace Engine;
using namespace Client::Quarlow;
using KorvaneModules::Quarlow::IElement;
using KorvaneModules::Quarlow::QuarlowLevel;

namespace {

struct Goals : KorvaneModules::Quarlow::WorldFixture {
    Goals()
    {
        AddTemplate("Apple");
        AddTemplate("Pear");
    }
    Ref<ILevelGoals> Make(const std::string& goals, int type = 0, const std::string& flowContext = "normal")
    {
        // The goals are pasted between the brackets of the list, so an empty string gives a level
        // without goals. The type ends up in the meta data, where 1 makes a bonus level.
        const auto level = Engine::MakeRef<QuarlowLevel>();
        level->levelDataJSON = R"({"sd":{"goals":{"_type_":"goals","g":[)" + goals
            + R"(]},"meta":{"_type_":"meta","d":0,"t":)" + std::to_string(type) + R"(,"th":0,"n":1}},"s":-1})";
        return LevelGoalsFactory::Create(level, flowContext, *world);
    }
    void Collect(const std::string& id) { world->CollectElement(world->CreateElement(id, {}, {})); }
};

} // namespace

TEST_F(Goals, CountDownAndTellEachStep)
{
    const auto goals = Make(R"({"id":"Apple","ga":2},{"id":"Pear","ga":1})");
    std::string told;
    const auto collected =
        goals->GoalCollected().Subscribe([&](IElement&, const std::string& id) { told += "+" + id; });
    const auto completed =
        goals->GoalCompleted().Subscribe([&](IElement&, const std::string& id) { told += "!" + id; });
    Collect("Pear");
    Collect("Pear");
    Collect("Apple");
    // The first pear is told as collected and then as completed. The second tells nothing, because
    // its goal is already met, and the apple only counts down from 2 to 1.
    EXPECT_EQ(told, "+Pear!Pear+Apple");
    EXPECT_EQ(goals->GetGoal("Apple")->Amount(), 1);
    EXPECT_EQ(goals->GetGoal("Apple")->Total(), 2);
    EXPECT_FALSE(goals->GetGoal("Plum"));
    EXPECT_FALSE(goals->IsAllGoalsCompleted());
    Collect("Apple");
    EXPECT_TRUE(goals->IsAllGoalsCompleted());
}

TEST_F(Goals, NoneAreMetAtOnceAndNoIdMayComeTwice)
{
    // With no goals there is nothing left to meet, so an ordinary level counts as completed from
    // the start.
    EXPECT_TRUE(Make("")->IsAllGoalsCompleted());
    EXPECT_THROW(Make(R"({"id":"Apple","ga":2},{"id":"Apple","ga":1})"), std::invalid_argument);
    EXPECT_THROW(Make("", 1), std::invalid_argument) << "A bonus level needs one.";
}

TEST_F(Goals, ABonusLevelCountsPointsOneByOneAndNeverEnds)
{
    const auto goals = Make(R"({"id":"Coin","ga":50})", 1);
    int told = 0;
    const auto collected = goals->GoalCollected().Subscribe([&](IElement&, const std::string&) { ++told; });
    // An element worth 5 points raises five events, one for each point, and one worth 0 raises
    // none.
    for (const int points : {5, 0}) {
        auto& apple = world->CreateElement("Apple", {}, {});
        apple.useCustomSizePoints = true;
        apple.customSizePoints = points;
        world->CollectElement(apple);
    }
    EXPECT_EQ(told, 5);
    // Here the amount is what has been gathered, not what remains as with ordinary goals.
    EXPECT_EQ(goals->Goals().front()->Amount(), 5);
    EXPECT_FALSE(goals->IsAllGoalsCompleted());
}

TEST_F(Goals, ACompletionistWantsEverything)
{
    const auto goals = Make(R"({"id":"Apple","ga":1})", 0, "Completionist");
    EXPECT_FALSE(goals->IsAllGoalsCompleted());
    using ::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
    // The system joins after the goals were made and before the elements are created; the goals
    // still take it into account.
    world->AddSystem(std::make_unique<CompletionistWorldSystem>(*world));
    AddTemplate("Stone")->AddComponent<Engine::Body>();
    auto& stone = world->CreateElement("Stone", {}, {});
    world->CreateElement("Apple", {}, {});
    EXPECT_FALSE(goals->IsAllGoalsCompleted());
    world->CollectElement(stone);
    // The apple is still in the world and its goal of 1 is unmet. The stone, whose template was
    // given a Body, is what the goals waited for.
    EXPECT_TRUE(goals->IsAllGoalsCompleted());
}
