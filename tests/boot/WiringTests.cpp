#include "analytics/crash/CrashSdkInitializationData.h"
#include "analytics/crash/PlatformAlertViewText.h"
#include "assets/bundles/AutomaticBundleServices.h"
#include "assets/loading/ISystemContentLoader.h"
#include "assets/localization/StringFormattingOptions.h"
#include "assets/objects/PersistentObjectPoolSystem.h"
#include "assets/objects/SeededRandom.h"
#include "boot/Boot_DI.h"
#include "boot/EntrySystems.h"
#include "composition/IDIResolver.h"
#include "economy/purchasing/IGameItemEventProperties.h"
#include "economy/purchasing/IStorePurchaseResolver.h"
#include "engine/storage/Files.h"
#include "engine/types/Types.h"
#include "level/databases/ILevelMetaDataExtractor.h"
#include "level/databases/LevelDatabaseGetterForEditor.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "level/world/IElementsDatabase.h"
#include "meta/mainflow/PlaceholderServices.h"
#include "runtime/console/DebugConsole.h"
#include "runtime/constants/IConstantsProvider.h"
#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/GwsCoreSetupData.h"
#include "services/misc/IKorvaneRequest.h"
#include "services/misc/IPushNotification.h"
#include "tests/boot/Rooms.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using Engine::TypeId;
using Engine::TypeName;
using Engine::Types;

namespace {

/// Every entry system that the game is going to have, in its final order.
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

/// Written, but what they need is not.
const std::vector<std::string> Waiting = {};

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
    typeid(Localization::StringFormattingOptions),
};

/// By the class that is bound or, where that is an old one, by the class that it is bound for.
const std::vector<std::string> MissingBindings = {};

/// What is bound needs no registration, so only the headers tell whether there is such a class.
bool IsWritten(const std::string& fullName)
{
    static const std::string headers = [] {
        std::string all;
        for (const std::string& room : Rooms) {
            for (const std::string& header : FilesOf(room, "*.h"))
                all += Engine::Files::ReadText(header);
        }
        return all;
    }();
    const std::string name = fullName.substr(fullName.rfind('.') + 1);
    return std::ranges::any_of(std::array{"class", "struct"},
        [&](const char* keyword) { return headers.find(fmt::format("{} {} ", keyword, name)) != std::string::npos; });
}

/// Lets a test ask the container as a system would.
class OpenBoot final : public Boot_DI {
public:
    IDIResolver* resolver = nullptr;

protected:
    void ResolveObjects(IDIResolver& given) override
    {
        Boot_DI::ResolveObjects(given);
        resolver = &given;
    }
};

} // namespace

TEST(Wiring, EveryEntrySystemThatExistsIsListedInItsFinalOrder)
{
    std::vector<std::string> existing;
    std::vector<std::string> missing;
    std::vector<std::string> listed;
    for (const TypeId system : EntrySystems())
        listed.push_back(TypeName(system));
    for (const std::string& name : AllEntrySystems) {
        const bool exists = Types::Find(std::string_view(name)) || std::ranges::count(listed, name) > 0;
        (exists && std::ranges::count(Waiting, name) == 0 ? existing : missing).push_back(name);
    }
    EXPECT_THAT(listed, testing::ElementsAreArray(existing));
    fmt::print("{} entry systems are still missing:\n  {}\n", missing.size(), fmt::join(missing, "\n  "));
}

TEST(Wiring, EveryBindingThatExistsIsMade)
{
    BootedGame game;
    const OpenBoot& boot = Engine::Scene::Create("Boot").AddComponent<OpenBoot>();
    game.host.Step();

    for (const TypeId type : BoundForAll) {
        EXPECT_TRUE(boot.resolver->Resolve(type)) << TypeName(type);
        EXPECT_TRUE(IsWritten(TypeName(type))) << TypeName(type);
    }
    for (const std::string& name : MissingBindings)
        EXPECT_FALSE(IsWritten(name)) << name << " exists by now";
    fmt::print("{} bindings are still missing:\n  {}\n", MissingBindings.size(), fmt::join(MissingBindings, "\n  "));

    EXPECT_TRUE(boot.resolver->Resolve<KorvaneRequest::IKorvaneRequest>()) << "Its configuration is bound for it alone";
    EXPECT_EQ(boot.resolver->Resolve<Random::IRandom>()->Range(0, 1000000), Random::SeededRandom(0).Range(0, 1000000));
    EXPECT_EQ(game.Get<Foundation::IConstantsProvider>()->GetConstantValue("GAME_ID"), "quar-low");
}
