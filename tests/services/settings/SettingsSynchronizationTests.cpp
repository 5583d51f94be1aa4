/*
 * Runs simulated player devices against one test service and checks what settings, purchases and
 * logins look like afterwards, on the device and at the service. The fixture keeps one device at a
 * time: starting another saves and replaces the current one, while the service and what it has
 * stored live on through the test. A test typically changes something locally, lets a pass
 * synchronize it, then restarts or switches devices to see who got what. Faults are ordered at the
 * service by path or set as a kill point on the device, and must be in place before the request
 * they are meant for.
 */
#include "economy/inventory/PersistableState.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "presentation/haptics/HapticFeedbackSettings.h"
#include "presentation/tutorials/components/TutorialPersistableState.h"
#include "presentation/tutorials/views/TutorialPersistableState.h"
#include "services/cloud/records/UserSettingsRecords.h"
#include "tests/services/accounts/PlayersDevice.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::SizeIs;

namespace {

/// Devices come and go on one service.
class SettingsSynchronization : public testing::Test {
protected:
    /// Ends the one that runs in order.
    PlayersDevice& Start(const std::string& name, const std::string& versionName = "1.0.0")
    {
        // Saving comes first because emplace destroys the old device. Without it, whatever the
        // test changed since the last save would be missing when the same name is started again.
        if (device)
            device->Save();
        device.emplace(service, name, versionName);
        device->lifeCycle->BootWasCompleted();
        return *device;
    }
    // The level is reached before the login, so it is already part of what the device brings to
    // its first contact with the cloud. The ASSERT needs a void function and leaves only this
    // helper on failure; the calling test goes on.
    void StartSignedIn(const std::string& name, const std::string& user, int level)
    {
        Start(name).ReachLevel(level);
        ASSERT_TRUE(device->LogIn(user));
    }
    auto& Items() { return device->settings->userSettings->GetSettings<InventoryItems::PersistableState>()->items; }
    /// The limited offers that were bought, and how often: "gift 1, pack 2".
    std::string Bought() const
    {
        // Sorted, so that the text does not depend on the order in which the purchases were made
        // or merged.
        std::vector<std::string> offers;
        for (const auto& [offer, count] : Purchases())
            offers.push_back(fmt::format("{} {}", offer, count));
        std::ranges::sort(offers);
        return fmt::format("{}", fmt::join(offers, ", "));
    }
    void Buy(const std::string& offer)
    {
        // A missing offer counts as zero, so the first purchase stores 1. The old count is read
        // before Set touches the map, since the pointer may not outlive that change.
        const int32_t* const before = Purchases().Find(offer);
        Purchases().Set(offer, before ? *before + 1 : 1);
        // Marking the settings and saving the device belong together here: the purchase has to
        // survive even if the device is killed at the next request.
        device->settings->userSettings->SaveLocalSettings();
        device->Save();
    }
    OrderedMap<std::string, int32_t>& Purchases() const
    {
        return device->settings->userSettings->GetSettings<Shop::ShopEntryPurchaseTrackingData>()->PurchaseCounts;
    }
    /// The service gets and does what is asked for there next, and the game never hears of it.
    void LoseAnswer(const std::string& path, bool isKilled)
    {
        // Two ways to lose an answer: the device dies at the request, or the service is slow for
        // one request while the game runs on. In the first case the test has to start the device
        // again before going on.
        if (isKilled)
            device->killedAt = path;
        else
            service.Order(path + " slow 300 --times 1");
    }
    auto DeleteUser() { return device->DeleteUser(); }
    Ref<const KorvaneCloud::Api::UserSettingsDTO> CachedCopy() const
    {
        // Null as long as no document of the cloud has been accepted. Tests compare the reference
        // before and after a request to see whether the copy was replaced.
        return Engine::Cast<Korvane::UserSettingsManager>(device->settings->userSettings)->CloudSettings();
    }
    bool IsEnabled() const
    {
        return device->settings->userSettingsStatus->GetCompatibilityStatus().IsSynchronizationEnabled;
    }
    // Counts gets, creates and patches alike, since their paths share this part. Tests take the
    // number beforehand and compare the difference.
    size_t Requests() const { return service.Log("/user-settings").size(); }

