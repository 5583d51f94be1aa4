/*
 * Drives alerts with touches, keys and direct calls, and reads the outcome through AnswerOf: the
 * text of the pressed button, "dismissed" or "open". Input is posted to the host and takes effect
 * in the next Step. Cases that share a host dismiss their alert at the end, so that it does not
 * stay in front of the next. The last two tests render and read the screen back.
 */
#include "engine/device/Alert.h"
#include "engine/render/Renderer.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Where things are on the test's screen, with a title and a message of one line each.
constexpr Vector2 OnNo = {170.0f, 520.0f};
constexpr Vector2 OnYes = {370.0f, 520.0f};
constexpr Vector2 Beside = {270.0f, 200.0f};

Ref<Alert> Ask()
{
    return Alert::Show("Toys", "Tidy up?", "No", "Yes");
}

std::string AnswerOf(const Alert& alert)
{
    return alert.IsDone() ? alert.PressedButton().value_or("dismissed") : "open";
}

} // namespace

TEST(Alert, IsAnsweredByAPressAndAReleaseOnTheSameButton)
{
    const struct {
        Vector2 down;
        Vector2 up;
        const char* answer;
    } cases[] = {{OnNo, OnNo, "No"}, {OnYes, OnYes, "Yes"}, {OnNo, OnYes, "open"}, {OnYes, Beside, "open"},
        {Beside, OnYes, "open"}, {Beside, Beside, "open"}};
    TestHost host;
    for (const auto& [down, up, answer] : cases) {
        const Ref<Alert> alert = Ask();
        host.TouchDown(down);
        host.Step();
        host.TouchUp(up);
        host.Step();
        EXPECT_EQ(AnswerOf(*alert), answer) << down.x << " to " << up.x;
        alert->Dismiss();
    }
}

TEST(Alert, IsAnsweredByKeys)
{
    // Enter alone gives Yes, so that button is selected at first; Left or Tab moves to No. Escape
    // closes the alert without a button, and a key such as A leaves it open.
    const std::pair<std::vector<Key>, const char*> cases[] = {{{Key::Enter}, "Yes"}, {{Key::Left, Key::Space}, "No"},
        {{Key::Tab, Key::Enter}, "No"}, {{Key::Left, Key::Right, Key::Enter}, "Yes"}, {{Key::Escape}, "dismissed"},
        {{Key::A}, "open"}};
    TestHost host;
    for (const auto& [keys, answer] : cases) {
        const Ref<Alert> alert = Ask();
        for (const Key key : keys) {
            host.Press(key);
            host.Release(key);
            host.Step();
        }
        EXPECT_EQ(AnswerOf(*alert), answer);
        alert->Dismiss();
    }
}

TEST(Alert, TakesAllInputFromTheGameUntilItIsClosed)
{
    TestHost host;
    host.TouchDown(OnYes);
    host.Press(Key::Up);
    host.Step();

    const Ref<Alert> alert = Ask();
    host.Step();
    // Both were held when the alert opened. The game must see them released, or it would go on
    // steering behind the alert.
    EXPECT_FALSE(Input::IsPointerHeld());
    EXPECT_FALSE(Input::IsHeld(Key::Up));

    host.TouchUp(OnYes); // The finger that was steering answers nothing.
    host.TouchDown(Beside);
    host.Press(Key::Left);
    host.Step();
    EXPECT_FALSE(Input::AnythingWentDown());
    EXPECT_EQ(AnswerOf(*alert), "open");

    alert->Press(0);
    host.Press(Key::Down);
    host.Step();
    EXPECT_TRUE(Input::WentDown(Key::Down));
}

TEST(Alert, EachOfSeveralHasItsOwnAnswerAndTheLatestComesFirst)
{
    const TestHost host;
    const Ref<Alert> first = Ask();
    const Ref<Alert> second = Ask();
    // Goes to the second alert, the latest, and so the next line answers the first. The later
    // press on the second changes nothing, because it has its answer.
    Alert::Front()->Press(0);
    Alert::Front()->Press(1);
    second->Press(1);
    EXPECT_EQ(AnswerOf(*second), "No");
    EXPECT_EQ(AnswerOf(*first), "Yes");
    EXPECT_FALSE(Alert::Front());
}

TEST(Alert, IsDismissedWhenNothingCanBeShown)
{
    // There is no host yet, so the alert is done at once instead of waiting for an answer that
    // cannot come.
    EXPECT_EQ(AnswerOf(*Ask()), "dismissed");

    TestHost host;
    const Ref<Alert> open = Ask();
    Application::Quit();
    host.Step();
    EXPECT_EQ(AnswerOf(*open), "dismissed");
    EXPECT_EQ(AnswerOf(*Ask()), "dismissed");
}

TEST(Alert, IsDrawnOverAnEmptyScene)
{
    TestHost host({.withPictures = true});
    const auto greenOnYes = [&] {
        host.Step();
        return Renderer::ReadScreen().GetPixel(static_cast<int>(OnYes.x) + 60, static_cast<int>(OnYes.y)).g;
    };
    const Ref<Alert> alert = Ask();
    EXPECT_GT(greenOnYes(), 0.6f);
    alert->Dismiss();
    EXPECT_EQ(greenOnYes(), 0.0f);
}

TEST(Alert, ShowsLettersThatAreNewToTheFontFromItsFirstFrameOn)
{
    TestHost host({.withPictures = true});
    const Ref<Alert> alert =
        Alert::Show("ABCDEFGHIJKLM NOPQRSTUVWXYZ", "abcdefghijklm nopqrstuvwxyz", "01234", "56789");
    const auto nextPicture = [&] {
        host.Step();
        return Renderer::ReadScreen().EncodePng();
    };
    const std::vector<uint8_t> first = nextPicture();
    // Letters that came into the font a frame late would make the two pictures differ.
    EXPECT_TRUE(first == nextPicture());
}
