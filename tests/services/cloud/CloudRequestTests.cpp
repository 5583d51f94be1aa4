/*
 * Runs requests to join a team through the client's queue against a test service, and checks what
 * is sent, how often, in which order, and what comes back. The fixture registers the device and
 * then records the body of each request that starts, so a test can compare what left the client
 * with what the service has logged. Some tests step their fibers by hand, to tell the progress of
 * a request from that of its caller.
 */
#include "engine/math/Random.h"
#include "engine/text/DateTime.h"
#include "runtime/json/JsonText.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/cloud/records/TeamRecords.h"
#include "tests/support/CloudClient.h"
#include "tests/support/PackageLog.h"
#include "tests/support/TestService.h"

#include <filesystem>
#include <gmock/gmock.h>
#include <random>

using namespace KorvaneModules;
using namespace KorvaneCloud;
using namespace Api;
using namespace RequestManagement;
using enum KorvaneRequest::RequestPriority;
using Fibers::Fiber;
using KorvaneRequest::RequestPriority;
using testing::AllOf;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;
using testing::ThrowsMessage;

namespace {

/// A registered device, and the bodies that it sends from then on.
class CloudRequests : public testing::Test {
protected:
    // Registering comes before listening, so that `sent` begins with the first request of the test
    // itself.
    CloudRequests()
    {
        cloud.Register();
        listening = cloud.core->cloudRequestRunner->OnRequestStarted().Subscribe(
            [this](const RequestInfo& request) { sent.push_back(request.Body); });
    }

    // Makes the request without sending it. It goes out through `cloud.Send`, or when a fiber runs
    // its `Execute`.
    Ref<CloudRequestFor<NullResult>> Join(const std::string& team, RequestPriority priority = Default) const
    {
        const auto parameters = MakeRef<JoinTeamParameters>();
        parameters->TeamId = team;
        return cloud.requests->CreateJoinTeamRequest(parameters, priority);
    }

    Engine::TestHost host;
    TestService service;
    CloudClient cloud{host};
    std::vector<JsonTable> sent;
    // Declared last and so destroyed first: the listener writes to `sent`, which must outlive it.
    Subscription listening;
};

// Serves both registries with one key. As context it gives the bare value, as metadata the value
// followed by the path, which shows in the body what path it was asked about.
struct Decoration final : IContextDecorationProvider, IRequestMetaDataDecorator {
    Decoration(std::string key, std::string value, std::string pattern = "")
        : key(std::move(key))
        , value(std::move(value))
        , pattern(std::move(pattern))
    {
    }
    std::string GetKey() const override { return key; }
    std::string GetValue() const override { return value; }
    std::string GetMetaDataKey() const override { return key; }
    JsonValue GetMetaDataValue(const std::string& endPoint) const override { return value + endPoint; }
    std::vector<std::string> GetEndPoints() const override { return {pattern}; }

    std::string key;
    std::string value;
    std::string pattern;
};

// Counts the entries of a directory that Linux keeps for this process: "fd" has one for each open
// file, "task" one for each thread. The descriptor that is open for the listing itself is in each
// count of files, so it doesn't disturb a comparison.
size_t CountOfProcess(const char* what)
{
    const std::filesystem::directory_iterator entries(std::string("/proc/self/") + what);
    return static_cast<size_t>(std::distance(begin(entries), end(entries)));
}

} // namespace

TEST_F(CloudRequests, WriteTheirRecordWhenSentAndRunOnlyOnce)
{
    const auto parameters = MakeRef<JoinTeamParameters>();
    const auto request = cloud.requests->CreateJoinTeamRequest(parameters, Default);
    // Set after the request was made and still found in the body, as the record is written on
    // sending.
    parameters->TeamId = "later";
    EXPECT_EQ(request->GetResponse(), nullptr);
    EXPECT_TRUE(cloud.Send(request)->WasSuccessful());

    const JsonTable& context = *sent.at(0)["context"].As<JsonTable>();
    EXPECT_EQ(sent[0]["teamId"], "later");
    EXPECT_EQ(context["installId"], cloud.installId->Get().value());
    EXPECT_EQ(context["packageName"], "dk.korvane.quarlow");
    EXPECT_THAT([&] { cloud.Send(request); }, ThrowsMessage<std::logic_error>(HasSubstr("already been executed")));
}

