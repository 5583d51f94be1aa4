/*
 * Sets creatures down on small levels, brings the hole near or under them and checks how they
 * flee, look, fall and count. The Creature fixture loads their prefabs once per test; Play then
 * builds a level, adds the systems that swallow and score, and subscribes to what they report.
 * From there a test moves the hole with PutHole or StayUnder and lets the host run frames, and the
 * outcome gathers in collected and points. These belong to the level played last, so a test that
 * looks at them has to call Play or PlayRecipe first.
 */
#include "content/authoring/LevelBaker.h"
#include "content/authoring/LevelForecast.h"
#include "content/authoring/LevelPilot.h"
#include "content/authoring/LevelRecipe.h"
#include "content/creatures/BeanLogic.h"
#include "content/creatures/BeanSettings.h"
#include "content/creatures/BehavioralUtility.h"
#include "content/creatures/BirdLogic.h"
#include "content/creatures/CharacterMotor.h"
#include "content/creatures/HoleProximity.h"
#include "content/creatures/frog/AlertState.h"
#include "content/creatures/frog/FleeState.h"
#include "content/creatures/frog/FrogDeathState.h"
#include "content/creatures/frog/FrogFleeStateSettings.h"
#include "content/creatures/frog/IdleState.h"
#include "content/creatures/frog/StateMachine.h"
#include "engine/animation/Animator.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/collection/CustomCollectableHandlingSystem.h"
#include "level/collection/PhysicalElementEater.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/goals/ILevelGoals.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"
#include "runtime/json/JsonSerializer.h"
#include "tests/support/HeardSounds.h"
#include "tests/support/MainWorldFixture.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <map>

namespace {

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::Handle;
using Engine::Ref;
using Engine::Resources;
using Engine::Transform;
using Engine::Vector3;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Frog = Client::StateMachine;

// Serves both as the list of prefabs to load and as the objects of the level that is ended midway,
// so a kind that is added here takes part in both.
constexpr std::array AllCreatures = {"Bird", "Duck", "Duckling", "Bean", "Lizard", "Frog"};

// Drives the level from within the scene: the hole is moved by the stick in Step, and the world's
// systems tick in Update. Only the pilot's test sets the stick; the others place the hole through
// its transform.
class Keeper final : public Engine::Component {
public:
    void Step() override { level->Hole().UpdateMovement(stick); }
    void Update() override { level->World().TickSystems(); }

    // Used without a check in both methods, so it has to be set before the first frame after
    // AddComponent.
    Ref<ILevelPlayServices> level;
    Engine::Vector2 stick;
};

/// The game's own creatures on a lawn of 24 by 24, with a hole in its middle that the test puts where it likes.
struct Creature : MainWorldFixture {
    Creature()
    {
        // The ear is a member with an initializer, so it exists before this body runs. The
        // destructor resets the audio, which is static and would otherwise carry over into the
        // next test.
        GameAudio::Initialize(ear);
        for (const char* id : AllCreatures)
            database->prefabs.push_back(Resources::Load<Element>(std::string("Elements/") + id));
        // No creature, but two of the duck's tests need water to put it on.
        database->prefabs.push_back(Resources::Load<Element>("Elements/Pond"));
    }
    ~Creature() override { GameAudio::ResetStaticState(); }

    // May be called repeatedly in one test. Size levels count from 1, the size that a level starts
    // with, so a sizeLevel of 3 grows the hole by two steps at once.
    void Play(const Ref<QuarlowLevel>& level, int sizeLevel = 1)
    {
        // The old level goes before the tallies are cleared, so nothing that it still reports
        // while it is torn down ends up in the new count.
        if (services)
            services->TearDown();
        collected.clear();
        points = 0;
        Build(level);
        World().AddSystem(std::make_unique<Client::PhysicalElementEater>(World()));
        // Has to be added before the system below, which is constructed with a reference to it. It
        // is also where the points come from.
        auto& growth =
            World().AddSystem(std::make_unique<Client::CollectionHoleSizeIncreaser>(services->HoleSizeProgression()));
        World().AddSystem(std::make_unique<Client::CustomCollectableHandlingSystem>(World(), growth));
        scored = growth.ScoreAdded().Subscribe([this](int score) { points += score; });
        counted = World().ElementCollected().Subscribe([this](Element& element) { collected.push_back(element.id); });
        keeper = World().GetSceneObject().AddComponent<Keeper>();
        keeper->level = services;
        services->HoleSizeProgression().InstantGrowth(sizeLevel - 1);
        // Tests take over 0.6 seconds into the level, when a creature near the hole has had time
        // to react to it.
        host.Run(0.6f);
    }
    /// The first of the objects.
    Handle<Transform> Play(const std::string& objects, int sizeLevel = 1)
    {
        Play(MakeLevel(24, objects), sizeLevel);
        return World().Elements().IterateElements().front()->GetTransform();
    }
    Ref<KorvaneModules::LevelAssetFramework::LevelData> Bake(const std::string& recipe)
    {
        // The result of Parse is dereferenced unchecked, so a recipe that is given here has to be
        // well formed.
        return LevelEditing::LevelBaker(*database).Bake(*LevelEditing::LevelRecipe::Parse(recipe));
    }
    void PlayRecipe(const std::string& recipe, int sizeLevel = 1)
    {
        const auto level = Engine::MakeRef<QuarlowLevel>();
        // The level carries its data as JSON text, so a baked recipe passes through the serializer
        // before it is played.
        level->levelDataJSON = JsonSerializer::Encode(Bake(recipe));
        Play(level, sizeLevel);
    }

