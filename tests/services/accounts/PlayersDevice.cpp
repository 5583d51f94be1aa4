/*
 * Builds the account, profile and settings systems of one simulated device on a shared test
 * service, with views and tracking replaced by doubles that write down what they are told. The
 * tests act through its methods, which step the host until a routine ends. A pass has two halves,
 * the synchronizing routine and the delivery of its data, which can be run apart. Once a request
 * matches killedAt the device counts as killed: running, delivering and saving then do nothing, as
 * if the game had died at that point. The functions at the end ask the service itself what it has
 * stored.
 */
#include "tests/services/accounts/PlayersDevice.h"

#include "engine/device/DeviceFacts.h"
#include "engine/storage/Preferences.h"
#include "level/progression/LevelProgression.h"
#include "runtime/device/SystemInfoHelperSystemBuilder.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "services/accounts/AccountSystemBuilder.h"
#include "services/accounts/ExternalAccountsSynchronizationSystemBuilder.h"
#include "services/accounts/ProfileSynchronizationSystemBuilder.h"
#include "services/sync/UserSynchronizationSystemBuilder.h"

#include <algorithm>
#include <fmt/format.h>

using namespace KorvaneModules;
using namespace KorvaneModules::ExternalAccountsSynchronization;
using Engine::Cast;
using Fibers::EnumeratorResult;
using Fibers::Routine;

namespace {

// Adds no behaviour: implementing IDetachedAccount is what marks it as a detached account.
struct GuestAccount final : DevelopmentAccount, IDetachedAccount {
    using DevelopmentAccount::DevelopmentAccount;
};

// One double stands in for four interfaces, so that whatever the player would see lands in one
// list in the order it happened. Closing a spinner is noted as "closed".
struct NotedViews final : SharedViewControllers::ISpinnerViewController,
                          IUserNotification,
                          ProfileSynchronization::ILogoutNotification,
                          UserSettings::IUserSettingsProvider {
    explicit NotedViews(PlayersDevice::Views& views)
        : views(views)
    {
    }

    void ShowView(std::string_view message) override { views.shown.emplace_back(message); }
    void UpdateMessage(std::string_view message) override { ShowView(message); }
    void CloseView() override { ShowView("closed"); }
    Routine NotifyUserLogoutFromUnsupportedAccountType() override
    {
        ShowView("unsupported");
        co_return;
    }
    void NotifyUserLoggedOutNatively(std::string_view accountType) override
    {
        ShowView(fmt::format("logged out by the provider: {}", accountType));
    }
    void NotifyUserLoggedOutFromGws(std::string_view accountType) override
    {
        ShowView(fmt::format("logged out by the service: {}", accountType));
    }
    void ShowIncompatibilityInfo(const std::optional<std::string>& version) override
    {
        ShowView("update to " + version.value_or("any"));
    }
    Routine ShowApplicationQuitView() override
    {
        ShowView("quitting");
        co_return;
    }
    Routine ChooseUserSettingsForUserSwitch(
        JsonTable, JsonTable, Ref<EnumeratorResult<UserSettings::LoginPickResult>> result) override
    {
        ShowView("choose");
        // Answers a frame later, so that callers have to wait for the choice; the pick is read
        // after that frame, not when the question is asked.
        co_yield Fibers::NextFrame;
        result->value = views.pick;
    }

    PlayersDevice::Views& views;
};

struct NotedTracking final : ExternalAnalytics::IExternalAnalytics {
    explicit NotedTracking(std::vector<std::string>& tracked)
        : tracked(tracked)
    {
    }

    void RegisterListener(Ref<ExternalAnalytics::IExternalAnalyticsListener>) override { }
    void Track(const std::string& eventName, const ExternalAnalytics::TrackedValue& value) override
    {
        // Expects a string: std::get throws for a value of another type.
        tracked.push_back(eventName + " " + std::get<std::string>(value));
    }

    std::vector<std::string>& tracked;
};

// Hands out the one module whatever type is asked for, so it suits only a builder that needs a
// single configuration.
struct OneModule final : Configuration::IConfigurationGetterFactory {
    struct Repository final : Configuration::IConfigurationRepositoryGetter {
        Engine::AnyRef FindConfig(Engine::TypeId) const override { return module; }
        Engine::AnyRef module;
    };

    explicit OneModule(Engine::AnyRef module) { repository->module = std::move(module); }
    Ref<Configuration::IConfigurationRepositoryGetter> RepositoryGetter() const override { return repository; }