    // Declared before the device, which is built with a reference to it and therefore has to be
    // destroyed first.
    TestService service;
    std::optional<PlayersDevice> device;
};

class SettingsUnderFaults : public SettingsSynchronization, public testing::WithParamInterface<std::string> { };

} // namespace

TEST_F(SettingsSynchronization, TheLevelFollowsThePlayerAndTheCoinsStay)
{
    Start("phone");
    Items().Set("Coin", 70);
    device->LogIn("ann");
    device->ReachLevel(6);
    device->Pass();
    // The login has already created the document as version 1, so the single patch names just the
    // level that came later. The coins are not in it.
    EXPECT_THAT(service.Log("/patch"), ElementsAre(EndsWith("version 1: set privateSettings.qllp.mli -> 0")));

    Start("tablet");
    Items().Set("Coin", 5);
    device->LogIn("ann");
    device->Pass();
    // The restart shows that the level taken from the cloud was also stored locally, not merely
    // held in memory. Coins stay per device: 5 here and 70 on the phone.
    EXPECT_EQ(Start("tablet").Level(), 6);
    EXPECT_EQ(Items().At("Coin"), 5);
    Start("phone").Pass();
    EXPECT_EQ(Items().At("Coin"), 70);
}

// Both devices change the same version. The tablet's patch gets through first, so the phone's is
// based on an outdated one, is answered with -8, and goes out again after the merge. Levels merge
// to the higher one, max(9, 7) = 9, and completed tutorials to the union of both lists.
TEST_F(SettingsSynchronization, APatchOfAnOldVersionIsMergedAndSentAgain)
{
    // Two different types share the name TutorialPersistableState, and each has to be merged. They
    // are looked up anew on every call because the device changes in between.
    const auto overViews = [this] {
        return device->settings->userSettings->GetSettings<ViewTutorials::TutorialPersistableState>();
    };
    const auto ofComponents = [this] {
        return device->settings->userSettings->GetSettings<::Client::TutorialPersistableState>();
    };
    StartSignedIn("phone", "ann", 2);
    overViews()->AddCompletedTutorial("size");
    ofComponents()->AddCompletedTutorial("map");
    device->ReachLevel(9);
    StartSignedIn("tablet", "ann", 2);
    overViews()->AddCompletedTutorial("time");
    ofComponents()->AddCompletedTutorial("shop");
    device->ReachLevel(7);
    device->Pass();

    Start("phone").Pass();
    EXPECT_THAT(service.Log("/patch"), ElementsAre(EndsWith("-> 0"), EndsWith("-> -8"), EndsWith("-> 0")));
    Start("tablet").Pass();
    for (const char* const name : {"phone", "tablet"}) {
        EXPECT_EQ(Start(name).Level(), 9);
        EXPECT_THAT(overViews()->CompletedTutorials, testing::UnorderedElementsAre("size", "time")) << name;
        EXPECT_THAT(ofComponents()->CompletedTutorials, testing::UnorderedElementsAre("map", "shop")) << name;
    }
}

TEST_F(SettingsSynchronization, DownloadsOnceForEachTimeInTheForeground)
{
    StartSignedIn("phone", "ann", 2);
    int synced = 0;
    // The subscription has to stay in a variable for as long as the callback should be heard.
    const Subscription hearing = device->settings->userSettings->SettingsSynced().Subscribe([&] { ++synced; });
    const size_t before = Requests();
    for (int visit = 1; visit <= 2; ++visit) {
        device->Pass();
        device->Pass();
        // Two passes add one request per visit: before + 1 after the first visit and before + 2
        // after the second. The foreground event at the end of the loop is what makes the next
        // download due.
        EXPECT_EQ(Requests(), before + visit);
        EXPECT_EQ(synced, visit);
        device->lifeCycle->ApplicationWillEnterForeground().Raise();
    }
}

