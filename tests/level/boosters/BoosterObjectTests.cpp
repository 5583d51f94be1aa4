/*
 * Tests the booster items that lie in a level and start their booster when they fall into the
 * hole: how they are placed, swallowed, switched off and taken from the pool again. Items are put
 * down through placement and caught from the ElementAdded event; then the host runs frames, and
 * the test reads the element or the events of boosters. The last test needs no level and compares
 * rendered pictures of the items.
 */
#include "tests/level/boosters/BoosterFixture.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Layers.h"
#include "level/boosters/BoosterObjectsAssets.h"
#include "level/world/IElements.h"
#include "level/world/PhysicalElement.h"
#include "presentation/elements/ThumbnailGenerator.h"

#include <cmath>

using namespace Client::Quarlow;
using namespace Engine;
using KorvaneModules::Quarlow::IBooster;
using KorvaneModules::Quarlow::PhysicalElement;
using testing::StrEq;
using testing::ThrowsMessage;

namespace {

struct BoosterItems : BoosterFixture {
    BoosterItems() { StartLevel(); }

    // Catches the element from the event that is raised during placing. Without that event the
    // pointer would still be null at the return, and with several the last would count.
    Element& Place(const std::string& id, Vector3 position)
    {
        Element* placed = nullptr;
        const Subscription added = World().Elements().ElementAdded().Subscribe([&placed](Element& e) { placed = &e; });
        placement->PlaceBoosterObject(id, position, 0.0f, services);
        return *placed;
    }
    int CopiesOf(const std::string& id)
    {
        return World().WorldPool().GetAmountOfTemplateInstancesInPool(
            Resources::Load<SceneObject>("Levels/Boosters/" + id));
    }

    static constexpr const char* Clock = "ObjectTimerIncreaser";
    static constexpr Vector3 Aside = {20.0f, 0.0f, 15.0f};
};

} // namespace

TEST_F(BoosterItems, EveryBoosterHasOneThatStartsItWhenItFallsIn)
{
    Put("Apple", 12.0f, 0.0f); // for compass and magnet
    std::string started;
    const Subscription listening =
        boosters->BoosterStarted().Subscribe([&started](IBooster& booster) { started = booster.Id(); });
    for (const Ref<IBooster>& booster : provider->GetBoosters()) {
        SCOPED_TRACE(booster->Id());
        const Element& item = Place(booster->Id(), Middle);
        EXPECT_EQ(item.GetSceneObject().Layer(), Layers::ByName("CollectableObjects"));
        EXPECT_EQ(item.GetSceneObject().FindDescendant("Glitter")->Layer(), Layers::Default);
        EXPECT_TRUE(host.RunUntil([&] { return started == booster->Id(); }, 2.0f));
        EXPECT_FALSE(item.GetSceneObject().IsActive());
        EXPECT_EQ(CopiesOf(booster->Id()), 3) << "One of those made ahead was used";
    }
}

TEST_F(BoosterItems, FourComeOneAfterAnotherEachInItsQuarterRoundTheHole)
{
    std::vector<Vector3> places;
    const Subscription added = World().Elements().ElementAdded().Subscribe([&places](Element& item) {
        // Relative to the hole: 1.95 away on the ground plane and half a unit up. Right has length
        // one, so its product with the place reaches 1.95 when it points straight outwards and is
        // near 0 when it is turned a quarter round.
        const Vector3 place = places.emplace_back(item.GetTransform().Position() - Middle);
        EXPECT_NEAR(std::hypot(place.x, place.z), 1.95f, 1e-4f);
        EXPECT_NEAR(place.y, 0.5f, 1e-4f);
        EXPECT_NEAR(Dot(item.GetTransform().Right(), place), 1.95f, 1e-3f) << "Its right side points outwards";
    });
    Fibers::Fiber placing;
    // With 0.2 seconds between them they come at 0, 0.2, 0.4 and 0.6, so two are there after 0.3
    // seconds and all four after 0.9.
    placing.Start(placement->PlaceBoosterObjects({Clock, Clock, Clock, Clock}, 0.2f, services));
    host.Run(0.3f);
    EXPECT_EQ(places.size(), 2u);
    host.Run(0.6f);
    EXPECT_TRUE(placing.IsTerminated());
    ASSERT_EQ(places.size(), 4u);
    for (int i = 0; i < 4; ++i) {
        const Vector3 place = places[static_cast<size_t>(i)];
        // The angle is wrapped from -Pi..Pi to 0..2 Pi and divided by a quarter turn. A place at x
        // -1, z -1 has -0.75 Pi, which becomes 1.25 Pi, then 2.5, so quarter 2.
        EXPECT_EQ(FloorToInt(Repeat(std::atan2(place.z, place.x), 2.0f * Pi) / (0.5f * Pi)), i);
    }

    // With nothing to place the routine ends within Start, without waiting for a frame.
    placing.Start(placement->PlaceBoosterObjects({}, 0.2f, services));
    EXPECT_TRUE(placing.IsTerminated());
}

