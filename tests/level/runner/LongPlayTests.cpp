#include "content/authoring/Prey.h"
#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "economy/purchasing/IShop.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "fibers/FiberCtrl.h"
#include "fibers/Routine.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevel.h"
#include "level/session/LevelPlayingContext.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"
#include "presentation/audio/SoundEffectAsset.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/TestService.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>
#include <fmt/ranges.h>
#include <gtest/gtest.h>
#include <latch>
#include <malloc.h>
#include <map>
#include <tuple>

#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

using Engine::Key;

namespace {

int64_t BytesOnTheHeap()
{
#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
    return static_cast<int64_t>(__sanitizer_get_current_allocated_bytes());
#else
    const auto heap = mallinfo2();
    return static_cast<int64_t>(heap.uordblks + heap.hblkhd);
#endif
}

size_t EntriesIn(const char* folder)
{
    return static_cast<size_t>(std::ranges::distance(std::filesystem::directory_iterator(folder)));
}

/// A sound keeps its player from the first time that it is heard, which for a rare one may be at any time.
void PrepareEverySound(const BootedGame& game)
{
    using namespace Quobelt::AudioCore;
    for (const std::string& path : Engine::Resources::PathsBelow("Sounds")) {
        if (!path.starts_with("Sounds/Clips/"))
            game.Get<IManagedSoundEffectPlayer>()->GetPlayer(Engine::Resources::Load<SoundEffectAsset>(path));
    }
}

/// The pool of workers keeps as many threads as ever had work at once, which is chance.
void PrepareEveryWorker()
{
    std::latch gate(1);
    for (int i = 0; i < 16; ++i)
        Engine::Workers::Run([&gate] { gate.wait(); });
    gate.count_down();
    Engine::Workers::Finish();
}

/// What the process holds while the game rests on its main screen: the least of a second, as a request to the service
/// may be on its way at any moment.
struct Holdings {
    explicit Holdings(Engine::TestHost& host)
    {
        for (int frame = 0; frame < 60; ++frame) {
            host.Step();
            for (const auto& [what, count] : CountNow())
                counts[what] = std::min(counts.try_emplace(what, count).first->second, count);
        }
        fibers = FiberCtrl::ToStringStatic();
        bytes = BytesOnTheHeap();
    }

    void ExpectAsBefore(const Holdings& before) const
    {
        EXPECT_EQ(counts, before.counts) << "Before: " << before.fibers << "\nNow: " << fibers;
        EXPECT_LT(bytes - before.bytes, 5'000'000);
        fmt::print("Holds {}; grown by {} KB\n", counts, (bytes - before.bytes) / 1000);
    }

    std::map<std::string, size_t> counts;
    std::string fibers;
    int64_t bytes = 0;

private:
    static std::map<std::string, size_t> CountNow()
    {
        // The pool keeps as many sources as ever sounded at once: each an object with three components.
        const size_t sources = Engine::Scene::FindAll<Engine::AudioSource>().size();
        EXPECT_LE(sources, 64u);
        return {{"objects", Engine::HandleTarget::LivingCount() - 4 * sources},
            {"subscriptions", Engine::Subscription::LivingCount()}, {"routines", Fibers::Routine::LivingCount()},
            {"threads", EntriesIn("/proc/self/task")}, {"open files", EntriesIn("/proc/self/fd")}};
    }
};

/// What is first shown or heard stays loaded, so the first round of turns has all of it: the killed player goes on and
/// then runs out of time as well, and the loser has a streak to lose.
enum Turn { Leave, BeKilled, Win, Lose, Turns };

/// Win streak, collection event and completionist all run there.
constexpr int FeaturesLevelNumber = 21;

/// Each is still running when its level ends.
const std::array<std::vector<std::string>, Turns> BoostersOfTurn = {
    {{"TimeFreeze", "GoalCompass"}, {"Magnet"}, {"TimedSizeIncrease"}, {"GoalCompass"}}};

/// Plays on and on, and can be stopped after any frame: quits, is killed, wins and loses by turns, and buys boosters as
/// they run out.
class LongPlay : public testing::Test, public PlayedGame {
protected:
    void Begin(Turn first = Leave)
    {
        firstTurn = first;
        // The step is still running, with its cover, when a level ends.
        Open(
            {.seconds = 4,
                .tutorialSteps =
                    R"({"t": "LevelUp", "id": "Apple", "o": [{"id": "TutorialCover", "p": {"x": 2, "y": 0, "z": 12}}]})"},
            FeaturesLevelNumber);
        Get<KorvaneModules::Purchasing::IShop>()->Give({{"Inventory", "Life"}, 1000}, {}); // past the limit
        Inventory()->Add("Coin", 1'000'000, "Test");
        for (const std::string& booster : BoostersOfTurn[first])
            Inventory()->Consume(booster, 1000, "Test");
        toPress.clear();
        boostedSessions = 0;
    }

