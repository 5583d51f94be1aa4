/*
 * Plays a level once on a clock too long to matter, and notes when it was won and cleared, when
 * bombs went down and how much was done in each second. From that record GameRecord works out how
 * the same game would have ended on a shorter clock, with or without a continue. EndlessGame's
 * constructor stretches the clock and listens to the level, Play steers, and Watch and the two
 * handlers fill the record. The stream operators carry it as one line of text.
 */
#include "tools/inspect/EndlessGame.h"

#include "engine/scene/Transform.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/runner/LevelTypeAttempt.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/levelflow/ContinueViewController.h"

#include <algorithm>
#include <istream>
#include <ostream>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Client::LoseLevelOnCollection;
using Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using Engine::Handle;
using Engine::Ref;
using Engine::Vector3;

namespace {

// Seconds, as all times here.
constexpr float LongestBonusGame = 60.0f;
// Twice the longest game, so the level's own clock still has plenty left when Play stops.
constexpr float EndlessClock = 2.0f * GameRecord::Longest;
constexpr float ContinueTime = Client::ViewControllers::ContinueViewController::AddedSeconds;
constexpr int MoreThanAnyLevelHolds = 1'000'000;

} // namespace

// True when the end came within the clock and at most so many bombs went down before it. With an
// end at 80, bombs at 30 and 80 and a clock of 90, one bomb counts, since the one at 80 isn't
// earlier: false for none allowed, true for one.
bool GameRecord::Ends(float end, float clock, std::ptrdiff_t mostBombs) const
{
    return end <= clock
        && std::ranges::count_if(bombs, [end](const Bomb& bomb) { return bomb.time < end; }) <= mostBombs;
}

bool GameRecord::IsWon(float clock) const
{
    return Ends(won, clock, 0);
}

// One continue helps in one of two ways: it adds time to a game without bombs, or it forgives a
// single bomb. If it adds 20 seconds, say, a win at 95 passes on a clock of 80, but not after an
// early bomb.
bool GameRecord::IsWonWithContinue(float clock) const
{
    return Ends(won, clock + ContinueTime, 0) || Ends(won, ClockAfterBomb(clock), 1);
}

bool GameRecord::IsClearedWithContinue(float clock) const
{
    return Ends(cleared, clock + ContinueTime, 0) || Ends(cleared, ClockAfterBomb(clock), 1);
}

// A continue after a bomb adds time only if too little was left. If the least is 10 seconds, say,
// then on a clock of 80 a bomb at 75 brings the extra time and one at 60 doesn't. A bomb after the
// end changes nothing.
float GameRecord::ClockAfterBomb(float clock) const
{
    const float timeLeft = bombs.empty() ? 0.0f : clock - bombs.front().time;
    return timeLeft > 0.0f && timeLeft < NormalLevelAttempt::LeastTimeToGoOn ? clock + ContinueTime : clock;
}

bool GameRecord::IsLostToBomb(float clock) const
{
    return !IsWon(clock) && !bombs.empty() && bombs.front().time < clock;
}

// The list has one entry per second, so a loss at 42.7 reads entry 42, and one beyond the list
// reads the last. An empty list makes at() throw.
int GameRecord::DoneWhenLost(float clock) const
{
    const float end = IsLostToBomb(clock) ? bombs.front().time : clock;
    return done.at(std::min(done.size() - 1, static_cast<size_t>(end)));
}

// The bombs are preceded by their number; the percentages aren't, so they have to stay last.
std::ostream& operator<<(std::ostream& line, const GameRecord& game)
{
    line << game.won << ' ' << game.cleared << ' ' << game.bombs.size();
    for (const auto& [time, place] : game.bombs)
        line << ' ' << time << ' ' << place.x << ' ' << place.y;
    for (const int done : game.done)
        line << ' ' << done;
    return line;
}

// Reads percentages until nothing more can be read, so the stream may hold only one record and is
// in a failed state afterwards even when all went well. They are appended, which takes a fresh
// record.
std::istream& operator>>(std::istream& line, GameRecord& game)
{
    size_t bombs = 0;
    line >> game.won >> game.cleared >> bombs;
    game.bombs.resize(bombs);
    for (auto& [time, place] : game.bombs)
        line >> time >> place.x >> place.y;
    for (int done = 0; line >> done;)
        game.done.push_back(done);
    return line;
}