TEST_F(SettingsSynchronization, WhatChangesDuringTheDownloadOfTheSessionIsKeptAlsoWhenTheCloudMovesOn)
{
    for (const bool isCloudNewer : {false, true}) {
        SCOPED_TRACE(isCloudNewer);
        // The service is shared by both rounds, so each gets its own user and starts without the
        // other's document.
        const std::string user = isCloudNewer ? "bob" : "ann";
        StartSignedIn(user + "-phone", user, 2);
        Start(user + "-phone");
        // Stops the pass at the download, so that the following changes fall between the request
        // and the handling of its answer.
        const auto held = device->HoldAt("/user-settings/get", device->PassRoutine());
        device->settings->userSettings->GetSettings<Client::HapticFeedbackPersistableState>()->IsEnabled = false;
        device->ReachLevel(3);
        if (isCloudNewer) {
            JsonTable document = *UserAtService(service, user)["settings"].As<JsonTable>();
            // A higher version than the device knows makes its next patch outdated, as if another
            // device had written meanwhile.
            document.Set("version", 7);
            service.Run({"state", "settings", document["userId"].ToText(), toJson(document)});
        }
        device->Resume(*held);

        // Fetched again after the resume, because merging a download may put another object in
        // place of the earlier one.
        const auto haptics = device->settings->userSettings->GetSettings<Client::HapticFeedbackPersistableState>();
        EXPECT_FALSE(haptics->IsEnabled);
        EXPECT_EQ(device->Level(), 3);
        EXPECT_EQ(LevelAtService(service, user), 3);
        // The log covers both rounds: one patch in the first, and two more in the second, which
        // makes 3.
        EXPECT_THAT(service.Log("/patch"), SizeIs(isCloudNewer ? 3 : 1)); // One was refused, and sent again.
    }
}

// The service has already stored a state whose answer the device never saw. When the device meets
// that state again later, it must recognize it as its own past and neither add it to its purchases
// nor fall back to it.
TEST_F(SettingsSynchronization, AnAnswerThatGotLostLetsNoEarlierStateOfTheDeviceWin)
{
    for (const char* const path : {"/game/v1/user-settings/create", "/game/v2/user-settings/patch"}) {
        for (const bool isKilled : {false, true}) {
            // Both paths have 23 characters before their last part, so the names read
            // "slow-create" or "killed-patch". A new prefix of another length would need another
            // number.
            const std::string user = fmt::format("{}-{}", isKilled ? "killed" : "slow", std::string(path).substr(23));
            SCOPED_TRACE(user);
            const std::string phone = user + "-phone";
            Start(phone);
            // A patch needs an existing document, so this login creates it before the fault is
            // set. For the create path the first login is the one that meets the fault.
            if (std::string(path).ends_with("patch"))
                device->LogIn(user);
            Buy("pack");
            LoseAnswer(path, isKilled);
            device->LogIn(user);
            device->Pass();
            if (isKilled)
                Start(phone);
            // The second pack is bought after the lost answer. The service knows of 1 and the
            // device of 2; the result has to be 2, neither 1 nor the sum 3.
            Buy("pack");
            Buy("gift");
            device->ReachLevel(5);

            Start(user + "-tablet").LogIn(user);
            Buy("extra");
            device->ReachLevel(7);
            device->Pass();
            Start(phone).LogIn(user);
            device->Pass();
            device->Pass();
            EXPECT_EQ(Bought(), "extra 1, gift 1, pack 2");
            EXPECT_EQ(device->Level(), 7);
            // The tablet has to arrive at the same list, which shows that the phone's merged
            // result went up to the cloud.
            Start(user + "-tablet").Pass();
            EXPECT_EQ(Bought(), "extra 1, gift 1, pack 2");
        }
    }
}

TEST_F(SettingsSynchronization, TwoDevicesThatBuyAtTheSameTimeForgetNeitherPurchase)
{
    StartSignedIn("phone", "ann", 2);
    StartSignedIn("tablet", "ann", 2);
    // The phone buys without a pass, so its purchase is still unsent when the tablet buys and
    // synchronizes. The phone's later pass has to merge instead of overwriting the gift.
    Start("phone");
    Buy("pack");
    Start("tablet");
    Buy("gift");
    device->Pass();
    Start("phone").Pass();
    EXPECT_EQ(Bought(), "gift 1, pack 1");
    Start("tablet").Pass();
    EXPECT_EQ(Bought(), "gift 1, pack 1");
}

