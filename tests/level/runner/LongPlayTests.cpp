#include "economy/inventory/IInventory.h"
#include "economy/purchasing/IShop.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Transform.h"
#include "fibers/Routine.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/QuarlowLevel.h"
#include "level/world/Element.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"
#include "tests/support/PlayedGame.h"

#include <array>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <unistd.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

using Engine::Key;

namespace {

/// The sanitizer holds freed memory back, so there the size of the process says nothing; what is in use does.
int64_t BytesOfMemory()
{
#if __has_feature(address_sanitizer)
    return static_cast<int64_t>(__sanitizer_get_current_allocated_bytes());
#else
    int64_t all = 0;
    int64_t resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE);
#endif
}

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
            return TapNow(offer, turn == BeKilled && sessions.back().continues == 0 ? "Buy" : "Exit");
        if (Find(View::Completed))
            return TapAnywhere();
        for (const auto& [view, button] :
            {std::pair{View::PreGame, "Start"}, {View::Failed, turn == BeKilled ? "Retry" : "Exit"},
                {View::Paused, "Quit"}, {View::Boosters, "Buy"}, {View::Main, "Play"}}) {
            if (const auto shown = Find(view))
                return TapNow(shown, button);
        }
        if (!IsPlayable())
            return host.Step();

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
            host.Step();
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

private:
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

class EndOfApplication : public LongPlay, public testing::WithParamInterface<Turn> { };

} // namespace

TEST_F(LongPlay, TwoHundredLevelsLeaveNothingBehind)
{
    const auto living = [] {
        // The pool keeps as many sources as ever sounded at once: each an object with three components.
        const size_t sources = Engine::Scene::FindAll<Engine::AudioSource>().size();
        EXPECT_LT(sources, 32u);
        return std::map<std::string, size_t>{{"objects", Engine::HandleTarget::LivingCount() - 4 * sources},
            {"subscriptions", Engine::Subscription::LivingCount()}, {"routines", Fibers::Routine::LivingCount()}};
    };
    Begin();
    PlayUpTo(Turns);
    const auto livingAtFirst = living();
    const int64_t bytesAtFirst = BytesOfMemory();

    PlayUpTo(200);
    EXPECT_EQ(living(), livingAtFirst);
    const int64_t growth = BytesOfMemory() - bytesAtFirst;
    EXPECT_LT(growth, 5'000'000);
    fmt::print("Grown by {} KB\n", growth / 1000);

    std::map<std::string, int> ends;
    for (const Session& session : sessions)
        ends[session.attempt->FailedReason + (session.continues > 0 ? " after a kill" : "")]++;
    EXPECT_EQ(
        ends, (std::map<std::string, int>{{"", 50}, {"OutOfTime", 50}, {"Quit", 50}, {"OutOfTime after a kill", 50}}));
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
    // What goes on changes with the number of routines, so each change of it is a moment of its own.
    std::vector<int> moments;
    Begin(GetParam());
    size_t routines = 0;
    for (int step = 1; sessions.size() < 2; ++step) {
        ASSERT_LT(step, 2000);
        Act();
        if (std::exchange(routines, Fibers::Routine::LivingCount()) != routines)
            moments.push_back(step);
    }
    EXPECT_GT(moments.size(), 10u);

    for (const int moment : moments) {
        SCOPED_TRACE(testing::Message() << "after step " << moment);
        Quit();
        Begin(GetParam());
        for (int step = 0; step < moment; ++step)
            Act();
    }
}

INSTANTIATE_TEST_SUITE_P(LongPlay, EndOfApplication, testing::Values(Leave, BeKilled, Win, Lose));