    void PutHole(Vector3 place)
    {
        // Only x and z are taken over. The hole stays at height 0 even when the place is that of a
        // creature in mid-air or below the ground.
        services->Hole().GetSceneObject().GetTransform().SetPosition({place.x, 0.0f, place.z});
    }
    /// Until something is swallowed; false when nothing was.
    bool StayUnder(const Handle<Transform>& creature, float seconds)
    {
        // The hole is put under the creature again whenever the condition is asked, so it keeps up
        // however the creature runs. Anything collected since Play ends the wait, not just this
        // creature, and the handle is tested because its object may be gone by then.
        return host.RunUntil(
            [&] {
                if (creature)
                    PutHole(creature->Position());
                return !collected.empty();
            },
            seconds);
    }
    static bool LooksAfraid(const Handle<Transform>& creature)
    {
        return creature->GetSceneObject().FindDescendant("Fright")->IsActive();
    }

    const Ref<HeardSounds> ear = Engine::MakeRef<HeardSounds>();
    Handle<Keeper> keeper;
    // Ids in the order in which they were reported. An element that counted twice would stand here
    // twice, so a match with a single id also proves that it counted once.
    std::vector<std::string> collected;
    int points = 0;
    Engine::Subscription scored;
    Engine::Subscription counted;
};

} // namespace

// Ducks and beans bring no points and still have to be reported as collected, which is why the ids
// and the points are checked apart.
TEST_F(Creature, EachCountsOnceWithItsPointsAndItsSound)
{
    const struct {
        const char* id;
        int sizeLevel; // the first that takes it
        int points;
        const char* sound;
    } cases[] = {{"Bird", 1, 2, "Chirp"}, {"Duck", 2, 0, "Quack"}, {"Duckling", 1, 1, nullptr}, {"Bean", 1, 0, nullptr},
        {"Lizard", 1, 1, nullptr}, {"Frog", 1, 4, "Croak"}};
    for (const auto& [id, sizeLevel, worth, sound] : cases) {
        SCOPED_TRACE(id);
        const Handle<Transform> creature = Play(Object(id, 6.0f, 6.0f), sizeLevel);
        ASSERT_TRUE(StayUnder(creature, 5.0f));
        // Another second, in which a second count, late points or a repeated sound would show.
        host.Run(1.0f);
        EXPECT_THAT(collected, ElementsAre(id));
        EXPECT_EQ(points, worth);
        // Either outcome will do: the object is destroyed, or it is still there but switched off.
        EXPECT_FALSE(creature && creature->IsActiveAndEnabled());
        // Without a name nothing is checked, not even silence. The ear is not emptied between the
        // cases; a count of 1 still holds because each sound belongs to one case only.
        if (sound)
            EXPECT_EQ(ear->Count(sound), 1);
    }
}

TEST_F(Creature, ALevelMayEndInTheMiddleOfAnyLeapFlightOrCollection)
{
    std::string all;
    for (const char* id : AllCreatures)
        all += Object(id, 6.0f, 6.0f) + ",";
    // Counted before the first level, so a routine that any of the four levels leaves behind shows
    // as a surplus.
    const size_t routines = Fibers::Routine::LivingCount();
    // Seconds between the hole's arrival among the creatures and the end of the level, each
    // catching them at another stage.
    for (const float seconds : {0.05f, 0.55f, 0.85f, 1.3f}) {
        Play(all + Object("Crate", 4.0f, 5.0f), 3);
        PutHole({6.0f, 0.0f, 6.0f});
        host.Run(seconds);
        services->TearDown();
        // The routines are counted only after some more frames, which would also bring out
        // anything that still runs on the level that has gone.
        host.Run(0.1f);
        EXPECT_EQ(Fibers::Routine::LivingCount(), routines) << seconds;
    }
}

TEST_F(Creature, EveryTemplateHasThePosesThatItsBehaviourAsksFor)
{
    // The frog's states name their poses in fields of the prefab, so the names are read from there
    // and the test follows when they change. Those of the others are spelled out below.
    const auto frog = Resources::Load<Engine::SceneObject>("Elements/Frog");
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {"Bird", {"Idle_loop", "InReact_once", "Flying_loop", "Sucked_once"}},
        {"Duck", {"Idle_loop", "Reaction_loop", "FastWalk_loop", "ReactionSwimming_loop", "Sucked_once"}},
        {"Bean", {"Idle_loop", "Scared_loop", "Sucked_once"}},
        {"Duckling", {"Idle_loop", "Scared_loop"}},
        {"Lizard", {"Idle_loop", "HidingIdle_loop", "Run_loop", "HidingJump_once"}},
        {"Frog",
            {frog->FindBelow<Frog::IdleState>()->idleAnimationState,
                frog->FindBelow<Frog::AlertState>()->alertAnimationState,
                frog->Find<Frog::FleeState>()->beginFleeAnimationState,
                frog->Find<Frog::FleeState>()->endFleeAnimationState}},
    };
    for (const auto& [id, poses] : cases) {
        const auto animator = Resources::Load<Engine::Animator>("Elements/" + id);
        for (const std::string& pose : poses)
            EXPECT_TRUE(animator->states->states.Contains(pose)) << id << " lacks " << pose;
    }
}

