/*
 * Checks how the game is put together: first the exact order of its entry systems, then whether
 * the container can deliver what is bound in it. For the second part a game is booted, and a boot
 * component of the test's own is added that keeps the resolver it is given. Through that resolver
 * the test asks for the types of two lists, one without naming a consumer and one in the name of
 * the consumer that is meant to get the type.
 */
#include "analytics/crash/CrashSdkInitializationData.h"
#include "analytics/crash/PlatformAlertViewText.h"
#include "analytics/events/KorvaneAnalyticsConfigurationSystemComposer.h"
#include "analytics/external/AttributionSystemComposer.h"
#include "analytics/transport/KorvaneAnalyticsSystemBuilder.h"
#include "assets/bundles/AutomaticBundleServices.h"
#include "assets/loading/ISystemContentLoader.h"
#include "assets/localization/LocalizationSystemBuilder.h"
#include "assets/localization/StringFormattingOptions.h"
#include "assets/objects/PersistentObjectPoolSystem.h"
#include "assets/objects/SeededRandom.h"
#include "boot/Boot_DI.h"
#include "boot/EntrySystems.h"
#include "composition/IDIInstanceLocator.h"
#include "composition/IDIResolver.h"
#include "economy/purchasing/IGameItemEventProperties.h"
#include "economy/purchasing/IStorePurchaseResolver.h"
#include "engine/types/Types.h"
#include "level/databases/ILevelMetaDataExtractor.h"
#include "level/databases/LevelDatabaseGetterForEditor.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "level/world/IElementsDatabase.h"
#include "meta/mainflow/PlaceholderServices.h"
#include "presentation/canvas/ViewDependencyInjector.h"
#include "runtime/configuration/ConfigurationSystemBuilder.h"
#include "runtime/console/DebugConsole.h"
#include "runtime/constants/IConstantsProvider.h"
#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/GwsCoreSetupData.h"
#include "services/misc/IPushNotification.h"
#include "services/misc/KorvaneRequestSystemBuilder.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using Engine::TypeId;
using Engine::TypeName;

