/*
 * Sets the three locale variables of the environment and checks which language and locale
 * DesktopLocale hands to DeviceFacts.
 */
#include "engine/device/DesktopLocale.h"

#include "engine/device/DeviceFacts.h"
#include "engine/testing/TestHost.h"

#include <cstdlib>
#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace Engine;

TEST(DesktopLocaleTest, TheFirstVariableThatIsSetGoesBeforeTheDevicesFile)
{
    // An empty variable counts as not set. Encoding and modifier are cut off, so zh_TW.Big5 gives
    // zh_TW and fi@euro gives fi. An unknown language keeps its locale, and C, POSIX or nothing at
    // all gives en_US.
    const struct {
        const char* all;
        const char* messages;
        const char* lang;
        const char* device;
    } cases[] = {
        {"", "", "de_DE.UTF-8", "German de_DE"},
        {"", "ja_JP", "de_DE.UTF-8", "Japanese ja_JP"},
        {"zh_TW.Big5", "ja_JP", "de_DE", "ChineseTraditional zh_TW"},
        {"", "", "fi@euro", "Finnish fi"},
        {"", "", "tlh_QO", "Unknown tlh_QO"},
        {"C.UTF-8", "", "de_DE", "English en_US"},
        {"", "", "POSIX", "English en_US"},
        {"", "", "", "English en_US"},
    };
    for (const auto& c : cases) {
        setenv("LC_ALL", c.all, 1);
        setenv("LC_MESSAGES", c.messages, 1);
        setenv("LANG", c.lang, 1);
        // A new host for each case, so that the facts start out as English again.
        const TestHost host;
        EXPECT_EQ(DeviceFacts::Current().language, SystemLanguage::English) << "A test host never looks";
        DesktopLocale::HandToDevice();
        EXPECT_EQ(
            fmt::format("{} {}", NameOf(DeviceFacts::Current().language), DeviceFacts::Current().locale), c.device);
    }
}
