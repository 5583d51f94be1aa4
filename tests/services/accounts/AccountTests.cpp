/*
 * Sets one player's device against a test service and takes its account through login, logout,
 * migration and deletion, and through sessions that end from outside. Trouble is arranged on two
 * sides: a provider can fail or wait, and the service can be ordered to answer with a given code
 * or status, for a number of times if one is given. The outcome is read from results, events, the
 * views shown and the service's own log of requests. Each test gets a fresh fixture, so the
 * counters start at zero.
 */
#include "runtime/device/ActivityManager.h"
#include "services/accounts/internal/Account.h"
#include "tests/services/accounts/PlayersDevice.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using AccountModule::MigrateResult;
using AccountModule::Models::DeleteUserResponse;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::FieldsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;
using Succeeded = AccountModule::IAccount::Succeeded;

namespace {

class Accounts : public testing::Test {
protected:
    MigrateResult::StateEnum Migrate(const std::string& type = "development")
    {
        return phone
            .Await<MigrateResult>([&](auto box) { return phone.account->DoMigrateAccount(type, std::move(box)); })
            .State;
    }
    DeleteUserResponse Delete() { return phone.DeleteUser(); }
    /// What the player has seen since the last look.
    std::vector<std::string> Seen() { return std::exchange(phone.views.shown, {}); }

    // The order matters: the device is built on the service, and the subscriptions need the
    // device's account.
    TestService service;
    PlayersDevice phone{service, "phone"};
    int logins = 0;
    int logouts = 0;
    Subscription loggedIn = phone.account->LoggedIn().Subscribe([this] { ++logins; });
    Subscription loggedOut = phone.account->LoggedOut().Subscribe([this] { ++logouts; });
};

using AccountMonitors = Accounts;

} // namespace

TEST_F(Accounts, ALoginMakesTheCloudUserAndALogoutForgetsItWithItsProfile)
{
    EXPECT_EQ(phone.account->GetFirstName(), std::nullopt);
    ASSERT_TRUE(phone.LogIn("Ann Mary Lee"));
    phone.EnsureProfile();
    EXPECT_TRUE(phone.account->IsUserLoggedIn());
    EXPECT_TRUE(phone.account->IsLoggedInToPlatform("development"));
    EXPECT_EQ(phone.account->GetFirstName(), "Ann");
    EXPECT_EQ(phone.account->GetDisplayName(), "Ann Mary Lee");
    EXPECT_THAT(phone.tracked, ElementsAre("user_registered development"));
    EXPECT_FALSE(phone.LogIn("Bob")) << "Somebody is logged in";

    phone.provider->fails = true;
    EXPECT_FALSE(phone.LogOut());
    EXPECT_TRUE(phone.account->IsUserLoggedIn() && phone.account->HasValidProfile());
    phone.provider->fails = false;
    EXPECT_TRUE(phone.LogOut());
    EXPECT_FALSE(phone.account->HasValidCloudUser() || phone.account->HasValidProfile());

    // Three pairs for four attempts: Ann's login, the logout that failed and the one that
    // succeeded. Bob's login is refused before a spinner opens.
    EXPECT_THAT(Seen(), ElementsAre("Logging in", "closed", "Logging out", "closed", "Logging out", "closed"));
    EXPECT_THAT(phone.events.Names(), IsSupersetOf({"externalUserRegistered", "externalUserDeregistered"}));
    // Two logouts were tried but one request was sent: when the provider fails, the service isn't
    // asked.
    EXPECT_THAT(service.Log("/logout-from-device"), ElementsAre(EndsWith("-> 0")));
    EXPECT_EQ(logins, 1);
    EXPECT_EQ(logouts, 1);
}