TEST_F(Creature, ProximityCountsFromTheEdgeOfTheHoleWithOrWithoutHeight)
{
    const Handle<Transform> bean = Play(Object("Bean", 15.0f, 12.0f));
    const auto proximity = bean->GetSceneObject().Find<Code::Client::Quarlow::HoleProximity>();
    // The bean stands 3 from the middle of the hole, and the answer changes between 2.29 and 2.31.
    // So the distance is taken from the edge, about 0.7 from the middle.
    EXPECT_TRUE(proximity->IsWithinDistanceOfHole(2.31f));
    EXPECT_FALSE(proximity->IsWithinDistanceOfHole(2.29f));
    EXPECT_FALSE(proximity->IsInProximity2D());
    // Angles are measured from the z axis. The hole lies towards smaller x, a quarter turn to the
    // negative side.
    EXPECT_NEAR(proximity->AngleToHole(bean->Position()), -90.0f, 0.01f);
    // The angle is the full width of the view, half of it to each side: 181 degrees reach 90.5 and
    // include a hole at 90, while 179 reach only 89.5.
    EXPECT_TRUE(proximity->IsHoleInViewOfTransform(*bean, 181.0f));
    EXPECT_FALSE(proximity->IsHoleInViewOfTransform(*bean, 179.0f));

    // Now the bean is straight above the middle, 2 up. Height counts for the distance, which
    // exceeds 1, but not for being inside. Right over the hole there is no direction left to
    // compare, so even a view of 0 degrees contains it.
    bean->SetPosition({12.0f, 2.0f, 12.0f});
    EXPECT_FALSE(proximity->IsWithinDistanceOfHole(1.0f));
    EXPECT_TRUE(proximity->IsInsideHole());
    EXPECT_TRUE(proximity->IsHoleInViewOfTransform(*bean, 0.0f));
}

TEST_F(Creature, TheMotorWalksItsPathOnTheGroundAndTurnsAtItsOwnPace)
{
    auto& motor = Engine::Scene::Create("Walker").AddComponent<Client::CharacterMotor>();
    Transform& walker = motor.GetTransform();
    walker.SetPosition({0.0f, 3.0f, 0.0f});
    motor.SetSpeed(2.0f);
    motor.SetRotationSpeed(90.0f);
    // The first point is only the start of the path and is not walked to. The next two are too
    // near to matter, and the height of 5 is ignored, which leaves 2 along x and then 1 along z.
    motor.UpdatePath({{9, 0, 9}, {0.05f, 0, 0}, {0, 0, 0.05f}, {2, 5, 0}, {2, 0, 1}});
    host.Run(0.5f);
    // Half a second at speed 2 makes 1 unit, and at 90 degrees a second it makes 45 of the 90
    // degrees that the turn towards x needs.
    EXPECT_LT(Distance(walker.Position(), {1, 0, 0}), 0.05f);
    EXPECT_NEAR(walker.EulerAngles().y, 45.0f, 2.0f);
    EXPECT_FALSE(motor.HasArrived());
    // The path is 3 long and takes 1.5 seconds at speed 2; this brings the time to 1.7.
    host.Run(1.2f);
    EXPECT_TRUE(motor.HasArrived());
    EXPECT_LT(Distance(walker.Position(), {2, 0, 1}), 0.1f);

    // A path of one point holds nothing but its start, so there is nowhere to go and the motor has
    // arrived at once.
    motor.UpdatePath({{7, 0, 7}});
    EXPECT_TRUE(motor.HasArrived());
}

TEST_F(Creature, SpotsAreFoundOnTopOfThings)
{
    using Client::BehavioralUtility;
    database->prefabs.push_back(Resources::Load<Element>("Elements/Tree"));
    Play(Object("Crate", 4.0f, 4.0f) + "," + Object("Tree", 18.0f, 18.0f));
    EXPECT_NEAR(BehavioralUtility::FindRandomColliderPoint({5, 0, 4}, 2.0f).value().point.y, 0.75f, 0.02f);
    // There is only lawn here, 14 from the crate and 14 from the tree, and the ground itself does
    // not count as a find.
    EXPECT_FALSE(BehavioralUtility::FindRandomColliderPoint({4, 0, 18}, 2.0f));
    EXPECT_FALSE(BehavioralUtility::FindAnySpot({5, 0, 4}, 2.0f)) << "A crate is a box to physics.";
    EXPECT_GT(BehavioralUtility::FindAnySpot({17, 0, 18}, 2.0f).value().y, 1.0f);
}