// After a deletion the progress on the device belongs to nobody, so the next login keeps level 5
// and sends it up, whether it is the same person or bob. This has to hold even when the answer to
// the deletion was late or the game died at it.
TEST_F(SettingsSynchronization, AfterADeletionTheNextLoginTakesTheDevice)
{
    StartSignedIn("other", "bob", 3);
    for (const std::string end : {"answered", "slow", "killed"}) {
        for (const bool isSamePerson : {true, false}) {
            const std::string ann = fmt::format("ann-{}-{}", end, isSamePerson);
            SCOPED_TRACE(ann);
            StartSignedIn(ann + "-phone", ann, 5);
            if (end != "answered")
                LoseAnswer("/users/v2/delete", end == "killed");
            DeleteUser();
            // The same person has meanwhile signed in anew elsewhere with level 2, so the phone
            // finds a lower level in the cloud and its 5 has to win.
            StartSignedIn(ann + "-tablet", ann, 2);

            Start(ann + "-phone").LogIn(isSamePerson ? ann : "bob");
            device->Pass();
            EXPECT_TRUE(device->account->IsUserLoggedIn());
            EXPECT_EQ(device->Level(), 5);
            EXPECT_EQ(LevelAtService(service, isSamePerson ? ann : "bob"), 5);
        }
    }
}

// A deletion that the service refuses must not free the device. It still belongs to ann, so bob's
// login leads to the choice between the two users instead of taking over level 4.
TEST_F(SettingsSynchronization, ARefusedDeletionLeavesTheDeviceToItsUser)
{
    StartSignedIn("tablet", "bob", 9);
    StartSignedIn("phone", "ann", 4);
    service.Order("/users/v2/delete code -2 --times 1");
    EXPECT_FALSE(DeleteUser().deleteUserSucceeded);
    device->LogIn("bob");
    EXPECT_THAT(device->views.shown, Contains("choose"));
    EXPECT_EQ(device->Level(), 4);
}

TEST_F(SettingsSynchronization, WhoDeletesTheirUserAndSignsInAnewIsKnownOnTheirOtherDevices)
{
    StartSignedIn("phone", "ann", 2);
    StartSignedIn("tablet", "ann", 6);
    Start("phone");
    DeleteUser();
    device->LogIn("ann");

    Start("tablet").Pass();
    // The tablet's login belonged to the deleted user, so the service ends it. Its level 6 stays
    // on the device and goes to the new user after the next login, beating the 2 from the phone.
    EXPECT_THAT(device->views.shown, Contains("logged out by the service: development"));
    device->LogIn("ann");
    device->Pass();
    EXPECT_TRUE(device->account->IsUserLoggedIn());
    EXPECT_EQ(device->Level(), 6);
    EXPECT_EQ(LevelAtService(service, "ann"), 6);
}

TEST_F(SettingsSynchronization, AnAnswerWithoutADocumentCountsAsFailed)
{
    // Code 0 reports success, but no document comes with it. The device must not count itself as
    // synchronized, and the next pass has to create the document again.
    service.Order("/game/v1/user-settings/create code 0 --times 1");
    StartSignedIn("phone", "ann", 2);
    EXPECT_EQ(CachedCopy(), nullptr);
    device->Pass();
    ASSERT_NE(CachedCopy(), nullptr);

    for (const char* const code : {"0", "-8"}) {
        // A new level gives the device something to send; without a change no patch would meet the
        // ordered answer.
        device->ReachLevel(device->Level() + 1);
        const auto copy = CachedCopy();
        service.Order(fmt::format("/game/v2/user-settings/patch code {} --times 1", code));
        EXPECT_FALSE(device->Await<bool>(
            [this](const auto& box) { return device->settings->userSettingsCloudSynchronizer->Synchronize(box); }));
        // The old copy has to stay. Were it dropped or replaced, the next pass could no longer
        // tell which changes the cloud still lacks.
        EXPECT_EQ(CachedCopy(), copy);
        device->Pass();
        EXPECT_EQ(LevelAtService(service, "ann"), device->Level());
    }
}