    Ref<Repository> repository = MakeRef<Repository>();
};

// Returns the host so that it can be used in the constructor's initialiser list: the version has
// to be set before the cloud is built.
Engine::TestHost& WithVersion(Engine::TestHost& host, const std::string& versionName)
{
    Engine::DeviceFacts facts = Engine::DeviceFacts::Current();
    facts.versionName = versionName;
    Engine::DeviceFacts::Set(facts);
    return host;
}

} // namespace

PlayersDevice::PlayersDevice(const TestService& service, const std::string& name, const std::string& versionName)
    : host({.home = service.Home() + "/" + name})
    , cloud(WithVersion(host, versionName))
    , events(*cloud.analytics)
    , accountTypes(MakeRef<ExternalAccountsSynchronizationConfiguration>())
    , provider(MakeRef<DevelopmentAccount>())
    , guest(MakeRef<GuestAccount>("guest"))
{
    using namespace ApplicationLifeCycle;
    using namespace ProfileSynchronization;
    using namespace SystemInfoHelperModule;
    using namespace UserSynchronization;

    const auto noted = MakeRef<NotedViews>(views);
    // The same synchronizer goes to the user, profile, account and settings builders, which is why
    // one pass covers them all.
    const auto pass = cloud.passes->cloudSynchronizer;
    // The configuration object is shared with the external accounts, so a test can change the
    // types later and have the change count.
    accountTypes->AccountTypeConfigurations = {{"development", true}, {"guest", true}};
    lifeCycle = Cast<ApplicationLifeCycleSystemBuilder::System>(ApplicationLifeCycleSystemBuilder().Build())
                    ->applicationLifeCycleEvents;

    ExternalAccountsSynchronizationSystemBuilder externalBuilder(
        cloud.analytics, MakeRef<NotedTracking>(tracked), MakeRef<OneModule>(accountTypes));
    const auto external = Cast<ExternalAccountsSynchronizationSystem>(externalBuilder.Build());
    registry = external->externalAccountRegistry;
    externalAccounts = external->externalAccountRepository;
    registry->RegisterExternalAccount(guest);
    registry->RegisterExternalAccount(provider);

    UserSynchronizationSystemBuilder userBuilder(cloud.requests, pass, cloud.core->authenticationProviderRepository,
        cloud.core->contextDecorator, externalAccounts, noted, cloud.analytics);
    const auto user = Cast<UserSynchronizationSystem>(userBuilder.Build());
    userRegistrator = user->userRegistrator;
    userState = user->userState;

    ProfileSynchronizationSystemBuilder profileBuilder(pass, cloud.requests, cloud.analytics);
    const auto profile = Cast<ProfileSynchronizationSystem>(profileBuilder.Build());
    publicData = profile->PublicDataProvider;

    AccountModule::AccountSystemBuilder accountBuilder(externalAccounts, noted, userRegistrator, userState,
        user->userCache, user->userEvents, cloud.device->deviceCache, cloud.device->deviceState,
        cloud.device->deviceRegistrator, profile->ProfileAccess, user->UserDeletion, cloud.analytics, noted,
        cloud.core->cloudRequestRunner, lifeCycle, pass);
    accountSystem = accountBuilder.Build();
    account = Cast<AccountModule::AccountSystem>(accountSystem)->account;

    UserSettings::UserSettingsSystemBuilder settingsBuilder(cloud.requests, account, lifeCycle, pass,
        MakeRef<UserSettings::UserSettingsInitializationData>(), noted,
        Cast<SystemInfoSystem>(SystemInfoHelperSystemBuilder().Build())->systemInfo, cloud.analytics);
    settings = Cast<UserSettings::UserSettingsSystem>(settingsBuilder.Build());

    requestStarted = cloud.core->cloudRequestRunner->OnRequestStarted().Subscribe([this](const auto& request) {
        // Once set, the flag stays set, whatever requests follow. An empty killedAt is ruled out
        // first because find would match it in any address.
        isKilled |= !killedAt.empty() && request.Url.find(killedAt) != std::string::npos;
    });
}

// Steps the host until the routine ends or the device is killed, and throws if neither happens
// within 120 seconds. A killed device starts nothing.
void PlayersDevice::Run(Routine routine)
{
    if (isKilled)
        return;
    const Fibers::Fiber fiber(std::move(routine));
    if (!host.RunUntil([&] { return isKilled || fiber.IsTerminated(); }, 120.0f))
        throw std::runtime_error("The routine doesn't end: " + fiber.ToString());
    // Half a second more lets things that the routine has set off come to their end, and a kill
    // among them is still noticed. A pass therefore takes at least this long.
    host.RunUntil([this] { return isKilled; }, 0.5f);
    if (isKilled)
        Engine::WebRequest::AwaitAnswers(); // The service does its work; the game never hears of it.
}