TEST_F(Creature, ABirdLosesItsPerchComesDownAndIdlesAgain)
{
    // The perch is lost in two ways, by being moved away and by being destroyed, and the bird has
    // to notice both.
    for (const bool isDestroyed : {false, true}) {
        SCOPED_TRACE(isDestroyed);
        PlayRecipe(R"({"ground": [[0, 0, 24, 24]], "hole": [12, 12], "goals": {"Bird": 1}, "groups": [
            {"id": "Crate", "at": [4, 4]}, {"id": "Bird", "at": [4, 4], "lift": 0.75}]})");
        const Handle<Transform> bird = Elements("Bird").front()->GetTransform();
        auto& perch = Elements("Crate").front()->GetElementComponent<PhysicalElement>();
        perch.WakeUp(); // which tells the bird of it a second time
        host.Run(0.5f);
        // A perch that merely wakes up is no reason to leave: the bird still sits at 0.75, the
        // lift that the recipe gave it.
        EXPECT_NEAR(bird->Position().y, 0.75f, 0.02f);

        if (isDestroyed)
            Engine::Scene::Destroy(perch.GetSceneObject());
        else
            perch.GetTransform().SetPosition({8.0f, 0.0f, 4.0f});
        // Looks in during the flight, when the bird is still frightened. After the second below it
        // has to be down and calm.
        host.Run(0.3f);
        EXPECT_TRUE(LooksAfraid(bird));
        host.Run(1.0f);
        EXPECT_NEAR(bird->Position().y, 0.0f, 0.07f);
        EXPECT_FALSE(LooksAfraid(bird));
        EXPECT_THAT(collected, IsEmpty());
    }
}

TEST_F(Creature, ABirdLandsOnTheGroundHoweverLongTheFrames)
{
    PlayRecipe(R"({"ground": [[0, 0, 24, 24]], "hole": [12, 12], "goals": {"Bird": 1}, "groups": [
        {"id": "Crate", "at": [4, 4]}, {"id": "Bird", "at": [4, 4], "lift": 0.75}]})");
    const Handle<Transform> bird = Elements("Bird").front()->GetTransform();
    Engine::Scene::Destroy(Elements("Crate").front()->GetSceneObject());
    // Eight frames of 0.3 seconds cover 2.4 seconds in coarse steps. The exact 0 below holds only
    // if the last step of the descent is cut off at the ground and does not overshoot it.
    for (int frame = 0; frame < 8; ++frame)
        host.Step(0.3f);
    EXPECT_EQ(bird->Position().y, 0.0f);
}

TEST_F(Creature, ABirdFlinchesWhileTheHoleIsNear)
{
    const Handle<Transform> bird = Play(Object("Bird", 14.0f, 12.0f));
    EXPECT_TRUE(LooksAfraid(bird));
    // From 2 away to 6 away. The fright at 2 has already come up in the time that Play lets pass.
    PutHole({8.0f, 0.0f, 12.0f});
    host.Run(0.5f);
    EXPECT_FALSE(LooksAfraid(bird));
}

TEST_F(Creature, ADuckWalksAwayFromAHoleThatIsTooSmall)
{
    const Handle<Transform> duck = Play(Object("Duck", 14.0f, 12.0f));
    // At the distance of 2 that frightens a bird, a duck is still calm. It takes the hole at 1 to
    // make it leave.
    EXPECT_FALSE(LooksAfraid(duck));
    PutHole({13.0f, 0.0f, 12.0f});
    host.Run(2.5f);
    EXPECT_GT(duck->Position().x, 15.0f);
    // A duck needs size 2 and the hole has size 1, so even a hole that follows it for 3 seconds
    // does not get it.
    EXPECT_FALSE(StayUnder(duck, 3.0f));
    EXPECT_TRUE(World().IsOnMap(duck->Position()));
}

TEST_F(Creature, ADuckIsSwallowedInAPondThatItLeavesAsItSinks)
{
    const Handle<Transform> duck =
        Play(Object("Duck", 6.0f, 6.0f) + "," + Object("Pond", 6.0f, 6.0f, R"({"_type_": "CirclePatch", "cr": 1})"), 3);
    // On water this child is shifted from its resting height, which shows that the duck has
    // noticed the pond.
    EXPECT_NE(duck->GetSceneObject().FindDescendant("Bobbing")->GetTransform().LocalPosition().y, 0.0f);
    PutHole(duck->Position());
    host.Run(0.95f);
    EXPECT_LT(duck->Position().y, -1.4f) << "The motor rests.";
    host.Run(0.3f);
    EXPECT_THAT(collected, ElementsAre("Duck"));
}

