/*
 * Checks how device facts and the device's id are read from files in the home folder of a
 * TestHost, above all when those files are damaged. Unusable input falls back to defaults or to a
 * second copy. The last test pins numbers and names of SystemLanguage.
 */
#include "engine/device/DeviceFacts.h"
#include "engine/device/Java.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "engine/text/Text.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(DeviceFacts, ComeFromTheSettingsFileOfTheStandIn)
{
    TestHost host;
    host.ExpectError("device.json", 5);
    EXPECT_EQ(DeviceFacts::Current().operatingSystem.rfind("Android OS ", 0), 0u);
    EXPECT_EQ(host.Count(LogKind::Error), 0u);

    const std::string path = host.Home() + "/device.json";
    // The number for installer and the name unknown are the two that cannot be used; the comment
    // inside the JSON does no harm.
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
    // The two from before and one for each damaged file.
    EXPECT_EQ(host.Count(LogKind::Error), 5u);
}

TEST(StandInPhone, StaysTheSameDeviceWhenAFileWithItsIdIsDamaged)
{
    const std::string id = "3f2b8c1e-5a4d-4e6f-9b7a-0c1d2e3f4a5b";
    // Has the 36 characters of a whole id, 20 real ones and 16 zeros, so its length does not give
    // it away.
    const std::string damaged = id.substr(0, 20) + std::string(16, '\0');
    for (const auto& [first, second] : {std::pair(id, damaged), {damaged, id}, {"", id}, {id + "\n", ""}}) {
        TestHost host;
        const std::string path = host.Home() + "/device-id";
        Files::WriteText(path, first);
        Files::WriteText(path + ".copy", second);
        EXPECT_EQ(Java::New("dk.korvane.SystemInfo")->Call("uniqueGlobalDeviceIdentifier").To<std::string>(), id);
        // The call has repaired the files: whichever held the good id, both hold it now.
        EXPECT_EQ(Text::Trim(Files::ReadText(path)), id);
        EXPECT_EQ(Files::ReadText(path + ".copy"), id);
    }
}

TEST(SystemLanguage, HasItsFixedNumbersAndNames)
{
    // Finding each number again by its name also shows that no two of them share a name.
    for (int number = 0; number <= 43; ++number) {
        const auto language = static_cast<SystemLanguage>(number);
        EXPECT_EQ(FindSystemLanguage(NameOf(language)), language);
    }
    EXPECT_EQ(NameOf(SystemLanguage::ChineseSimplified), "ChineseSimplified");
    EXPECT_EQ(NameOf(static_cast<SystemLanguage>(44)), "Unknown");
    EXPECT_FALSE(FindSystemLanguage("english"));
}
