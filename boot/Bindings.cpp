#include "analytics/crash/CrashSdkInitializationData.h"
#include "analytics/crash/PlatformAlertViewText.h"
#include "analytics/events/KorvaneAnalyticsConfigurationSystemComposer.h"
#include "analytics/external/AttributionSystemComposer.h"
#include "analytics/transport/KorvaneAnalyticsSystemBuilder.h"
#include "assets/bundles/AutomaticBundleServices.h"
#include "assets/loading/ISystemContentLoader.h"
#include "assets/localization/L.h"
#include "assets/localization/LocalizationSystemBuilder.h"
#include "assets/localization/StringFormattingOptions.h"
#include "assets/objects/SeededRandom.h"
#include "boot/AnalyticsTools.h"
#include "boot/Boot_DI.h"
#include "composition/DIContainer.h"
#include "composition/IDIConfiguration.h"
#include "economy/purchasing/PurchasingMocks.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelDatabaseGetterForEditor.h"
#include "level/session/LevelContextExtractor.h"
#include "level/session/MainRetryLevels.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/PersistentPoolsSessionInitializer.h"
#include "meta/mainflow/PlaceholderServices.h"
#include "presentation/canvas/ViewDependencyInjector.h"
#include "runtime/configuration/ConfigurationSystemBuilder.h"
#include "runtime/console/DebugConsole.h"
#include "runtime/constants/Constants.h"
#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/GwsCoreSetupData.h"
#include "services/misc/KorvaneRequestSystemBuilder.h"
#include "services/misc/MockPushNotification.h"

using namespace KorvaneModules;

namespace {

Ref<CrashReporting::PlatformAlertViewText> UnexpectedErrorText()
{
    using CrashReporting::PlatformAlertViewText;
    return MakeRef<PlatformAlertViewText>([] { return L::Get(PlatformAlertViewText::UnexpectedErrorTitle); },
        [] { return L::Get(PlatformAlertViewText::UnexpectedErrorDescription); }, [] { return L::Get("Ok"); });
}

void BindWebServices(DI::IDIConfiguration& configuration)
{
    using KorvaneCloud::GameWebServiceRequest::GwsCoreSetupData;
    using KorvaneRequest::KorvaneRequestConfiguration;
    const DI::ForClause all = configuration.ForAll();

    all.WhenInjecting<GwsCoreSetupData>().UseObject(MakeRef<GwsCoreSetupData>(GwsCoreSetupData{
        .cloudUrl = Constants::CLOUD_URL,
        .sharedGameSecret = Constants::SHARED_GAME_SECRET,
        .defaultRequestTimeoutInSeconds = 30,
        .interactiveRequestTimeoutInSeconds = 10,
    }));
    configuration.For<KorvaneRequest::KorvaneRequestSystemBuilder>()
        .WhenInjecting<KorvaneRequestConfiguration>()
        .UseObject(MakeRef<KorvaneRequestConfiguration>(KorvaneRequestConfiguration{
            .requestTimeout = 30.0f,
            .interactiveRequestTimeout = 30.0f,
            .pauseRequests = [] { return false; },
            .maxRequests = 2,
        }));
    using AutomaticAssetBundles::AutomaticAssetBundlesParameters;
    all.WhenInjecting<AutomaticAssetBundlesParameters>().UseObject(MakeRef<AutomaticAssetBundlesParameters>(
        Constants::AUTOMATIC_ASSETBUNDLES_HOST.Value(), Constants::AUTOMATIC_ASSETBUNDLES_GAME_NAME.Value()));
    all.WhenInjecting<SystemContentLoader::ISystemContentLoaderConfiguration>().UseObject(
        MakeRef<SystemContentLoader::SystemContentLoaderConfiguration>());
}

void BindAnalytics(DI::IDIConfiguration& configuration)
{
    configuration.For<AttributionSystemComposer>().WhenInjecting<AttributionConfig>().UseObject(
        MakeRef<AttributionConfig>(Constants::ATTRIBUTION_DEV_KEY, Constants::ATTRIBUTION_APP_ID,
            Engine::MediationNetwork::DirectMonetization));
    configuration.For<KorvaneAnalyticsConfiguration::KorvaneAnalyticsConfigurationSystemComposer>()
        .WhenInjecting<Configuration::IConfigurationGetterFactory>()
        .Use<Configuration::ConfigurationSystemBuilder>();
    configuration.For<Analytics::KorvaneAnalyticsSystemBuilder>()
        .WhenInjecting<Analytics::KorvaneAnalyticsData>()
        .UseObject(MakeRef<Analytics::KorvaneAnalyticsData>(Analytics::KorvaneAnalyticsData{
            .AppId = Constants::APP_ID,
            .DisableEventCountLogging = !AnalyticsTools::Switches().countsEvents,
        }));
}

} // namespace