TEST_F(SettingsSynchronization, ARefusedPatchIsMadeAnewAndOnlyAnUnclearOneNeedsADownloadFirst)
{
    StartSignedIn("phone", "ann", 2);
    // The second number is how many requests the pass after the restart takes: 1 when the new
    // patch can go out directly, 2 when a download has to come before it.
    for (const auto& [code, requests] : {std::pair(-7, 1), {-9, 1}, {-18, 1}, {-2, 2}, {-15, 2}, {-77, 2}}) {
        SCOPED_TRACE(code);
        device->Pass(); // The download that each start brings.
        service.Order(fmt::format("/game/v2/user-settings/patch code {} --times 1", code));
        device->ReachLevel(device->Level() + 1);
        device->Pass();
        // The restart and the additional level show that the refused patch is not simply repeated:
        // the new one carries the state of now, and what the refusal meant is still known after a
        // start.
        Start("phone").ReachLevel(device->Level() + 1);
        const size_t before = Requests();
        device->Pass();
        EXPECT_EQ(Requests(), before + requests);
        EXPECT_EQ(LevelAtService(service, "ann"), device->Level());
    }
}

TEST_F(SettingsSynchronization, WhoseChangesAreRefusedForGoodStillGetsThoseOfTheOtherDevice)
{
    StartSignedIn("phone", "ann", 2);
    StartSignedIn("tablet", "ann", 9);
    device->Pass();
    // Without a limit on the times, so patches are refused for the rest of the test. The phone
    // can't get rid of its level 3 but must still receive the tablet's 9.
    service.Order("/game/v2/user-settings/patch code -9");
    Start("phone").ReachLevel(3);
    for (int pass = 0; pass < 3; ++pass)
        device->Pass();
    EXPECT_EQ(device->Level(), 9);
}

TEST_F(SettingsSynchronization, RunsOneAtATimeAndAgainAfterOneWasTerminated)
{
    StartSignedIn("phone", "ann", 2);
    device->ReachLevel(3);
    const auto store = device->settings->userSettings;
    Fibers::Fiber first(store->SyncUserSettingsAndWaitForFinish());
    // Starting another routine on the same fiber gives up the first one midway. A synchronization
    // that was dropped like this must not leave the store blocked for those after it.
    first.Start(store->SyncUserSettingsAndWaitForFinish());
    device->Run(store->SyncUserSettingsAndWaitForFinish());
    EXPECT_TRUE(first.IsTerminated());
    // The change went out a single time although synchronization was asked for three times.
    EXPECT_THAT(service.Log("/patch"), ElementsAre(EndsWith("-> 0")));
}

TEST_F(SettingsSynchronization, WhatWasAboutToBeSentForTheUserBeforeIsNotSentForTheNext)
{
    StartSignedIn("tablet", "bob", 9);
    const JsonTable bob = UserAtService(service, "bob");
    StartSignedIn("phone", "ann", 2);
    device->ReachLevel(3);
    const auto store = Engine::Cast<Korvane::UserSettingsManager>(device->settings->userSettings);
    Fibers::Fiber held(device->PassRoutine(), Fibers::FiberBucket::Manual);
    // Steps by hand to the moment when the store expects an answer but the pass has not gone on.
    // The ASSERT ends the test if the pass finishes without getting there, which would otherwise
    // loop forever.
    while (!store->IsAnswerMissing()) {
        ASSERT_TRUE(held.Step());
        device->host.Step();
    }
    device->LogOut();
    device->LogIn("bob");
    device->Resume(held);
    // The whole document is compared, so even a change of its version would show.
    EXPECT_EQ(UserAtService(service, "bob"), bob);
}

TEST_F(SettingsSynchronization, AnAnswerForTheUserBeforeIsNotTakenForThatOfTheNext)
{
    StartSignedIn("tablet", "bob", 9);
    const JsonTable bob = UserAtService(service, "bob");
    for (const std::string request : {"patch", "create"}) {
        SCOPED_TRACE(request);
        // A failed download leaves the document uncreated at the login, so the create falls into
        // the held pass below instead.
        if (request == "create") // Not yet at the login.
            service.Order("/game/v1/user-settings/get status 500 --times 1");
        StartSignedIn(request + "-phone", request + "-ann", 2);
        device->ReachLevel(3);
        const auto held = device->HoldAt(request, device->PassRoutine());
        device->LogOut();
        device->LogIn("bob");
        device->Resume(*held);

        device->Pass();
        // The device still holds ann's level 3, so bob's login has to ask. Had the late answer
        // been booked under bob, the question could be missed or his document changed.
        EXPECT_THAT(device->views.shown, Contains("choose"));
        EXPECT_EQ(device->Level(), 3);
        EXPECT_EQ(UserAtService(service, "bob"), bob);
    }
}

