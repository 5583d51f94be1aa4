/*
 * Plays the game's own elements in a world with a hole and checks what is swallowed, what stays
 * behind, what topples and whether whole levels can be won. Play builds the world for one level
 * and adds the collection systems and a Player, through which the stick moves the hole while the
 * host runs. Tests set the stick directly, through the helpers, or through a LevelPilot that is
 * asked again at each check of the end condition. The parameterised suites do the same with the
 * levels that LevelFiles names.
 */
#include "content/authoring/LevelPilot.h"
#include "content/sights/Butterfly.h"
#include "engine/physics/Body.h"
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/text/Text.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/CustomCollectableHandlingSystem.h"
#include "level/collection/EatenElementsDeathAnimator.h"
#include "level/collection/SizeBasedHoleSizeIncreaser.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/LevelFiles.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/ILevelTime.h"
#include "level/world/PhysicalElement.h"
#include "tests/support/MainWorldFixture.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <optional>
#include <set>

using namespace Client;
using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::Handle;
using Engine::Ref;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Holds the stick between writes: the hole keeps moving with the last value until someone sets it
// to zero.
class Player final : public Engine::Component {
public:
    void Step() override { level->Hole().UpdateMovement(stick); }
    void Update() override { level->World().TickSystems(); }

    Ref<ILevelPlayServices> level;
    Vector2 stick;
};

/// The game's own elements in its own world, swallowed and scored, with nothing round them.
struct PlayedWorld : MainWorldFixture {
    // The list must be in place before the first lookup by id, because HoleObjectsDatabase does
    // not find templates that are added afterwards.
    PlayedWorld() { database->prefabs = Engine::Resources::Load<HoleObjectsDatabase>("HoleObjectsDatabase")->prefabs; }

    // Can be called repeatedly within a test. The old services are torn down first and a new world
    // is built, so elements have to be looked up again afterwards.
    void Play(const Ref<QuarlowLevel>& level)
    {
        if (services)
            services->TearDown();
        Build(level);
        // The systems tick in the order of adding. AddSystem returns the system that the world
        // keeps, which is what the animator and both size increasers must refer to; eater and
        // growth are therefore added before their users.
        auto& eater = World().AddSystem(std::make_unique<PhysicalElementEater>(World()));
        World().AddSystem(std::make_unique<EatenElementsDeathAnimator>(eater));
        auto& growth =
            World().AddSystem(std::make_unique<CollectionHoleSizeIncreaser>(services->HoleSizeProgression()));
        World().AddSystem(std::make_unique<SizeBasedHoleSizeIncreaser>(
            World(), Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH), growth));
        World().AddSystem(std::make_unique<CustomCollectableHandlingSystem>(World(), growth));
        player = World().GetSceneObject().AddComponent<Player>();
        player->level = services;
        host.Run(1.1f); // until touches wake things
    }
    // Centres the stick at the end. With an empty stick it is a wait that also stops a hole set in
    // motion before.
    void Steer(Vector2 stick, float seconds)
    {
        player->stick = stick;
        host.Run(seconds);
        player->stick = {};
    }
    // The end condition doubles as the control loop: the pilot sets a new stick before each check.
    // Callers must look at the world to tell the end from the time limit, and the last stick stays
    // set.
    void PlayUntil(LevelPilot& pilot, const std::function<bool()>& isOver, float limitSeconds)
    {
        host.RunUntil(
            [&] {
                player->stick = pilot.Steer(*services);
                return isOver();
            },
            limitSeconds);
    }
    /// Puts one thing 4 in front of the hole, which is the only one then, and stops under it.
    Handle<Element> StopUnder(const std::string& id, float turn = 0.0f)
    {
        // The hole drives from z 8 until it is past 11.9, almost under the thing at z 12 and 0.1
        // beside its middle. If 2 s do not suffice it stops where it is, without a failure.
        Engine::Transform& hole = services->Hole().GetSceneObject().GetTransform();
        hole.SetPosition({12.0f, 0.0f, 8.0f});
        const Handle<Element> thing = World().CreateElement(id, {12.1f, 0.0f, 12.0f}, {0.0f, turn, 0.0f});
        player->stick = {0.0f, 1.0f};
        host.RunUntil([&] { return hole.Position().z > 11.9f; }, 2.0f);
        player->stick = {};
        return thing;
    }
    void Remove(const Handle<Element>& thing)
    {
        // The world has to forget the element while its scene object still exists. Tests also call
        // this once Left has dropped to 0, so it must cope with an element that was collected
        // before.
        World().RemoveElement(*thing);
        Engine::Scene::Destroy(thing->GetSceneObject());
    }
    /// And waits until the hole is that large.
    void GrowTo(int sizeLevel)
    {
        // InstantGrowth takes a difference, not a target: from level 2, a target of 6 passes 4,
        // and a target of 1 passes -1. Levels count from 1.
        services->HoleSizeProgression().InstantGrowth(sizeLevel - services->HoleSizeProgression().SizeLevel());
        host.Run(0.6f);
    }
    size_t Left() { return World().Elements().IterateElements().size(); }
    static Vector3 MiddleOf(const Element& element)
    {
        // The bounds are local, so their centre goes through the element's matrix. For a turned or
        // toppled thing this gives the middle of its body, wherever its origin lies.
        return element.GetTransform().LocalToWorld().TransformPoint(element.bounds.center);
    }

    Handle<Player> player;
};