bool PlayersDevice::LogIn(const std::string& name, Ref<Provider> with)
{
    // Without a provider given, the development account is used.
    with = with ? with : provider;
    with->nameToSignIn = name;
    return Await<bool>([&](auto box) { return account->DoLogin(with->AccountType(), std::move(box)); });
}

bool PlayersDevice::LogOut(const AccountModule::LogoutOptions& options)
{
    return Await<bool>([&](auto box) { return account->DoLogout(std::move(box), options); });
}

Ref<ProfileSynchronization::IProfile> PlayersDevice::EnsureProfile()
{
    return Await<Ref<ProfileSynchronization::IProfile>>(
        [this](auto box) { return account->EnsureProfileExists(std::move(box)); });
}

// Waits for the synchronizing to end before it delivers, so the answers are there when the data is
// handed out.
void PlayersDevice::Pass()
{
    Run(PassRoutine());
    Deliver();
}

// Creates the routine without running it; a test can run it alone, hold it at a request, and
// deliver later or not at all.
Routine PlayersDevice::PassRoutine() const
{
    return cloud.passes->cloudSynchronizer->Synchronize(MakeRef<EnumeratorResult<bool>>(), true);
}

void PlayersDevice::Deliver()
{
    if (!isKilled)
        cloud.passes->cloudSynchronizableDataDistributor->Deliver();
}

// Steps the routine until a request to the path has started, then leaves it suspended and hands it
// to the caller. Ending without such a request is an error, since the test would otherwise check
// nothing.
std::unique_ptr<Fibers::Fiber> PlayersDevice::HoldAt(const std::string& path, Routine routine)
{
    bool isOut = false;
    // Refers to a local flag, which is fine because the subscription ends with this function.
    const Subscription watching = cloud.core->cloudRequestRunner->OnRequestStarted().Subscribe(
        [&](const auto& request) { isOut |= request.Url.find(path) != std::string::npos; });
    // In the manual bucket the host's frames don't move the fiber, just the calls to its Step.
    auto held = std::make_unique<Fibers::Fiber>(std::move(routine), Fibers::FiberBucket::Manual);
    while (!isOut) {
        if (!held->Step())
            throw std::runtime_error("The routine has ended without a request to " + path);
        host.Step();
    }
    // Time enough for the answer to arrive while the routine can't react to it yet.
    host.Run(0.5f);
    return held;
}

// Steps fiber and host by turns until the fiber has ended, since the manual fiber doesn't move
// with the frames.
void PlayersDevice::Resume(Fibers::Fiber& held)
{
    while (held.Step())
        host.Step();
}

int PlayersDevice::Level() const
{
    return Quarlow::LevelProgressionGetter(settings->userSettings).Get()->MainLevelNumber();
}

// Sets the next level to play and saves at once, so that a restart finds it. A killed device
// changes nothing.
void PlayersDevice::ReachLevel(int number)
{
    if (isKilled)
        return;
    Quarlow::LevelProgressionGetter(settings->userSettings).Get()->SetNextLevelToPlay(number);
    Save();
}

void PlayersDevice::Save()
{
    if (isKilled)
        return;
    // Pending settings are written first; the other way round they would miss the save of the
    // preferences.
    Cast<Korvane::UserSettingsManager>(settings->userSettings)->WriteIfPending();
    Engine::Preferences::Save();
}

int PlayersDevice::Logged(const std::string& eventName) const
{
    return static_cast<int>(std::ranges::count(events.Names(), eventName));
}

// Throws when the service gives no table for the name, which the tests use to show that a user is
// gone.
JsonTable UserAtService(const TestService& service, const std::string& name)
{
    return hashtableFromJson(service.Run({"user", name})).value();
}

// Walks down the nested tables key by key. A missing table or key leaves an empty value, which
// stays empty to the end and gives 0. The service counts levels from zero, so a stored 4 comes
// back as 5.
int LevelAtService(const TestService& service, const std::string& name)
{
    JsonValue value = UserAtService(service, name);
    for (const char* key : {"settings", "privateSettings", "qllp", "mli"})
        value = value.As<JsonTable>() ? JsonValue((*value.As<JsonTable>())[key]) : JsonValue();
    return static_cast<int>(value.Number().value_or(-1)) + 1;
}