TEST_F(Creature, ADuckFleesOnOverTheShoreWithThePoseThatFits)
{
    const Vector3 pond = {6.0f, 0.0f, 6.0f};
    const Handle<Transform> duck =
        Play(Object("Duck", 6.0f, 6.0f) + "," + Object("Pond", 6.0f, 6.0f, R"({"_type_": "CirclePatch", "cr": 2})"), 3);
    const Transform& foot = duck->GetSceneObject().FindDescendant("Bobbing/RightFoot")->GetTransform();
    int framesAfloat = 0;
    int framesAshore = 0;
    int calmGlides = 0;
    int walksOnWater = 0;
    int strokesOnLand = 0;
    int shores = 0;
    for (int frame = 0; frame < 1200; ++frame) {
        const Vector3 before = duck->Position();
        // The hole goes 2.3 beyond the duck as seen from the pond's middle, so the way to flee
        // leads back across the water. On the first frame the duck is in the very middle, and the
        // small shift to the right keeps the vector from being zero when it is normalized.
        if (frame % 100 == 0) // It flees across the pond, and the hole stays where it is.
            PutHole(before + (before - pond + Vector3::Right * 0.01f).Normalized() * 2.3f);
        host.Step();
        const bool isMoving = Distance(duck->Position(), before) > 0.02f;
        const float fromPond = Distance(duck->Position(), pond);
        // Adds 1 whenever the duck has crossed the circle of radius 2, inwards or outwards.
        shores += (fromPond < 2.0f) != (Distance(before, pond) < 2.0f);
        // Frames in a row, starting again at 0 when the duck rests or comes near the shore.
        // Between 1.5 and 2.5 from the middle neither count runs, since either pose may be right
        // there.
        framesAfloat = fromPond < 1.5f && isMoving ? framesAfloat + 1 : 0;
        framesAshore = fromPond > 2.5f && isMoving ? framesAshore + 1 : 0;
        constexpr int toChangeItsPose = 15; // frames
        calmGlides += isMoving && !LooksAfraid(duck);
        // The foot hangs lower while swimming than while walking, so its height tells the poses
        // apart once there has been time to change.
        walksOnWater += framesAfloat > toChangeItsPose && foot.LocalPosition().y > -0.1f;
        strokesOnLand += framesAshore > toChangeItsPose && foot.LocalPosition().y < -0.05f;
    }
    // Makes sure that the duck really went to and fro; had it stayed in one place, the zeros below
    // would prove little.
    EXPECT_GT(shores, 5);
    EXPECT_EQ(calmGlides, 0);
    EXPECT_EQ(walksOnWater, 0);
    EXPECT_EQ(strokesOnLand, 0);
}

TEST_F(Creature, ThoseThatRunStayOnTheLevelAtItsCorners)
{
    for (const char* const id : {"Duck", "Lizard"}) {
        SCOPED_TRACE(id);
        // The ground is an L of two rectangles, given as x, z, width and depth, with its inner
        // corner at (6, 6). The crates give the lizard something to run to.
        PlayRecipe(fmt::format(R"({{"ground": [[0, 0, 24, 6], [0, 6, 6, 18]], "hole": [20, 3], "goals": {{"{0}": 1}},
            "groups": [{{"id": "{0}", "at": [4.6, 7.6]}},
                {{"id": "Crate", "at": [7.4, 4.8], "alsoAt": [[4.8, 9.6], [2, 4], [4, 2]]}}]}})",
                       id),
            3);
        const Handle<Transform> runner = Elements(id).front()->GetTransform();
        int framesOutside = 0;
        for (int turn = 0; turn < 40; ++turn) {
            // Steps of 100 degrees come round after 18 turns, having pointed in 18 directions 20
            // degrees apart. So 40 turns chase the runner from each of them at least twice.
            const Vector3 way =
                Engine::Quaternion::Euler(0.0f, 100.0f * static_cast<float>(turn), 0.0f) * Vector3::Right;
            for (int frame = 0; frame < 30; ++frame) {
                PutHole(runner->Position() + way * 2.2f);
                host.Step();
                framesOutside += !World().IsOnMap(runner->Position());
            }
        }
        EXPECT_EQ(framesOutside, 0);
    }
}

TEST_F(Creature, DucksThatFleeTogetherEndInPlacesOfTheirOwn)
{
    PlayRecipe(R"({"ground": [[0, 0, 16, 3]], "hole": [1, 1], "goals": {"Duck": 3}, "groups": [
        {"id": "Duck", "at": [8, 0.75], "alsoAt": [[8, 1.5], [8, 2.25]]}]})",
        2);
    const std::vector<Handle<Element>> ducks = Elements("Duck");
    const auto place = [&](size_t duck) -> Transform& { return ducks[duck]->GetTransform(); };
    for (int flight = 0; flight < 10; ++flight) {
        // Back in a row, 0.75 apart, so that each flight starts alike.
        for (size_t duck = 0; duck < 3; ++duck)
            place(duck).SetPosition({8.0f, 0.0f, 0.75f * static_cast<float>(duck + 1)});
        PutHole({7.0f, 0.0f, 1.5f});
        host.Run(0.1f);
        // A fright of 0.1 seconds is enough to start them. With the hole far away, they end their
        // flight undisturbed.
        PutHole({-20.0f, 0.0f, 0.0f});
        host.Run(1.5f);
        for (const auto& [one, other] : {std::pair{0u, 1u}, {1u, 2u}, {2u, 0u}})
            EXPECT_GT(Distance(place(one).Position(), place(other).Position()), 0.7f) << "after flight " << flight;
        // They start 0.75 apart, so ducks that stayed where they were would pass the check above.
        // This one demands that the first has moved on by more than 0.6.
        EXPECT_GT(place(0).Position().x, 8.6f);
    }
}

