/*
 * Holds one event that carries a finished purchase; the getter returns it by reference, so one
 * interface serves both those who raise it and those who subscribe.
 */
#pragma once

#include "economy/shop/ShopNames.h"

namespace Client::Shop {

class IShopPurchaseEvents {
public:
    virtual ~IShopPurchaseEvents() = default;

    /// After its reward was shown.
    virtual Event<const Ref<Purchase>&>& PurchaseSuccess() = 0;
};

class ShopPurchaseEvents final : public IShopPurchaseEvents {
public:
    Event<const Ref<Purchase>&>& PurchaseSuccess() override { return purchaseSuccess; }

private:
    Event<const Ref<Purchase>&> purchaseSuccess;
};

} // namespace Client::Shop
