/*
 * Runs web requests through a queue that limits how many are under way at once, against a local
 * server that echoes what it gets. The fixture writes one letter per queue event into a string and
 * keeps the answers its callbacks receive, so a test can compare the order of both. Requests
 * advance only while their fiber and the host are stepped. Covered are the limit, timeouts, early
 * ends, pauses and the system as the game builds it.
 */
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "services/misc/KorvaneRequestSystemBuilder.h"
#include "services/misc/KorvaneWebRequest.h"
#include "services/misc/internal/KorvaneRequest.h"
#include "tests/support/LocalServer.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::KorvaneRequest;
using enum RequestPriority;
using Engine::MakeRef;
using Engine::Ref;
using Fibers::Fiber;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Queue = KorvaneModules::KorvaneRequest::KorvaneRequest;

class ThrottledRequests : public testing::Test {
protected:
    /// Its requests don't start by themselves.
    void Open(const KorvaneRequestConfiguration& configuration)
    {
        queue = MakeRef<Queue>(MakeRef<EngineWebRequestFactory>(), configuration);
        // The letters are q for queued, s for started, c for completed and t for timed out.
        subscriptions.push_back(queue->RequestEnteredQueue().Subscribe([this](const auto&) { events += 'q'; }));
        subscriptions.push_back(queue->RequestStarted().Subscribe([this](const auto&) { events += 's'; }));
        subscriptions.push_back(
            queue->RequestCompleted().Subscribe([this](const auto&, const auto&) { events += 'c'; }));
        subscriptions.push_back(queue->RequestTimedOut().Subscribe([this](const auto&, const auto& request) {
            events += 't';
            // After a timeout the callback gets no request, so this event is the only way to get
            // hold of it.
            last = request;
        }));
    }
    Fibers::Routine Get(const std::string& address, RequestPriority priority = Default)
    {
        return queue->Run(address, Keep(), priority);
    }
    IKorvaneRequest::Callback Keep()
    {
        return [this](const Ref<IWebRequest>& request) {
            answers.push_back(request ? request->Text() : "none");
            // A null request leaves the previous one in place, so a request noted by the timeout
            // event isn't lost.
            last = request ? request : last;
        };
    }

    Engine::TestHost host;
    // The echo joins method, target, body and the header X: a POST of "text" to /3 with X set to
    // "!" comes back as "POST/3text!".
    const LocalServer server{[](const auto& request) {
        return LocalServer::Answer{.body = request.method + request.target + request.body
                + Engine::FindHeader(request.headers, "X").value_or("")};
    }};
    const std::string here = server.Address();
    Ref<Queue> queue;
    std::string events;
    std::vector<std::string> answers;
    Ref<IWebRequest> last;
    // Declared last and so destroyed first, while the members its handlers write to still exist.
    std::vector<Engine::Subscription> subscriptions;
};

} // namespace

TEST_F(ThrottledRequests, RunOnlySoManyAtOnceButInteractiveOnesDoNotCount)
{
    Open({.maxRequests = 2});
    const Fiber first(Get(here + "/1"));
    const Fiber second(queue->Run(here + "/2", Engine::WebForm{{"a", "b"}}, Keep(), Default));
    const Fiber third(queue->Run(here + "/3", "text", {{"X", "!"}}, Keep(), Default));
    const Fiber urgent(queue->Run(here + "/4", "text", Keep(), Interactive));
    // The third request is queued but has no s, since two are running; the urgent one starts all
    // the same. Each c is optional because a fast answer may already be there.
    EXPECT_THAT(events, testing::MatchesRegex("qsc?qsc?qqsc?"));

    host.Run(0.5f);
    EXPECT_THAT(answers, testing::UnorderedElementsAre("GET/1", "POST/2a=b", "POST/4text", "POST/3text!"));
    EXPECT_EQ(answers.back(), "POST/3text!");
    // A request is disposed of after its callback, so its text has to be taken inside the
    // callback.
    EXPECT_THAT(last->Error(), testing::HasSubstr("disposed"));
}