TEST_F(CloudRequests, AreSentOnceMoreAfterAnInvalidNonceAndNoOftener)
{
    const PackageLog log;
    service.Order("/team code -11 --times 1");
    EXPECT_TRUE(cloud.Send(Join("a"))->WasSuccessful());
    EXPECT_THAT(service.Log("/team"), ElementsAre(EndsWith("-> -11"), EndsWith("-> 0")));
    // The repeat must be built anew: with the old nonce it would be refused again.
    EXPECT_NE(sent.at(0)["nonceValue"], sent.at(1)["nonceValue"]);
    EXPECT_NE(sent.at(0)["cnonce"], sent.at(1)["cnonce"]);
    EXPECT_THAT(log.Lines("Error Korvane"), IsEmpty());

    // From here on each answer is -11. The request goes out twice and the second refusal reaches
    // the caller, which makes four bodies with the two from above.
    service.Order("/team code -11");
    EXPECT_EQ(cloud.Send(Join("a"))->GetReturnCode(), -11);
    EXPECT_THAT(sent, SizeIs(4));
}

TEST_F(CloudRequests, ToAMuteServiceTimeOutByRealTimeWhateverTheDateDoes)
{
    service.Order("/team mute");
    for (const auto& [priority, seconds] : {std::pair{Default, 30.0f}, {Interactive, 10.0f}}) {
        const auto request = Join("a", priority);
        const Fiber fiber(request->Execute());
        // The date jumps while the request is out, to 2000 in one round and to 2100 in the other.
        // Neither may end it early or keep it alive.
        host.SetUtcTicks(Engine::DateTime(priority == Default ? 2000 : 2100, 1, 1).Ticks());
        // Closes in on the limit from both sides: for 30 seconds the fiber is looked at after 29.5
        // + 0.4 = 29.9, and the response after 30.1.
        host.Step(seconds - 0.5f);
        host.Run(0.4f);
        EXPECT_FALSE(fiber.IsTerminated());
        host.Run(0.2f);
        EXPECT_EQ(request->GetResponse()->GetReturnCode(), -10000);
        EXPECT_EQ(request->GetResponse()->GetErrorInfo(), "Client timeout. Request timed out...");
    }
    EXPECT_THAT(sent, SizeIs(2));
}

TEST_F(CloudRequests, FailWithACodeOnRubbishAStatusOrNoListener)
{
    service.Order("/team rubbish");
    // The codes follow the order in which the service gives its kinds of rubbish, so they can't be
    // rearranged. The last line of its log names the answer that a failed check belongs to.
    for (const int code : {-1, -1, -1, -1, -1, 0, -10000}) // An endless nonce alone does no harm.
        EXPECT_EQ(cloud.Send(Join("a"))->GetReturnCode(), code) << service.Log().back();
    service.Order("/team status 500");
    EXPECT_EQ(cloud.Send(Join("a"))->GetReturnCode(), -10000);
    service.Kill();
    EXPECT_THAT(cloud.Send(Join("a"))->GetErrorInfo(), HasSubstr("connect"));
}

TEST_F(CloudRequests, OfOnePriorityGoOneAtATimeAndInteractiveOnesPassThem)
{
    const std::array requests = {Join("first"), Join("second"), Join("urgent", Interactive), Join("next", Interactive)};
    std::array<Fiber, 4> fibers;
    for (size_t i = 0; i < requests.size(); ++i)
        fibers[i].Start(requests[i]->Execute());
    // One of each priority is out: "first" and "urgent". "second" and "next" wait for their turn,
    // and "next" gets it sooner though it was started later.
    EXPECT_THAT(sent, SizeIs(2));
    host.Run(1.0f);

    std::vector<std::string> teams;
    for (const JsonTable& body : sent)
        teams.push_back(body["teamId"].ToText());
    EXPECT_THAT(teams, ElementsAre("first", "urgent", "next", "second"));
    EXPECT_THAT(service.Log("/team"), AllOf(SizeIs(4), testing::Each(EndsWith("-> 0"))));
}

TEST_F(CloudRequests, GoOnAndLeaveTheQueueWhileTheirCallerStandsStill)
{
    const auto request = Join("frozen");
    // The host's frames don't step a manual fiber. After its first step the caller stands still
    // until the test steps it again.
    Fiber frozen(request->Execute(), Fibers::FiberBucket::Manual);
    frozen.Step();
    // Has the same priority, so it would wait forever if the frozen caller's request kept its
    // place.
    EXPECT_TRUE(cloud.Send(Join("other"))->WasSuccessful());
    // False means that the routine has ended: the answer was already there, and one step was
    // enough to take it.
    EXPECT_FALSE(frozen.Step());
    EXPECT_TRUE(request->GetResponse()->WasSuccessful());
}