void Boot_DI::ConfigureMocks(IDIConfiguration& configuration)
{
    const DI::ForClause all = configuration.ForAll();
    all.WhenInjecting<SharedViewControllers::ISpinnerViewController>().UseObject(
        MakeRef<Client::Mocks::MockSpinnerViewController>());
    all.WhenInjecting<ExternalAccountsSynchronization::IUserNotification>().UseObject(
        MakeRef<Client::Mocks::MockUserNotification>());
    all.WhenInjecting<ProfileSynchronization::ILogoutNotification>().UseObject(
        MakeRef<Client::Mocks::MockLogoutNotification>());
    all.WhenInjecting<PushNotifications::IPushNotification>().UseObject(MakeRef<Client::Mocks::MockPushNotification>());
    all.WhenInjecting<Purchasing::Products::IGameItemEventProperties>().UseObject(
        MakeRef<Client::Mocks::MockGameItemsEventProperties>());
    all.WhenInjecting<Purchasing::IStorePurchaseResolver>().UseObject(
        MakeRef<Client::Mocks::MockStorePurcahseResolver>());
}

// Settings and small adapters, which the container hands out and doesn't build.
void Boot_DI::ConfigureDI(IDIConfiguration& configuration, DIContainer& container)
{
    const DI::ForClause all = configuration.ForAll();

    ConfigureMocks(configuration);
    BindWebServices(configuration);
    BindAnalytics(configuration);
    all.WhenInjecting<Random::IRandom>().UseObject(MakeRef<Random::SeededRandom>(0));
    all.WhenInjecting<LevelSessionRunner::ILevelContextExtractor>().UseObject(MakeRef<Client::LevelContextExtractor>());
    all.WhenInjecting<CrashReporting::PlatformAlertViewText>().UseObject(UnexpectedErrorText());
    all.WhenInjecting<ICameraFade>().UseObject(MakeRef<CameraFadeForDebugConsole>());
    all.WhenInjecting<PersistentObjectPooling::IPersistentPoolsSessionInitializer>().UseObject(
        MakeRef<Client::Quarlow::PersistentPoolsSessionInitializer>());
    all.WhenInjecting<Quarlow::IElementsDatabaseLoader>().UseObject(MakeRef<Client::Quarlow::ElementsDatabaseLoader>());
    all.WhenInjecting<IInput>().UseObject(MakeRef<DebugConsoleInputImplementation>());
    all.WhenInjecting<RuntimeTools::IKorvaneDateTime>().UseObject(MakeRef<RuntimeTools::KorvaneDateTime>());
    all.WhenInjecting<LevelAssetFramework::ILevelMetaDataExtractor>().UseObject(
        MakeRef<Client::LevelAssetDatabase::CustomMetaDataExtractor>());
    all.WhenInjecting<LevelAssetFramework::ILevelDatabaseGetterForEditor>().UseObject(
        MakeRef<Client::LevelAssetDatabase::LevelDatabaseGetterForEditor>());
    all.WhenInjecting<Client::Quarlow::IRetryLevel>().UseObject(retryLevel);
    all.WhenInjecting<CrashSdk::CrashSdkInitializationData>().UseObject(MakeRef<CrashSdk::CrashSdkInitializationData>(
        Constants::GAME_ID, Constants::CRASH_ATTACHMENTS_URL, Constants::HMAC_SIGNATURE_SECRET));
    configuration.For<Localization::LocalizationSystemBuilder>()
        .WhenInjecting<Localization::StringFormattingOptions>()
        .UseObject(MakeRef<Localization::StringFormattingOptions>());
    configuration.For<Client::ViewDependencyInjector>().WhenInjecting<DI::IDIInstanceLocator>().UseObject(
        container.InstanceLocator());
}
