/*
 * Runs level sessions on a fiber with stub runners and checks which events they raise, in which
 * order and with what result. The fixture registers the stub attempt and writes each event it
 * hears into one string, so a single comparison covers order, number and result. Tests that need a
 * pre-attempt register one themselves before they call Play. The last two tests check the session
 * data and the matching of contexts without running a session.
 */
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "level/session/LevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::LevelAbstractions;
using namespace KorvaneModules::LevelSessionRunner;
using Engine::MakeRef;
using Engine::Ref;

namespace {

class Context final : public ILevelContextExtractor {
public:
    // The level is ignored, which is why the tests can pass a null one.
    LevelPlayingContext ExtractContext(const Ref<ILevelProxy>&) override { return {"Normal", "Normal", ""}; }
};

/// Goes on twice, then wins.
class Attempt final : public IAttemptRunner {
public:
    const std::function<void()>& ContinueAttemptActivated() const override { return goOn; }
    void SetContinueAttemptActivated(std::function<void()> callback) override { goOn = std::move(callback); }
    Fibers::Routine RunAttempt(Ref<ILevelProxy>, Ref<ILevelSessionDataAccess>,
        Ref<Fibers::EnumeratorResult<LevelSessionResult>> result) override
    {
        // The callback must have been set before the routine gets here, since calling an empty
        // std::function throws.
        goOn();
        // Parts the two calls by a frame, so that a session can be terminated after the first and
        // before the second.
        co_yield Fibers::NextFrame;
        goOn();
        result->value = LevelSessionResult::Won;
    }
    Fibers::Routine RunPostAttempt(Ref<ILevelProxy>, Ref<ILevelSessionDataAccess>, LevelSessionResult) override
    {
        co_return;
    }

private:
    std::function<void()> goOn;
};

class Silent final : public IPreAttemptRunner {
public:
    Fibers::Routine Run(
        Ref<ILevelProxy>, Ref<ILevelSessionDataAccess>, Ref<Fibers::EnumeratorResult<PreAttemptResult>>) override
    {
        // Ends without touching the result, so the session has to cope with a pre-attempt that
        // gave no answer.
        co_return;
    }
};

// Accepts every level and context and makes a new runner for each call, so no state passes from
// one session to the next.
template <class Runner, class Interface> class Always final : public IContextBasedRunnerFactory<Interface> {
public:
    bool IsContextValid(const Ref<ILevelProxy>&, const LevelPlayingContext&) override { return true; }
    Ref<Interface> Create(const Ref<ILevelProxy>&, const LevelPlayingContext&) override { return MakeRef<Runner>(); }
};

struct LevelSession : testing::Test {
    LevelSession()
    {
        system.contextBasedAttemptRunnerFactoryRegistry->Register(MakeRef<Always<Attempt, IAttemptRunner>>());
        // The name is captured by value, because the reference would dangle once this helper has
        // returned. The subscriptions are kept in the fixture and last as long as it does.
        const auto note = [this](ILevelSessionEvents::SessionEvent& event, const std::string& name) {
            subscriptions.push_back(event.Subscribe([this, name](const Ref<ILevelSessionData>& data) {
                // The mark shows from which event on the data knows of the win: a won session has
                // it at FinalResult and SessionEnded, but not at the Continue before them.
                calls += name + (data->CompletedLevel() ? "(won) " : " ");
                sessionId = data->SessionId();
            }));
        };
        note(events->SessionStarted(), "SessionStarted");
        note(events->AbandonedPreAttempt(), "AbandonedPreAttempt");
        note(events->AttemptStarted(), "AttemptStarted");
        note(events->Continue(), "Continue");
        note(events->FinalResult(), "FinalResult");
        note(events->SessionEnded(), "SessionEnded");
    }
    LevelSessionResult Play()
    {
        const auto result = MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>();
        Fibers::Fiber fiber(system.levelSessionRunnerFactory->Create()->Run(nullptr, result));
        // Gives up after one second. A session that hangs then shows as a wrong result instead of
        // blocking the tests.
        host.RunUntil([&] { return fiber.IsTerminated(); }, 1.0f);
        return result->value;
    }

    // The order of the members matters: the system is built from the events and the retry object,
    // so it comes after them. The subscriptions come last and are therefore destroyed first, while
    // the events and the strings their callbacks write to still exist.
    Engine::TestHost host;
    Ref<LevelSessionEvents> events = MakeRef<LevelSessionEvents>();
    Ref<Client::Quarlow::IRetryLevel> retry = MakeRef<Client::Quarlow::MainRetryLevels>();
    LevelSessionRunnerSystem system{events, MakeRef<Context>(), retry};
    std::string calls;
    std::string sessionId;
    std::vector<Engine::Subscription> subscriptions;
};

} // namespace