struct AuthoredLevel : PlayedWorld, testing::WithParamInterface<std::string> {
    AuthoredLevel()
        : level(LevelFiles::Load(GetParam()))
    {
        Play(level);
    }

    /// Until all goals are met; none when a bomb or that limit comes first. Nothing may go astray.
    std::optional<float> TimeToWin(LevelPilot pilot, float limitSeconds)
    {
        bool isLost = false;
        int frames = 0;
        // The handler captures locals by reference, so the subscription must not outlive this
        // call.
        const Engine::Subscription collected = World().ElementCollected().Subscribe([&](const Element& element) {
            // Once set it stays set, whatever is collected after the bomb.
            isLost |= element.HasElementComponent<LoseLevelOnCollection>();
            if (!element.HasElementComponent<PhysicalElement>())
                return; // A frog dives on where the hole was.
            const Vector3 way = MiddleOf(element) - services->Hole().WorldPosition();
            // Size is the hole's width, so the limit is twice its radius, measured from where the
            // hole is when the element is collected.
            EXPECT_LT(std::hypot(way.x, way.z), services->Hole().Size()) << element.id << " fell through the ground";
        });
        PlayUntil(
            pilot,
            [&] {
                ++frames;
                return isLost || services->LevelGoals().IsAllGoalsCompleted();
            },
            limitSeconds);
        // Runs after a loss or a timeout as well, so each attempt checks the ground.
        ExpectAllOnGround();
        // A bomb outweighs the goals: if both come in the same frame, the attempt counts as lost.
        if (isLost || !services->LevelGoals().IsAllGoalsCompleted())
            return std::nullopt;
        // Takes the checks of the end condition for frames at 60 a second, so 1800 of them make 30
        // s.
        return static_cast<float>(frames) / 60.0f;
    }
    void ExpectAllOnGround()
    {
        for (const Handle<Element>& element : World().Elements().IterateElements()) {
            if (!element->GetSceneObject().Find<Butterfly>()) // They fly where they like.
                EXPECT_TRUE(World().IsOnMap(MiddleOf(*element))) << element->id << " has left the level";
        }
    }

    // Kept so that a further attempt can start the same level anew.
    Ref<QuarlowLevel> level;
};

// GoogleTest instantiates by fixture name, so a type of its own lets the two-minute tests run
// under LongPlay and be filtered apart.
struct WholeAuthoredLevel : AuthoredLevel { };

// GoogleTest allows only letters, digits and underscores in these names, so "a-b" becomes "a_b".
// Names that differ in nothing else would clash.
std::string NameOfCase(const testing::TestParamInfo<std::string>& level)
{
    return Engine::Text::Replace(level.param, "-", "_");
}

} // namespace

