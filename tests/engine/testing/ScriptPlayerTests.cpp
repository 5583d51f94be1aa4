/*
 * Plays small scripts against a real Application without display or sound and compares what
 * reached the game, frame by frame. Each script line holds a second and an order. Play writes the
 * script to a file, lets a ScriptPlayer read it, gives the player's clock to the application and
 * records finger events and the quit as text. Frames last a sixtieth of a second and the first has
 * number 1, so second 0.1 falls into frame 7.
 */
#include "engine/testing/ScriptPlayer.h"

#include "engine/Application.h"
#include "engine/input/Input.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <stdexcept>
#include <string>
#include <vector>

namespace Engine {
namespace {

class ScriptPlayerTest : public testing::Test {
protected:
    ScriptPlayerTest()
        : folder(testing::TempDir() + "quarlow-script")
        , script(folder + "/play.script")
    {
        Folders::SetPersistent(folder);
    }
    ~ScriptPlayerTest() override
    {
        Folders::Restart();
        Files::DeleteFolder(folder);
    }

    /// Plays it to its end and tells what reached the game, each with the number of its frame.
    std::vector<std::string> Play(const std::string& text, std::vector<ScriptPlayer::GameOrder> gameOrders = {})
    {
        Files::WriteText(script, text);
        // The constructor reads and checks the script, so the file must be written before. The
        // player must also outlive the application, which keeps a pointer to its clock.
        ScriptPlayer player(script, std::move(gameOrders));
        ApplicationSettings settings;
        settings.display = ApplicationSettings::Display::None;
        settings.withSound = false;
        settings.width = 100;
        settings.height = 200;
        settings.time = &player.Time();
        Application application(settings);

        std::vector<std::string> seen;
        const auto note = [&seen](std::string_view what) {
            // The returned handler outlives this call, so it copies the view `what`, which points
            // to a literal, and refers to `seen`, which lives until Play returns.
            return [&seen, what](const Finger& finger) {
                seen.push_back(
                    fmt::format("{} {} {},{}", Clock::FrameNumber(), what, finger.position.x, finger.position.y));
            };
        };
        const Subscription down = Input::FingerDown().Subscribe(note("down"));
        const Subscription moved = Input::FingerMoved().Subscribe(note("moved"));
        const Subscription up = Input::FingerUp().Subscribe(note("up"));
        // Ten thousand ticks make a millisecond. The division cuts off while the seconds are
        // rounded: 61 frames take 1.01667 s and give "1.017 s" but "1016 ms".
        const Subscription quitting = Application::Quitting().Subscribe([&seen] {
            seen.push_back(fmt::format("{} quit, {:.3f} s, {} ms later", Clock::FrameNumber(), Clock::RealTime(),
                (Clock::UtcTicks() - SteppedTime::FirstUtcTicks) / 10'000));
        });
        player.Run(application, true);
        return seen;
    }

    // Must stay before `script`, whose initializer reads it, as members are built in the order of
    // their declaration.
    std::string folder;
    std::string script;
};

TEST_F(ScriptPlayerTest, CarriesOutEachOrderInItsFrameAndKeepsTheClockToTheFrames)
{
    // Positions are shares of the 100 by 200 screen, so 0.5 0.25 becomes 50,50. The comment, the
    // empty line, the indentation and the \r must not disturb the reading.
    EXPECT_EQ(Play("# A finger draws a line.\n\n0 touch 0.5 0.25\n0.1 move 1 0.5\n  0.2   release\r\n1 quit"),
        (std::vector<std::string>{
            "1 down 50,50", "7 moved 100,100", "13 up 100,100", "61 quit, 1.017 s, 1016 ms later"}));
}

TEST_F(ScriptPlayerTest, LetsTimeRunOnWithoutFramesInTheBackground)
{
    // Four seconds would be frame 241, but the two paused seconds have no frames, which leaves
    // 121. The clock still shows 241 sixtieths. In the second script the game quits while paused,
    // so the number stays at 60.
    EXPECT_EQ(Play("1 pause\n3 resume\n4 quit"), std::vector<std::string>{"121 quit, 4.017 s, 4016 ms later"});
    EXPECT_EQ(Play("1 pause\n3 quit"), std::vector<std::string>{"60 quit, 3.017 s, 3016 ms later"});
}

TEST_F(ScriptPlayerTest, ReleasesWhereTheFingerWasLastMovedToAlsoInTheSameFrame)
{
    EXPECT_EQ(Play("0 touch 0 0\n0.1 move 1 0.5\n0.1 release\n1 quit").at(2), "7 up 100,100");
}

TEST_F(ScriptPlayerTest, HoldsItsSecondsWhileAnOrderOfTheGameGoesOn)
{
    const auto readWait = [](std::string_view frames) -> ScriptPlayer::Task {
        // The task is asked until it says true: with 30 it says false 30 times, then true.
        return [left = std::stoi(std::string(frames))]() mutable { return left-- == 0; };
    };
    // The wait shifts the script's second 0 to frame 31. The wait of 0 is done when first asked
    // and costs no frame, so second 1 falls 60 frames later, on 91.
    EXPECT_EQ(Play("0 wait 30\n0 touch 0 0\n0.5 wait 0\n1 quit", {{"wait", readWait}}),
        (std::vector<std::string>{"31 down 0,0", "91 quit, 1.517 s, 1516 ms later"}));
    // std::stoi throws std::invalid_argument, which is no runtime_error, so the player has to turn
    // it into its own kind of error.
    EXPECT_THROW(Play("0 wait long", {{"wait", readWait}}), std::runtime_error);
}

TEST_F(ScriptPlayerTest, FailsWhenAPictureCannotBeSaved)
{
    EXPECT_THROW(Play("0 picture hole.png\n1 quit"), std::runtime_error);
    // Here the picture is asked for during a pause, when no frame is drawn, and must fail as well.
    EXPECT_THROW(Play("0.5 pause\n1 picture hole.png\n1 quit"), std::runtime_error);
}

TEST_F(ScriptPlayerTest, NamesFileAndLineOfWhatMakesNoSense)
{
    const std::vector<std::string> cases = {"soon quit", "-1 quit", "nan quit", "1e9 quit", "1", "1 jump", "1 quit now",
        "1 touch 0.5", "1 touch 0.5 1.5", "1 move 0.5 0.5", "1 release", "1 key Any down", "1 key Space",
        "1 key A left", "1 picture", "0.1 quit"};
    for (const std::string& line : cases) {
        Files::WriteText(script, "0.5 key Space down\n" + line + "\n");
        try {
            const ScriptPlayer player(script);
            ADD_FAILURE() << "was accepted: " << line;
        } catch (const std::runtime_error& error) {
            // With position 0, rfind looks at the start alone, so this asks whether the message
            // begins with file and line.
            EXPECT_EQ(std::string(error.what()).rfind(script + ":2: ", 0), 0u) << error.what();
        }
    }
}

} // namespace
} // namespace Engine
