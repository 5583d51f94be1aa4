/*
 * Steps a state machine through the routines of a small creature and compares the letters they
 * write with an expected string. Each test joins the creature's state methods and conditions into
 * a graph, starts it and lets Run turn steps into text. A dot closes each step, so the text shows
 * both the order of the states and the step in which each begins.
 */
#include "content/creatures/StateMachine.h"

#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>
#include <string>

using Code::Client::Quarlow::State;
using Code::Client::Quarlow::StateMachine;

namespace {

/// Writes down what it does: one letter for each stretch of a state.
struct Snail {
    Fibers::Routine Crawl()
    {
        for (;;) {
            diary += 'c';
            // The flag is cleared as it is read, so the restart happens once. The routine still
            // runs on to its yield after Start, and the new state begins with the next step:
            // "c.p." and not "cp.".
            if (std::exchange(restarts, false))
                machine.Start(Peek());
            co_yield Fibers::NextFrame;
        }
    }
    Fibers::Routine PeekOnce()
    {
        diary += 'p';
        co_return;
    }
    Fibers::Routine Sleep()
    {
        diary += 's';
        // Does not end by itself, so 's' appears once however many steps follow.
        co_yield StateMachine::WaitForever();
    }
    bool IsAfraid() const { return isAfraid; }
    // Counts the questions, which lets a test show that a later condition was not even asked.
    bool IsTired()
    {
        ++timesAskedIfTired;
        return true;
    }

    State::StateMethod Crawling() { return {*this, &Snail::Crawl, "Crawl"}; }
    State::StateMethod Peek() { return {*this, &Snail::PeekOnce, "Peek"}; }
    State::StateMethod Sleeping() { return {*this, &Snail::Sleep, "Sleep"}; }
    State::StateCondition Afraid() { return {*this, &Snail::IsAfraid, "IsAfraid"}; }
    State::StateCondition Tired() { return {*this, &Snail::IsTired, "IsTired"}; }

    /// With a dot after each step.
    std::string Run(int steps)
    {
        for (int i = 0; i < steps; ++i) {
            machine.Step();
            diary += '.';
        }
        return std::exchange(diary, "");
    }

    std::string diary;
    bool isAfraid = false;
    bool restarts = false;
    int timesAskedIfTired = 0;
    StateMachine machine;
};

struct CreatureStateMachine : testing::Test {
    Engine::TestHost host;
    Snail snail;
    StateMachine& machine = snail.machine;
};

} // namespace

TEST_F(CreatureStateMachine, TheFirstConditionThatHoldsWinsAndItsStateBeginsInTheSameStep)
{
    machine.Add(snail.Crawling())
        .ChangeTo(snail.Peek())
        .When(snail.Afraid())
        .ChangeTo(snail.Sleeping())
        .When(snail.Tired());
    machine.Add(snail.Peek());
    machine.Add(snail.Sleeping());
    machine.Start(snail.Crawling());
    snail.isAfraid = true;
    // Step 1 crawls, step 2 finds the condition true and peeks at once, steps 3 and 4 leave bare
    // dots.
    EXPECT_EQ(snail.Run(4), "c.p...") << "Nothing follows the peek, so the machine stops.";
    EXPECT_EQ(snail.timesAskedIfTired, 0);
}

TEST_F(CreatureStateMachine, WhatFollowsAnEndedStateBeginsAStepLaterUnlessAConditionComesFirst)
{
    machine.Add(snail.Peek()).ChangeTo(snail.Crawling()).WhenDone();
    machine.Add(snail.Crawling()).ChangeTo(snail.Peek()).When(snail.Afraid());
    machine.Start(snail.Peek());
    EXPECT_EQ(snail.Run(3), "p.c.c.");
    snail.isAfraid = true;
    // The end of a peek leads to crawling, but the condition there already holds, so the machine
    // goes straight on to the next peek and no 'c' is written.
    EXPECT_EQ(snail.Run(3), "p.p.p.");
}

TEST_F(CreatureStateMachine, CanBeStartedAnewFromOutsideAndByItsOwnState)
{
    machine.Add(snail.Crawling());
    machine.Add(snail.Sleeping());
    machine.Add(snail.Peek()).ChangeTo(snail.Sleeping()).WhenDone();
    machine.Start(snail.Sleeping());
    EXPECT_EQ(snail.Run(2), "s..");
    machine.Start(snail.Crawling());
    EXPECT_EQ(snail.Run(1), "c.");
    snail.restarts = true;
    EXPECT_EQ(snail.Run(4), "c.p.s..");
}

TEST_F(CreatureStateMachine, RefusesWhatItHasAlreadyAndStatesThatItLacks)
{
    Snail other;
    State& crawling = machine.Add(snail.Crawling()).ChangeTo(snail.Sleeping()).When(snail.Tired());
    EXPECT_THROW(machine.Add(snail.Crawling()), std::invalid_argument);
    // The condition alone makes the duplicate; the target differs from the one given before.
    EXPECT_THROW(crawling.ChangeTo(snail.Peek()).When(snail.Tired()), std::invalid_argument);
    machine.Add(other.Sleeping()); // Another owner, another state.
    machine.Start(snail.Crawling());
    machine.Step();
    // The first step only begins to crawl. The missing target comes to light when the condition
    // sends the machine there.
    EXPECT_THROW(machine.Step(), std::out_of_range);
}