TEST_F(PlayedWorld, EveryElementGoesIntoTheLargestHoleAndSmallOnesIntoTheFirst)
{
    std::set<const Engine::Mesh*> tried;
    for (const Ref<Element>& element : database->prefabs) {
        if (!element->GetSceneObject().Find<PhysicalElement>())
            continue;
        const Ref<Engine::Mesh> mesh = element->GetSceneObject().Find<Engine::MeshDrawer>()->mesh;
        if (!tried.insert(mesh.Get()).second)
            continue; // the same in another colour
        SCOPED_TRACE(element->id);
        Play(MakeLevel(12, Object(element->id, 6.1f, 9.5f)));
        if (element->SmallestHole() > services->Hole().Size())
            services->HoleSizeProgression().InstantGrowth(9);
        const Handle<Element> placed = Elements(element->id).front();
        host.Run(0.6f);
        // The hole starts in the middle of the level, at z 6, and the thing stands at 9.5, hence
        // 3.5 to go. Half a stick is reckoned as 3.1 a second at the top level and 2.0 below it,
        // so the drive lasts about 1.13 s or 1.75 s.
        Steer({0.0f, 0.5f}, 3.5f / (services->HoleSizeProgression().IsAtMaxLevel() ? 3.1f : 2.0f));
        // Judged by depth, not by collection: the middle has to sink 1.5 below the ground.
        EXPECT_TRUE(host.RunUntil([&] { return MiddleOf(*placed).y < -1.5f; }, 2.0f));
    }
}

TEST_F(PlayedWorld, WhatFitsByTheForecastFallsIntoAHoleThatRests)
{
    Play(MakeLevel(24));
    const std::vector<float>& sizes = services->HoleSizeProgression().AllSizes();
    // A mesh is entered only when the first two conditions let the element through, because ||
    // stops at the first that holds.
    std::set<const Engine::Mesh*> tried;
    for (const Ref<Element>& element : database->prefabs) {
        // Much smaller things nothing can hold up.
        if (!element->GetSceneObject().Find<PhysicalElement>() || element->SmallestHole() < sizes.front()
            || !tried.insert(element->GetSceneObject().Find<Engine::MeshDrawer>()->mesh.Get()).second)
            continue;
        // Finds the first size that is not below the need, so sizes must ascend. With sizes 1, 1.5
        // and 2, a need of 1.4 gives index 1, and adding 1 makes it level 2. A need above the last
        // size would ask for a level past the end.
        const auto fitting = std::ranges::lower_bound(sizes, element->SmallestHole()) - sizes.begin();
        GrowTo(static_cast<int>(fitting) + 1);
        for (const float turn : {0.0f, 60.0f, 90.0f}) {
            SCOPED_TRACE(testing::Message() << element->id << " turned by " << turn);
            const Handle<Element> thing = StopUnder(element->id, turn);
            EXPECT_TRUE(host.RunUntil([this] { return Left() == 0; }, 1.5f));
            Remove(thing);
        }
    }
}

TEST_F(PlayedWorld, NothingPlugsAHoleThatShrinksWhenABoosterEnds)
{
    Play(MakeLevel(24));
    // Here sizeLevel is the size under the booster. The hole drops one level while the thing
    // sinks, so a Tree that began in a hole of level 2 has to get through one of level 1.
    const struct {
        const char* id;
        int sizeLevel;
    } cases[] = {{"Tree", 2}, {"Cow", 2}, {"Chalet", 4}, {"GiantMelon", 5}, {"GiantDuck", 6}};
    for (const auto& [id, sizeLevel] : cases) {
        for (const float sunkFor : {0.0f, 0.1f, 0.2f, 0.3f}) {
            SCOPED_TRACE(testing::Message() << id << " after " << sunkFor << " s");
            GrowTo(sizeLevel);
            const Handle<Element> thing = StopUnder(id);
            host.Run(sunkFor);
            services->HoleSizeProgression().InstantGrowth(-1);
            EXPECT_TRUE(host.RunUntil([this] { return Left() == 0; }, 3.0f));
            // The hole's own size follows the progression over time, so the two are compared only
            // after this wait.
            host.Run(0.6f);
            EXPECT_EQ(services->Hole().Size(), services->HoleSizeProgression().CurrentSize());
            Remove(thing);
        }
    }
}