TEST_F(Accounts, OnlyARegisteredAndEnabledTypeIsLoggedInTo)
{
    EXPECT_FALSE(phone.Await<bool>([this](auto box) { return phone.account->DoLogin("pigeon", std::move(box)); }));
    // With two entries for one type the first one counts, so development is disabled here. Guest
    // has no entry any more, which counts as disabled too.
    phone.accountTypes->AccountTypeConfigurations = {{"development", false}, {"development", true}};
    EXPECT_FALSE(phone.LogIn("ann"));
    EXPECT_FALSE(phone.LogIn("ann", phone.guest));

    EXPECT_THAT(phone.log.Lines("Error ExternalAccountsSynchronization"),
        ElementsAre(
            EndsWith("pigeon not registered!"), HasSubstr("development is disabled"), HasSubstr("guest is disabled")));
    EXPECT_THAT(service.Log("/users"), IsEmpty());
    // A second provider for a type that is registered already is refused with an exception.
    EXPECT_THROW(phone.registry->RegisterExternalAccount(MakeRef<PlayersDevice::Provider>()), std::logic_error);
}

TEST_F(Accounts, ALoginWithASessionThatIsValidAlreadySucceeds)
{
    // Signing in at the provider directly leaves a valid session that the account knows nothing of
    // yet. The login then succeeds and raises LoggedIn, but no registration is logged.
    phone.provider->nameToSignIn = "ann";
    phone.Run(phone.provider->DoLogin(MakeRef<Succeeded>()));
    EXPECT_TRUE(phone.LogIn("ann"));
    EXPECT_EQ(logins, 1);
    EXPECT_EQ(phone.Logged("externalUserRegistered"), 0);
}

TEST_F(Accounts, ATerminatedLoginSwallowsNoResume)
{
    phone.provider->waits = true;
    Fibers::Fiber login(phone.account->DoLogin("development", MakeRef<Succeeded>()));
    phone.host.Run(0.5f);
    ASSERT_TRUE(ActivityManager::IgnoreNextOnResumeEventIfNoNewIntent());
    // The provider still waits, so the login never reaches its normal end, and its termination
    // alone has to take back what it asked of the ActivityManager.
    login.Terminate();
    phone.host.Run(0.1f);
    EXPECT_FALSE(ActivityManager::IgnoreNextOnResumeEventIfNoNewIntent());
}

TEST_F(Accounts, TheSpinnerClosesWhenAFlowIsTerminated)
{
    phone.provider->waits = true;
    // The fiber runs up to its first wait when it is constructed: the spinner is shown although
    // the host takes no step.
    Fibers::Fiber(phone.account->DoLogin("development", MakeRef<Succeeded>())).Terminate();
    EXPECT_THAT(Seen(), ElementsAre("Logging in", "closed"));
    phone.LogIn("ann", phone.guest);
    Seen();

    phone.guest->waits = true;
    // The guest is a detached account, whose logout is refused unless it is forced. Each Start
    // replaces the routine that the fiber is running, so one flow's spinner closes before the next
    // message appears, and Terminate has just the last one to close.
    Fibers::Fiber flow(phone.account->DoLogout(MakeRef<Succeeded>(), {.ForceLogoutFromDetachedAccount = true}));
    flow.Start(phone.account->DoMigrateAccount("development", MakeRef<Fibers::EnumeratorResult<MigrateResult>>()));
    flow.Start(phone.account->DeleteUser(MakeRef<Fibers::EnumeratorResult<DeleteUserResponse>>()));
    EXPECT_EQ(phone.views.shown.back(), "Deleting Account");
    flow.Terminate();
    EXPECT_THAT(Seen(), ElementsAre("Logging out", "closed", "Switching", "closed", "Deleting Account", "closed"));
}