TEST_F(Creature, ADuckHidesNoDucklingForLong)
{
    PlayRecipe(R"({"ground": [[0, 0, 24, 24]], "hole": [3, 3], "goals": {"Duckling": 6}, "groups": [
        {"id": "Duck", "at": [12, 12]}, {"type": "Circle", "id": "Duckling", "at": [12, 12], "radius": 1.2, "amount": 6}]})",
        3);
    const Handle<Transform> duck = Elements("Duck").front()->GetTransform();
    std::map<const Element*, int> frames;
    int longest = 0;
    for (int frame = 0; frame < 1800; ++frame) {
        // The hole appears on the far side of the duck as seen from the middle and drives it back
        // there. Measuring from 11.9 instead of 12 keeps the vector from being zero when the duck
        // stands exactly in the middle.
        if (frame % 120 == 0) // It is frightened back to the middle, and rests until its family has come.
            PutHole(duck->Position() + (duck->Position() - Vector3{11.9f, 0.0f, 12.0f}).Normalized() * 2.3f);
        else if (frame % 120 == 30)
            PutHole({3.0f, 0.0f, 3.0f});
        host.Step();
        for (const Handle<Element>& duckling : Elements("Duckling")) {
            const Vector3 way = duckling->GetTransform().Position() - duck->Position();
            int& hidden = frames[duckling.Get()];
            // Counts frames in a row for each duckling by itself; one frame at 0.6 or more starts
            // it again at 0.
            hidden = way.Length() < 0.6f ? hidden + 1 : 0;
            longest = std::max(longest, hidden);
        }
    }
    EXPECT_LT(longest, 30);
}

TEST_F(Creature, ABeanTremblesUntilTheHoleHasItsSize)
{
    const Handle<Transform> bean = Play(Object("Bean", 6.0f, 6.0f));
    // New settings for this bean alone, so the ones that came with the prefab stay as they are.
    const auto choosy = Engine::MakeRef<Client::BeanSettings>();
    choosy->holeSizeLevelRequired = 2;
    bean->GetSceneObject().Find<Client::BeanLogic>()->settings = choosy;
    EXPECT_FALSE(StayUnder(bean, 2.5f));
    EXPECT_TRUE(LooksAfraid(bean));
    // One step from size 1 reaches the required 2, and the same bean under the same hole is now
    // taken.
    services->HoleSizeProgression().InstantGrowth(1);
    EXPECT_TRUE(StayUnder(bean, 1.0f));
}

TEST_F(Creature, ADucklingIsFlungUpFirstAndWalksOnWhenTheHoleHasGone)
{
    const Handle<Transform> duckling = Play(Object("Duckling", 6.0f, 6.0f));
    EXPECT_FALSE(StayUnder(duckling, 0.7f));
    EXPECT_GT(duckling->Position().y, 1.0f);
    PutHole({20.0f, 0.0f, 20.0f});
    // The body is kinematic again once physics has let go of the duckling, which may take a while
    // as it bounces. Only then does it have to stand upright.
    EXPECT_TRUE(host.RunUntil([&] { return duckling->GetSceneObject().Find<Engine::Body>()->IsKinematic(); }, 5.0f));
    EXPECT_GT(duckling->Up().y, 0.99f);
    EXPECT_THAT(collected, IsEmpty());
    EXPECT_THAT(host.Lines(), testing::Contains(testing::Field(&Engine::LogMessage::text, "CHANGED TO BouncingState")));
}

TEST_F(Creature, ADucklingThatIsKnockedUnderTheGroundCountsThoughTheHoleHasGone)
{
    const Handle<Transform> duckling = Play(Object("Duckling", 6.0f, 6.0f));
    StayUnder(duckling, 0.1f);
    // At 12 a second, 0.3 seconds are worth about 3.6 downwards, enough to undo the height of the
    // fling and pass the -2 that is asserted below.
    duckling->GetSceneObject().Find<Engine::Body>()->SetVelocity(Vector3::Up * -12.0f);
    EXPECT_FALSE(StayUnder(duckling, 0.3f));
    ASSERT_LT(duckling->Position().y, -2.0f);

    PutHole({20.0f, 0.0f, 20.0f});
    host.Run(1.0f);
    EXPECT_THAT(collected, ElementsAre("Duckling"));
    EXPECT_EQ(points, 1);
    EXPECT_FALSE(duckling);
}

TEST_F(Creature, ADucklingIsAfraidWhileTheHoleIsNear)
{
    const Handle<Transform> duckling = Play(Object("Duckling", 6.0f, 6.0f));
    EXPECT_FALSE(LooksAfraid(duckling));
    PutHole(duckling->Position() + Vector3{1.9f, 0.0f, 0.0f});
    host.Run(0.1f);
    EXPECT_TRUE(LooksAfraid(duckling));
    PutHole({20.0f, 0.0f, 20.0f});
    host.Run(0.3f);
    EXPECT_FALSE(LooksAfraid(duckling));
}