TEST_F(PlayedWorld, ACorkDoesNotStayInTheHoleForGood)
{
    Play(MakeLevel(24));
    Element& cake = World().CreateElement("Cake", {12.0f, 2.0f, 12.0f}, {180.0f, 0.0f, 0.0f});
    // Nothing touches the cake in the air, so it has to be woken by hand to fall.
    cake.GetElementComponent<PhysicalElement>().WakeUp();
    host.Run(2.0f);
    EXPECT_EQ(Left(), 1u) << "It is too large for the first hole.";
    // Both halves matter: the cake must hold for 2 s and be gone within the next 2, so a cork is
    // let through after a while and not at once.
    EXPECT_TRUE(host.RunUntil([this] { return Left() == 0; }, 2.0f));
}

TEST_F(PlayedWorld, WhatIsTooLargeStaysBehindHoweverLongTheHoleWaitsUnderIt)
{
    for (const char* id : {"House", "Car", "Tree", "Cake", "Bus"}) {
        SCOPED_TRACE(id);
        Play(MakeLevel(20, Object(id, 10.0f, 12.0f)));
        // Covers roughly the 2 from the hole's start at z 10 to the thing at z 12.
        Steer({0.0f, 1.0f}, 0.55f);
        host.Run(3.0f);
        // Leaving sideways would drag along anything caught in the hole, and the thing would then
        // be more than 0.5 from its place.
        Steer({1.0f, 0.0f}, 1.5f);
        // Has to be an ASSERT, as front() below needs an element.
        ASSERT_EQ(Left(), 1u);
        EXPECT_LT(Distance(Elements(id).front()->GetTransform().Position(), {10.0f, 0.0f, 12.0f}), 0.5f);
    }
}

TEST_F(PlayedWorld, WhatNearlyFitsDoesNotJamTheHole)
{
    const struct {
        const char* id;
        int sizeLevel;
    } cases[] = {{"Tree", 1}, {"Tree", 2}, {"Pine", 1}, {"House", 3}, {"House", 4}, {"Bus", 3}, {"Tent", 2},
        {"GiantMelon", 4}, {"GiantMelon", 5}, {"Rocket", 5}, {"Rocket", 6}};
    for (const auto& [id, sizeLevel] : cases) {
        for (const float aside : {0.1f, 0.5f}) {
            SCOPED_TRACE(testing::Message() << id << " at size " << sizeLevel << ", " << aside << " aside");
            Play(MakeLevel(24, Object(id, 12.0f + aside, 15.0f)));
            const Handle<Element> thing = Elements(id).front();
            services->HoleSizeProgression().InstantGrowth(sizeLevel - 1);
            // This stick stays set while RunUntil waits; the empty Steer after it is what stops
            // the hole.
            player->stick = {0.0f, 1.0f};
            host.RunUntil([&] { return services->Hole().WorldPosition().z > 14.8f; }, 2.0f);
            Steer({}, 1.5f);
            Steer({0.0f, -1.0f}, 2.0f);
            // Either the thing is gone or it stayed behind. One that is stuck would have travelled
            // back with the hole from about z 14.8, past z 12.
            EXPECT_TRUE(Left() == 0 || MiddleOf(*thing).z > 12.0f);
        }
    }
}

TEST_F(PlayedWorld, ABenchDoesNotPlugTheFirstHoleHoweverItStands)
{
    Play(MakeLevel(24));
    Engine::Transform& hole = services->Hole().GetSceneObject().GetTransform();
    for (const float turn : {0.0f, 45.0f, 90.0f}) {
        for (const float aside : {0.15f, 0.375f, 0.6f}) {
            SCOPED_TRACE(testing::Message() << "turned by " << turn << ", " << aside << " aside");
            // All nine cases share one world, so the hole goes back to its start and the bench is
            // removed at the end of each.
            hole.SetPosition({12.0f, 0.0f, 10.0f});
            Element& bench = World().CreateElement("Bench", {12.0f + aside, 0.0f, 14.0f}, {0.0f, turn, 0.0f});
            player->stick = {0.0f, 1.0f};
            host.RunUntil([&] { return hole.Position().z > 14.0f; }, 2.0f);
            Steer({}, 2.0f);
            Steer({0.0f, -1.0f}, 2.0f);
            // Passes when the bench has sunk or was left near z 14; a bench that plugs the hole
            // would be carried below z 11.
            EXPECT_TRUE(MiddleOf(bench).y < -1.0f || MiddleOf(bench).z > 11.0f);
            Remove(bench);
        }
    }
}