TEST_F(SettingsSynchronization, ADownloadForTheUserBeforeIsNotMerged)
{
    for (const std::string download : {"first", "session"}) {
        SCOPED_TRACE(download);
        const std::string ann = download + "-ann";
        const std::string bob = download + "-bob";
        // With the first download failing, the phone has no copy of the cloud yet when the held
        // one starts. In the other round it has one and merely refreshes it for the session.
        if (download == "first") // Not yet at the login.
            service.Order("/game/v1/user-settings/get status 500 --times 1");
        StartSignedIn(download + "-phone", ann, 2);
        StartSignedIn(download + "-tablet", ann, 9);
        device->Pass();
        Start(download + "-phone");
        const auto held = device->HoldAt("/user-settings/get", device->PassRoutine());
        device->LogOut();
        device->LogIn(bob);
        device->Resume(*held);

        device->Pass();
        // Ann's document says 9 by now. Taking the held answer would have raised the device, and
        // with it bob, from 2 to 9.
        EXPECT_EQ(device->Level(), 2);
        EXPECT_EQ(LevelAtService(service, bob), 2);
    }
}

TEST_F(SettingsSynchronization, ARefusalForTheUserBeforeBlocksNobody)
{
    StartSignedIn("phone", "ann", 2);
    service.Run({"require", "2"});
    device->ReachLevel(3);
    // The refusal for an outdated game arrives after the logout, when the user it was meant for is
    // gone.
    const auto held = device->HoldAt("/patch", device->PassRoutine());
    device->LogOut();
    device->Resume(*held);
    EXPECT_TRUE(IsEnabled());
}

// Nothing is picked here, and the views then act as if the switch was cancelled: bob is logged out
// again, the device keeps level 4, and his document stays as it was.
TEST_F(SettingsSynchronization, ACancelledSwitchLogsTheNewUserOutAndTouchesNothing)
{
    StartSignedIn("tablet", "bob", 9);
    const JsonTable bob = UserAtService(service, "bob");
    StartSignedIn("phone", "ann", 4);
    device->LogOut();
    device->LogIn("bob");
    device->Pass();

    EXPECT_FALSE(device->account->HasValidCloudUser() || device->account->HasValidExternalUser());
    EXPECT_EQ(device->Level(), 4);
    EXPECT_EQ(UserAtService(service, "bob"), bob);
    // The event has to name bob by his id and occur once, even though a pass follows the login.
    EXPECT_THAT(device->events.Lines(),
        Contains(AllOf(HasSubstr("loginCancelSwitchUser"), HasSubstr(bob["_id"].ToText()))).Times(1));
}

TEST_F(SettingsSynchronization, AContinuedSwitchTakesTheOtherUsersProgressAndQuitsASecondLater)
{
    StartSignedIn("tablet", "bob", 2);
    StartSignedIn("phone", "ann", 7);
    device->views.pick = UserSettings::LoginPickResult::Continue;
    device->LogOut();
    device->LogIn("bob");
    // The one case here where a level falls, from 7 to 2, because the player chose the other
    // user's progress.
    EXPECT_EQ(device->Level(), 2);
    EXPECT_EQ(device->views.shown.back(), "quitting");
    EXPECT_EQ(device->Logged("loginSwitchUser"), 1);
    const auto hasEnded = [] { return Engine::Application::CurrentOrNull()->HasEnded(); };
    EXPECT_FALSE(hasEnded());
    EXPECT_TRUE(device->host.RunUntil(hasEnded, 1.0f));

    // Emptied by hand, since Start would otherwise save the device whose game has already ended.
    device.reset();
    Start("phone").Pass();
    EXPECT_EQ(device->Level(), 2);
    EXPECT_EQ(device->account->GetDisplayName(), "bob");
    EXPECT_EQ(LevelAtService(service, "ann"), 7);
}