TEST_F(Accounts, AMigrationEndsInOneOfFiveWaysWithOneProviderLoggedIn)
{
    using enum MigrateResult::StateEnum;
    EXPECT_EQ(Migrate(), NotLoggedInExternally);
    // Bob has to be known to the service before the visitor plays, so that a later migration to
    // him meets a user who exists already.
    phone.LogIn("bob");
    phone.LogOut();
    phone.LogIn("visitor", phone.guest);
    const auto userId = phone.account->GetCloudUser()->CloudId;
    // The logins of Bob and the visitor are not to be counted; from here on only a successful
    // migration may raise the event.
    logins = 0;

    EXPECT_EQ(Migrate("guest"), AlreadyLoggedInToThisAccountType);
    phone.provider->fails = true;
    EXPECT_EQ(Migrate(), ExternalLoginFailed);
    phone.provider->fails = false;
    // The provider still signs in as Bob, and the service answers -21 because that account has a
    // user already.
    EXPECT_EQ(Migrate(), AlreadyLoggedInToThisAccountType) << "Bob is a user of his own";
    EXPECT_THAT(service.Log("/users").back(), EndsWith("-> -21"));
    phone.provider->nameToSignIn = "ann";
    // Ann is new to the service, so the single status 500 is what stops her migration. The player
    // stays a guest, and the session just opened at the provider is ended again.
    service.Order("/users status 500 --times 1");
    EXPECT_EQ(Migrate(), GwsLoginFailed);
    EXPECT_TRUE(phone.account->IsInDetachedMode());
    EXPECT_FALSE(phone.provider->IsSessionValid());
    EXPECT_EQ(logins, 0);

    EXPECT_EQ(Migrate(), Success);
    EXPECT_EQ(logins, 1);
    EXPECT_FALSE(phone.guest->IsSessionValid());
    EXPECT_EQ(phone.account->GetCloudUser()->AccountType, "development");
    // The cloud user keeps its id and is merely found under another name, so the visitor's name
    // leads nowhere afterwards.
    EXPECT_EQ(UserAtService(service, "ann")["_id"].ToText(), userId);
    EXPECT_ANY_THROW(UserAtService(service, "visitor"));
    EXPECT_EQ(phone.views.shown.back(), "closed");
}

// Here the service answers 1, which still counts as success, but the former provider's session is
// left open, unlike the guest's after a migration that moves the user.
TEST_F(Accounts, AMigrationThatIsUpToDateKeepsBothLogins)
{
    phone.LogIn("ann");
    phone.guest->nameToSignIn = "visitor";
    EXPECT_EQ(Migrate("guest"), MigrateResult::StateEnum::Success);
    EXPECT_THAT(service.Log("/users").back(), EndsWith("-> 1"));
    EXPECT_TRUE(phone.guest->IsSessionValid() && phone.provider->IsSessionValid());
    EXPECT_FALSE(phone.account->IsInDetachedMode());
}

TEST_F(Accounts, ADeletionLogsOutFirstAndReportsHowFarItCame)
{
    int deletions = 0;
    const Subscription deleted =
        Engine::Cast<AccountModule::Account>(phone.account)->UserDeleted().Subscribe([&] { ++deletions; });
    // The fields tell whether the logout was done, whether the deletion was done, and what went
    // wrong. With nobody logged in both are false and there is no message.
    EXPECT_THAT(Delete(), FieldsAre(false, false, ""));
    phone.LogIn("ann");

    phone.provider->fails = true;
    EXPECT_THAT(Delete(), FieldsAre(false, false, "Logout failed"));
    // The logout comes first, so its failure keeps the deletion from being sent.
    EXPECT_THAT(service.Log("/delete"), IsEmpty());
    phone.provider->fails = false;
    service.Order("/users/v2/delete code -2 --times 1");
    // The player is logged out by now, although the service has refused to delete the user.
    EXPECT_THAT(Delete(), FieldsAre(true, false, "as ordered"));
    EXPECT_EQ(phone.Logged("deleteAccountFailed"), 2);
    EXPECT_EQ(logouts, 1);
    EXPECT_EQ(deletions, 0);
    // A user without a stored level would give 0, so 1 shows that the record is still there with
    // its settings.
    EXPECT_EQ(LevelAtService(service, "ann"), 1);

    phone.LogIn("ann");
    EXPECT_THAT(Delete(), FieldsAre(true, true, ""));
    EXPECT_EQ(phone.Logged("deleteAccountSucceed"), 1);
    EXPECT_EQ(deletions, 1);
    EXPECT_ANY_THROW(UserAtService(service, "ann"));
}

TEST_F(Accounts, ClearingForgetsAllButTheProvidersSession)
{
    phone.LogIn("ann");
    phone.EnsureProfile();
    phone.Run(phone.account->Clear());
    EXPECT_FALSE(phone.account->HasValidCloudDevice() || phone.account->HasValidCloudUser());
    EXPECT_FALSE(phone.account->HasValidProfile());
    EXPECT_TRUE(phone.account->HasValidExternalUser());
    // Clearing drops the user without raising LoggedOut.
    EXPECT_EQ(logouts, 0);
}

