/*
 * Splits a price display into a widget, which holds a purchase and a label, and a controller,
 * which turns the one into text for the other. The widget knows nothing of formatting, and the
 * controller sees it only through its interface. Between initialization and teardown the
 * controller listens to the widget's `Changed` event.
 */
#pragma once

#include "economy/purchasing/IPurchasePriceFormatter.h"
#include "engine/ui/TextLabel.h"
#include "foundation/lifecycle/ComponentLifecycleHandler.h"

#include <map>

namespace Client {

class IPurchasePriceWidget {
public:
    virtual ~IPurchasePriceWidget() = default;

    // Null as long as none is set, which the controller shows as an empty text.
    virtual const Ref<KorvaneModules::Purchasing::Purchase>& GetPurchase() const = 0;
    /// Raises `Changed`, also for the same one. Nothing else renews the price.
    virtual void SetPurchase(Ref<KorvaneModules::Purchasing::Purchase> value) = 0;
    virtual Event<>& Changed() = 0;
    virtual void SetFormattedPrice(std::string text) = 0;
};

/// Shows the price of a purchase. Needs a `LifecycleBroadcaster` beside it.
class PurchasePriceWidget final : public Component, public IPurchasePriceWidget {
public:
    // Used by `SetFormattedPrice` without a check, so it has to be set before the controller
    // initializes the widget, which writes a text at once.
    Handle<Engine::TextLabel> label;

    const Ref<KorvaneModules::Purchasing::Purchase>& GetPurchase() const override { return purchase; }
    void SetPurchase(Ref<KorvaneModules::Purchasing::Purchase> value) override;
    Event<>& Changed() override { return changed; }
    void SetFormattedPrice(std::string text) override { label->SetText(std::move(text)); }

    static void Describe(TypeDescription<PurchasePriceWidget>& type);

private:
    Ref<KorvaneModules::Purchasing::Purchase> purchase;
    Event<> changed;
};

class PurchasePriceWidgetController final
    : public KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler<IPurchasePriceWidget> {
public:
    explicit PurchasePriceWidgetController(Ref<KorvaneModules::Purchasing::IPurchasePriceFormatter> formatter);

    void InitializeComponent(IPurchasePriceWidget& widget) override;
    // The subscription's handler refers to the widget, so it must be gone before the widget is.
    void TeardownComponent(IPurchasePriceWidget& widget) override { changes.erase(Handle(widget)); }

private:
    const Ref<KorvaneModules::Purchasing::IPurchasePriceFormatter> formatter;
    // One entry for each initialized widget; initializing the same one again replaces its
    // subscription.
    std::map<Handle<IPurchasePriceWidget>, Subscription> changes;
};

} // namespace Client
