/*
 * Plays levels with the event switched on and checks its special items from the drop to the stored
 * count: where they land, whether the hole can take them, how the panel counts them and when they
 * are lost. The tests bring the game to a level through the EventGame helpers, then step the host
 * by hand, so what they see depends on how much time they let run. Several clear the dropped items
 * and call the spawner again to gather many drops from one attempt. Items swallowed in an attempt
 * reach the stored place only through a win.
 */
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/world/ILevelTime.h"
#include "level/world/PhysicalElement.h"
#include "meta/features/collectionevent/CollectionEventElementSpawnerSystem.h"
#include "meta/hud/internal/CollectionEvenLevelCollectionPanelEntry.h"
#include "tests/meta/features/collectionevent/EventGame.h"

using Client::CollectionEvenLevelCollectionPanelEntry;
using Client::CollectionEventElementSpawnerSystem;
using Engine::Vector3;
using KorvaneModules::Quarlow::Element;

namespace {

struct SpecialItems : EventGame {
    static constexpr const char* Loss = "The treasures\nof this level";

    // The element is looked up through its scene object, so it has to leave the world before that
    // object is destroyed.
    void Remove(const std::string& id) const
    {
        for (const auto& item : Things(id)) {
            Level().World().RemoveElement(*item->GetSceneObject().Find<Element>());
            Engine::Scene::Destroy(item->GetSceneObject());
        }
    }
    // Adds a new drop to whatever is already lying there; call Remove first where only the new
    // items should count.
    void DropAgain() const { Level().World().GetSystem<CollectionEventElementSpawnerSystem>()->Start(); }
};

} // namespace

TEST_F(SpecialItems, DropAwayFromTheHoleTheWallsAndTheBombsAndLandOnTheGround)
{
    const Vector3 bomb = {6.5f, 2, 12.5f};
    Arrive(OpenLevel, {.things = {{"Apple", {6, 0, 6}}, {"Bomb", bomb}}});
    Play();
    host.Run(2.0f);
    // One item fewer than the seven of this entry is accepted, since a drop may find no place for
    // one.
    ASSERT_GE(Things("GoldenEgg").size(), 6u);
    for (const auto& egg : Things("GoldenEgg"))
        EXPECT_NEAR(egg->Position().y, 0.0f, 1.3f);

    // The settled eggs go first, so the checks below see only new ones. No time runs after the ten
    // drops, so the positions are those where the eggs appear, not where they come to rest.
    Remove("GoldenEgg");
    for (int round = 0; round < 10; ++round)
        DropAgain();
    for (const auto& egg : Things("GoldenEgg")) {
        const Vector3 at = egg->Position();
        // Measured from a point five above the hole: an egg at height 5 must be at least 5 away
        // sideways, while one at height 10 may be straight above it.
        EXPECT_GE((at - HolePosition() - Vector3::Up * 5.0f).Length(), 5.0f);
        EXPECT_GE((at - bomb).Length(), 5.0f);
        EXPECT_TRUE(at.x > 1.25f && at.x < 10.75f && at.z > 1.25f && at.z < 14.75f) << at.x << " " << at.z;
        // Allows scales from 1.1 to 2.4.
        EXPECT_NEAR(egg->LocalScale().y, 1.75f, 0.65f);
    }
}

TEST_F(SpecialItems, TheSmallestHoleSwallowsTheLargestHoweverItLies)
{
    Arrive(OpenLevel, {.things = {{"Apple", {1, 0, 1}}}});
    for (const char* id : {"GoldenEgg", "Diamond"}) {
        // Upright first, then tipped over by 90 degrees and turned by 40.
        for (const Vector3 turn : {Vector3{0, 0, 0}, Vector3{90, 40, 0}}) {
            SCOPED_TRACE(fmt::format("{} at {}", id, turn.x));
            Play();
            // The level's own drop is cleared, so the item made below is the only one that the
            // final check waits for.
            Remove("GoldenEgg");
            Element& item = Level().World().CreateElement(id, {6, 1, 6.5f}, turn);
            // The largest scale the spawner can give, against a hole that has swallowed nothing
            // yet in this attempt.
            item.GetTransform().SetLocalScale(Vector3::One * CollectionEventElementSpawnerSystem::MAX_SCALE_MULTIPLIER);
            item.GetElementComponent<KorvaneModules::Quarlow::PhysicalElement>().WakeUp();
            host.Run(1.5f);
            // Taken after the item has settled, and from the centre of its bounds, because a
            // tipped item's origin need not lie in its middle.
            const float middle = item.GetTransform().ToWorld(item.bounds.center).z;
            host.Press(Engine::Key::Up);
            Until([&] { return HolePosition().z > middle - 0.2f; }, "the hole to get there");
            host.Release(Engine::Key::Up);
            EXPECT_TRUE(host.RunUntil([&] { return Things(id).empty(); }, 2.0f));
            QuitLevel();
        }
    }
}

