/*
 * Runs synchronization passes over small parts that write into one shared story, and compares that
 * story with the expected order. The fixture registers the parts, runs a pass to its end and can
 * then have the held results delivered. Parts write their name when they run and a second line
 * when data reaches them, so running and delivery can be told apart.
 */
#include "engine/net/Network.h"
#include "tests/support/CloudClient.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/PackageLog.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace CloudSynchronization;
using enum AuthenticationMode;
using Fibers::EnumeratorResult;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

using Story = std::vector<std::string>;

/// Takes a frame, and brings how often it has run.
struct Part final : CloudSynchronizable<int> {
    AuthenticationMode GetAuthenticationMode() const override { return mode; }
    SynchronizationFrequency GetSynchronizationFrequency() const override { return frequency; }
    Fibers::Routine Synchronize(Ref<Result> result) override
    {
        // Written before the frame is yielded, so a pass that is terminated halfway still shows
        // that the part had begun.
        story->push_back(name);
        co_yield Fibers::NextFrame;
        // The count goes up after the frame and when data is brought, so the number in "gets 2" is
        // that of the results and not of the starts.
        if (bringsData)
            result->value = MakeRef<int>(++runs);
    }
    void OnNewData(const Ref<int>& data) override { story->push_back(name + " gets " + std::to_string(*data)); }

    // Add sets this before the part is registered; both Synchronize and OnNewData write through
    // it.
    Story* story = nullptr;
    std::string name;
    AuthenticationMode mode = None;
    SynchronizationFrequency frequency = SynchronizationFrequency::NewSession;
    bool bringsData = true;
    int runs = 0;
};

class SynchronizationPass : public testing::Test {
protected:
    // Hands out the part itself, so a test can still change its frequency or data after the
    // registration. The getters read the fields at each call, so such a change counts from the
    // next pass on.
    Part& Add(const std::string& name, AuthenticationMode mode, int32_t priority = 0)
    {
        const auto part = MakeRef<Part>();
        part->story = &story;
        part->name = name;
        part->mode = mode;
        synchronizer.RegisterCloudSynchronizable(part, priority);
        return *part;
    }
    bool RunPass(bool isNewSession = true)
    {
        const auto hasRun = MakeRef<EnumeratorResult<bool>>();
        cloud.Run(synchronizer.Synchronize(hasRun, isNewSession));
        return hasRun->value;
    }
    // Empties the story as it returns it, so the next look shows just what came after.
    Story Told() { return std::exchange(story, {}); }
    Story Deliver()
    {
        story.clear();
        cloud.passes->cloudSynchronizableDataDistributor->Deliver();
        return Told();
    }

    // Declared first and so destroyed last, as the parts point to it. The client needs the host,
    // and the synchronizer is taken from the client, so these members have to stay in this order.
    Story story;
    Engine::TestHost host;
    TestService service;
    CloudClient cloud{host};
    ICloudSynchronizer& synchronizer = *cloud.passes->cloudSynchronizer;
};

} // namespace

TEST_F(SynchronizationPass, GoesByModeThenPriorityAndHoldsResultsUntilTheyAreDelivered)
{
    cloud.SignInAs("ann", "secret");
    Add("user", User, 100);
    Add("early", Device);
    Add("late", Device).bringsData = false;
    Add("urgent", Device, 10).frequency = SynchronizationFrequency::Resume;
    Add("open", None, -5);

    EXPECT_TRUE(RunPass());
    // The mode outweighs the priority: "open" leads with -5 and "user" comes last with 100. Within
    // Device, 10 goes before 0, and equal ones keep the order in which they were added. Data of
    // the part without authentication arrives during the pass.
    EXPECT_THAT(Told(), ElementsAre("open", "open gets 1", "urgent", "early", "late", "user"));
    EXPECT_TRUE(RunPass(false));
    EXPECT_THAT(Told(), ElementsAre("urgent"));
    // Results of both passes are waiting, in the order in which they were fetched. "urgent"
    // therefore appears twice, and "late" is absent because it brought nothing.
    EXPECT_THAT(Deliver(), ElementsAre("urgent gets 1", "early gets 1", "user gets 1", "urgent gets 2"));
    EXPECT_THAT(Deliver(), IsEmpty());
}

TEST_F(SynchronizationPass, SkipsPartsWithoutAuthenticationAndThoseOfAUserThatAreSwitchedOff)
{
    const PackageLog log;
    cloud.SignInAs("ann", "secret");
    Add("device", Device);
    Add("user", User);
    // Without a registered device the Device part is skipped, yet the pass goes on to the user's
    // part and counts as run.
    service.Order("/devices status 500");
    EXPECT_TRUE(RunPass());
    EXPECT_THAT(Told(), ElementsAre("user"));
    EXPECT_THAT(log.Lines("Info CloudSynchronization: Skipping Part due to missing authentication"), SizeIs(1));

    service.Order("/ normal");
    RunPass();
    synchronizer.ToggleSynchronizationForUserAuthenticatedSynchronisers(false);
    EXPECT_FALSE(synchronizer.IsSynchronizationEnabledForUserAuthenticatedSynchronisers());
    RunPass();
    // The user's part did run in the first pass, but its result isn't handed out once the switch
    // is off.
    EXPECT_THAT(Deliver(), ElementsAre("device gets 1", "device gets 2"));
}

TEST_F(SynchronizationPass, IsRefusedOfflineAndBesideAnotherButNotAfterATerminatedOne)
{
    cloud.Register();
    Add("part", Device);
    ISynchronizationEvents& events = *cloud.passes->synchronizationEvents;
    const Subscription started = events.SynchronizationStarted().Subscribe([this] { story.push_back("started"); });
    const Subscription completed =
        events.SynchronizationCompleted().Subscribe([this] { story.push_back("completed"); });

    Engine::Network::SetReachability(Engine::Reachability::None);
    EXPECT_FALSE(RunPass());
    Engine::Network::SetReachability(std::nullopt);
    // This pass is left hanging, which accounts for the first "started" and "part". It ends
    // without a "completed", and its termination has to make room for the next pass.
    Fibers::Fiber other(synchronizer.Synchronize(MakeRef<EnumeratorResult<bool>>(), true));
    EXPECT_FALSE(RunPass());
    other.Terminate();
    EXPECT_TRUE(RunPass());
    EXPECT_THAT(story, ElementsAre("started", "part", "started", "part", "completed"));
}

TEST_F(SynchronizationPass, OnlyTheFirstOfAnInstallationIsReportedAsTheFirst)
{
    cloud.Register();
    const LoggedEvents events(*cloud.analytics);
    RunPass();
    RunPass(false);
    RunPass();
    // Three passes leave two events, though the test adds no part of its own.
    ASSERT_THAT(events.Names(), ElementsAre("cloudSynchronized", "cloudSynchronized"));
    EXPECT_EQ(events.Value(0, "IsFirstSynchronization"), "True");
    EXPECT_EQ(events.Value(1, "IsFirstSynchronization"), "False");
}
