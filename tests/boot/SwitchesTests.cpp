/*
 * Hands lists of arguments to Switches::Read and checks the settings that come back, the seed that
 * a script gets, and the exception for arguments that are refused. No game is booted here, so each
 * test depends on nothing but its own lists.
 */
#include "boot/Switches.h"

#include <gtest/gtest.h>
#include <stdexcept>
#include <vector>

using Engine::ApplicationSettings;

TEST(Switches, SayHowTheGameRuns)
{
    // The bare switches stand between those with a value: if --fast swallowed the next word,
    // --notch would be lost. The values -7 and -86400 show that a leading dash doesn't make a
    // value a switch.
    const std::vector<const char*> arguments = {"--offscreen", "--size", "1080x2336", "--home", "/tmp/home", "--seed",
        "-7", "--quality", "picture", "--fast", "--notch", "60", "--clock", "-86400", "--events", "--login", "ann"};
    const Switches switches = Switches::Read(arguments);

    EXPECT_EQ(switches.settings.display, ApplicationSettings::Display::Offscreen);
    EXPECT_EQ(switches.settings.width, 1080);
    EXPECT_EQ(switches.settings.height, 2336);
    EXPECT_EQ(switches.home, "/tmp/home");
    EXPECT_EQ(switches.settings.seed, -7);
    EXPECT_EQ(switches.settings.quality, Engine::Quality::Picture);
    EXPECT_TRUE(switches.settings.fast);
    EXPECT_EQ(switches.settings.notch, 60);
    EXPECT_EQ(switches.clockShift, -86400);
    EXPECT_TRUE(switches.analytics.printsEvents);
    EXPECT_EQ(switches.login, "ann");
}

TEST(Switches, GiveAScriptSeed1UnlessOneIsGiven)
{
    const std::vector<const char*> script = {"--script", "hole.script"};
    const std::vector<const char*> both = {"--seed", "5", "--script", "hole.script"};
    EXPECT_EQ(Switches::Read({}).settings.seed, std::nullopt);
    EXPECT_EQ(Switches::Read(script).settings.seed, 1);
    // With --seed first, the default of 1 that comes with --script must not overwrite a seed that
    // is already read.
    EXPECT_EQ(Switches::Read(both).settings.seed, 5);
}

TEST(Switches, NameTheOneThatIsMisused)
{
    // The culprit has to be the front element of its list, as the check below looks for that one
    // in the message.
    const std::vector<std::vector<const char*>> cases = {{"--size", "540"}, {"--size", "540x"}, {"--size", "0x100"},
        {"--size", "540x1168px"}, {"--size", "99999x100"}, {"--size"}, {"--seed", "one"}, {"--seed", "4294967296"},
        {"--quality", "high"}, {"--notch", "-1"}, {"--clock", "1h"}, {"--home", ""}, {"--script"},
        {"--draw-every", "0"}, {"--patience", "soon"}, {"--volume"}, {"play.script"},
        {"--login", "ann", "--level", "05"}, {"--scene", "05", "--login", "ann"}};
    for (const std::vector<const char*>& arguments : cases) {
        SCOPED_TRACE(testing::PrintToString(arguments));
        try {
            Switches::Read(arguments);
            ADD_FAILURE() << "was accepted";
        } catch (const std::invalid_argument& error) {
            const std::string text = error.what();
            EXPECT_NE(text.find(arguments.front()), std::string::npos) << text;
            EXPECT_EQ(text.find('\n'), std::string::npos) << text;
        }
    }
}
