/*
 * Builds the store side of real-money purchases and wires its parts together. `Build` fills the
 * catalogue from the configuration, picks a back end, and creates the purchaser, the product
 * updater, the handling of deferred payments and the store's front on top of it. These parts share
 * single instances of the catalogue, the user, the active purchases and the session id, so the
 * order of creation matters. At the end it asks the store for products, and asks again on screen
 * changes while none are ready.
 */
#include "economy/iap/InAppPurchaseSystemBuilder.h"

#include "economy/iap/internal/ConfigProductUpdater.h"
#include "economy/iap/internal/DeferredPurchaseNotifier.h"
#include "economy/iap/internal/DevelopmentStore.h"
#include "economy/iap/internal/PlatformSpecificsFactory.h"
#include "economy/iap/internal/Products.h"
#include "economy/iap/internal/PurchaseFlowFactory.h"
#include "economy/iap/internal/Store.h"
#include "economy/iap/internal/User.h"
#include "engine/types/TypeDescription.h"
#include "fibers/Fiber.h"

namespace KorvaneModules::InAppPurchase {

namespace {

#if QUARLOW_DEVELOPMENT
// Shared by the whole process and read only while a back end is created, so a change doesn't touch
// a system that is already built.
bool usesDevelopmentStore = false;
#endif

// The request factory, event listener and initializer used in `Build` all come from this one
// result, so purchases, events and start-up can't end up with different stores.
PlatformSpecifics CreateBackEnd(const Ref<Logging::IIAPLogger>& logger, const Ref<IProducts>& products,
    const Ref<IActiveSessionId>& activeSessionId)
{
#if QUARLOW_DEVELOPMENT
    if (usesDevelopmentStore)
        return DevelopmentStore::CreateSpecifics(logger, products);
#endif
    return PlatformSpecificsFactory::CreateSpecifics(logger, products, activeSessionId);
}

// The store is taken by value on purpose: the coroutine keeps its own reference and the store
// stays alive while the request is suspended. A reference parameter could dangle.
Fibers::Routine AskForProducts(Ref<IStore> store)
{
    // The result is dropped, because success shows in the catalogue: `HasStoreReadyProducts`
    // decides whether to ask again.
    co_yield store->UpdateStoreProducts(MakeBox<Results::Result>());
}

} // namespace

// The config updater and the screen subscription are left out here, as they are kept for their
// lifetime and not offered to other systems.
void InAppPurchaseSystem::Describe(TypeDescription<InAppPurchaseSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&InAppPurchaseSystem::Store>("Store")
        .Gives<&InAppPurchaseSystem::DeferredPurchaseNotifier>("DeferredPurchaseNotifier")
        .Gives<&InAppPurchaseSystem::Products>("Products")
        .Gives<&InAppPurchaseSystem::PurchaseFlowFactory>("PurchaseFlowFactory")
        .Gives<&InAppPurchaseSystem::User>("User")
        .Gives<&InAppPurchaseSystem::GrantedTransactions>("GrantedTransactions");
}

// Only stores the dependencies; the store isn't contacted before `Build`.
InAppPurchaseSystemBuilder::InAppPurchaseSystemBuilder(
    Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager,
    Ref<Korvane::IUserSettings> userSettings, Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
    Ref<IProgressViewControllerFactory> progressViewControllerFactory,
    Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> bootCompletedNotifier,
    Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics, Ref<::ScreenManagement::Screens> screens)
    : configurationManager(std::move(configurationManager))
    , userSettings(std::move(userSettings))
    , analytics(std::move(analytics))
    , progressViewControllerFactory(std::move(progressViewControllerFactory))
    , bootCompletedNotifier(std::move(bootCompletedNotifier))
    , externalAnalytics(std::move(externalAnalytics))
    , screens(std::move(screens))
{
}

#if QUARLOW_DEVELOPMENT
void InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(bool isUsed)
{
    usesDevelopmentStore = isUsed;
}
#endif

Ref<Foundation::ISystem> InAppPurchaseSystemBuilder::Build()
{
    const auto activePurchases = MakeRef<Data::ActivePurchases>();
    const auto logger = MakeRef<Logging::IAPLogger>();
    const auto products = MakeRef<Products>();
    // The catalogue is filled before the back end and the reporter receive it, so neither starts
    // out with an empty one if the configuration lists products.
    products->UpdateFromConfig(*configurationManager->GetConfig<Config::IAPConfig>());
    const auto user = MakeRef<User>(userSettings);
    const auto completedNotifier = MakeRef<ActivePurchaseCompletedNotifier>();
    // Goes to both the back end and the store's front, which must see the same session.
    const auto activeSessionId = MakeRef<ActiveSessionId>();
    const PlatformSpecifics backEnd = CreateBackEnd(logger, products, activeSessionId);
    const auto reporter = MakeRef<Analytics::AnalyticsReporter>(analytics, products, externalAnalytics);
    // The purchaser and the product updater use the same request factory. Both are shared further
    // down by the scheduler and the store, so late and ordinary purchases run through the same
    // objects.
    const auto purchaser = MakeRef<Purchaser>(backEnd.StoreRequestFactory, reporter, user);
    const auto productUpdater =
        MakeRef<ProductUpdater>(backEnd.StoreRequestFactory, products, MakeRef<Utils::Timeout>(), logger);

    auto system = MakeRef<InAppPurchaseSystem>();
    system->Products = products;
    system->User = user;
    // Must be set before the deferred notifier is made below, which copies this reference; made
    // earlier, the notifier would hold an empty one.
    system->GrantedTransactions = MakeRef<GrantedTransactions>(userSettings, backEnd.StoreEventListener);

    // The scheduler is made first, so it is also the first to hear that the boot is completed.
    const auto scheduler = MakeRef<DeferredPurchaseScheduler>(
        purchaser, *backEnd.StoreEventListener, *bootCompletedNotifier, *productUpdater);
    // Registered before the store receives the notifier, so the scheduler already listens when the
    // first purchase completes.
    completedNotifier->Register(scheduler);
    system->DeferredPurchaseNotifier = MakeRef<DeferredPurchaseNotifier>(
        *scheduler, *bootCompletedNotifier, activePurchases, reporter, user, system->GrantedTransactions);

    // From here on `system->Store` is valid. The flow factory, the config updater and the product
    // request below all copy it, so they can't move above this line.
    system->Store = MakeRef<Store>(Store::Parts{backEnd.StoreInitializer, purchaser, productUpdater, user, reporter,
        activePurchases, completedNotifier, activeSessionId});
    system->PurchaseFlowFactory = MakeRef<PurchaseFlowFactory>(system->Store, progressViewControllerFactory);
    system->configProductUpdater =
        MakeRef<Config::ConfigProductUpdater>(configurationManager, system->Store, products, MakeRef<Utils::Timeout>());

    // Late payments wait for the products, and the store may be out of reach when the game starts.
    const auto askIfMissing = [store = system->Store, products, fiber = MakeRef<Fibers::Fiber>()](const auto&...) {
        // Copies of the lambda share one fiber, so the call below and the subscription can't run
        // two requests at once. A failed request isn't repeated by itself: the fiber ends, and the
        // next screen change starts a new one if there are still no products.
        if (!products->HasStoreReadyProducts() && fiber->IsTerminated())
            fiber->Start(AskForProducts(store));
    };
    // The parameter pack lets the same lambda be called here without arguments and by the event
    // with whatever it passes.
    askIfMissing();
    system->screenChanging = screens->Changing().Subscribe(askIfMissing);
    return system;
}

void InAppPurchaseSystemBuilder::Describe(TypeDescription<InAppPurchaseSystemBuilder>& type)
{
    // The seven names follow the order of the types and of the constructor's parameters, so all
    // three have to change together.
    type.Is<Foundation::ISystemBuilder>()
        .Built<PuzzleGames::Configuration::IConfigurationManager, Korvane::IUserSettings,
            ::KorvaneModules::Analytics::Interfaces::IAnalytics, IProgressViewControllerFactory,
            ApplicationLifeCycle::IApplicationLifeCycleEvents, ExternalAnalytics::IExternalAnalytics,
            ::ScreenManagement::Screens>("configurationManager", "userSettings", "analytics",
            "progressViewControllerFactory", "bootCompletedNotifier", "externalAnalytics", "screens");
}

} // namespace KorvaneModules::InAppPurchase