TEST_F(PlayedWorld, TheEdgeOfARacingHoleDoesNotOvertakeWhatFalls)
{
    std::string oranges = Object("Orange", 20.0f, 22.0f);
    // Nine oranges in all, 1 apart from z 22 to 30. Each lies 0.06 further aside, up to x 20.48,
    // so they meet the hole at different distances from its middle line.
    for (int i = 1; i < 9; ++i)
        oranges += "," + Object("Orange", 20.0f + 0.06f * static_cast<float>(i), 22.0f + static_cast<float>(i));
    Play(MakeLevel(40, oranges));
    float deepest = -1.0f; // how far the middle of anything was inside the hole's wall
    player->stick = {0.0f, 1.0f};
    for (int frame = 0; frame < 220; ++frame) {
        host.Step();
        for (const Handle<Element>& orange : World().Elements().IterateElements()) {
            const Vector3 way = MiddleOf(*orange) - services->Hole().WorldPosition();
            // Counts only what has sunk below the ground. The value is negative inside the wall:
            // 0.25 from the axis of a hole 1 wide gives -0.25. The limit of -0.2 thus lets an
            // orange overlap the wall by up to 0.04.
            if (way.y < 0.0f)
                deepest = std::max(deepest, std::hypot(way.x, way.z) - services->Hole().Size() * 0.5f);
        }
    }
    EXPECT_LT(deepest, -0.2f); // an orange's radius is 0.24
    // At least three of the nine must be gone. Had nothing fallen, deepest would still be -1 and
    // the check above would pass by itself.
    EXPECT_LT(Left(), 7u);
}

TEST_F(PlayedWorld, ADuckThatCapsizesIsNotSwallowedByItsPond)
{
    Play(MakeLevel(24,
        Object("Pond", 4.0f, 4.0f, R"({"_type_": "CirclePatch", "cr": 3})") + "," + Object("RubberDuck", 4.0f, 4.0f)));
    Elements("RubberDuck")
        .front()
        ->GetTransform()
        .SetPositionAndRotation({4.0f, 0.65f, 4.0f}, Engine::Quaternion::AngleAxis(175.0f, Vector3::Forward));
    host.Run(4.0f);
    // The pond is an element too, so 2 means that the duck is still there. In the other pond
    // tests, 1 means that only the pond is left.
    EXPECT_EQ(Left(), 2u);
}

TEST_F(PlayedWorld, WhatSinksIntoTheHoleInAPondIsGoneAtOnceAtTheShoreToo)
{
    for (const char* id : {"GiantDuck", "Windmill", "Lamp"}) {
        for (const float fromMiddle : {0.0f, 1.2f, 2.3f, 2.9f}) {
            SCOPED_TRACE(testing::Message() << id << ", " << fromMiddle << " from the pond's middle");
            Play(MakeLevel(24,
                Object("Pond", 12.0f, 18.0f, R"({"_type_": "CirclePatch", "cr": 2.3})") + ","
                    + Object(id, 12.0f + fromMiddle, 18.0f)));
            GrowTo(6);
            const Handle<Element> thing = Elements(id).front();
            services->Hole().GetSceneObject().GetTransform().SetPosition({12.2f + fromMiddle, 0.0f, 18.1f});
            float highest = 0.0f;
            EXPECT_TRUE(host.RunUntil(
                [&] {
                    // The end condition also measures: it keeps the greatest height at each check,
                    // so a thing that is thrown up before it sinks is noticed.
                    highest = std::max(highest, thing->GetTransform().Position().y);
                    return Left() == 1;
                },
                1.5f));
            EXPECT_LT(highest, 0.2f);
        }
    }
}

