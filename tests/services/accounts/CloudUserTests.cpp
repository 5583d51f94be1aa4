/*
 * Follows a cloud user through passes, restarts and logouts: when it is sent again, where its
 * secrets are kept, and which late answers must not touch it. Passes are often split into their
 * parts, so that a logout or a new login can come between a request and the delivery of its
 * answer. Restarts are played by building a second PlayersDevice with the same name on the same
 * service, which finds the first one's home folder again.
 */
#include "engine/storage/Credentials.h"
#include "engine/storage/Files.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/cloud/records/UserRecords.h"
#include "tests/services/accounts/PlayersDevice.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using testing::Each;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::PrintToString;
using testing::SizeIs;
using UserSynchronization::ResultState;

namespace {

KorvanePrefs::PlayerPrefsSignedString StoredUserRecord()
{
    return {"UserAccounts", "GeneralPersistedState"};
}

// Goes straight to the registrator, past the login flow, so that its own result can be seen.
ResultState RegisterUser(PlayersDevice& device, bool doMigrate = false)
{
    const auto call = [&](auto box) { return device.userRegistrator->CreateOrUpdateUser({doMigrate}, std::move(box)); };
    return device.Await<UserSynchronization::SynchronizeResult>(call).ResultState;
}

/// Has one friend more whenever the test says so.
struct SociableAccount final : PlayersDevice::Provider {
    using DevelopmentAccount::DevelopmentAccount;
    std::vector<ExternalAccountsSynchronization::ExternalUser> GetFriendsUsers() const override { return friends; }

    std::vector<ExternalAccountsSynchronization::ExternalUser> friends;
};

// The type must be registered and enabled before the login, since a type without an entry counts
// as disabled.
Ref<SociableAccount> LogInSociably(PlayersDevice& device)
{
    const auto sociable = MakeRef<SociableAccount>("club");
    device.registry->RegisterExternalAccount(sociable);
    device.accountTypes->AccountTypeConfigurations.push_back({"club", true});
    device.LogIn("ann", sociable);
    return sociable;
}

} // namespace

TEST(CloudUsers, AreSentAgainByThePassOnlyWhenTheirFactsHaveChanged)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    const Ref<SociableAccount> sociable = LogInSociably(phone);
    int updates = 0;
    const Subscription updated = phone.account->UserUpdated().Subscribe([&](const auto&) { ++updates; });
    phone.Pass();
    // The one request is the login's; the pass had nothing new to send.
    EXPECT_THAT(service.Log("/users"), SizeIs(1));

    sociable->friends.push_back({.Id = "bob"});
    service.Order("/users code 1 --times 1");
    // The first pass gets the ordered 1, the second sends the user again and gets 0, and the third
    // finds nothing left to send. With the login's that makes three requests, and the update is
    // told once.
    for (int pass = 0; pass < 3; ++pass)
        phone.Pass();
    EXPECT_THAT(service.Log("/users"), ElementsAre(testing::_, EndsWith("-> 1"), EndsWith("-> 0")));
    EXPECT_EQ(updates, 1);
}

TEST(CloudUsers, AreNotDeliveredByAPassAfterTheirLoginHasEnded)
{
    const TestService service;
    // In the last case the same name logs in again, so comparing names wouldn't be enough to
    // recognise an outdated answer.
    for (const std::string next : {"nobody", "bob", "ann anew"}) {
        SCOPED_TRACE(next);
        PlayersDevice phone(service, next);
        const Ref<SociableAccount> sociable = LogInSociably(phone);
        sociable->friends.push_back({.Id = "cat"});
        // Only the first half of a pass: the answer has come but isn't delivered until the login
        // it belongs to has ended.
        phone.Run(phone.PassRoutine());
        phone.LogOut();
        if (next != "nobody")
            phone.LogIn(next == "bob" ? "bob" : "ann", sociable);

        const auto user = phone.account->GetCloudUser();
        phone.Deliver();
        EXPECT_EQ(phone.account->GetCloudUser(), user);
    }
}