    /// One frame, or the two of a tap.
    void Act()
    {
        const auto turn = static_cast<Turn>((firstTurn + sessions.size() + Turns - 1) % Turns);
        if (const auto offer = Find(View::Continue))
            return TapOrWait(offer, turn == BeKilled && sessions.back().continues == 0 ? "Buy" : "Exit");
        if (Find(View::Completed))
            return TapAnywhere();
        for (const auto& [view, button] :
            {std::pair{View::PreGame, "Start"}, {View::Failed, turn == BeKilled ? "Retry" : "Exit"},
                {View::Paused, "Quit"}, {View::Boosters, "Buy"}, {View::Main, "Play"}}) {
            if (const auto shown = Find(view))
                return TapOrWait(shown, button);
        }
        if (!IsPlayable())
            return host.Step(frameSeconds);

        if (TimeLeft() > 60.0f)
            Level().Time().Remove(60.0f); // It came with the continue, and takes long to play.
        if (std::exchange(boostedSessions, sessions.size()) < sessions.size()) {
            toPress = BoostersOfTurn[turn];
            SwallowSpecialItem();
        }
        if (!toPress.empty()) {
            const int owned = Inventory()->GetAmount(toPress.back());
            TapHud(toPress.back());
            if (Inventory()->GetAmount(toPress.back()) < owned || Find(View::Boosters))
                toPress.pop_back();
        } else if (turn == Leave) {
            TapHud("Pause");
        } else {
            const Key key = turn == Win ? Key::Up : turn == Lose ? Key::Down : Key::Right;
            host.Press(key);
            host.Step(frameSeconds);
            host.Release(key);
        }
    }

    /// Until that many are over and the main screen has come to rest.
    void PlayUpTo(size_t count)
    {
        const size_t mostSteps = 3000 * (count - sessions.size());
        for (size_t step = 0; sessions.size() < count || !sessions.back().attempt || !Find(View::Main); ++step) {
            ASSERT_LT(step, mostSteps) << "Stuck in session " << sessions.size();
            Act();
        }
        host.Run(6.0f);
    }

    /// Of the frames in which it waits or steers.
    float frameSeconds = 1.0f / 60.0f;

private:
    /// A view doesn't listen while it comes and goes.
    void TapOrWait(const Engine::Handle<Engine::Component>& view, std::string_view button)
    {
        TapNow(view, button);
        if (frameSeconds > 1.0f / 60.0f)
            host.Step(frameSeconds);
    }

    /// Where they drop is chance, so none is sure to lie on the way.
    void SwallowSpecialItem() const
    {
        const auto items = Things(Get<Client::ICollectionEventInfo>()->ElementPrefabId());
        ASSERT_FALSE(items.empty());
        Level().World().CollectElement(*items.front()->GetSceneObject().Find<KorvaneModules::Quarlow::Element>());
    }

    std::vector<std::string> toPress;
    Turn firstTurn = Leave;
    size_t boostedSessions = 0;
};

/// Plays the levels that the game ships, round and round, as a player who has every feature open.
class LongPlayOfShippedLevels : public testing::Test, public PlayedGame {
protected:
    void Begin()
    {
        StartAtLevel(FeaturesLevelNumber);
        Get<KorvaneModules::Purchasing::IShop>()->Give({{"Inventory", "Life"}, 1000}, {}); // past the limit
        for (const char* const booster : Boosters)
            Inventory()->Add(booster, 1000, "Test");
        WaitForView(View::Main);
    }

    int ShippedLevels() const
    {
        return Get<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter>()->Get("main")->NumAvailable();
    }

