/*
 * Gives the types with which the boot starts building the game, as one fixed list that depends on
 * no state and is made anew at each call. The container does the building; here only type ids are
 * named, and no system is created or touched. Most entries are systems, builders or composers, but
 * an interface can stand here as well, as INextLevelProxyGetter and IFirstTimePlayingProvider do,
 * and is then asked for like the rest. The headers above are needed in full, because typeid takes
 * only a class whose definition is known.
 */
#include "boot/EntrySystems.h"

#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "analytics/external/AttributionSystemComposer.h"
#include "analytics/external/ExternalAnalyticsProgressionEventsClientSystemComposer.h"
#include "analytics/external/ExternalAnalyticsProgressionEventsSystemBuilder.h"
#include "analytics/external/ExternalAnalyticsSystemBuilder.h"
#include "analytics/funnel/FirstTimeUserExperienceSystemComposer.h"
#include "analytics/tracking/AppTrackingSystemBuilder.h"
#include "analytics/transport/KorvaneAnalyticsSystemBuilder.h"
#include "assets/localization/LocalizationSystemBuilder.h"
#include "content/ground/VisualLevelThemeSystem.h"
#include "economy/iap/IAPPurchasingSystemBuilder.h"
#include "economy/inventory/InventorySystemComposer.h"
#include "economy/shop/ShopCatalogSystemBuilder.h"
#include "economy/shop/ShopSystem.h"
#include "level/boosters/BoosterProvider.h"
#include "level/boosters/BoosterSystem.h"
#include "level/databases/LevelAssetDatabasesSystem.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/BonusLevelPreAttemptRunner.h"
#include "level/runner/ClientQuarlowLevelPlayingSystem.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "level/session/LevelEventsSystem.h"
#include "level/session/LevelSessionRunner.h"
#include "level/session/StatefulParametersSystem.h"
#include "level/world/QuarlowLevelPlayingSystem.h"
#include "meta/features/completionist/CompletionistPreAttemptRunner.h"
#include "meta/features/completionist/CompletionistSystem.h"
#include "meta/features/winstreak/WinStreakSystem.h"
#include "meta/hud/InventoryWidgetsSystem.h"
#include "meta/levelflow/ClientViewControllersSystem.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/levelflow/SettingsButton.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"
#include "meta/mainflow/MainFlowSystemComposer.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/audio/GameAudioSystemComposer.h"
#include "presentation/audio/QuarlowAudioComposer.h"
#include "presentation/canvas/ViewDependencyInjector.h"
#include "presentation/elements/CanvasViewButtonBinderSystem.h"
#include "presentation/haptics/ClientHapticFeedbackSystem.h"
#include "presentation/haptics/DeviceHapticsSystemComposer.h"
#include "presentation/haptics/HapticFeedbackSystem.h"
#include "presentation/screens/ClientUISystemComposer.h"
#include "presentation/screens/PlayerConsentSystemBuilder.h"
#include "presentation/screens/ViewControllersSystem.h"
#include "presentation/tutorials/components/TutorialSystemComposer.h"
#include "presentation/tutorials/content/ViewTutorialsConditionsSystem.h"
#include "presentation/tutorials/content/ViewTutorialsSystem.h"
#include "presentation/tutorials/views/ViewTutorialsSystemComposer.h"
#include "runtime/configuration/CloudConfigurationSystemBuilder.h"
#include "runtime/console/DebugConsole.h"
#include "runtime/console/RuntimeConsole.h"
#include "runtime/device/TieredPerformanceAdapterSystem.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "services/cloud/InstallIdSystemBuilder.h"
#include "services/sync/ClientCloudSynchronizableSystem.h"