TEST_F(Creature, DucklingsHopToTheirDuckAndKeepApart)
{
    Play(Object("Duck", 3.0f, 10.0f) + "," + Object("Duckling", 3.0f, 3.0f) + "," + Object("Duckling", 5.0f, 3.0f) + ","
        + Object("Duckling", 1.5f, 3.0f));
    // Measured to the place where the duck was set down. The hole stays far from it, so nothing
    // drives it away.
    const auto distanceToDuck = [&](const Handle<Element>& duckling) {
        return Distance(duckling->GetTransform().Position(), {3.0f, 0.0f, 10.0f});
    };
    const std::vector<Handle<Element>> ducklings = Elements("Duckling");
    EXPECT_TRUE(host.RunUntil(
        [&] { return std::ranges::all_of(ducklings, [&](const auto& one) { return distanceToDuck(one) < 2.0f; }); },
        25.0f));
    for (int i = 0; i < 100; ++i) {
        host.Run(0.1f);
        for (const Handle<Element>& duckling : ducklings)
            EXPECT_GT(distanceToDuck(duckling), 0.6f);
    }
}

TEST_F(Creature, ADucklingDoesNotWalkToAPlaceThatIsOnNoCell)
{
    // Two strips with a gap between x = 4 and x = 5 that are joined only from z = 9 on. The
    // ducklings start on the left one, so a straight walk to the right would lead over the gap.
    PlayRecipe(R"({"ground": [[0, 0, 4, 12], [5, 0, 4, 12], [0, 9, 9, 3]], "hole": [7, 2], "goals": {"Duckling": 1},
        "groups": [{"type": "Circle", "id": "Duckling", "at": [2, 2], "radius": 1.2, "amount": 6}]})");
    const auto ducklings = Elements("Duckling");
    const Vector3 start = ducklings.front()->GetTransform().Position();
    const auto hasStrayed = [&](const Handle<Element>& duckling) {
        const Vector3 place = duckling->GetTransform().Position();
        return !World().IsOnMap(place) || place.x > 4.0f;
    };
    EXPECT_FALSE(host.RunUntil([&] { return std::ranges::any_of(ducklings, hasStrayed); }, 20.0f));
    // Ducklings that stood still could not stray either, so at least the first must have moved.
    EXPECT_NE(ducklings.front()->GetTransform().Position(), start);
}

TEST_F(Creature, ALizardHidesUnderWhatIsFurthestFromTheHoleAndIsSlowerEachTime)
{
    const Handle<Transform> lizard = Play(Object("Lizard", 4.0f, 6.0f) + "," + Object("Crate", 5.5f, 7.0f) + ","
        + Object("Crate", 7.0f, 6.0f) + "," + Object("Crate", 10.0f, 6.0f) + "," + Object("Crate", 0.6f, 6.0f));
    // Puts the hole 1.5 behind the lizard, so that it flees towards larger x, and counts the
    // frames until it is at the given x.
    const auto framesToReach = [&](float x) {
        PutHole(lizard->Position() - Vector3::Right * 1.5f);
        int frames = 0;
        EXPECT_TRUE(
            host.RunUntil([&] { return ++frames, Distance(lizard->Position(), {x, 0.0f, 6.0f}) < 0.02f; }, 2.0f));
        host.Run(0.2f);
        return static_cast<float>(frames);
    };
    // Both ways are 3 long, run at speed 6 and then at 5: 30 frames and 36 at 60 a second. The
    // crate at 5.5 is nearer to the hole, the one at 0.6 lies behind it, and the one at 10 has its
    // turn on the second run.
    EXPECT_NEAR(framesToReach(7.0f), 60.0f * 3.0f / 6.0f, 2.5f);
    EXPECT_TRUE(Elements("Crate")[1]->GetElementComponent<PhysicalElement>().HasWokenUp());
    EXPECT_NEAR(framesToReach(10.0f), 60.0f * 3.0f / 5.0f, 2.5f);
}

TEST_F(Creature, AFrogIsCaughtOnlyLateInItsLeap)
{
    const Handle<Transform> frog = Play(Object("Frog", 6.0f, 6.0f));
    const auto machine = frog->GetSceneObject().Find<Frog::StateMachine>();
    const auto leap = frog->GetSceneObject().Find<Frog::FleeState>();
    EXPECT_FALSE(StayUnder(frog, 0.3f));
    EXPECT_TRUE(LooksAfraid(frog));
    // Follows the frog for a bit more than half of its leap. Being caught or finishing in that
    // time would both be wrong.
    while (leap->NormalizedProgress() < 0.55f)
        ASSERT_FALSE(StayUnder(frog, 0.02f) || machine->IsFinished());
    PutHole({20.0f, 0.0f, 20.0f});
    host.Run(1.0f);
    EXPECT_EQ(frog->Position().y, 0.0f);
    // Repeat leaves the part after the whole number, so the frog has landed in the middle of a
    // cell, such as 6.5, though it started at 6.
    EXPECT_EQ(Engine::Repeat(frog->Position().x, 1.0f), 0.5f);
    EXPECT_GT(frog->Position().z, 6.0f) << "It leaps where it looks.";
    EXPECT_TRUE(Engine::Cast<Frog::IdleState>(machine->CurrentState()));

    EXPECT_TRUE(StayUnder(frog, 2.0f));
    EXPECT_LT(frog->Position().y, -0.5f);
}

