#pragma once

#include "economy/shop/IShopView.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "fibers/Fiber.h"
#include "foundation/lifecycle/ComponentLifecycleHandler.h"

#include <map>

namespace KorvaneModules::Shop {

/// Lets all shop buttons open the shop, one visit at a time. A visit ends with the button that began it.
class ShopButtonController final : public ComponentLifecycle::ComponentLifecycleHandler<IShopButton> {
public:
    explicit ShopButtonController(Ref<IShopViewFlowFactory> flowFactory);

    void InitializeComponent(IShopButton& button) override;
    void TeardownComponent(IShopButton& button) override;

private:
    const Ref<IShopViewFlowFactory> flowFactory;
    Handle<IShopButton> opener;
    std::map<Handle<IShopButton>, Subscription> clicks;
    Fibers::Fiber runner;
};

class ShopContentWidgetController final : public ComponentLifecycle::ComponentLifecycleHandler<IShopContentWidget> {
public:
    explicit ShopContentWidgetController(Ref<IShopConfigGetter> config);

    void InitializeComponent(IShopContentWidget& widget) override { widget.Refresh(config->Get()->Entries); }

private:
    const Ref<IShopConfigGetter> config;
};

} // namespace KorvaneModules::Shop