TEST_F(PlayedWorld, WhatLiesAcrossARestingHoleInAPondIsLetThroughToo)
{
    const struct {
        const char* id;
        int sizeLevel;
        Vector3 aside;
    } cases[] = {
        {"Boat", 3, {}}, {"Boat", 3, {0.1f, 0.0f, 0.0f}}, {"Car", 3, {}}, {"GiantDuck", 6, {0.2f, 0.0f, 0.56f}}};
    for (const auto& [id, sizeLevel, aside] : cases) {
        SCOPED_TRACE(testing::Message() << id << ", " << aside.Length() << " aside");
        Play(MakeLevel(24,
            Object("Pond", 12.0f, 18.0f, R"({"_type_": "CirclePatch", "cr": 3})") + "," + Object(id, 12.0f, 18.0f)));
        GrowTo(sizeLevel);
        // Goes by where the thing is after GrowTo has waited, since it may have drifted from where
        // it was placed.
        services->Hole().GetSceneObject().GetTransform().SetPosition(
            Elements(id).front()->GetTransform().Position() + aside);
        EXPECT_TRUE(host.RunUntil([this] { return Left() == 1; }, 2.0f));
    }
}

TEST_F(PlayedWorld, OneDominoBringsDownTheRow)
{
    std::string row = Object("Domino", 3.0f, 2.0f);
    for (int i = 1; i < 12; ++i)
        row += "," + Object("Domino", 3.0f, 2.0f + 0.6f * static_cast<float>(i));
    Play(MakeLevel(20, row));
    auto& first = Elements("Domino").front()->GetElementComponent<PhysicalElement>();
    // A sleeping element has a kinematic body, so it must be awake before it is given a velocity.
    // The other eleven are left to wake by touch.
    first.WakeUp();
    first.Rigidbody().SetVelocity({0.0f, 0.0f, 1.0f});
    first.Rigidbody().SetAngularVelocity({3.0f, 0.0f, 0.0f});
    host.Run(5.0f);
    // Up().y is the cosine of the tilt, so below 0.7 means leaning by more than about 45 degrees.
    for (const Handle<Element>& domino : Elements("Domino"))
        EXPECT_LT(domino->GetTransform().Up().y, 0.7f) << domino->GetTransform().Position().z;
}

TEST_F(PlayedWorld, ABasketGivesItsApplesBackNearTheHole)
{
    Play(MakeLevel(20, Object("Basket", 10.0f, 12.0f)));
    Steer({0.0f, 1.0f}, 0.55f);
    host.Run(6.0f);
    EXPECT_EQ(Elements("Apple").size(), 5u);
    // Keeps the loop below from passing because there is nothing to loop over.
    EXPECT_GT(Left(), 0u);
    for (const Handle<Element>& apple : World().Elements().IterateElements())
        EXPECT_LT(Distance(apple->GetTransform().Position(), services->Hole().WorldPosition()), 6.0f);
}

TEST_F(PlayedWorld, ThePilotGoesForWhatIsNearestAndAPersonForWhatIsOnTheScreen)
{
    for (const bool isPerson : {false, true}) {
        // From the hole's start at (12, 12), one apple is 5.5 away to the side and the other 7
        // ahead. The nearest draws the hole beyond x 15, the one ahead leaves it below.
        Play(MakeLevel(24, Object("Apple", 17.5f, 12.0f) + "," + Object("Apple", 12.0f, 19.0f)));
        LevelPilot pilot = isPerson ? LevelPilot(Person(Person::Quick, 1)) : LevelPilot();
        PlayUntil(pilot, [this] { return Left() == 1; }, 8.0f);
        ASSERT_EQ(Left(), 1u);
        EXPECT_EQ(services->Hole().WorldPosition().x < 15.0f, isPerson);
    }
}

TEST_F(PlayedWorld, APersonPassesSomeFoodForAGoalAndMoreOnceAllGoalsAreInSight)
{
    struct Case {
        float wayToGoal; // The food lies 3 away, on the other side.
        int missing; // One is there.
        bool isGoalFirst;
    };
    for (const auto& [wayToGoal, missing, isGoalFirst] : {Case{4.4f, 2, true}, {7.0f, 2, false}, {7.0f, 1, true}}) {
        SCOPED_TRACE(testing::Message() << missing << " missing, " << wayToGoal << " away");
        Play(MakeLevel(24, Object("Apple", 12.0f, 12.0f + wayToGoal) + "," + Object("Lemon", 12.0f, 9.0f)));
        // The goal starts at the one apple in the level. With 2 missing it asks for one more than
        // there is; with 1 missing, that apple completes it.
        services->LevelGoals().GetGoal("Apple")->IncreaseAmount(missing - 1);
        LevelPilot pilot{Person(Person::Slow, 1)};
        PlayUntil(pilot, [this] { return Left() == 1; }, 10.0f);
        ASSERT_EQ(Left(), 1u);
        // The element that is left tells which was eaten first: a remaining Lemon means that the
        // goal's Apple was.
        EXPECT_EQ(World().Elements().IterateElements().front()->Id(), isGoalFirst ? "Lemon" : "Apple");
    }
}

