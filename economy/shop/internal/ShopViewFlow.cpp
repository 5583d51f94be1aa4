/*
 * Leads a visit through the shop: a spinner while products are fetched, then either the error
 * message or the shop, and purchases beside it. Run shows the views one after the other, while
 * each purchase runs on a fiber of its own and may outlast them, so Run waits for that fiber at
 * the end. The subclass adds only the counting of purchases, and the factory makes a new flow for
 * each visit.
 */
#include "economy/shop/internal/ShopViewFlow.h"

#include "economy/iap/IAPPurchase.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberPool.h"

namespace KorvaneModules::Shop {

namespace {

/// A spinner that only flashes up looks like a fault.
constexpr float SpinnerLingersSeconds = 1.0f;

// Takes the reference by value, so the controller lives as long as its routine is on the pool,
// even after the flow has let go of it.
Fibers::Routine RunSpinner(Ref<IShopSpinnerViewController> spinner)
{
    co_yield spinner->Run();
}

} // namespace

ShopViewFlow::ShopViewFlow(ShopFlowServices services, Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore)
    : services(std::move(services))
    , wantedPurchase(std::move(wantedPurchase))
    , isShowingMore(isShowingMore)
{
}

Fibers::Routine ShopViewFlow::Run()
{
    // Turned away before ShowViews registers its exit action, or this visit would free the door
    // for the one that is still inside.
    if (services.door->isOccupied)
        co_return;
    co_yield ShowViews();
    while (!shopPurchaseFiber.IsTerminated())
        co_yield Fibers::NextFrame;
}

Fibers::Routine ShopViewFlow::ShowViews()
{
    services.door->isOccupied = true;
    // Holds on to the door and not to the flow, so the action doesn't depend on the flow being
    // alive.
    co_yield Fibers::Fiber::OnExit([door = services.door] { door->isOccupied = false; });

    if (!services.products->HasStoreReadyProducts()) {
        const auto update = InAppPurchase::MakeBox<InAppPurchase::Results::Result>();
        co_yield WaitForProducts(update);
        // This update also fails when it meets another one, which may have brought the products meanwhile.
        if (!update->value.Succeeded && !services.products->HasStoreReadyProducts()) {
            const Ref<IShopErrorViewController> error = services.controllers->CreateShopErrorViewController();
            co_yield error->Run();
            co_return;
        }
    }

    shopViewController = services.controllers->CreateShopViewController(isShowingMore);
    const Subscription buyPressed =
        shopViewController->BuyPressed().Subscribe([this](const Ref<Purchasing::Purchase>& purchase) {
            // One purchase at a time: a press during another one, or during its reward, is
            // dropped.
            if (shopPurchaseFiber.IsTerminated())
                shopPurchaseFiber.Start(Buy(purchase));
        });
    co_yield shopViewController->Run();
}

void ShopViewFlow::OnExit()
{
    // The purchase has its own fiber, which has to be ended here explicitly.
    shopPurchaseFiber.Terminate();
}

Fibers::Routine ShopViewFlow::WaitForProducts(InAppPurchase::Box<InAppPurchase::Results::Result> result)
{
    // On the pool, so that it fades while the next view comes.
    const Ref<IShopSpinnerViewController> spinner = services.controllers->CreateShopSpinnerViewController();
    // Registered before the spinner starts, so that it is also told to close when the update is
    // broken off.
    co_yield Fibers::Fiber::OnExit([spinner] { spinner->CloseView(); });
    FiberCtrl::Pool().Run(RunSpinner(spinner));
    co_yield services.store->UpdateStoreProducts(result);
    // Added to the time of the update, however long that took: after an update of 3 seconds the
    // spinner closes at about 4.
    co_yield FiberHelper::Wait(SpinnerLingersSeconds);
}

Fibers::Routine ShopViewFlow::Buy(Ref<Purchasing::Purchase> purchase)
{
    services.rewards->ShopPurchaseStarted(purchase);
    const auto result = MakeRef<Purchasing::ResultBox<Purchasing::CompletedPurchaseResult>>();
    const Purchasing::Context context{.SourceCategory = "Shop", .AnalyticsTag = "Shop"};
    co_yield services.shop->Purchase(purchase, context, result);
    if (!result->value || !result->value->Success)
        co_return;

    // Comes before the steps that take several frames, or a visit that ends during them would
    // leave the purchase uncounted.
    OnPurchased(purchase);
    // Someone who came in for want of currency is let out as soon as there is enough. If 900 are
    // needed and a purchase lifts the balance from 500 to 1000, the shop closes and the reward
    // flies afterwards. Without a wanted purchase it stays open.
    if (wantedPurchase && services.enoughCurrency->HasEnoughForPurchase(wantedPurchase))
        co_yield shopViewController->Close();
    co_yield services.rewards->ShowPurchaseReward(purchase);
}

ShopEntryViewFlow::ShopEntryViewFlow(ShopFlowServices services, Ref<IShopEntryPurchaseTracker> tracker,
    Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore)
    : ShopViewFlow(std::move(services), std::move(wantedPurchase), isShowingMore)
    , tracker(std::move(tracker))
{
}

void ShopEntryViewFlow::OnPurchased(const Ref<Purchasing::Purchase>& purchase)
{
    // Real money is counted where it is granted, since that may be long after this visit.
    if (!Engine::Cast<IAPPurchasing::IAPPurchase>(purchase))
        tracker->ShopEntryPurchased(purchase);
}

ShopViewFlowFactory::ShopViewFlowFactory(ShopFlowServices services, Ref<IShopEntryPurchaseTracker> tracker)
    : services(std::move(services))
    , tracker(std::move(tracker))
{
}

Ref<Fibers::IFiberRunnable> ShopViewFlowFactory::CreateFlow(
    Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore)
{
    // The services are copied into each flow, but the door among them is a reference, so all flows
    // of this factory share it.
    return MakeRef<ShopEntryViewFlow>(services, tracker, std::move(wantedPurchase), isShowingMore);
}

} // namespace KorvaneModules::Shop
