/*
 * Posts keys and fingers to an Input and checks what its static questions and finger events tell
 * after a frame. Posted input waits until RunFrame, which updates the state and raises the events.
 * The fixture writes the events into a string, and its Frame runs one frame and returns what was
 * noted in it.
 */
#include "engine/input/Input.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <string>

using namespace Engine;

namespace {

struct InputTest : testing::Test {
    Input input;
    std::string notices;
    // The subscriptions come after notices, which their handlers write to, and so end before it.
    Subscription down = Input::FingerDown().Subscribe([this](const Finger& finger) { Note("down", finger); });
    Subscription moved = Input::FingerMoved().Subscribe([this](const Finger& finger) { Note("move", finger); });
    Subscription up = Input::FingerUp().Subscribe([this](const Finger& finger) { Note("up", finger); });

    // Gives for example "up1@2! " for finger 1 cancelled at x = 2; y is left out.
    void Note(const char* what, const Finger& finger)
    {
        notices += fmt::format("{}{}@{}{} ", what, finger.id, finger.position.x, finger.cancelled ? "!" : "");
    }
    std::string Frame()
    {
        notices.clear();
        input.RunFrame();
        return notices;
    }
};

} // namespace

TEST_F(InputTest, WhatHappensBetweenFramesShowsInTheNextOneAndWentDownOnlyThere)
{
    input.PostKey(Key::Left, true);
    input.PostFingerDown(3, {10, 20});
    EXPECT_FALSE(Input::IsHeld(Key::Left));

    EXPECT_EQ(Frame(), "down3@10 ");
    EXPECT_TRUE(Input::WentDown(Key::Left) && Input::PointerWentDown() && Input::AnythingWentDown());
    EXPECT_EQ(Input::HorizontalAxis(), -1.0f);
    EXPECT_EQ(Input::PointerPosition(), Vector2(10, 20));

    input.PostKey(Key::Left, true); // The keyboard repeats.
    EXPECT_EQ(Frame(), "");
    EXPECT_TRUE(Input::IsHeld(Key::Left) && Input::IsPointerHeld());
    EXPECT_FALSE(Input::WentDown(Key::Left) || Input::PointerWentDown() || Input::AnythingWentDown());
}

TEST_F(InputTest, APressShorterThanAFrameIsHeldForOneWholeFrame)
{
    input.PostKey(Key::Space, true);
    input.PostKey(Key::Space, false);
    input.PostFingerDown(0, {1, 1});
    input.PostFingerUp(0, {2, 1});
    input.PostFingerDown(0, {3, 1});
    EXPECT_EQ(Frame(), "down0@1 ");
    EXPECT_TRUE(Input::IsHeld(Key::Space) && Input::IsPointerHeld());
    // The up would have undone the down within the first frame, so it waited for this one, and the
    // second down stayed behind it in order.
    EXPECT_EQ(Frame(), "up0@2 down0@3 ");
    EXPECT_FALSE(Input::IsHeld(Key::Space));
    EXPECT_TRUE(Input::IsPointerHeld());
}

TEST_F(InputTest, LosingTheFocusLetsKeysGoAndTakesTouchesAway)
{
    input.PostKey(Key::W, true);
    input.PostFingerDown(0, {1, 1});
    input.PostFingerDown(1, {2, 1});
    Frame();
    EXPECT_EQ(Input::TouchCount(), 2);
    input.CancelAll();
    EXPECT_EQ(Frame(), "up0@1! up1@2! ");
    EXPECT_EQ(Input::VerticalAxis(), 0.0f);
    input.PostFingerUp(0, {1, 1}); // The finger leaves the screen later.
    // The finger has already been reported as up, so its real release must not be reported again.
    EXPECT_EQ(Frame(), "");
}

TEST_F(InputTest, WithoutMultiTouchOnlyTheFirstFingerCounts)
{
    Input::SetMultiTouch(false);
    input.PostFingerDown(0, {1, 1});
    // Finger 1 comes while finger 0 is held, so its down, move and up all go unreported.
    input.PostFingerDown(1, {2, 1});
    input.PostFingerMove(1, {5, 1});
    EXPECT_EQ(Frame(), "down0@1 ");
    input.PostFingerUp(1, {5, 1});
    input.PostFingerUp(0, {1, 1});
    EXPECT_EQ(Frame(), "up0@1 ");
}