// Systems subscribe and register while they are built, so this is also the order in which they hear of events.
std::vector<Engine::TypeId> EntrySystems()
{
    // Moving a line can change behaviour though everything still builds. If WinStreakSystem and
    // CompletionistSystem listen to the same event, the first hears it earlier, because it stands
    // further up. A place is no exact moment, though: an entry that an earlier one needs can be
    // built ahead of its turn, together with that one. A new system belongs behind those whose
    // reaction it relies on. It needs a line only if it must exist without being needed by another
    // entry, and a line taken out leaves its system unbuilt unless something else asks for it.
    return {
        typeid(KorvaneModules::ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder),
        typeid(KorvaneModules::InstallIdentification::InstallIdSystemBuilder),
        typeid(KorvaneModules::PlayerConsent::PlayerConsentSystemBuilder),
        typeid(KorvaneModules::AppTracking::AppTrackingSystemBuilder),
        typeid(Client::Quarlow::VisualLevelThemeSystem),
        typeid(KorvaneModules::LevelAssetFramework::LevelAssetDatabasesSystem),
        typeid(KorvaneModules::Analytics::KorvaneAnalyticsSystemBuilder),
        typeid(Client::ScreenManagement::ClientUISystemComposer),
        typeid(DebugConsoleSystemBuilder),
        typeid(KorvaneModules::RuntimeConsole::RuntimeConsoleSystemBuilder),
        typeid(KorvaneModules::ViewControllers::ViewControllersSystem),
        typeid(KorvaneModules::InventoryItems::InventorySystemComposer),
        typeid(KorvaneModules::Quarlow::LevelProgressionSystem),
        typeid(Client::Quarlow::INextLevelProxyGetter),
        typeid(KorvaneModules::LevelSessionRunner::LevelSessionRunnerSystem),
        typeid(Client::MainFlow::MainFlowSystemComposer),
        typeid(Client::Quarlow::BoosterProviderSystem),
        typeid(KorvaneModules::Quarlow::BoosterSystem),
        typeid(KorvaneModules::Quarlow::QuarlowLevelPlayingSystem),
        typeid(Client::Quarlow::LevelPreGameBoostersSystem),
        typeid(Client::Quarlow::ClientQuarlowLevelPlayingSystem),
        typeid(Client::TieredPerformance::TieredPerformanceAdapterSystem),
        typeid(Client::TutorialSystemComposer),
        typeid(Client::ViewDependencyInjector),
        typeid(KorvaneModules::HapticFeedback::HapticFeedbackSystem),
        typeid(KorvaneModules::DeviceHapticsPlugin::DeviceHapticsSystemComposer),
        typeid(Client::ViewControllers::ClientViewControllersSystem),
        typeid(KorvaneModules::CrashSdk::CrashSdkSystemBuilder),
        typeid(KorvaneModules::ShopCatalog::ShopCatalogSystemBuilder),
        typeid(Client::CanvasViewButtonBinderSystem),
        typeid(KorvaneModules::IAPPurchasing::IAPPurchasingSystemBuilder),
        typeid(KorvaneModules::Shop::ShopSystem),
        typeid(AttributionSystemComposer),
        typeid(KorvaneModules::Localization::LocalizationSystemBuilder),
        typeid(Client::WinStreak::WinStreakSystem),
        typeid(Client::ClientHapticFeedbackSystem),
        typeid(KorvaneModules::Audio::GameAudioSystemComposer),
        typeid(Client::SettingsButtonController),
        typeid(Client::FirstTimePlaying::IFirstTimePlayingProvider),
        typeid(Client::Quarlow::StatefulParametersSystem),
        typeid(Client::EOC::EndOfContentLoopSystemComposer),
        typeid(Client::CurrentLevelPlayingContextSystem),
        typeid(Client::Quarlow::LevelEventsSystem),
        typeid(Client::Quarlow::InventoryWidgetsSystem),
        typeid(KorvaneModules::CloudConfiguration::CloudConfigurationSystemBuilder),
        typeid(Client::CloudSynchronization::ClientCloudSynchronizableSystem),
        typeid(Client::FTUE::FirstTimeUserExperienceSystemComposer),
        typeid(Code::Client::Audio::HoleAudio::QuarlowAudioComposer),
        typeid(KorvaneModules::ViewTutorials::ViewTutorialsSystemComposer),
        typeid(Client::ViewTutorialsSystem),
        typeid(Client::ViewTutorialsConditionsSystem),
        typeid(KorvaneModules::ExternalAnalytics::ExternalAnalyticsSystemBuilder),
        typeid(KorvaneModules::ExternalAnalyticsProgressionEvents::ExternalAnalyticsProgressionEventsSystemBuilder),
        typeid(Client::ExternalProgressionEventsClient::ExternalAnalyticsProgressionEventsClientSystemComposer),
        typeid(Client::VisualRemindersSystemComposer),
        typeid(Client::Quarlow::BonusLevels::BonusLevelAttemptRunnerSystem),
        typeid(Client::CompletionistSystem),
        typeid(Client::Completionist::PreAttempt::CompletionistPreAttemptRunnerSystem),
    };
}