TEST_F(LevelSession, RaisesEveryStationInOrder)
{
    EXPECT_EQ(Play(), LevelSessionResult::Won);
    // Continue stands here twice because the stub attempt calls its callback twice before it wins.
    EXPECT_EQ(calls, "SessionStarted AttemptStarted Continue Continue FinalResult(won) SessionEnded(won) ");
    const std::string first = sessionId;
    Play();
    EXPECT_NE(sessionId, first);
}

TEST_F(LevelSession, APreAttemptWithoutAnAnswerEndsTheSession)
{
    system.contextBasedPreAttemptFactoryRegistry->Register(MakeRef<Always<Silent, IPreAttemptRunner>>());
    EXPECT_EQ(Play(), LevelSessionResult::AbandonedPreAttempt);
    // No attempt and no final result are reported, but the end of the session still is.
    EXPECT_EQ(calls, "SessionStarted AbandonedPreAttempt SessionEnded ");
}

TEST_F(LevelSession, NothingIsAskedBeforeARetry)
{
    // The silent pre-attempt would end the session as in the test above. The win shows that it was
    // passed over.
    system.contextBasedPreAttemptFactoryRegistry->Register(MakeRef<Always<Silent, IPreAttemptRunner>>());
    retry->SetAsRetryAttempt();
    EXPECT_EQ(Play(), LevelSessionResult::Won);
}

TEST_F(LevelSession, ATerminatedOneEndsOnceAndWithoutAResult)
{
    Fibers::Fiber fiber(system.levelSessionRunnerFactory->Create()->Run(
        nullptr, MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>()));
    // No frame has passed yet, so the attempt stands at its yield after the first Continue. The
    // second one must not follow, nor a final result.
    fiber.Terminate();
    host.Step();
    EXPECT_EQ(calls, "SessionStarted AttemptStarted Continue SessionEnded ");
}

TEST(LevelSessionData, HoldsOneObjectOfEachTypeThatWasNamed)
{
    struct Note : ICustomLevelSessionData { };
    struct LongNote : Note { };
    LevelSessionData data("id", {"normal", "", ""}, nullptr);
    const auto first = MakeRef<Note>();
    data.AddCustomData(first);
    // A second object of the same type is refused, and the first one stays in place.
    EXPECT_THROW(data.AddCustomData(MakeRef<Note>()), std::logic_error);
    EXPECT_EQ(data.GetCustomData<Note>(), first);
    // The lookup must not hand out the plain Note as the type derived from it.
    EXPECT_FALSE(data.GetCustomData<LongNote>());
}

TEST(LevelPlayingContext, RanksHowWellContextsAgree)
{
    // Case doesn't matter, and "any" means the same as an empty part. An empty part on one side
    // agrees with everything but adds nothing to the rank: normal, normal, hard against normal and
    // two empty parts is one match. Two named parts that differ spoil the whole, so normal, bonus
    // against normal, normal is None although the first part agrees.
    const struct {
        LevelPlayingContext one;
        LevelPlayingContext other;
        LevelPlayingContextMatch match;
    } cases[] = {
        {{"normal", "normal", "hard"}, {"NORMAL", "Normal", "Hard"}, LevelPlayingContextMatch::Full},
        {{"", "", ""}, {"any", "ANY", ""}, LevelPlayingContextMatch::Full},
        {{"normal", "normal", "hard"}, {"normal", "", ""}, LevelPlayingContextMatch::PartialOneMatch},
        {{"normal", "normal", "hard"}, {"normal", "normal", ""}, LevelPlayingContextMatch::PartialTwoMatches},
        {{"normal", "normal", "hard"}, {"", "", ""}, LevelPlayingContextMatch::PartialNoMatch},
        {{"normal", "bonus", "normal"}, {"normal", "normal", ""}, LevelPlayingContextMatch::None},
    };
    for (const auto& [one, other, match] : cases)
        EXPECT_EQ(one.GetMatchResult(other), match) << one.FullContextKey() << " and " << other.FullContextKey();
    // Two open parts make a full match when whole contexts are compared, but not when the flow is
    // asked for alone.
    EXPECT_FALSE(LevelPlayingContext("", "", "").IsFlowContextAFullMatch("any"));
}
