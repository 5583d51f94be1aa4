/*
 * Builds the settings system and ties its parts together. The store comes first: its storage is
 * migrated, then its settings are loaded. After that the cloud synchroniser receives the store in
 * several roles, along with the request runners, the selector and the compatibility handler. The
 * finished system publishes the store, the synchroniser, the getter factory and the status, and
 * registers a synchronizable last, once all it reaches is in place.
 */
#include "services/settings/UserSettingsSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/internal/AccountMonitor.h"
#include "services/settings/internal/KorvanePlayerPrefsStorage.h"
#include "services/settings/internal/MigrationHandler.h"
#include "services/settings/internal/UserSettingsCloudSynchronizer.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::UserSettings {

using AccountModule::IAccount;
using Analytics::Interfaces::IAnalytics;
using ApplicationLifeCycle::IApplicationLifeCycleEvents;
using CloudSynchronization::ICloudSynchronizer;
using KorvaneCloud::Api::IRequestFactory;
using SystemInfoHelperModule::ISystemInfo;

void UserSettingsSystem::Describe(TypeDescription<UserSettingsSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&UserSettingsSystem::userSettings>("userSettings")
        .Gives<&UserSettingsSystem::userSettingsCloudSynchronizer>("userSettingsCloudSynchronizer")
        .Gives<&UserSettingsSystem::userSettingsGetterFactory>("userSettingsGetterFactory")
        .Gives<&UserSettingsSystem::userSettingsStatus>("userSettingsStatus");
}

UserSettingsSystemBuilder::UserSettingsSystemBuilder(Ref<IRequestFactory> requestFactory, Ref<IAccount> account,
    Ref<IApplicationLifeCycleEvents> lifeCycle, Ref<ICloudSynchronizer> cloudSynchronizer,
    Ref<UserSettingsInitializationData> initializationData, Ref<IUserSettingsProvider> hooks,
    Ref<ISystemInfo> systemInfo, Ref<IAnalytics> analytics)
    : requestFactory(std::move(requestFactory))
    , account(std::move(account))
    , lifeCycle(std::move(lifeCycle))
    , cloudSynchronizer(std::move(cloudSynchronizer))
    , initializationData(std::move(initializationData))
    , hooks(std::move(hooks))
    , systemInfo(std::move(systemInfo))
    , analytics(std::move(analytics))
{
}

Ref<Foundation::ISystem> UserSettingsSystemBuilder::Build()
{
    // One instance serves as blocker, compatibility check, published status and partner of the
    // account monitor, so they all share the same state.
    const auto compatibility = MakeRef<CompatibilityHandler>(hooks, systemInfo, *lifeCycle);
    const auto userStore = MakeRef<UserStore>();
    // Made empty, because the store takes it in its constructor while its own parts need the
    // store. Until InjectDependencies it has to bear no more than the subscription that Initialize
    // makes.
    const auto synchronizer = MakeRef<UserSettingsCloudSynchronizer>();
    // The initialization data is copied, so the builder keeps its own. The temporary provider
    // repository may go after this call, as the store holds on only to what GetAll returned.
    const Ref<Korvane::UserSettingsManager> store = BuildStore(SettingsProviderUtilities(), *initializationData,
        MakeRef<Validation::ProductionUserSettingsValidation>(), synchronizer);

    // The store is passed on as a plain reference or pointer throughout: it owns the synchroniser,
    // and a counted reference back would form a circle that is never freed.
    synchronizer->InjectDependencies({
        .patchRequestRunner = MakeRef<PatchRequestRunner>(*store, *store, requestFactory),
        .createRequestRunner = MakeRef<CreateRequestRunner>(*store, *store, requestFactory),
        .getRequestRunner = MakeRef<GetRequestRunner>(*store, *lifeCycle, requestFactory),
        .dataMerger = &*store,
        .synchronizationBlocker = compatibility,
        .userStore = userStore,
        .userSettingsSelector = MakeRef<UserSettingsSelector>(
            *store, account, *store, userStore, hooks, MakeRef<RuntimeTools::EngineApplication>(), analytics),
        .cloudDataCache = &*store,
        .compatibility = compatibility,
        .account = account,
    });

    const auto system = MakeRef<UserSettingsSystem>();
    system->userSettings = store;
    // Whoever holds the synchroniser keeps the store alive that it refers to.
    system->userSettingsCloudSynchronizer = Engine::PartOf(store, *synchronizer);
    // The factory and the getters it makes share ownership of the store, so a getter stays usable
    // even after the system is gone.
    system->userSettingsGetterFactory = MakeRef<::Shared::UserSettings::Module::UserSettingsGetterFactory>(store);
    system->userSettingsStatus = compatibility;
    system->accountMonitor = MakeRef<AccountMonitor>(*account, store, userStore, compatibility);
    // Registered only after the dependencies are injected, so that no synchronisation can start on
    // an incomplete synchroniser. The registered object also keeps the store alive.
    cloudSynchronizer->RegisterCloudSynchronizable(
        MakeRef<UserSettingsSynchronizer>(system->userSettingsCloudSynchronizer), 0);
    return system;
}

Ref<Korvane::UserSettingsManager> UserSettingsSystemBuilder::BuildStore(const ISettingsProviderRepository& providers,
    UserSettingsInitializationData initializationData, Ref<Validation::IUserSettingsDataValidation> dataValidation,
    Ref<IUserSettingsCloudSynchronizer> synchronizer)
{
    // The store puts this number into each full table under "_settingsVersion".
    constexpr int dataVersion = 0;
    // Shared by the migrations and the store, so that the store reads what the migrations wrote.
    const auto storage = MakeRef<KorvanePlayerPrefsStorage>();
    const auto store = MakeRef<Korvane::UserSettingsManager>(dataVersion, std::move(synchronizer),
        std::move(dataValidation), storage, providers, std::move(initializationData));
    // Must precede Initialize, which looks only for entries of single providers: a player whose
    // settings still lie in the older tables would be taken for a new one and given the default
    // settings.
    MigrationHandler::RunMigrations(*store, *storage);
    store->Initialize();
    return store;
}

void UserSettingsSystemBuilder::Describe(TypeDescription<UserSettingsSystemBuilder>& type)
{
    // The names stand in the order of the types, which is that of the constructor's parameters;
    // change all three together.
    type.Is<Foundation::ISystemBuilder>()
        .Built<IRequestFactory, IAccount, IApplicationLifeCycleEvents, ICloudSynchronizer,
            UserSettingsInitializationData, IUserSettingsProvider, ISystemInfo, IAnalytics>("requestFactory", "account",
            "applicationLifeCycleEvents", "cloudSynchronizer", "initializationData", "userSettingsProvider",
            "systemInfo", "analytics");
}

} // namespace KorvaneModules::UserSettings