TEST_F(SettingsSynchronization, RestsInAGameThatIsTooOldUntilAnUpdateOrALogout)
{
    StartSignedIn("phone", "ann", 2);
    service.Run({"require", "2.10"});
    device->ReachLevel(3);
    device->Pass();
    EXPECT_THAT(service.Log("/user-settings").back(), EndsWith("-> -20"));
    const size_t before = Requests();
    device->Pass();
    EXPECT_THAT(device->views.shown, Contains("update to 2.10").Times(1));
    Start("phone", "2.9.5").Pass();
    EXPECT_THAT(device->views.shown, ElementsAre("update to 2.10"));
    // The refusal is remembered across the restart: 2.9.5 is still below 2.10, as the parts
    // compare as numbers, so the player is told again but no request is made.
    EXPECT_EQ(Requests(), before);

    Start("phone", "2.10.0").Pass();
    EXPECT_EQ(LevelAtService(service, "ann"), 3);

    // Without a version name the phone runs 1.0.0 again and is refused anew, which prepares the
    // check that a logout lifts the block.
    Start("phone").ReachLevel(4);
    device->Pass();
    EXPECT_FALSE(IsEnabled());
    device->LogOut();
    EXPECT_TRUE(IsEnabled());
}

// Without a required version there is nothing to compare a later game with, so the refusal must
// not put synchronization to rest for good.
TEST_F(SettingsSynchronization, GoesOnAfterARefusalThatNamesNoVersion)
{
    service.Order("/game/v1/user-settings/get code -20 --times 1");
    StartSignedIn("phone", "ann", 2);
    EXPECT_THAT(device->views.shown, Contains("update to any"));
    device->Pass();
    EXPECT_EQ(LevelAtService(service, "ann"), 2);
}

// Each request of a login and its synchronization fails once on both devices, in the way the
// parameter names. Meanwhile no device may fall below its own level. Afterwards, two healthy
// passes per device and one more on the phone have to bring both devices and the service to the
// same level.
TEST_P(SettingsUnderFaults, NoLevelFallsAndHealthyPassesBringBothDevicesTogether)
{
    int round = 0;
    for (const std::string path :
        {"/devices/v1/create-or-update", "/users/v4/create-or-update", "/profile/v1/get", "/profile/v1/create",
            "/game/v1/user-settings/get", "/game/v1/user-settings/create", "/game/v2/user-settings/patch"}) {
        SCOPED_TRACE(path);
        const std::string user = "user" + std::to_string(++round);
        const std::pair<std::string, int> devices[] = {{user + "-phone", 8}, {user + "-tablet", 3}};
        for (const auto& [name, level] : devices) {
            Start(name).ReachLevel(level);
            if (GetParam() == "kill")
                device->killedAt = path;
            else
                service.Order(path + " " + GetParam() + " --times 1");
            device->LogIn(user);
            device->EnsureProfile();
            EXPECT_GE(device->Level(), level);
            device->ReachLevel(device->Level() + 1);
            device->Pass();
        }

        // Ends faults that were not used up, since not every path is necessarily asked for in
        // time; one left over would hit the healthy passes.
        service.Order("/ normal");
        int highest = 0;
        for (const auto& [name, level] : devices) {
            EXPECT_GE(Start(name).Level(), level);
            highest = std::max(highest, device->Level());
            device->LogIn(user);
            device->Pass();
            device->Pass();
        }
        EXPECT_GE(device->Level(), highest);
        highest = device->Level();
        // The tablet passed last, so the phone needs one more pass to hear of anything the tablet
        // added.
        Start(devices[0].first).Pass();
        EXPECT_EQ(device->Level(), highest);
        EXPECT_EQ(LevelAtService(service, user), highest);
    }
}

// Test names may not contain spaces, so "code 0" becomes "code". Without a space, find gives npos
// and the whole word is kept.
INSTANTIATE_TEST_SUITE_P(All, SettingsUnderFaults, testing::Values("mute", "rubbish", "code 0", "kill"),
    [](const auto& row) { return row.param.substr(0, row.param.find(' ')); });