TEST_F(Creature, AFrogThatIsBegunAnewEndsItsLeapAndWakesWhatItLandsOn)
{
    std::string apples;
    for (int z = 3; z < 10; ++z) {
        // One apple in each of the 49 cells round the frog except its own. Landing in the middle
        // of one, say at (7.5, 7.5), brings the frog within 0.3 of the apple at (7.3, 7.3), well
        // inside the 0.6 checked at the end.
        for (int x = 3; x < 10; ++x) {
            if (x != 6 || z != 6)
                apples += "," + Object("Apple", static_cast<float>(x) + 0.3f, static_cast<float>(z) + 0.3f);
        }
    }
    const Handle<Transform> frog = Play(Object("Frog", 6.3f, 6.3f) + apples);
    const auto machine = frog->GetSceneObject().Find<Frog::StateMachine>();
    machine->SetState(frog->GetSceneObject().Find<Frog::FleeState>());
    host.Run(0.3f);
    // Switching the machine off and on begins it anew while the frog is in the air. The leap still
    // has to end on the ground, in another place and in the idle state.
    machine->SetEnabled(false);
    machine->SetEnabled(true);
    host.Run(1.0f);
    EXPECT_EQ(frog->Position().y, 0.0f);
    EXPECT_GT(Distance(frog->Position(), {6.3f, 0.0f, 6.3f}), 1.0f);
    EXPECT_TRUE(Engine::Cast<Frog::IdleState>(machine->CurrentState()));
    for (const Handle<Element>& apple : Elements("Apple")) {
        if (Distance(apple->GetTransform().Position(), frog->Position()) < 0.6f)
            EXPECT_TRUE(apple->GetElementComponent<PhysicalElement>().HasWokenUp());
    }
}

TEST_F(Creature, WhatTakesAFrogNoTimeHappensAtOnce)
{
    const Handle<Transform> frog = Play(Object("Frog", 6.0f, 6.0f));
    const auto leap = frog->GetSceneObject().Find<Frog::FleeState>();
    leap->settings = Engine::MakeRef<Frog::FrogFleeStateSettings>();
    const auto death = frog->GetSceneObject().Find<Frog::FrogDeathState>();
    // Progress worked out as time divided by a duration of 0 would not be finite and would spoil
    // the position, which the last check would show.
    death->pullToHoleCenterDuration = 0.0f;
    death->rotateTowardNintyDegreesDuration = 0.0f;
    EXPECT_TRUE(StayUnder(frog, 0.6f));
    EXPECT_TRUE(frog->Position().IsFinite());
}

TEST_F(Creature, TheForecastKnowsTheirPointsAndTheSizesThatTheyWaitFor)
{
    const auto forecast = [&](int frogs) {
        const auto level = Bake(fmt::format(R"({{"ground": [[0, 0, 24, 24]], "hole": [12, 12], "goals": {{"Duck": 1}},
            "groups": [{{"id": "Duck", "at": [3, 3]}}, {{"id": "Bean", "at": [5, 3]}},
                {{"type": "Grid", "id": "Frog", "at": [12, 20], "numX": {}}}]}})",
            frogs));
        return LevelForecast(*level, *database, *Resources::Load<HoleSizesSetup>("HoleSizesSetup"),
            *Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH));
    };
    // At 4 points a frog, two bring 8 and three bring 12, while the bean adds none. The duck waits
    // for size 2, which 8 points do not reach and 12 do.
    EXPECT_THAT(forecast(2).outOfReach, ElementsAre("Duck"));
    EXPECT_EQ(forecast(2).fault, "Duck needs size 2, but the points only lead to 1");
    EXPECT_FALSE(forecast(3).fault);
    EXPECT_THAT(forecast(3).outOfReach, IsEmpty());
}

TEST_F(Creature, ThePilotCatchesThemAllAlsoOnCellsBelowZero)
{
    PlayRecipe(R"({"ground": [[-10, -10, 14, 14]], "hole": [2, 2],
        "goals": {"Bird": 1, "Duck": 1, "Duckling": 1, "Bean": 1, "Lizard": 1, "Frog": 1},
        "groups": [{"id": "Crate", "at": [-8, -8], "alsoAt": [[-8, -5]]}, {"id": "Bird", "at": [-8, -8], "lift": 0.75},
            {"id": "Duck", "at": [-3, -8]}, {"id": "Duckling", "at": [-3, -6]}, {"id": "Bean", "at": [-8, 2]},
            {"id": "Lizard", "at": [-6, -3]}, {"id": "Frog", "at": [1, -5]}]})",
        3);
    LevelPilot pilot;
    EXPECT_TRUE(host.RunUntil(
        [&] {
            // The stick is set anew whenever the condition is asked, and the Keeper passes it on
            // to the hole in its next Step. So the hole moves as in play here and is not put in
            // place.
            keeper->stick = pilot.Steer(*services);
            return services->LevelGoals().IsAllGoalsCompleted();
        },
        35.0f))
        << testing::PrintToString(collected);
}
