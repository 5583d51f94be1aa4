#pragma once

#include "fibers/Fiber.h"
#include "meta/levelflow/LevelFlowNames.h"

#include <array>
#include <functional>
#include <string>

// Each keeps one widget up to date, and goes with it. So does the view or the visit to the shop that it has opened.

namespace Client::Quarlow {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Shop::IShopViewFlowFactory;
using KorvaneModules::ViewControllers::IViewControllerFactory;

class InventoryLifeWidget;
class InventoryShopWidget;
class InventoryWidget;

/// Calls back at once, and then whenever the amount of an item changes, or a pass for it begins or ends.
class ItemWatch {
public:
    ItemWatch(IInventory& inventory, const std::string& item, const std::function<void()>& refresh);

private:
    std::array<Subscription, 3> changes;
};

class InventoryWidgetController {
public:
    InventoryWidgetController(InventoryWidget& widget, const Ref<IInventory>& inventory);

private:
    ItemWatch watch;
};

class InventoryLifeWidgetController {
public:
    InventoryLifeWidgetController(InventoryLifeWidget& widget, const Ref<IInventory>& inventory,
        const Ref<IViewControllerFactory>& viewControllerFactory);

private:
    Fibers::Fiber fiber;
    ItemWatch watch;
    Subscription buttonClicked;
};

class InventoryShopWidgetController {
public:
    InventoryShopWidgetController(InventoryShopWidget& widget, const Ref<IInventory>& inventory,
        const Ref<IShopViewFlowFactory>& shopViewFlowFactory);

private:
    Fibers::Fiber fiber;
    ItemWatch watch;
    Subscription buttonClicked;
};

} // namespace Client::Quarlow
