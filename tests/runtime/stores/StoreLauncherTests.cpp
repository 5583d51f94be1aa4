/*
 * Checks which addresses the store launchers and URLHelper hand to AddressOpener, and what reaches
 * the log when nothing is opened. The fixture subscribes to the opener's announcements and
 * collects them in a list, so tests can compare plain text. The last test goes further and starts
 * a real program, a small script that writes its arguments into a pipe for the test to read.
 */
#include "engine/device/AddressOpener.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "runtime/stores/StoreLaunchers.h"
#include "runtime/tools/URLHelper.h"
#include "tests/support/PackageLog.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

using namespace KorvaneModules::AppStoreLauncher;
using Engine::AddressOpener;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct OpenedAddresses : testing::Test {
    // The program is set by a static call, so a test's choice would carry over into the next test.
    ~OpenedAddresses() override { AddressOpener::UseProgram(""); }

    /// By its three operations.
    std::vector<std::string> OpenedBy(IStoreLauncher&& launcher)
    {
        launcher.OpenCurrentStore();
        launcher.OpenStoreForGameId("other");
        launcher.OpenStoreForUserReview();
        // Hands over this launcher's addresses and leaves the list empty, so the next launcher in
        // the same test starts afresh.
        return std::exchange(opened, {});
    }

    Engine::TestHost host;
    const PackageLog log;
    const LogCategory category{};
    std::vector<std::string> opened;
    // Declared after the list it fills, so the list exists before the first callback and is
    // destroyed after the subscription.
    const Engine::Subscription watch =
        AddressOpener::Opened().Subscribe([this](const std::string& address) { opened.push_back(address); });
};

} // namespace

TEST_F(OpenedAddresses, EachStoreHasItsOwnAndOnlyOneAPageForReviews)
{
    EXPECT_THAT(OpenedBy(StoreLauncherIosAppstore("7", category, "store.invalid")),
        ElementsAre("itms-apps://store.invalid/app/id7", "itms-apps://store.invalid/app/idother",
            "itms-apps://store.invalid/app/id7?action=write-review"));
    EXPECT_THAT(log.Lines(), IsEmpty());

    EXPECT_THAT(OpenedBy(StoreLauncherGooglePlay("a.b", category)),
        ElementsAre("market://details?id=a.b", "market://details?id=other", "market://details?id=a.b"));
    // Index 2 is the review, the last of the three operations; at() throws if fewer addresses were
    // opened.
    EXPECT_EQ(OpenedBy(StoreLauncherAmazonAppstore("a.b", category)).at(2), "amzn://apps/android?p=a.b");
    EXPECT_EQ(OpenedBy(StoreLauncherAppMarket("a.b", category)).at(2), "appmarket://details?id=a.b");
    // One warning from each of the three launchers without a page for reviews, which open the
    // game's own page instead.
    EXPECT_THAT(log.Lines("Warning AppStoreLauncher: Can not open store page for review"), SizeIs(3));
}

TEST_F(OpenedAddresses, WithoutAStoreOrItsPrefixTheLogTellsWhyThereAreNone)
{
    EXPECT_THAT(OpenedBy(NullStoreLauncher(category)), IsEmpty());
    EXPECT_THAT(log.Lines("Info AppStoreLauncher: No store was launched"), SizeIs(3));
    EXPECT_THAT(OpenedBy(StoreLauncherIosAppstore("7", category, "")), IsEmpty());
    // The message names the launcher's own game, even for the operation that was asked for
    // "other"; hence three lines.
    EXPECT_THAT(log.Lines("Can not launch store page for game 7 due to missing url path: "), SizeIs(3));
}

TEST_F(OpenedAddresses, AnythingButWebMailAndStoresIsLoggedAndNotOpened)
{
    AddressOpener::UseProgram("/nowhere/opener"); // An attempt to start it would be one more warning.
    // The explicit length of 7 keeps the zero character and the x behind it; without it the string
    // would end at "http:".
    const std::vector<std::string> refused = {"file:///etc/passwd", "-x; rm a", "", "https", " https://a.invalid",
        "javascript:alert(1)", "--x=https://a.invalid", "https://a.invalid/\nrm a", std::string("http:\0x", 7)};
    for (const std::string& address : refused)
        URLHelper::OpenURL(address);
    EXPECT_THAT(opened, IsEmpty());
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), refused.size());

    AddressOpener::UseProgram("");
    URLHelper::OpenURL("MailTo:toys@example.invalid");
    // The slashes of the id are encoded, so "1/../2" stays a single path segment.
    URLHelper::OpenFacebookApp("1/../2", "https://social.invalid/{0}");
    EXPECT_THAT(opened, ElementsAre("MailTo:toys@example.invalid", "https://social.invalid/1%2F..%2F2"));
}

TEST_F(OpenedAddresses, TheOpenerStartsWithoutAShellAndWithOneArgument)
{
    const std::string opener = host.Home() + "/opener";
    // printf repeats its format for further arguments, so an address split in two would show as
    // "[a][b]".
    Engine::Files::WriteText(opener, "#!/bin/sh\nprintf '[%s]' \"$@\" >\"$0.told\"\n");
    ASSERT_EQ(chmod(opener.c_str(), 0700), 0);
    ASSERT_EQ(mkfifo((opener + ".told").c_str(), 0600), 0); // Reading it waits for the opener.

    AddressOpener::UseProgram(opener);
    // A shell would replace $(echo x) with x and end the command at the semicolon.
    URLHelper::OpenURL("https://a.invalid/?a=1&b=$(echo x); echo 'y'");
    // Must stop the test here: if the opener didn't start, nobody writes to the pipe and the read
    // below would never return.
    ASSERT_EQ(host.Count(Engine::LogKind::Warning), 0u);
    EXPECT_EQ(Engine::Files::ReadText(opener + ".told"), "[https://a.invalid/?a=1&b=$(echo x); echo 'y']");
}
