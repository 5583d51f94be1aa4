/*
 * Puts stored credentials through a killed process, damaged files and a full disk. They lie in two
 * files and can be read only while both are whole; otherwise the answer is none, and not an error
 * or a wrong value.
 */
#include "engine/storage/Credentials.h"

#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"

#include <filesystem>
#include <functional>
#include <gmock/gmock.h>

using Engine::Credentials;
using Engine::Files;

TEST(Credentials, OutlastAKillInFilesThatGiveNothingAway)
{
    Engine::TestHost host;
    // The length is given because a plain literal would end at the zero byte: 11 characters, then
    // 0 and 0xff, make 13.
    const std::string secret("open sesame\0\xff", 13);
    ASSERT_TRUE(Credentials::Store("cave", secret));
    ASSERT_TRUE(Credentials::Store("door", "knock"));
    ASSERT_TRUE(Credentials::Delete("door"));
    // Deleting what isn't there counts as success.
    EXPECT_TRUE(Credentials::Delete("window"));
    host.KillAndRestart();

    EXPECT_EQ(Credentials::Read("cave"), secret);
    EXPECT_EQ(Credentials::Read("door"), std::nullopt);
    const std::vector<std::string> files = Files::List(host.Home(), "credentials*");
    EXPECT_EQ(files.size(), 2u);
    for (const std::string& file : files) {
        using std::filesystem::perms;
        EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write) << file;
        EXPECT_THAT(Files::ReadText(file), Not(AnyOf(testing::HasSubstr("sesame"), testing::HasSubstr("cave"))));
    }
}

TEST(Credentials, ThatCannotBeReadAreNoneAndCanBeStoredAgain)
{
    const Engine::TestHost host;
    const std::function<void(const std::string&)> harms[] = {
        [](const std::string& file) { Files::Delete(file); },
        [](const std::string& file) { Files::WriteText(file, "short"); },
        [](const std::string& file) {
            std::vector<uint8_t> bytes = Files::ReadBytes(file);
            // One flipped bit must make the value unreadable; a slightly wrong one must not come
            // back.
            bytes.back() ^= 1;
            Files::WriteBytes(file, bytes);
        },
    };
    for (const std::string_view file : {Credentials::FileName, Credentials::KeyFileName}) {
        for (const auto& harm : harms) {
            // From the second round on this stores over the harm of the last one, which must work
            // without any cleanup.
            Credentials::Store("cave", "sesame");
            ASSERT_EQ(Credentials::Read("cave"), "sesame");
            harm(Engine::Paths::Combine(host.Home(), file));
            EXPECT_EQ(Credentials::Read("cave"), std::nullopt) << file << ", harm " << &harm - harms;
        }
    }
}

TEST(Credentials, StayAsTheyWereOnAFullDisk)
{
    const Engine::TestHost host;
    Credentials::Store("cave", "sesame");
    Files::SimulateFullDisk(true);
    // The failure is told by the result, and the old value has to outlive the attempt.
    EXPECT_FALSE(Credentials::Store("cave", "barley"));
    Files::SimulateFullDisk(false);
    EXPECT_EQ(Credentials::Read("cave"), "sesame");
}