TEST(CloudUsers, AreNotLoggedOutByWhatAPassHasBegunForTheUserBefore)
{
    const TestService service;
    for (const std::string path : {"/users/v4", "/logout"}) {
        SCOPED_TRACE(path);
        // Gives each case a home of its own: "/users/v4" becomes "users" and "/logout" becomes
        // "logou".
        PlayersDevice phone(service, path.substr(1, 5));
        const Ref<SociableAccount> sociable = LogInSociably(phone);
        if (path == "/users/v4") { // Her token is refused.
            sociable->friends.push_back({.Id = "cat"});
            service.Order("/users/v4 code -13 --times 1");
        } else { // Her session is gone.
            // Ending the session at the provider alone leaves the account's user in place, so the
            // pass itself sets out to log her out.
            phone.Run(sociable->DoLogout({}, MakeRef<Fibers::EnumeratorResult<bool>>()));
        }
        // The pass stands still with its request sent while the user changes, and goes on only
        // afterwards. What it then does about the old user must leave the new one alone.
        const auto held = phone.HoldAt(path, phone.PassRoutine());
        phone.LogOut();
        phone.LogIn("new on " + path, sociable);
        phone.Resume(*held);
        phone.host.Run(0.5f);
        EXPECT_EQ(phone.account->GetDisplayName(), "new on " + path);
    }
}

TEST(CloudUsers, AnAnswerWithoutAUserCountsAsFailedAndAMigrationOfNobodyIsNotSent)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    // There is no user to migrate, so the call fails before a request is made.
    EXPECT_EQ(RegisterUser(phone, true), ResultState::Failed);
    EXPECT_THAT(service.Log("/users"), IsEmpty());

    phone.LogIn("ann");
    const std::string stored = StoredUserRecord().Load();
    // The code 0 alone is not enough: without a user in the answer the stored record has to stay
    // as it was.
    service.Order("/users code 0");
    EXPECT_EQ(RegisterUser(phone), ResultState::Failed);
    EXPECT_EQ(StoredUserRecord().Load(), stored);
}

TEST(CloudUsers, TheirSecretsStandInNoFileLogOrEvent)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    phone.LogIn("ann");
    phone.ReachLevel(3);
    phone.Pass();
    // Saving first puts the current state into the files that are searched below.
    phone.Save();

    std::vector<std::string> texts = {StoredUserRecord().Load(), service.Run({"log"}), service.Run({"user", "ann"}),
        PrintToString(phone.log.Lines()), PrintToString(phone.events.Lines())};
    for (const std::string& file : Engine::Files::List(phone.host.Home(), "*", Engine::Files::Depth::All))
        texts.push_back(Engine::Files::ReadText(file));
    for (const Engine::LogMessage& line : phone.host.Lines())
        texts.push_back(line.text);
    // Both secrets are looked for, the service's and the provider's, in stored records, logs,
    // events and files alike.
    EXPECT_THAT(texts, Each(Not(HasSubstr(*phone.account->GetCloudUser()->AuthSecret))));
    EXPECT_THAT(texts, Each(Not(HasSubstr(phone.account->GetExternalUser()->AccessToken))));
}

TEST(CloudUsers, ASecretInThePreferencesIsMovedAndSavedAtOnce)
{
    const TestService service;
    {
        PlayersDevice phone(service, "phone");
        // Writes a record that still holds its secret in plain text, as the starting point for the
        // move.
        StoredUserRecord().Save(R"({"cloudUser": {"_id": "7", "accountType": "club", "authSecret": "sesame"}})");
        phone.Save();
    }
    // The first start moves the secret out of the record. The second finds it although the record
    // no longer holds it, so it must have been saved elsewhere.
    for (int start = 0; start < 2; ++start) {
        PlayersDevice phone(service, "phone");
        EXPECT_EQ(phone.account->GetCloudUser()->AuthSecret, "sesame");
        EXPECT_THAT(StoredUserRecord().Load(), Not(HasSubstr("sesame")));
        phone.Save();
    }
}

