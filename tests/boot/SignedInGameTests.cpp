/*
 * Plays the game against a test service, to see what logins, merges, logouts and bad answers do to
 * the player's level. OpenAs() sets the wanted user and opens the game, PutIntoCloud() stores a
 * further level for that user, and the tests then compare the progression, the account and the
 * service's log. The service outlasts the single runs of the game, so a test can quit and open
 * again with the same account.
 */
#include "boot/DevelopmentLogin.h"
#include "level/progression/LevelProgression.h"
#include "services/accounts/IAccount.h"
#include "services/settings/IUserSettings.h"
#include "tests/support/PackageLog.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

namespace {

class SignedInGame : public testing::Test {
protected:
    using IAccount = KorvaneModules::AccountModule::IAccount;

    /// As `./play --login NAME`, or `--logout` for an empty one, up to the end of the first pass.
    void OpenAs(const std::string& name, int levelNumber = PlayedGame::UsualLevelNumber)
    {
        // Comes before Open(), so that the wish is there when the game starts.
        DevelopmentLogin::SetWanted(name);
        game.Open({}, levelNumber);
        game.host.Run(1.0f);
    }
    std::optional<std::string> SignedIn() const { return game.Get<IAccount>()->GetDisplayName(); }
    /// Another device of the user has come further.
    void PutIntoCloud(int levelNumber) const
    {
        // The id comes from the account, so this works only while a user is signed in.
        const std::string id = *game.Get<IAccount>()->GetCloudUser()->CloudId;
        // The level is stored as one less: 8 becomes an mli of 7. The doubled braces are how fmt
        // writes a single one.
        service.Run({"state", "settings", id,
            fmt::format(R"({{"userId": "{}", "version": 50, "privateSettings": {{"qllp": {{"mli": {}}}}}}})", id,
                levelNumber - 1)});
    }

    // Declared before the game, so it is there first and is destroyed last.
    TestService service;
    PlayedGame game;
};

class SignedInGameUnderFaults : public SignedInGame, public testing::WithParamInterface<std::string> { };

} // namespace

TEST_F(SignedInGame, WithoutALoginThePassHasItsPartsInOrderAndAsksAboutNoUser)
{
    const PackageLog log;
    game.Open();
    game.host.Run(1.0f);
    for (const char* const path : {"/users", "/profile", "/user-settings"})
        EXPECT_THAT(service.Log(path), testing::IsEmpty());

    using testing::HasSubstr;
    // ElementsAre wants exactly these seven lines in this order. The last two parts still show up,
    // as skipped, because nobody is signed in.
    EXPECT_THAT(log.Lines("Info CloudSynchronization: S"),
        testing::ElementsAre(HasSubstr("DeviceRegistrator"), HasSubstr("ConfigurationSynchronizer"),
            HasSubstr("AvailableAssetBundleHandler"), HasSubstr("UserRegistrator"), HasSubstr("ProfileSynchronizer"),
            HasSubstr("Skipping CloudUserCheckerSynchronizer"), HasSubstr("Skipping UserSettingsSynchronizer")));
}

TEST_F(SignedInGame, TheSwitchesSignInOnceAndLogOutAndAnotherUsersDocumentIsLeftAlone)
{
    // The second start must find bob again and not make him anew, so the service logs him as new
    // only once.
    for (int start = 0; start < 2; ++start) {
        OpenAs("bob");
        EXPECT_EQ(SignedIn(), "bob");
        game.Quit();
    }
    EXPECT_THAT(service.Log("bob of development is new"), testing::SizeIs(1));
    EXPECT_THAT(service.Log("/logout"), testing::IsEmpty());
    OpenAs("ann");
    EXPECT_EQ(SignedIn(), "ann");
    game.Quit();

    // Kept for comparison: after the switch back to bob, his document at the service must read the
    // same, while the device stays at level 5 with nobody signed in.
    const std::string bob = service.Run({"user", "bob"});
    game.host.ExpectError("ChooseUserSettingsForUserSwitch: This is missing implementation.");
    OpenAs("bob", 5);
    EXPECT_EQ(SignedIn(), std::nullopt);
    EXPECT_EQ(game.Progression()->MainLevelNumber(), 5);
    EXPECT_EQ(service.Run({"user", "bob"}), bob);
    game.Quit();

    // Signs ann in again, so that the empty name has somebody to log out.
    OpenAs("ann");
    game.Quit();
    OpenAs("");
    EXPECT_EQ(SignedIn(), std::nullopt);
}

