/*
 * Pins down what an Event does when its handlers change it while it is being raised: they cancel
 * and add subscriptions, raise it again, throw or destroy it. The handlers write to a shared
 * string or counter, whose final content shows who was called and in which order.
 */
#include "engine/core/Event.h"

#include <gtest/gtest.h>
#include <stdexcept>
#include <string>

using Engine::Event;
using Engine::Subscription;

TEST(Event, CallsThoseThatWereThereAtTheBeginningLessThoseRemovedMeanwhile)
{
    Event<> event;
    std::string calls;
    Subscription second;
    Subscription late;
    const Subscription first = event.Subscribe([&] {
        calls += "1";
        second.Cancel();
        late = event.Subscribe([&] { calls += "late"; });
    });
    second = event.Subscribe([&] { calls += "2"; });
    const Subscription third = event.Subscribe([&] { calls += "3"; });

    event.Raise();
    EXPECT_EQ(calls, "13");
}

TEST(Event, FinishesNestedRaisesFirstAndLetsAnErrorThroughToTheRaiser)
{
    Event<int> event;
    std::string calls;
    const Subscription first = event.Subscribe([&](int depth) {
        calls += "a" + std::to_string(depth);
        if (depth == 0)
            event.Raise(1);
    });
    const Subscription second = event.Subscribe([&](int depth) {
        calls += "b" + std::to_string(depth);
        if (depth == 0)
            throw std::runtime_error("second");
    });
    const Subscription third = event.Subscribe([&](int depth) { calls += "c" + std::to_string(depth); });

    EXPECT_THROW(event.Raise(0), std::runtime_error);
    // The first handler raises 1 before the second has seen 0, so a1, b1 and c1 come before b0.
    // That one throws, and c0 never follows.
    EXPECT_EQ(calls, "a0a1b1c1b0");
}

TEST(Event, MayDieInItsOwnRaiseAndBeforeItsSubscriptions)
{
    auto event = std::make_unique<Event<>>();
    int calls = 0;
    // The raise goes on to the second handler although the event is gone.
    const Subscription first = event->Subscribe([&] { event.reset(); });
    const Subscription second = event->Subscribe([&] { ++calls; });
    event->Raise();
    EXPECT_EQ(calls, 1);
}