TEST(CloudUsers, WhoseCredentialsAreGoneKeepTheirProgressAndComeBack)
{
    const TestService service;
    {
        PlayersDevice phone(service, "phone");
        phone.LogIn("ann");
        phone.ReachLevel(6);
        // Deleted while the device still exists, so its end must not bring the file back either.
        Engine::Files::Delete(Engine::Paths::Combine(phone.host.Home(), Engine::Credentials::FileName));
    }
    PlayersDevice phone(service, "phone");
    // The progress doesn't depend on the credentials: level 6 is there before anybody logs in, and
    // the login afterwards keeps it.
    EXPECT_EQ(phone.Level(), 6);
    EXPECT_FALSE(phone.account->IsUserLoggedIn());
    EXPECT_TRUE(phone.LogIn("ann"));
    EXPECT_EQ(LevelAtService(service, "ann"), 6);
}

TEST(CloudUsers, OfATypeThatIsGoneAreLoggedOutAndTold)
{
    const TestService service;
    {
        PlayersDevice phone(service, "phone");
        LogInSociably(phone);
        phone.Save();
    }
    // The new device registers just its two usual providers, so the stored user's type "club" is
    // unknown to it.
    PlayersDevice phone(service, "phone");
    phone.Pass();
    EXPECT_FALSE(phone.account->HasValidCloudUser());
    EXPECT_THAT(phone.views.shown, ElementsAre("unsupported"));
    EXPECT_EQ(phone.Logged("externalUserDeregisteredDueToUnsupported"), 1);
}

TEST(CloudUsers, TheCheckIsSkippedWhenAProviderIsNotInitialisedInTenSeconds)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    phone.LogIn("ann");
    // The session is gone, so a check would log the user out; the waiting guest is what keeps that
    // check from being made.
    phone.Run(phone.provider->DoLogout({}, MakeRef<Fibers::EnumeratorResult<bool>>()));
    phone.guest->waits = true;
    const Engine::Stopwatch passing;
    phone.Pass();
    // Ten seconds of waiting, and the half second that Run adds after a routine has ended.
    EXPECT_NEAR(passing.Seconds(), 10.5, 0.5);
    EXPECT_TRUE(phone.account->HasValidCloudUser());

    phone.guest->waits = false;
    phone.Pass();
    EXPECT_FALSE(phone.account->HasValidCloudUser()) << "Its session is gone";
}

TEST(CloudUsers, OverlappingLogoutsSendOneRequestAndATerminatedOneBlocksNone)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    phone.LogIn("ann");
    // The first logout gets no answer and stays under way. The second ends without a request of
    // its own and leaves the user in place.
    service.Order("/users mute --times 1");
    Fibers::Fiber first(phone.userState->ClearUser({}));
    phone.Run(phone.userState->ClearUser({}));
    EXPECT_THAT(service.Log("/logout"), SizeIs(1));
    EXPECT_TRUE(phone.account->HasValidCloudUser());

    // Once the pending logout is terminated, the next one must not go on waiting for it.
    first.Terminate();
    phone.Run(phone.userState->ClearUser({}));
    EXPECT_FALSE(phone.account->HasValidCloudUser());
}

TEST(CloudUsers, AreDeletedByNoDeviceThatTheyHaveNotSignedInOn)
{
    const TestService service;
    const auto parameters = MakeRef<KorvaneCloud::Api::UserDeleteParameters>();
    {
        PlayersDevice phone(service, "phone");
        phone.LogIn("ann");
        // Read while the phone exists; the stranger then asks for the deletion with a valid id but
        // without ever having signed in as that user.
        parameters->UserId = phone.account->GetCloudUser()->CloudId;
    }
    PlayersDevice stranger(service, "stranger");
    const auto request = stranger.cloud.requests->CreateUserDelete2Request(parameters, {});
    EXPECT_EQ(stranger.cloud.Send(request)->GetReturnCode(), -18);
    EXPECT_NO_THROW(UserAtService(service, "ann"));
}