TEST_F(CloudRequests, TerminatedAtAnyMomentLeaveNothingBehind)
{
    const size_t routines = Fibers::Routine::LivingCount();
    const size_t files = CountOfProcess("fd");
    const size_t threads = CountOfProcess("task");
    // A fixed seed gives the same sequence in every run, so a failure can be repeated.
    std::mt19937 chance(1);
    std::array<Fiber, 5> fibers;
    std::array<Ref<CloudRequestFor<NullResult>>, 5> requests;
    for (int count = 0; count < 1000; ++count) {
        const size_t slot = chance() % fibers.size();
        // Ends whatever this slot was doing, be it waiting in the queue or in the middle of a
        // transfer. As about one round in three runs a frame, the fibers are caught at different
        // stages.
        fibers[slot].Terminate();
        requests[slot] = Join("a", chance() % 3 == 0 ? Interactive : Default);
        fibers[slot].Start(requests[slot]->Execute());
        if (chance() % 3 == 0)
            host.Step();
    }
    for (Fiber& fiber : fibers)
        fiber.Terminate();
    EXPECT_EQ(Fibers::Routine::LivingCount(), routines);

    const size_t before = sent.size();
    const auto last = Join("last");
    const Fiber fiber(last->Execute());
    // No frame has run since the fiber started, so the body can be out already only if no
    // terminated request still holds a place.
    EXPECT_EQ(sent.size(), before + 1) << "The queue isn't empty";
    // An aborted transfer takes a moment to end, and the pool of workers may have grown by three.
    EXPECT_TRUE(
        host.RunUntil([&] { return CountOfProcess("fd") <= files && CountOfProcess("task") <= threads + 3; }, 600.0f));
}

TEST_F(CloudRequests, LeaveTheChanceOfPlayAlone)
{
    Engine::Random::Seed(5);
    const int32_t undisturbed = Engine::Random::Range(0, 1000000);
    Engine::Random::Seed(5);
    // Were the request to draw its random values from the game's generator, the next number would
    // be another one than that noted above.
    cloud.Send(Join("a"));
    EXPECT_EQ(Engine::Random::Range(0, 1000000), undisturbed);
}

TEST_F(CloudRequests, CarryWhatOtherPackagesAdd)
{
    cloud.core->contextDecorator->Register(MakeRef<Decoration>("team", "red"));
    cloud.core->contextDecorator->Register(MakeRef<Decoration>("nothing", ""));
    cloud.core->requestMetaDataDecoratorRegistry->RegisterProvider(MakeRef<Decoration>("other", "", "/game/*"));
    cloud.core->requestMetaDataDecoratorRegistry->RegisterProvider(
        MakeRef<Decoration>("teamId", "of ", "/team/*/join"));
    cloud.core->requestMetaDataDecoratorRegistry->RegisterProvider(MakeRef<Decoration>("later", "", "/team/v1"));
    EXPECT_TRUE(cloud.Send(Join("a"))->WasSuccessful());

    // The metadata replaces the team "a" that the request itself had. The pattern's star stands
    // for "v1", while "/team/v1" doesn't match, as the beginning of a path isn't enough.
    EXPECT_EQ(sent.at(0)["teamId"], "of /team/v1/join");
    EXPECT_THAT(
        toJson(sent[0]), AllOf(HasSubstr(R"("team":"red"})"), Not(testing::ContainsRegex("nothing|other|later"))));
}

TEST_F(CloudRequests, HandMistakesOfOursToTheCallerAlsoAfterWaitingInTheQueue)
{
    const auto ahead = Join("ahead");
    const auto faulty = Join("faulty");
    const Fiber first(ahead->Execute());
    Fiber second(faulty->Execute(), Fibers::FiberBucket::Manual);
    second.Step();
    // Registering this key raises nothing yet. The mistake comes to light when the waiting request
    // writes its record, which happens during the frames below.
    cloud.core->contextDecorator->Register(MakeRef<Decoration>("buildId", "7"));
    host.Run(1.0f);
    // The exception has been kept for the caller and is thrown at its next step, not out of the
    // host's frames.
    EXPECT_THAT([&] { second.Step(); }, ThrowsMessage<std::invalid_argument>(EndsWith("adding: buildId")));

    const auto ofUser = cloud.requests->CreateUserDeleteRequest(MakeRef<NullParameters>(), Default);
    EXPECT_THAT([&] { cloud.Send(ofUser); },
        ThrowsMessage<std::logic_error>("No authentication provider for User is registered!"));
    cloud.SignInAs("ann", "secret");
    EXPECT_THAT([&] { cloud.SignInAs("bob", "secret"); },
        ThrowsMessage<std::logic_error>("Authentication provider for User is already registered!"));
}

TEST_F(CloudRequests, WithoutTheirAuthenticationAreNotSent)
{
    // The provider is still registered but has nothing to sign with. Unlike a missing provider,
    // this gives a response with a code instead of an exception.
    cloud.device->deviceState->ResetDevice();
    const auto response = cloud.Send(Join("a"));
    EXPECT_EQ(response->GetReturnCode(), -10);
    EXPECT_EQ(response->GetErrorInfo(), "Authentication unavailable, request aborted...");
    EXPECT_THAT(sent, IsEmpty());
}