TEST_F(SpecialItems, FourInFiveFindAPlaceInEveryShippedLevel)
{
    constexpr int Seeds = 20;
    StartAtLevel(20);
    WaitForView(View::Main);
    const auto info = Get<Client::ICollectionEventInfo>();
    const int levels =
        Get<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter>()->Get("main")->NumAvailable();
    for (int number = 1; number <= levels; ++number) {
        Progression()->SetNextLevelToPlay(number);
        // Each pass starts an attempt and quits it, so a life is added beforehand to keep the long
        // loop from running out.
        Inventory()->Add("Life", 1, "Test");
        const auto level = Get<Client::Quarlow::INextLevelProxyGetter>()->Get();
        if (level->LevelType() == "Bonus")
            continue;
        Play();
        size_t placed = 0;
        for (int seed = 1; seed <= Seeds; ++seed) {
            // Clears the drop of Play or of the previous seed, otherwise its items would be
            // counted again.
            Remove(info->ElementPrefabId());
            // Seeding directly before the drop makes a failure repeatable for a given level and
            // seed.
            Engine::Random::Seed(seed);
            DropAgain();
            placed += Things(info->ElementPrefabId()).size();
        }
        // Four fifths without fractions: with 7 items a drop, 20 seeds ask for 140, and 112 placed
        // is just enough, as 112 * 5 equals 140 * 4.
        EXPECT_GE(placed * 5, size_t(Seeds * info->AmountToSpawn() * 4)) << "Level " << number;
        Remove(info->ElementPrefabId());
        QuitLevel();
        WaitForView(View::Main);
    }
}

TEST_F(SpecialItems, FlyToTheirCountAndOnlyAWinKeepsThem)
{
    Arrive();
    Play();
    EXPECT_FALSE(Shown<CollectionEvenLevelCollectionPanelEntry>());
    Swallow("GoldenEgg", 2);
    host.Run(0.5f);
    // Half a second behind the first two, so that the two groups arrive apart; both must share one
    // panel entry.
    Swallow("GoldenEgg", 1);
    ASSERT_EQ(Engine::Scene::FindAll<CollectionEvenLevelCollectionPanelEntry>().size(), 1u);
    const auto count = Shown<CollectionEvenLevelCollectionPanelEntry>()->amountCollectedLabel;
    EXPECT_FALSE(count->IsActiveAndEnabled());
    host.Run(0.5f);
    // The label follows the items that have arrived, not those swallowed, so the third is still
    // missing here.
    EXPECT_EQ(count->Text(), "2");
    host.Run(0.5f);
    EXPECT_EQ(count->Text(), "3");

    Swallow("GoldenEgg", 1); // It is still in the air when the level goes.
    QuitLevel();
    EXPECT_EQ(Stored(), (Place{0, 0, 0}));
    WinWith(2);
    // Had the four from the abandoned attempt counted, the place would have moved past the first
    // step, which takes three.
    EXPECT_EQ(Stored(), (Place{0, 0, 2}));
}

TEST_F(SpecialItems, TheContinueOfferWarnsOfTheirLossOnlyWhenOneWasSwallowed)
{
    Arrive();
    Play();
    // Running out of time is what brings up the continue offer.
    Level().Time().Clear();
    Choose(View::Continue, "Exit");
    EXPECT_FALSE(Shows(Loss));
    Choose(View::Failed, "Retry");

    WaitUntilPlayable();
    host.Run(0.5f);
    Swallow("GoldenEgg", 1);
    // Counted after the swallow, so that a fresh drop on continuing would show as a larger number.
    const size_t left = Things("GoldenEgg").size();
    Level().Time().Clear();
    Choose(View::Continue, "Exit");
    EXPECT_TRUE(Shows(Loss));

    Choose(View::Continue, "Buy");
    WaitUntilPlayable();
    EXPECT_EQ(Things("GoldenEgg").size(), left) << "A continue drops no more.";
}

TEST_F(SpecialItems, ABonusLevelAndAReplayGetNone)
{
    Arrive(OpenLevel, {.isBonus = true});
    Play();
    EXPECT_TRUE(Things("GoldenEgg").empty());
    Close();

    Arrive();
    // Forces a level that is played again outside the normal progression, although the event
    // itself is on.
    Get<Client::Quarlow::INextLevelProxyGetter>()->ForceNextLevel(1, "completionist");
    Play();
    EXPECT_TRUE(Things("GoldenEgg").empty());
}
