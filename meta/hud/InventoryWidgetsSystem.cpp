/*
 * Ties the life of a controller to the life of its widget. One handler for each of three widget
 * types builds a controller when a widget is initialized and destroys it when the widget is torn
 * down. The services are handed over once, when the system is built, and passed on to each new
 * controller. Destroying the system destroys the handlers and the controllers they still hold.
 */
#include "meta/hud/InventoryWidgetsSystem.h"

#include "economy/inventory/IInventory.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "engine/types/TypeDescription.h"
#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "meta/hud/InventoryLifeWidget.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/hud/InventoryWidget.h"
#include "meta/hud/internal/InventoryWidgetControllers.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <map>

namespace Client::Quarlow {

using KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler;
using KorvaneModules::ComponentLifecycle::InitializationTiming;

namespace {

template <class Widget, class Controller> class WidgetHandler final : public ComponentLifecycleHandler<Widget> {
public:
    /// `services` go to each controller, behind its widget.
    template <class... Services>
    explicit WidgetHandler(const Ref<Services>&... services)
        : ComponentLifecycleHandler<Widget>(InitializationTiming::Awake)
        , create([=](Widget& widget) { return std::make_unique<Controller>(widget, services...); })
    {
    }

    // `create` runs before the entry is looked up. An older controller under the same widget would
    // be replaced, and destroyed, only after the new one exists.
    void InitializeComponent(Widget& widget) override { controllers[Handle(widget)] = create(widget); }
    // A widget without an entry yields an empty node, and nothing happens. Otherwise the
    // controller dies with `ended` at the closing brace.
    void TeardownComponent(Widget& widget) override
    {
        // Taken out first: with the controller goes the view that it has opened, which may have widgets too.
        const auto ended = controllers.extract(Handle(widget));
    }

private:
    // Holds its own copies of the services, so the references given to the constructor needn't
    // outlive that call.
    const std::function<std::unique_ptr<Controller>(Widget&)> create;
    std::map<Handle<Widget>, std::unique_ptr<Controller>> controllers;
};

using InventoryWidgetHandler = WidgetHandler<InventoryWidget, InventoryWidgetController>;
using InventoryLifeWidgetHandler = WidgetHandler<InventoryLifeWidget, InventoryLifeWidgetController>;
using InventoryShopWidgetHandler = WidgetHandler<InventoryShopWidget, InventoryShopWidgetController>;

} // namespace

struct InventoryWidgetsSystem::Handlers {
    InventoryWidgetHandler counters;
    InventoryLifeWidgetHandler lives;
    InventoryShopWidgetHandler shops;

    Handlers(const Ref<IInventory>& inventory, const Ref<IViewControllerFactory>& viewControllerFactory,
        const Ref<IShopViewFlowFactory>& shopViewFlowFactory)
        : counters(inventory)
        , lives(inventory, viewControllerFactory)
        , shops(inventory, shopViewFlowFactory)
    {
    }
};

InventoryWidgetsSystem::InventoryWidgetsSystem(const Ref<IInventory>& inventory,
    const Ref<IViewControllerFactory>& viewControllerFactory, const Ref<IShopViewFlowFactory>& shopViewFlowFactory)
    : handlers(std::make_unique<Handlers>(inventory, viewControllerFactory, shopViewFlowFactory))
{
}

// Defaulted here because `Handlers` is complete at this point, which `unique_ptr` needs to delete
// it.
InventoryWidgetsSystem::~InventoryWidgetsSystem() = default;

void InventoryWidgetsSystem::Describe(TypeDescription<InventoryWidgetsSystem>& type)
{
    type.Is<ISystemComposer>().Built<IInventory, IViewControllerFactory, IShopViewFlowFactory>(
        "inventory", "viewControllerFactory", "shopViewFlowFactory");
}

} // namespace Client::Quarlow
