/*
 * Ties shop buttons and content widgets to the shop as their components come and go. A click
 * starts a new flow on the one runner that all buttons share, and a button that is torn down loses
 * its subscription.
 */
#include "economy/shop/internal/ShopWidgetControllers.h"

namespace KorvaneModules::Shop {

ShopButtonController::ShopButtonController(Ref<IShopViewFlowFactory> flowFactory)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , flowFactory(std::move(flowFactory))
{
}

void ShopButtonController::InitializeComponent(IShopButton& button)
{
    const Handle<IShopButton> clicked = button;
    clicks[clicked] = button.Clicked().Subscribe([this, clicked] {
        if (!runner.IsTerminated())
            return;
        // Noted only when a visit really starts, so an ignored click on a second button doesn't
        // take the visit over from the first.
        opener = clicked;
        runner.Start(flowFactory->CreateFlow(nullptr, false));
    });
}

void ShopButtonController::TeardownComponent(IShopButton& button)
{
    const Handle<IShopButton> gone = button;
    clicks.erase(gone);
    if (gone == opener)
        runner.Terminate(); // Or one finger here and one on "Play" would leave the shop lying over the level.
}

ShopContentWidgetController::ShopContentWidgetController(Ref<IShopConfigGetter> config)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , config(std::move(config))
{
}

} // namespace KorvaneModules::Shop