EndlessGame::EndlessGame(const std::string& levelName, const Person::Habits& habits, int32_t seed)
    : visit(levelName, seed)
    , pilot(LevelPilot(Person(habits, seed)))
    , isBonus(visit.Level().GetLevelType() == LevelType::Bonus)
    , showpiece(visit.Showpiece())
{
    ILevelPlayServices& level = visit.Level();
    // Tops the clock up to exactly EndlessClock, whatever the level gave, so Clock() starts at 0.
    level.Time().Add(EndlessClock - level.Time().TimeLeftInSeconds());
    for (const Handle<Element>& element : level.World().Elements().IterateElements()) {
        const Vector3 place = element->GetTransform().Position();
        // The place is noted before anything moves; it is the one on the ground, so the record's y
        // is the world's z.
        if (element->HasElementComponent<LoseLevelOnCollection>())
            bombs.push_back({element, {place.x, place.z}});
    }
    // Both handlers hold this object's address, so it must not be moved while they are subscribed.
    collected = level.World().ElementCollected().Subscribe([this](const Element& element) { OnCollected(element); });
    goalCompleted = level.LevelGoals().GoalCompleted().Subscribe([this](auto&&...) { OnGoalCompleted(); });
}

GameRecord EndlessGame::Play(bool clears)
{
    // Asking whether the game is over also takes the samples, so Watch runs each time the pilot
    // asks. A second bomb ends the game because a continue forgives only one.
    const auto isOver = [this, clears] {
        Watch();
        return (clears ? game.cleared : game.won) < GameRecord::Never || game.bombs.size() > 1
            || Clock() > (isBonus ? LongestBonusGame : GameRecord::Longest);
    };
    visit.Pilot(pilot, EndlessClock, isOver);
    if (game.bombs.size() == 1 && !isOver()) { // The last goal may go in together with the bomb.
        visit.Tap("MainContinueView/Buy");
        while (!TouchPilot::CanSteer())
            visit.Wait(0.1f);
        visit.Pilot(pilot, EndlessClock, isOver);
    }
    return game;
}

float EndlessGame::Clock() const
{
    return EndlessClock - visit.Level().Time().TimeLeftInSeconds();
}

void EndlessGame::OnCollected(const Element& element)
{
    for (const auto& [bomb, place] : bombs) {
        // The clock stands from the first on, and others that go down with it change nothing.
        if (bomb && &element == &*bomb && (game.bombs.empty() || game.bombs.back().time < Clock()))
            game.bombs.push_back({Clock(), place});
    }
    if (isBonus && showpiece && &element == &*showpiece)
        game.won = Clock();
}

void EndlessGame::OnGoalCompleted()
{
    ILevelGoals& goals = visit.Level().LevelGoals();
    if (!goals.IsAllGoalsCompleted())
        return;
    game.won = Clock();
    // With the last goal open again the level goes on, which a game played until it is cleared
    // needs.
    goals.Goals().back()->IncreaseAmount(MoreThanAnyLevelHolds); // or the win would end it
}

void EndlessGame::Watch()
{
    // With three entries in the list the next waits for second 3. Clearing is noticed here too, so
    // its time is only as fine as these samples.
    if (Clock() < static_cast<float>(game.done.size()))
        return;
    game.done.push_back(PercentDone());
    if (visit.Level().World().GetSystem<CompletionistWorldSystem>()->CompletionPercentage() == 100)
        game.cleared = Clock();
}

int EndlessGame::PercentDone() const
{
    // Has to come before the sum: after the win the last goal has a huge amount left, which would
    // make the result far below zero.
    if (isBonus || game.won < GameRecord::Never)
        return 100; // Nothing more is asked for.
    const std::vector<Ref<LevelGoal>>& goals = visit.Level().LevelGoals().Goals();
    int asked = 0;
    int left = 0;
    for (const Ref<LevelGoal>& goal : goals) {
        asked += goal->Total();
        left += goal->Amount();
    }
    // Rounded down: 7 asked and 2 left give 500 / 7, so 71. A level without goals gives 0 instead
    // of a division by zero.
    return 100 * (asked - left) / std::max(1, asked);
}