TEST_F(SignedInGame, ALevelOutlastsAMergeAndItsWinSkipsNoLevel)
{
    OpenAs("ann", 4);
    game.Play();
    // The merge lifts the progression from 4 to 8 while level 4 is being played. Its win would
    // lead to 5, which lies behind, so 8 has to stay: neither 5 nor 9.
    PutIntoCloud(8);
    game.Get<Korvane::IUserSettings>()->SyncUserSettings();
    game.host.Run(0.5f);
    EXPECT_EQ(game.Progression()->MainLevelNumber(), 8);

    game.WinLevel();
    game.WaitForView(View::Main);
    EXPECT_EQ(game.Progression()->MainLevelNumber(), 8);
    EXPECT_TRUE(game.Shows("8"));
}

TEST_F(SignedInGame, ThePlayButtonNamesTheLevelThatAMergeBrings)
{
    OpenAs("ann", 4);
    PutIntoCloud(8);
    game.Quit();

    game.Open({}, 4); // The pass merges when the main screen is there.
    EXPECT_TRUE(game.Shows("4"));
    EXPECT_TRUE(game.host.RunUntil([this] { return game.Progression()->MainLevelNumber() == 8; }, 20.0f));
    // The progression changes first; the button gets a moment to follow.
    game.host.Run(0.1f);
    EXPECT_TRUE(game.Shows("8"));
}

TEST_F(SignedInGame, ALevelOutlastsALogoutAndCounts)
{
    OpenAs("ann", 4);
    game.Play(); // The life that it takes is a change to be sent.
    // This answer to the sync ends the login in the middle of the level. The level goes on all the
    // same, and winning 4 leads to 5.
    service.Order("/ code -10");
    game.Get<Korvane::IUserSettings>()->SyncUserSettings();
    game.host.Run(0.5f);
    EXPECT_EQ(SignedIn(), std::nullopt);
    EXPECT_THAT(service.Log("/logout"), testing::SizeIs(1));

    game.WinLevel();
    game.WaitForView(View::Main);
    EXPECT_EQ(game.Progression()->MainLevelNumber(), 5);
}

TEST_F(SignedInGame, AnswersWithoutSenseOrEndCostNeitherALevelNorTheLogin)
{
    // The nameless round has to come first, because ann stays signed in from her round on.
    for (const std::string name : {"", "ann"}) { // The first is a new device, which can't register.
        if (!name.empty()) {
            // Her login needs sensible answers, so the rubbish starts only once she is signed in.
            service.Order("/ normal");
            OpenAs(name);
            game.Quit();
        }
        for (const char* const kind : {"5", "6", "7"}) {
            SCOPED_TRACE(name + kind);
            service.Order(std::string("/ rubbish ") + kind);
            game.Open({}, 4);
            game.Play();
            game.WinLevel();
            game.WaitForView(View::Main);
            game.host.Run(6.0f);
            EXPECT_EQ(game.Progression()->MainLevelNumber(), 5);
            // Nobody signed in counts as the empty name, so one check serves both rounds.
            EXPECT_EQ(SignedIn().value_or(""), name);
            game.Quit();
        }
    }
}

TEST_P(SignedInGameUnderFaults, ThePassGetsPastTheTuningAndTheBundleListToTheSettings)
{
    OpenAs("ann", 4);
    PutIntoCloud(8);
    game.Quit();

    const bool isKilled = GetParam() == "kill";
    // For "kill" both paths are muted, so that the game is stopped while answers are still
    // outstanding. The service is back to normal only for the run after that; with the other
    // faults it stays as ordered here.
    for (const std::string path : {"/game/v4/configuration", "/game/v1/asset-bundles"})
        service.Order(path + " " + (isKilled ? "mute" : GetParam()));
    game.Open({}, 4); // Still signed in, so only the pass synchronises.
    if (isKilled) {
        game.host.Run(1.0f);
        game.Kill();
        service.Order("/ normal");
        game.Open({}, 4);
    }
    EXPECT_TRUE(game.host.RunUntil([this] { return game.Progression()->MainLevelNumber() == 8; }, 200.0f));
}

// GoogleTest allows no spaces in these names, so "code 0" becomes "code". The others have no
// space, find() gives npos, and they stay whole.
INSTANTIATE_TEST_SUITE_P(All, SignedInGameUnderFaults, testing::Values("mute", "rubbish", "code 0", "kill"),
    [](const auto& row) { return row.param.substr(0, row.param.find(' ')); });