TEST_P(AuthoredLevel, FillsTheFirstPictureAndFeedsTheHoleAtOnce)
{
    constexpr float WidestCanal = 4.0f; // Water between two shores belongs to the level.
    // A place off the map still counts when the points 4 to either side of it, along x or along z,
    // are both on the map: for x 10 these are x 6 and x 14.
    const auto liesInLevel = [&](Vector3 place) {
        const auto hasShores = [&](Vector3 way) {
            return World().IsOnMap(place - way) && World().IsOnMap(place + way);
        };
        return World().IsOnMap(place) || hasShores({WidestCanal, 0.0f, 0.0f}) || hasShores({0.0f, 0.0f, WidestCanal});
    };
    // What a phone shows at the start, in cells from the hole.
    int seen = 0;
    int outside = 0;
    // Looks at the middles of 8 by 20 cells, 160 in all, reaching further ahead of the hole than
    // behind. At most a tenth may lie outside: 16 pass, 17 fail.
    for (int x = -4; x < 4; ++x) {
        for (int z = -8; z < 12; ++z, ++seen) {
            const Vector3 middle = {static_cast<float>(x) + 0.5f, 0.0f, static_cast<float>(z) + 0.5f};
            outside += liesInLevel(services->Hole().WorldPosition() + middle) ? 0 : 1;
        }
    }
    EXPECT_LE(outside * 10, seen);

    // The result is dropped on purpose, as 7 s are for growing and not for winning; the checks
    // inside still apply.
    TimeToWin(LevelPilot(), 7.0f);
    EXPECT_GE(services->HoleSizeProgression().SizeLevel(), 2);
    EXPECT_LE(services->HoleSizeProgression().SizeLevel(), 4);
}

TEST_P(WholeAuthoredLevel, StandsForTwoMinutesLeftAloneAndIsThenWonByAQuickPersonButNotWithEase)
{
    const size_t atFirst = Left();
    host.Run(120.0f);
    EXPECT_EQ(Left(), atFirst);
    ExpectAllOnGround();

    // The limits below are shares of this. With 100 s, a win has to take more than 25 s and at
    // most about 70 s for names that sort before "07" as text, and 45 s to 100 s for the others.
    const float clock = services->Time().TotalTimeInSeconds();
    // A bonus level is judged by the amount of its first goal alone, whether or not the attempt
    // ends in a win.
    if (services->GetLevelType() == LevelType::Bonus) {
        TimeToWin(LevelPilot(), clock);
        EXPECT_GT(services->LevelGoals().Goals().front()->Amount(), 100);
        return;
    }
    // Parts of the clock that it takes. The first six levels are kind.
    const auto [least, most] = GetParam() < "07" ? std::pair(0.25f, 0.7f) : std::pair(0.45f, 1.0f);
    std::optional<float> taken;
    // The first seed plays on in the world that has just stood for two minutes; the later ones
    // start the level afresh. The loop ends with the first win.
    for (int32_t seed = 1; seed <= 3 && !taken; ++seed) { // It may lose one game in ten, super hard ones more often.
        if (seed > 1)
            Play(level);
        taken = TimeToWin(LevelPilot(Person(Person::Quick, seed)), clock * most);
    }
    ASSERT_TRUE(taken);
    EXPECT_GT(*taken, clock * least);
}

INSTANTIATE_TEST_SUITE_P(All, AuthoredLevel, testing::ValuesIn(LevelFiles::Names()), NameOfCase);
INSTANTIATE_TEST_SUITE_P(LongPlay, WholeAuthoredLevel, testing::ValuesIn(LevelFiles::Names()), NameOfCase);
