/*
 * Ties inventory widgets to the inventory, and two of them to what their buttons open. ItemWatch
 * filters three inventory events down to one item and calls a refresh, which reads the current
 * state anew instead of using what the event carried. The life and shop controllers also start a
 * routine on a click, held in their fiber so that one click's visit ends before another begins.
 */
#include "meta/hud/internal/InventoryWidgetControllers.h"

#include "economy/iap/IAPPurchase.h"
#include "economy/inventory/IInventory.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "meta/hud/InventoryLifeWidget.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/hud/InventoryWidget.h"
#include "meta/levelflow/RefillLivesViewController.h"

namespace Client::Quarlow {

namespace {

Fibers::Routine ShowLives(Ref<IViewControllerFactory> viewControllerFactory)
{
    // Held in the routine's own frame, so the controller stays while its view waits to be
    // resolved.
    const auto lives = viewControllerFactory->CreateViewController<ViewControllers::RefillLivesViewController>();
    co_yield lives->ShowUntilResolved();
}

} // namespace

ItemWatch::ItemWatch(IInventory& inventory, const std::string& item, const std::function<void()>& refresh)
{
    // Item and callback are copied, because the events come long after the constructor's arguments
    // are gone.
    const auto onChanged = [item, refresh](const std::string& changed) {
        if (changed == item)
            refresh();
    };
    // The first event carries a change with an `Item` in it, the other two the item's name alone;
    // the wrapper brings them to one form.
    changes = {inventory.InventoryChanged().Subscribe([onChanged](const auto& change) { onChanged(change.Item); }),
        inventory.UnlimitedItemTimeAdded().Subscribe(onChanged),
        inventory.UnlimitedItemTimerExpired().Subscribe(onChanged)};
    refresh();
}

// The callback holds the inventory by its own reference but the widget by plain reference, so the
// widget has to outlive the watch.
InventoryWidgetController::InventoryWidgetController(InventoryWidget& widget, const Ref<IInventory>& inventory)
    : watch(*inventory, widget.InventoryId(),
          [&widget, inventory] { widget.SetAmount(inventory->GetAmount(widget.InventoryId())); })
{
}

// This widget takes the whole inventory, not just a count. The fiber is declared before the
// subscription, so it exists before a click can reach it and is destroyed after the subscription.
InventoryLifeWidgetController::InventoryLifeWidgetController(InventoryLifeWidget& widget,
    const Ref<IInventory>& inventory, const Ref<IViewControllerFactory>& viewControllerFactory)
    : watch(*inventory, widget.InventoryId(), [&widget, inventory] { widget.SetAmount(inventory); })
    , buttonClicked(widget.ButtonClicked().Subscribe([this, viewControllerFactory] {
        // A click while the view is still open does nothing.
        if (fiber.IsTerminated())
            fiber.Start(ShowLives(viewControllerFactory));
    }))
{
}

InventoryShopWidgetController::InventoryShopWidgetController(
    InventoryShopWidget& widget, const Ref<IInventory>& inventory, const Ref<IShopViewFlowFactory>& shopViewFlowFactory)
    : watch(*inventory, widget.InventoryId(),
          [&widget, inventory] { widget.SetAmount(inventory->GetAmount(widget.InventoryId())); })
    , buttonClicked(widget.ButtonClicked().Subscribe([this, shopViewFlowFactory] {
        // The flow and its purchase are made only once the last visit has ended, and are new for
        // each.
        if (fiber.IsTerminated())
            fiber.Start(shopViewFlowFactory->CreateFlow(MakeRef<KorvaneModules::IAPPurchasing::IAPPurchase>(), false));
    }))
{
}

} // namespace Client::Quarlow