TEST_F(BoosterItems, RoundANarrowStartTheyLieOnGroundInReachOrFallIntoTheHole)
{
    using KorvaneModules::Quarlow::Coord;
    struct Rectangle {
        Coord first;
        Coord size;
    };
    const struct {
        const char* start;
        std::vector<Rectangle> ground;
        int swallowed;
    } cases[] = {
        {"a lane", {{{10, 14}, {10, 2}}}, 0},
        {"the end of a lane", {{{14, 14}, {8, 2}}}, 0},
        {"a corner", {{{15, 15}, {8, 8}}}, 0},
        {"beside a fence", {{{10, 10}, {6, 10}}, {{17, 10}, {6, 10}}}, 0},
        {"a pit", {{{14, 14}, {2, 2}}, {{17, 10}, {6, 10}}}, 4},
    };
    for (const auto& [start, ground, swallowed] : cases) {
        SCOPED_TRACE(start);
        std::vector<Coord> cells;
        for (const auto& [first, size] : ground) {
            // Walks the rectangle row by row: for size 10, 2 the index 13 is offset 3, 1.
            for (int i = 0; i < size.x * size.y; ++i)
                cells.push_back(first + Coord{i % size.x, i / size.x});
        }
        // The constructor has already started a level on full ground, and it has to end first.
        EndLevel();
        StartLevel(cells);
        int used = 0;
        // This booster is instant and may run again at once, so each swallowed item counts as one
        // start.
        const Subscription listening = boosters->BoosterStarted().Subscribe([&used](IBooster&) { ++used; });
        const Fibers::Fiber placing(placement->PlaceBoosterObjects({Clock, Clock, Clock, Clock}, 0.2f, services));
        host.Run(3.0f);
        EXPECT_EQ(used, swallowed);
        for (const auto& item : World().Elements().IterateElements()) {
            const Vector3 place = item->GetTransform().Position();
            EXPECT_LT(Distance(place, Middle), 2.5f);
            // Probes four points 0.3 from the item's middle, so one that hangs over an edge fails
            // too.
            for (const Vector3 side : {Vector3::Right * 0.3f, Vector3::Forward * 0.3f})
                EXPECT_TRUE(World().IsOnMap(place - side) && World().IsOnMap(place + side))
                    << place.x << ", " << place.z;
        }
    }
}

TEST_F(BoosterItems, TheFirstEntryOfAnIdCountsAndAnUnknownIdIsAnError)
{
    const auto clock = Resources::Load<BoosterItem>("Levels/Boosters/TimeIncrease");
    BoosterObjectsAssets assets;
    // The second entry has another prefab, so a lookup that took the last one would show. Ids
    // differ by case, hence the error for the small letter.
    assets.boosterAssets = {{"Time", clock}, {"Time", Resources::Load<BoosterItem>("Levels/Boosters/Magnet")}};
    EXPECT_EQ(assets.GetPrefab("Time"), clock);
    EXPECT_THAT([&assets] { assets.GetPrefab("time"); },
        ThrowsMessage<std::exception>(StrEq("PreGameBoosterAssets: No booster prefab found for id: time")));
}

