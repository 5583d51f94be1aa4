#include "engine/device/DeviceFacts.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(DeviceFacts, ComeFromTheSettingsFileOfTheStandIn)
{
    TestHost host;
    host.ExpectError("device.json", 5);
    EXPECT_EQ(DeviceFacts::Current().operatingSystem.rfind("Android OS ", 0), 0u);
    EXPECT_EQ(host.Count(LogKind::Error), 0u);

    const std::string path = host.Home() + "/device.json";
    Files::WriteText(path, R"({"model": "Other", /* odd */ "class": "Desktop", "language": "ChineseTraditional",
        "canVibrate": false, "installer": 5, "unknown": "x"})");
    const DeviceFacts facts = DeviceFacts::Read(path);
    EXPECT_EQ(facts.model, "Other");
    EXPECT_EQ(facts.deviceClass, DeviceClass::Desktop);
    EXPECT_EQ(static_cast<int>(facts.language), 41);
    EXPECT_FALSE(facts.canVibrate);
    EXPECT_EQ(facts.installerName, "");
    EXPECT_EQ(host.Count(LogKind::Error), 2u); // One for each value that nobody can use.

    for (const char* const damaged : {"", "[1]", "{\"model\": "}) {
        Files::WriteText(path, damaged);
        EXPECT_EQ(DeviceFacts::Read(path).model, DeviceFacts().model) << damaged;
    }
    EXPECT_EQ(host.Count(LogKind::Error), 5u);
}

TEST(SystemLanguage, HasItsFixedNumbersAndNames)
{
    for (int number = 0; number <= 43; ++number) {
        const auto language = static_cast<SystemLanguage>(number);
        EXPECT_EQ(FindSystemLanguage(NameOf(language)), language);
    }
    EXPECT_EQ(NameOf(SystemLanguage::ChineseSimplified), "ChineseSimplified");
    EXPECT_EQ(NameOf(static_cast<SystemLanguage>(44)), "Unknown");
    EXPECT_FALSE(FindSystemLanguage("english"));
}
