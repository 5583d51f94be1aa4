#pragma once

#include "services/accounts/DevelopmentAccount.h"
#include "services/accounts/ExternalAccountsSynchronizationConfiguration.h"
#include "services/accounts/IAccount.h"
#include "services/accounts/IExternalAccountRepository.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "tests/support/CloudClient.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/PackageLog.h"
#include "tests/support/TestService.h"

/// One run of accounts and settings, wired as in the game, on a device whose state lasts as long as the service.
/// There is one at a time. It ends as if killed, with whatever `Save` has written.
///
///     PlayersDevice phone(service, "phone");
///     phone.LogIn("ann");
class PlayersDevice {
public:
    template <class T> using Ref = Engine::Ref<T>;
    using Provider = KorvaneModules::ExternalAccountsSynchronization::DevelopmentAccount;

    /// All that would be shown to the player.
    struct Views {
        /// "Logging in", "closed", "logged out by the service: guest", ...
        std::vector<std::string> shown;
        KorvaneModules::UserSettings::LoginPickResult pick = KorvaneModules::UserSettings::LoginPickResult::Cancel;
    };

    PlayersDevice(const TestService& service, const std::string& name, const std::string& versionName = "1.0.0");

    /// Until it has ended, and a little longer for what it has started.
    void Run(Fibers::Routine routine);
    /// Gives what the routine has left in its box.
    template <class T, class MakeRoutine> T Await(const MakeRoutine& makeRoutine)
    {
        const auto box = Engine::MakeRef<Fibers::EnumeratorResult<T>>();
        Run(makeRoutine(box));
        return box->value;
    }
    /// With `provider` unless another is given.
    bool LogIn(const std::string& name, Ref<Provider> with = nullptr);
    bool LogOut(const KorvaneModules::AccountModule::LogoutOptions& options = {});
    KorvaneModules::AccountModule::Models::DeleteUserResponse DeleteUser()
    {
        using Response = KorvaneModules::AccountModule::Models::DeleteUserResponse;
        return Await<Response>([this](const auto& box) { return account->DeleteUser(box); });
    }
    Ref<KorvaneModules::ProfileSynchronization::IProfile> EnsureProfile();
    /// With its delivery.
    void Pass();
    /// The routine stands still, as a pass does during a level, once a request with that path is out. The answer
    /// has come when this returns.
    std::unique_ptr<Fibers::Fiber> HoldAt(const std::string& path, Fibers::Routine routine);
    /// To its end.
    void Resume(Fibers::Fiber& held);
    /// Without the delivery.
    Fibers::Routine PassRoutine() const;
    void Deliver();

    int Level() const;
    /// And saves.
    void ReachLevel(int number);
    void Save();
    /// The times that an event of this name was logged.
    int Logged(const std::string& eventName) const;

    Engine::TestHost host;
    PackageLog log;
    CloudClient cloud;
    LoggedEvents events;
    Views views;
    /// Names and values for services that are not ours.
    std::vector<std::string> tracked;
    /// Once a request whose path begins like this is out, no frame is run any more.
    std::string killedAt;

    /// Enables the two providers.
    Ref<KorvaneModules::ExternalAccountsSynchronization::ExternalAccountsSynchronizationConfiguration> accountTypes;
    Ref<Provider> provider;
    /// Detached, of the type "guest".
    Ref<Provider> guest;
    Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycle;
    Ref<KorvaneModules::ExternalAccountsSynchronization::IExternalAccountRegistry> registry;
    Ref<KorvaneModules::ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts;
    Ref<KorvaneModules::UserSynchronization::IUserRegistrator> userRegistrator;
    Ref<KorvaneModules::UserSynchronization::IUserState> userState;
    Ref<KorvaneModules::ProfileSynchronization::IPublicDataProvider> publicData;
    Ref<KorvaneModules::AccountModule::IAccount> account;
    Ref<KorvaneModules::UserSettings::UserSettingsSystem> settings;

private:
    bool isKilled = false;
    Ref<KorvaneModules::Foundation::ISystem> accountSystem;
    Engine::Subscription requestStarted;
};

/// What `./service user NAME` prints.
JsonTable UserAtService(const TestService& service, const std::string& name);
/// The level number in that user's document.
int LevelAtService(const TestService& service, const std::string& name);
