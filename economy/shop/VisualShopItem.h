#pragma once

#include "economy/shop/PurchasePriceWidget.h"
#include "economy/shop/ShopItemVisualAnimator.h"
#include "economy/shop/ShopNames.h"
#include "presentation/elements/ViewButton.h"

namespace Client::Shop {

/// One offer in the shop's list.
class VisualShopItem : public Component {
public:
    Handle<PurchasePriceWidget> priceWidget;
    Handle<ShopItemVisualAnimator> animator;
    ViewButton buyButton;

    const Handle<ShopItemVisualAnimator>& Animator() const { return animator; }
    Event<>& Clicked() { return clicked; }
    /// The product is none for what the store doesn't sell.
    virtual void Initialize(const Ref<Purchase>& purchase, const Ref<InAppProduct>& product);

    static void Describe(TypeDescription<VisualShopItem>& type);

private:
    Event<> clicked;
    Subscription buyClicked;
};

} // namespace Client::Shop
