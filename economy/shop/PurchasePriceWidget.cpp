/*
 * Keeps a price text in step with the purchase set on its widget. Setting a purchase raises an
 * event, on which the controller reads the purchase back, formats its price and hands the text to
 * the widget.
 */
#include "economy/shop/PurchasePriceWidget.h"

#include "engine/resources/ContentCheck.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void PurchasePriceWidget::SetPurchase(Ref<KorvaneModules::Purchasing::Purchase> value)
{
    purchase = std::move(value);
    // Comes after the store, since the controller's handler reads the new purchase through
    // `GetPurchase`.
    changed.Raise();
}

void PurchasePriceWidget::Describe(TypeDescription<PurchasePriceWidget>& type)
{
    type.Is<Component, IPurchasePriceWidget>()
        .Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)})
        .Stored<&PurchasePriceWidget::label>("label");
}

PurchasePriceWidgetController::PurchasePriceWidgetController(
    Ref<KorvaneModules::Purchasing::IPurchasePriceFormatter> formatter)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , formatter(std::move(formatter))
{
}

void PurchasePriceWidgetController::InitializeComponent(IPurchasePriceWidget& widget)
{
    const auto refresh = [this, &widget] {
        widget.SetFormattedPrice(widget.GetPurchase() ? formatter->GetFormattedPrice(*widget.GetPurchase()) : "");
    };
    changes[Handle(widget)] = widget.Changed().Subscribe(refresh);
    // Shows a purchase that was set before the subscription existed; without one the text is
    // emptied.
    refresh();
}

} // namespace Client