    /// Of seven, one is lost and one is left; in each round they are others.
    void PlayUpTo(int count)
    {
        for (; played < count; ++played)
            PlayLevel(played % ShippedLevels(), played % 7 == 3 ? Leave : played % 7 == 5 ? Lose : Win);
        host.Run(15.0f); // Rewards fly.
    }

private:
    static constexpr std::array Boosters = {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"};
    static constexpr float LongFrame = 0.1f; // seconds

    /// From the main screen and back.
    void PlayLevel(int index, Turn turn)
    {
        SCOPED_TRACE(testing::Message() << "level " << index + 1);
        Get<Client::Quarlow::INextLevelProxyGetter>()->ForceNextLevel(index, Client::LevelFlowContext::NORMAL);
        TapThrough({{View::Main, "Play"}, {View::PreGame, "Start"}, {View::BonusPreGame, "Start"}},
            Client::Quarlow::TouchPilot::CanSteer);
        WaitUntilPlayable();
        PlayALittle(Boosters[index % Boosters.size()]);
        End(turn);
        TapThrough({{View::Continue, "Exit"}, {View::Failed, "Exit"}, {View::Paused, "Quit"}},
            [] { return Find(View::Main) && !Find(View::Cover); });
    }

    void PlayALittle(const char* booster)
    {
        Client::Quarlow::TouchPilot pilot;
        for (int frame = 0; frame < 20 && pilot.Steer(); ++frame)
            host.Step(LongFrame / 2);
        pilot.LetGo();
        host.Step();
        TapHud(booster);
        host.Step(LongFrame);
    }

    void End(Turn turn)
    {
        const bool isBonus = Level().GetLevelType() == KorvaneModules::Quarlow::LevelType::Bonus;
        if (turn == Leave && !isBonus)
            return TapHud("Pause");
        if (turn != Lose) {
            for (const auto& element : Level().World().Elements().IterateElements()) {
                if (element && element->Id() != "Bomb" && Client::Quarlow::Prey::Of(*element))
                    Level().World().CollectElement(*element);
            }
        }
        if (turn == Lose || isBonus)
            Level().Time().Clear();
    }

    /// Presses the button of whichever view is shown, the last of the list first.
    void TapThrough(const std::vector<std::pair<const char*, const char*>>& buttons, bool (*isThere)())
    {
        for (int taps = 0; !isThere(); ++taps) {
            if (taps == 300)
                throw std::runtime_error("Stuck");
            const auto next = std::find_if(buttons.rbegin(), buttons.rend(),
                [](const auto& entry) { return static_cast<bool>(Find(entry.first)); });
            next == buttons.rend() ? TapAnywhere() : TapNow(Find(next->first), next->second);
            host.Step(LongFrame);
            host.Step(LongFrame);
        }
    }

    int played = 0;
};

/// Each moment takes a game of its own, so several tests share them out.
constexpr int Shares = 4;

class EndOfApplication : public LongPlay, public testing::WithParamInterface<std::tuple<Turn, int>> { };

} // namespace

TEST_F(LongPlay, TwoHundredLevelsLeaveNothingBehind)
{
    const TestService service;
    frameSeconds = 0.1f;
    Begin();
    PrepareEverySound(*this);
    PrepareEveryWorker();
    PlayUpTo(Turns);
    const Holdings atFirst(host);
    PlayUpTo(200);
    Holdings(host).ExpectAsBefore(atFirst);

    std::map<std::string, int> ends;
    for (const Session& session : sessions)
        ends[session.attempt->FailedReason + (session.continues > 0 ? " after a kill" : "")]++;
    EXPECT_EQ(
        ends, (std::map<std::string, int>{{"", 50}, {"OutOfTime", 50}, {"Quit", 50}, {"OutOfTime after a kill", 50}}));
}

/// The checks play two rounds. LONG_PLAY_LEVELS=200 ./test LongPlayOfShippedLevels
TEST_F(LongPlayOfShippedLevels, LaterRoundsLeaveNothingBehind)
{
    const char* const wanted = std::getenv("LONG_PLAY_LEVELS");
    const TestService service;
    Begin();
    PrepareEverySound(*this);
    PrepareEveryWorker();
    PlayUpTo(ShippedLevels());
    const Holdings atFirst(host);
    PlayUpTo(wanted ? std::stoi(wanted) : 2 * ShippedLevels());
    Holdings(host).ExpectAsBefore(atFirst);
    EXPECT_GE(service.Log("/collect").size(), 200u);
}

TEST_F(LongPlay, TheStreaksGiftsKeepNoLevelAliveInTheirPool)
{
    Open({}, FeaturesLevelNumber);
    for (int wins = 0; wins < 2; ++wins) {
        Play();
        ASSERT_EQ(Things("ObjectTimerIncreaser").size(), wins);
        WinLevel();
        WaitForView(View::Main);
    }
    host.Run(1.0f);
    EXPECT_ANY_THROW(Level()) << "The level is still there";
}

TEST_F(LongPlay, OnlyTheLevelThatWasReadLastStaysInMemory)
{
    using namespace KorvaneModules::LevelAssetFramework;
    const auto levels = LevelDatabaseBundle::LoadEmbedded(MainLevelDatabaseInfo());
    const auto dataOf = [&](int index) { return levels->LoadAsset(*levels->GetEntry(index, ""))->GetLevelData(); };
    const Engine::WeakRef<const LevelData> first = dataOf(0);
    EXPECT_EQ(dataOf(0), first.Lock());
    dataOf(1);
    EXPECT_FALSE(first.Lock());
}

/// The sanitizers and the test host are the judges.
TEST_P(EndOfApplication, MayComeAtAnyMomentOfASession)
{
    const auto [turn, share] = GetParam();
    // What goes on changes with the number of routines, so each change of it is a moment of its own.
    std::vector<int> moments;
    Begin(turn);
    size_t routines = 0;
    for (int step = 1; sessions.size() < 2; ++step) {
        ASSERT_LT(step, 2000);
        Act();
        if (std::exchange(routines, Fibers::Routine::LivingCount()) != routines)
            moments.push_back(step);
    }
    EXPECT_GT(moments.size(), 10u);

    for (const int moment : moments) {
        // By the step, not by its place in the list: workers add a moment now and then.
        if (moment % Shares != share)
            continue;
        SCOPED_TRACE(testing::Message() << "after step " << moment);
        Quit();
        Begin(turn);
        for (int step = 0; step < moment; ++step)
            Act();
    }
}

INSTANTIATE_TEST_SUITE_P(LongPlay, EndOfApplication,
    testing::Combine(testing::Values(Leave, BeKilled, Win, Lose), testing::Range(0, Shares)));