TEST_F(BoosterItems, TheDelayedSwitchOffSkipsAnElementThatIsRegisteredAgain)
{
    const Element& item = Place(Clock, Middle);
    ASSERT_TRUE(host.RunUntil([&item] { return !item.GetSceneObject().IsActive(); }, 2.0f));
    // The pool has to hand out the very same element, or the checks below would prove nothing. The
    // two seconds after it leave time for a switch-off left over from the first fall.
    ASSERT_EQ(&Place(Clock, Aside), &item);
    host.Run(2.0f);
    EXPECT_TRUE(item.GetSceneObject().IsActiveInScene());
    EXPECT_LT(Distance(item.GetTransform().Position(), Aside), 0.1f);
}

TEST_F(BoosterItems, OneThatComesBackInTheNextLevelIsStillAndAsIfNeverWoken)
{
    const Handle<Element> item = Place(Clock, Aside);
    auto& physics = item->GetElementComponent<PhysicalElement>();
    // Each state checked below is first moved away from its initial value.
    physics.WakeUp();
    physics.SetCanWakeUpOtherElements(false);
    physics.Rigidbody().SetVelocity({5.0f, 0.0f, 0.0f});
    physics.Rigidbody().SetAngularVelocity({0.0f, 9.0f, 0.0f});
    host.Run(0.1f);
    EndLevel();
    host.Step();
    StartLevel();

    ASSERT_EQ(&Place(Clock, Aside), item.Get());
    EXPECT_FALSE(physics.HasWokenUp());
    EXPECT_TRUE(physics.CanWakeUpOtherElements());
    EXPECT_EQ(physics.Rigidbody().Velocity(), Vector3::Zero);
    EXPECT_EQ(physics.Rigidbody().AngularVelocity(), Vector3::Zero);
}

TEST(BoosterItemLooks, TellThemApartFromEverySide)
{
    const TestHost host{{.withPictures = true, .width = 16, .height = 16}};
    const auto assets = Resources::Load<BoosterObjectsAssets>(BoosterObjectsAssets::PATH);
    constexpr int size = 32;
    constexpr std::pair<const char*, Vector3> sides[] = {{"its face", {-90, 0, 0}}, {"its back", {90, 0, 0}},
        {"the front", {0, 0, 0}}, {"the left", {0, 90, 0}}, {"behind", {0, 180, 0}}, {"the right", {0, 270, 0}}};
    // Share of differing pixels among those that at least one picture covers, so that empty
    // background doesn't thin it out: 100 of 400 gives 0.25 and passes the limit of 0.2. If
    // neither picture shows anything, 0 by 0 is NaN and the comparison fails.
    const auto partThatDiffers = [](const Texture& one, const Texture& other) {
        int covered = 0;
        int different = 0;
        for (int i = 0; i < size * size; ++i) {
            const Color a = one.GetPixel(i % size, i / size);
            const Color b = other.GetPixel(i % size, i / size);
            covered += a.a + b.a > 0.0f;
            different += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 0.3f;
        }
        return static_cast<float>(different) / static_cast<float>(covered);
    };
    for (const auto& [side, turn] : sides) {
        // Fresh for each side, and filled after comparing, so each pair of items is compared once
        // from the same side.
        std::vector<std::pair<std::string, Ref<Texture>>> seen;
        for (const PreGameBoosterAsset& asset : assets->boosterAssets) {
            const auto picture = Thumbnails::ThumbnailGenerator::CreateThumbnailForTemplate(
                asset.prefab->GetSceneObject(), Quaternion::Euler(turn), size);
            for (const auto& [id, other] : seen)
                EXPECT_GT(partThatDiffers(*picture, *other), 0.2f) << asset.id << " and " << id << " from " << side;
            seen.emplace_back(asset.id, picture);
        }
    }
}
