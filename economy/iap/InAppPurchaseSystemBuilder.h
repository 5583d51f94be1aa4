#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/external/IExternalAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "economy/iap/GrantedTransactions.h"
#include "economy/iap/IDeferredPurchaseNotifier.h"
#include "economy/iap/IProducts.h"
#include "economy/iap/IPurchaseFlow.h"
#include "economy/iap/IStore.h"
#include "presentation/screens/Screens.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::InAppPurchase {

namespace Config {
class ConfigProductUpdater;
}

struct InAppPurchaseSystem final : Foundation::ISystem {
    Ref<IStore> Store;
    Ref<IDeferredPurchaseNotifier> DeferredPurchaseNotifier;
    Ref<IProducts> Products;
    Ref<IPurchaseFlowFactory> PurchaseFlowFactory;
    Ref<IUser> User;
    Ref<InAppPurchase::GrantedTransactions> GrantedTransactions;

    // Nobody calls these; they only have to live.
    Ref<Config::ConfigProductUpdater> configProductUpdater;
    Subscription screenChanging;

    static void Describe(TypeDescription<InAppPurchaseSystem>& type);
};

/// Builds all that talks to the store, and asks it for the products in the background: at once, and whenever the screen
/// changes while there are none.
class InAppPurchaseSystemBuilder final : public Foundation::ISystemBuilder {
public:
    InAppPurchaseSystemBuilder(Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager,
        Ref<Korvane::IUserSettings> userSettings, Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<IProgressViewControllerFactory> progressViewControllerFactory,
        Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> bootCompletedNotifier,
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics, Ref<::ScreenManagement::Screens> screens);

#if QUARLOW_DEVELOPMENT
    /// From the next start on in this process: a store with canned answers, which needs no service.
    static void SetUsesDevelopmentStore(bool isUsed);
#endif

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(InAppPurchaseSystem); }

    static void Describe(TypeDescription<InAppPurchaseSystemBuilder>& type);

private:
    const Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager;
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<IProgressViewControllerFactory> progressViewControllerFactory;
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> bootCompletedNotifier;
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
    const Ref<::ScreenManagement::Screens> screens;
};

} // namespace KorvaneModules::InAppPurchase
