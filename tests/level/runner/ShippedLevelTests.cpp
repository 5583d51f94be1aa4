/*
 * Plays whole levels through PlayedGame, most of them steered by a TouchPilot, and checks how they
 * end, what moved and what the clock did. Pilot is the shared driver: it waits until the game is
 * playable, then steers and steps frame by frame until the pilot stops or the time is used up.
 * Positions and AreSame take and compare snapshots of the elements, which shows both that an
 * untouched level rests and that equal touches have equal outcomes.
 */
#include "content/authoring/TouchPilot.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "presentation/tutorials/IInGameTutorialRunner.h"
#include "tests/support/PlayedGame.h"

#include <cstring>
#include <gtest/gtest.h>

using Engine::Key;
using Engine::Vector3;
using KorvaneModules::LevelSessionRunner::LevelSessionResult;

namespace {

std::vector<Vector3> Positions()
{
    std::vector<Vector3> positions;
    for (const auto& element : Engine::Scene::FindAll<KorvaneModules::Quarlow::Element>())
        positions.push_back(element->GetTransform().Position());
    return positions;
}

// Compares bytes, so there is no tolerance: the smallest drift counts, and so does another order
// of the same elements. The sizes are compared first, which keeps memcmp from reading beyond the
// shorter list.
bool AreSame(const std::vector<Vector3>& a, const std::vector<Vector3>& b)
{
    return a.size() == b.size() && std::memcmp(a.data(), b.data(), a.size() * sizeof(Vector3)) == 0;
}

/// By touch, where the pilot steers, until the level has an end or the seconds are over.
void Pilot(PlayedGame& game, float seconds)
{
    game.WaitUntilPlayable();
    Client::Quarlow::TouchPilot pilot;
    // Seconds become frames at 60 a second, so 7.0 allows 420 steps. The wait above isn't counted.
    for (int frame = 0; frame < static_cast<int>(seconds * 60.0f) && pilot.Steer(); ++frame)
        game.host.Step();
    pilot.LetGo();
}

} // namespace

TEST(ShippedLevel, IsWonByTouchesAloneAndTheNextOneFollows)
{
    PlayedGame game;
    game.OpenShipped("01-Picnic");
    // One second more than the clock shows, so that a pilot who is too slow runs into the end of
    // the level and not into the end of the loop.
    Pilot(game, game.TimeLeft() + 1.0f);
    game.SkipCelebration();
    EXPECT_EQ(game.sessions.front().attempt->Result, LevelSessionResult::Won);
    EXPECT_GT(game.sessions.front().attempt->HoleSizeReached, 1);

    game.WaitUntilPlayable();
    EXPECT_EQ(game.sessions.back().level->LevelFilename, "02-Orchard");
}

TEST(ShippedLevel, ThePilotGetsPastCoversBoostersAndBombs)
{
    for (const char* name : {"02-Orchard", "03-RoadWorks", "07-Park"}) {
        PlayedGame game;
        game.OpenShipped(name);
        const Client::IInGameTutorialRunner& tutorial = game.Level().InGameTutorialRunner();
        game.Until([&] { return tutorial.IsTutorialRunning(); }, name);
        Client::Quarlow::TouchPilot pilot;
        // The condition does the steering as well: each check moves the pilot's finger.
        game.Until([&] { return pilot.Steer() && !tutorial.IsTutorialRunning(); }, name);
    }
}

TEST(WrittenLevel, ThePilotGoesRoundACoverAndGetsWhatLiesBesideIt)
{
    // In the first case an apple lies at the cover's own place, x 6 and z 8.4, and three lie
    // beyond it at z 12. In the second all three lie close before it at z 7.1.
    const std::vector<SmallLevel::Thing> cases[] = {
        {{"Apple", {6, 0, 8.4f}}, {"Apple", {5, 0, 12}}, {"Apple", {6, 0, 12}}, {"Apple", {7, 0, 12}}}, // one under it
        {{"Apple", {5.5f, 0, 7.1f}}, {"Apple", {6, 0, 7.1f}}, {"Apple", {6.5f, 0, 7.1f}}}};
    for (const auto& things : cases) {
        PlayedGame game;
        game.Open({.things = things, .tutorialSteps = R"({"t": "CollectGoal", "id": "Apple",
            "o": [{"id": "TutorialCover", "p": {"x": 6, "y": 0, "z": 8.4}}]})"});
        game.Play();
        Pilot(game, game.TimeLeft() + 1.0f);
        game.WaitForView(View::Completed);
    }
}

TEST(ShippedLevel, UntouchedThingsKeepTheirPlacesAndTheClockWaitsForTheFirstMove)
{
    PlayedGame game;
    game.OpenShipped("10-Carnival");
    const std::vector<Vector3> before = Positions();
    // Without this, two empty lists would count as the same and the test would prove nothing.
    ASSERT_GE(before.size(), 800u);
    game.host.Run(10.0f);
    EXPECT_TRUE(AreSame(before, Positions()));
    const float total = game.Level().Time().TotalTimeInSeconds();
    EXPECT_EQ(game.TimeLeft(), total);

    game.host.Press(Key::Right);
    game.host.Run(1.0f);
    EXPECT_NEAR(total - game.TimeLeft(), 1.0f, 0.05f);
}

TEST(ShippedLevel, TheSameTouchesEndWithTheSamePositions)
{
    const auto play = [] {
        PlayedGame game;
        game.OpenShipped("06-Playground");
        const std::vector<Vector3> before = Positions();
        Pilot(game, 7.0f);
        // The pilot must have moved something, or the comparison of the two runs would hold
        // trivially.
        EXPECT_FALSE(AreSame(before, Positions()));
        return Positions();
    };
    const std::vector<Vector3> first = play();
    EXPECT_TRUE(AreSame(first, play()));
}

TEST(ShippedLevel, EndsOutOfTimeForThoseWhoOnlyDawdle)
{
    PlayedGame game;
    game.OpenShipped("02-Orchard");
    game.WaitUntilPlayable();
    // Leaves ten seconds, so that the test needn't sit through the whole level.
    game.Level().Time().Remove(game.TimeLeft() - 10.0f);
    game.host.Press(Key::Down);
    EXPECT_TRUE(game.host.RunUntil([&] { return !game.IsPlayable(); }, game.TimeLeft() + 1.0f));
    game.Choose(View::Continue, "Exit");
    game.WaitForView(View::Failed);
    EXPECT_EQ(game.sessions.front().attempt->FailedReason, "OutOfTime");
}