TEST_F(AccountMonitors, ALogoutFromOutsideTakesUserAndProfileOnlyWhenItIsTheirProviders)
{
    phone.LogIn("ann");
    phone.EnsureProfile();
    Seen();
    // The player came in through the other provider, so the end of the guest's session must not
    // touch the user.
    phone.guest->EndSessionFromOutside();
    phone.host.Run(0.5f);
    EXPECT_TRUE(phone.account->IsUserLoggedIn());

    phone.provider->EndSessionFromOutside();
    phone.host.Run(0.5f);
    EXPECT_FALSE(phone.account->HasValidCloudUser() || phone.account->HasValidProfile());
    EXPECT_THAT(Seen(), ElementsAre("logged out by the provider: development"));
    // A logout from outside is told through the notification, not through the LoggedOut event.
    EXPECT_EQ(logouts, 0);
}

TEST_F(AccountMonitors, AnExpiredTokenDoesNothingWithoutAUserAndLogsOneOut)
{
    // The refused token meets a login that has no user yet: the provider's session is closed, but
    // there is nobody to notify.
    service.Order("/users/v4 code -13 --times 1");
    EXPECT_FALSE(phone.LogIn("ann"));
    EXPECT_FALSE(phone.provider->IsSessionValid());
    EXPECT_THAT(Seen(), ElementsAre("Logging in", "closed"));

    phone.LogIn("ann");
    service.Order("/users/v4 code -13 --times 1");
    // The same refusal now reaches a user who is logged in, and so leads to a logout and a
    // message.
    phone.Await<UserSynchronization::SynchronizeResult>(
        [this](auto box) { return phone.userRegistrator->CreateOrUpdateUser({}, std::move(box)); });
    EXPECT_FALSE(phone.account->HasValidCloudUser());
    EXPECT_EQ(Seen().back(), "logged out by the provider: development");
}

TEST_F(AccountMonitors, ARefusedSignatureIsToldOnceAndOnlyWhenTheLogoutSucceeds)
{
    phone.LogIn("ann", phone.guest);
    EXPECT_FALSE(phone.LogOut()) << "A detached player has to switch";
    Seen();
    // Given without a number of times, the order holds for both attempts below. The first logout
    // fails at the provider and so isn't told; the second succeeds and is.
    service.Order("/ code -10");
    phone.guest->fails = true;
    phone.EnsureProfile();
    EXPECT_THAT(Seen(), ElementsAre("Logging out", "closed"));

    phone.guest->fails = false;
    phone.EnsureProfile();
    EXPECT_THAT(Seen(), ElementsAre("Logging out", "closed", "logged out by the service: guest"));
    EXPECT_THAT(service.Log("/logout"), ElementsAre(EndsWith("-> -10")));
}

TEST_F(AccountMonitors, AHalfFinishedLoginIsLoggedOutWhileFramesGoOn)
{
    phone.guest->nameToSignIn = "visitor";
    // The guest is signed in at the provider but has no cloud user, which is the half-finished
    // state that the end of the boot has to clear up.
    phone.Run(phone.guest->DoLogin(MakeRef<Succeeded>()));
    // While the guest waits, the clearing up can't finish, yet the host's frames must go on.
    phone.guest->waits = true;
    phone.lifeCycle->BootWasCompleted();
    phone.host.Run(0.1f);
    phone.guest->waits = false;
    phone.host.Run(0.1f);

    EXPECT_FALSE(phone.guest->IsSessionValid());
    EXPECT_THAT(phone.events.Lines(), Contains(AllOf(HasSubstr("PartialDetachedAccountLogin"), HasSubstr("visitor"))));
}

TEST_F(AccountMonitors, ThePassLeavesADetachedPlayersSettingsAlone)
{
    phone.LogIn("visitor", phone.guest);
    phone.ReachLevel(4);
    phone.Pass();
    // A detached player's progress isn't sent to the service; after the migration to Ann the next
    // pass does send it.
    EXPECT_THAT(service.Log("/patch"), IsEmpty());

    phone.provider->nameToSignIn = "ann";
    Migrate();
    phone.ReachLevel(5);
    phone.Pass();
    EXPECT_EQ(LevelAtService(service, "ann"), 5);
}