TEST_F(ThrottledRequests, ThatTimeOutFreeTheirSlotAndRunOnUntilTheyEnd)
{
    TestService service;
    service.Order("/ mute");
    Open({.requestTimeout = 2.0f, .maxRequests = 1});
    const Fiber mute(Get(service.Address()));
    const Fiber next(Get(here + "/next"));
    host.Run(1.9f);
    EXPECT_THAT(answers, IsEmpty());
    host.RunUntil([this] { return !answers.empty(); }, 0.2f);
    // Taken now, because the next answer replaces it.
    const Ref<IWebRequest> timedOut = last;
    host.Run(0.2f);
    EXPECT_THAT(answers, ElementsAre("none", "GET/next"));
    // The silent request starts, the next one queues, and the timeout lets that one start and
    // complete. The silent one gets no c.
    EXPECT_EQ(events, "qsqtsc");
    EXPECT_FALSE(timedOut->IsDone());
}

TEST_F(ThrottledRequests, FreeTheirSlotWhenTerminatedOrWhenTheCallbackThrows)
{
    Open({.maxRequests = 1});
    Fiber(Get(here + "/terminated")).Terminate();
    // In the manual bucket the fiber moves only when the test steps it, so the exception comes out
    // of that call. It could not start at all if the terminated request still held the only slot.
    Fiber throwing(
        queue->Run(here, [](const auto&) { throw std::runtime_error("oops"); }, Default), Fibers::FiberBucket::Manual);
    EXPECT_THROW(host.RunUntil([&throwing] { return !throwing.Step(); }, 1.0f), std::runtime_error);

    const Fiber next(Get(here + "/next"));
    host.Run(0.2f);
    EXPECT_EQ(answers.back(), "GET/next");
}

TEST_F(ThrottledRequests, NeitherStartNorReportNorAreDisposedOfDuringAPause)
{
    bool isPaused = true;
    Open({.pauseRequests = [&isPaused] { return isPaused; }});
    // Pauses again as soon as the request starts, so that its answer arrives during a pause.
    const Engine::Subscription pausing =
        queue->RequestStarted().Subscribe([&isPaused](const auto&) { isPaused = true; });
    const Fiber fiber(Get(here + "/a"));
    host.Run(0.2f);
    EXPECT_EQ(events, "");

    isPaused = false;
    host.Run(0.2f);
    EXPECT_EQ(events, "qsc");
    // The completion event has been raised, but the callback is held back until the pause ends.
    EXPECT_THAT(answers, IsEmpty());

    isPaused = false;
    host.Step();
    isPaused = true;
    host.Run(0.2f);
    // The single step was enough for the callback, and the new pause keeps the request from being
    // disposed of: its text can still be read.
    EXPECT_EQ(last->Text(), "GET/a");
}

TEST_F(ThrottledRequests, NeedRoomForOneAndStartByThemselvesInTheGame)
{
    const auto configuration = MakeRef<KorvaneRequestConfiguration>();
    const auto system = Engine::Cast<KorvaneRequestSystem>(KorvaneRequestSystemBuilder(configuration).Build());
    const Fiber fiber(system->korvaneRequest->Run(here + "/a", Keep(), Default));
    const Ref<IWebRequest> unsent = EngineWebRequestFactory().CreateRequest(here + "/b");
    const Ref<IWebRequest> sent = LegacyWebRequestFactory().CreateRequest(here + "/c");
    host.Run(0.2f);
    EXPECT_THAT(answers, ElementsAre("GET/a"));
    EXPECT_EQ(sent->Text(), "GET/c");
    // A request of the engine factory waits until its completion is waited for, whereas the legacy
    // one was sent on creation.
    EXPECT_FALSE(unsent->IsDone());
    const Fiber waiting(unsent->WaitForCompletion());
    host.Run(0.2f);
    EXPECT_EQ(unsent->Text(), "GET/b");

    configuration->maxRequests = 0;
    EXPECT_THAT([&] { KorvaneRequestSystemBuilder(configuration).Build(); },
        testing::ThrowsMessage<std::invalid_argument>("maxRequests has to be 1 or higher!"));
}