namespace {

/// Systems hear of events in this order, so it doesn't change by accident.
const std::vector<std::string> AllEntrySystems = {
    "KorvaneModules.ApplicationLifeCycle.ApplicationLifeCycleSystemBuilder",
    "KorvaneModules.InstallIdentification.InstallIdSystemBuilder",
    "KorvaneModules.PlayerConsent.PlayerConsentSystemBuilder",
    "KorvaneModules.AppTracking.AppTrackingSystemBuilder",
    "Client.Quarlow.VisualLevelThemeSystem",
    "KorvaneModules.LevelAssetFramework.LevelAssetDatabasesSystem",
    "KorvaneModules.Analytics.KorvaneAnalyticsSystemBuilder",
    "Client.ScreenManagement.ClientUISystemComposer",
    "DebugConsoleSystemBuilder",
    "KorvaneModules.RuntimeConsole.RuntimeConsoleSystemBuilder",
    "KorvaneModules.ViewControllers.ViewControllersSystem",
    "KorvaneModules.InventoryItems.InventorySystemComposer",
    "KorvaneModules.Quarlow.LevelProgressionSystem",
    "Client.Quarlow.INextLevelProxyGetter",
    "KorvaneModules.LevelSessionRunner.LevelSessionRunnerSystem",
    "Client.MainFlow.MainFlowSystemComposer",
    "Client.Quarlow.BoosterProviderSystem",
    "KorvaneModules.Quarlow.BoosterSystem",
    "KorvaneModules.Quarlow.QuarlowLevelPlayingSystem",
    "Client.Quarlow.LevelPreGameBoostersSystem",
    "Client.Quarlow.ClientQuarlowLevelPlayingSystem",
    "Client.TieredPerformance.TieredPerformanceAdapterSystem",
    "Client.TutorialSystemComposer",
    "Client.ViewDependencyInjector",
    "KorvaneModules.HapticFeedback.HapticFeedbackSystem",
    "KorvaneModules.DeviceHapticsPlugin.DeviceHapticsSystemComposer",
    "Client.ViewControllers.ClientViewControllersSystem",
    "KorvaneModules.CrashSdk.CrashSdkSystemBuilder",
    "KorvaneModules.ShopCatalog.ShopCatalogSystemBuilder",
    "Client.CanvasViewButtonBinderSystem",
    "KorvaneModules.IAPPurchasing.IAPPurchasingSystemBuilder",
    "KorvaneModules.Shop.ShopSystem",
    "AttributionSystemComposer",
    "KorvaneModules.Localization.LocalizationSystemBuilder",
    "Client.WinStreak.WinStreakSystem",
    "Client.ClientHapticFeedbackSystem",
    "KorvaneModules.Audio.GameAudioSystemComposer",
    "Client.SettingsButtonController",
    "Client.FirstTimePlaying.IFirstTimePlayingProvider",
    "Client.Quarlow.StatefulParametersSystem",
    "Client.EOC.EndOfContentLoopSystemComposer",
    "Client.CurrentLevelPlayingContextSystem",
    "Client.Quarlow.LevelEventsSystem",
    "Client.Quarlow.InventoryWidgetsSystem",
    "KorvaneModules.CloudConfiguration.CloudConfigurationSystemBuilder",
    "Client.CloudSynchronization.ClientCloudSynchronizableSystem",
    "Client.FTUE.FirstTimeUserExperienceSystemComposer",
    "Code.Client.Audio.HoleAudio.QuarlowAudioComposer",
    "KorvaneModules.ViewTutorials.ViewTutorialsSystemComposer",
    "Client.ViewTutorialsSystem",
    "Client.ViewTutorialsConditionsSystem",
    "KorvaneModules.ExternalAnalytics.ExternalAnalyticsSystemBuilder",
    "KorvaneModules.ExternalAnalyticsProgressionEvents.ExternalAnalyticsProgressionEventsSystemBuilder",
    "Client.ExternalProgressionEventsClient.ExternalAnalyticsProgressionEventsClientSystemComposer",
    "Client.VisualRemindersSystemComposer",
    "Client.Quarlow.BonusLevels.BonusLevelAttemptRunnerSystem",
    "Client.CompletionistSystem",
    "Client.Completionist.PreAttempt.CompletionistPreAttemptRunnerSystem",
};

// These are asked for with Resolve, which is told of no consumer. A type that is meant for a
// single consumer belongs in BoundForOne instead, where the question names both. The order of this
// list doesn't matter, as each type is looked up by itself.
const std::vector<TypeId> BoundForAll = {
    typeid(SharedViewControllers::ISpinnerViewController),
    typeid(ExternalAccountsSynchronization::IUserNotification),
    typeid(ProfileSynchronization::ILogoutNotification),
    typeid(Random::IRandom),
    typeid(PushNotifications::IPushNotification),
    typeid(SystemContentLoader::ISystemContentLoaderConfiguration),
    typeid(KorvaneCloud::GameWebServiceRequest::GwsCoreSetupData),
    typeid(Purchasing::Products::IGameItemEventProperties),
    typeid(Purchasing::IStorePurchaseResolver),
    typeid(LevelSessionRunner::ILevelContextExtractor),
    typeid(CrashReporting::PlatformAlertViewText),
    typeid(CrashSdk::CrashSdkInitializationData),
    typeid(ICameraFade),
    typeid(PersistentObjectPooling::IPersistentPoolsSessionInitializer),
    typeid(LevelAssetFramework::ILevelMetaDataExtractor),
    typeid(LevelAssetFramework::ILevelDatabaseGetterForEditor),
    typeid(AutomaticAssetBundles::AutomaticAssetBundlesParameters),
    typeid(Quarlow::IElementsDatabaseLoader),
    typeid(IInput),
    typeid(RuntimeTools::IKorvaneDateTime),
    typeid(Client::Quarlow::IRetryLevel),
};

/// The consumer, and what it gets.
const std::vector<std::pair<TypeId, TypeId>> BoundForOne = {
    {typeid(KorvaneRequest::KorvaneRequestSystemBuilder), typeid(KorvaneRequest::KorvaneRequestConfiguration)},
    {typeid(AttributionSystemComposer), typeid(AttributionConfig)},
    {typeid(KorvaneAnalyticsConfiguration::KorvaneAnalyticsConfigurationSystemComposer),
        typeid(Configuration::IConfigurationGetterFactory)},
    {typeid(Analytics::KorvaneAnalyticsSystemBuilder), typeid(Analytics::KorvaneAnalyticsData)},
    {typeid(Client::ViewDependencyInjector), typeid(DI::IDIInstanceLocator)},
    {typeid(Localization::LocalizationSystemBuilder), typeid(Localization::StringFormattingOptions)},
};

/// Lets a test ask the container as a system would.
class OpenBoot final : public Boot_DI {
public:
    // Null until ResolveObjects has run. It points at a resolver that this class doesn't own, so
    // it is of use only as long as the container behind it exists.
    IDIResolver* resolver = nullptr;

protected:
    void ResolveObjects(IDIResolver& given) override
    {
        // The override must still do the work of the real boot, or the test would look at a
        // container whose boot has left out its own step. The pointer is set afterwards, so it
        // stays null if that step throws.
        Boot_DI::ResolveObjects(given);
        resolver = &given;
    }
};

} // namespace

TEST(Wiring, TheEntrySystemsStandInTheirOrder)
{
    // Names are compared instead of type ids, so a failure can be read. ElementsAreArray wants the
    // same length and the same order: a new system that isn't added to AllEntrySystems fails the
    // test, and so do two systems that have changed places.
    std::vector<std::string> listed;
    for (const TypeId system : EntrySystems())
        listed.push_back(TypeName(system));
    EXPECT_THAT(listed, testing::ElementsAreArray(AllEntrySystems));
}

TEST(Wiring, EveryBindingReachesThoseItIsMeantFor)
{
    BootedGame game;
    const OpenBoot& boot = Engine::Scene::Create("Boot").AddComponent<OpenBoot>();
    // A frame gives the new boot its chance to resolve. The lines below use boot.resolver without
    // a check for null, so they can't move above this step.
    game.host.Step();

    // The loops expect rather than assert, so one run reports each binding that is missing, by its
    // name, instead of stopping at the first.
    for (const TypeId type : BoundForAll)
        EXPECT_TRUE(boot.resolver->Resolve(type)) << TypeName(type);
    // The pairs hold the consumer first, but the call takes the wanted type first and the consumer
    // second. Both are a TypeId, so the compiler wouldn't notice if they were swapped.
    for (const auto& [consumer, type] : BoundForOne)
        EXPECT_TRUE(boot.resolver->ResolveIntoDependantType(type, consumer)) << TypeName(type);
    // Two generators with one seed agree only while both have drawn equally often. The fresh
    // SeededRandom(0) gives its first number here, so the bound one must be at its first number
    // too. A draw from the same instance earlier in this test would break the comparison.
    EXPECT_EQ(boot.resolver->Resolve<Random::IRandom>()->Range(0, 1000000), Random::SeededRandom(0).Range(0, 1000000));
    EXPECT_EQ(game.Get<Foundation::IConstantsProvider>()->GetConstantValue("GAME_ID"), "quar-low");
}
