/*
 * Logs events through a started analytics service and reads back what a listener hears: events
 * from another thread, objects without a definition, decorated events and client errors. The
 * fixture starts the service before it begins to listen, so place 0 is the first event that a test
 * logs itself. Decorators act on an event before the listener gets it, and an event from another
 * thread waits for the next frame.
 */
#include "analytics/events/ClientErrorEvent.h"
#include "tests/analytics/AnalyticsFixture.h"
#include "tests/support/LoggedEvents.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <thread>

using namespace KorvaneModules::Analytics;
using Engine::MakeRef;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

struct Stranger { };

struct EventLogging : AnalyticsFixture {
    Service& Started()
    {
        Start();
        return *analytics;
    }

    LoggedEvents heard{Started()};
};

} // namespace

TEST_F(EventLogging, AnEventOfAnotherThreadIsLoggedInTheNextFrame)
{
    // The thread is joined before the list is read, so the event has surely been handed over and
    // only the missing frame keeps it from the listener.
    std::thread([this] { analytics->LogEvent(MakeRef<ClientErrorEvent>("", "here")); }).join();
    EXPECT_TRUE(heard.all.empty());
    host.Step();
    EXPECT_THAT(heard.Lines(), ElementsAre(R"(clientError errorName="" stackTrace="here")"));
}

TEST_F(EventLogging, FailsForAnObjectWithoutADefinition)
{
    EXPECT_THAT([this] { analytics->LogEvent(MakeRef<Stranger>()); },
        ThrowsMessage<std::exception>("No event definition for Stranger"));
}

TEST_F(EventLogging, DecoratorsChangeTheEventsOfTheirClass)
{
    struct Signer final : Interfaces::IEventDecorator<ClientErrorEvent> {
        void Decorate(ClientErrorEvent& event) override { event.data5 = "Ann"; }
    };
    // Its event class is not logged in this test, so a call would mean that decorators are not
    // chosen by class.
    struct OfStrangers final : Interfaces::IEventDecorator<Stranger> {
        void Decorate(Stranger&) override { ADD_FAILURE(); }
    };
    analytics->RegisterDecorator(MakeRef<Signer>());
    analytics->RegisterDecorator(MakeRef<OfStrangers>());
    EXPECT_THROW(analytics->RegisterDecorator(MakeRef<Interfaces::IEventDecorator<>>()), std::invalid_argument);
    analytics->LogEvent(MakeRef<ClientErrorEvent>("Name", "here"));
    EXPECT_EQ(heard.Value(0, "data5"), "Ann");
}

TEST_F(EventLogging, AClientErrorNeedsNameAndStackAndTellsAllOfAnException)
{
    EXPECT_THAT([] { ClientErrorEvent(std::nullopt, std::nullopt); },
        ThrowsMessage<std::invalid_argument>(HasSubstr("errorName")));
    EXPECT_THAT(
        [] { ClientErrorEvent("Name", std::nullopt); }, ThrowsMessage<std::invalid_argument>(HasSubstr("stackTrace")));
    // The event is logged inside the handler because std::current_exception() is null once the
    // handler has been left.
    try {
        throw std::domain_error("Too deep");
    } catch (...) {
        analytics->LogEvent(MakeRef<ClientErrorEvent>("Name", "here", std::current_exception()));
    }
    EXPECT_THAT(heard.Value(0, "exception").value(), testing::ContainsRegex("domain_error: Too deep\n.*TestBody"));
}
