/*
 * Passes a request to rebuild the shop's list on to those who are subscribed at that moment, and
 * keeps none for later.
 */
#pragma once

#include "economy/shop/IShopView.h"

namespace Client::Shop {

class ShopViewRefresher final : public KorvaneModules::Shop::IShopViewRefresher {
public:
    void RequestRefresh() override { refreshRequested.Raise(); }
    Event<>& RefreshRequested() override { return refreshRequested; }

private:
    Event<> refreshRequested;
};

} // namespace Client::Shop
