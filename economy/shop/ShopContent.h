#pragma once

#include "economy/shop/IShopView.h"

namespace KorvaneModules::Shop {

// What the shop leaves to the game.

class IShopAssets {
public:
    virtual ~IShopAssets() = default;

    // A new one at each call.
    virtual Handle<IShopView> CreateShopView() = 0;
    virtual Handle<IShopSpinnerView> CreateShopSpinnerView() = 0;
    virtual Handle<IShopErrorView> CreateShopErrorView() = 0;
    virtual Event<Handle<IShopView>>& ShopViewCreated() = 0;
};

class IShopViewPresentation {
public:
    virtual ~IShopViewPresentation() = default;

    virtual Fibers::Routine ShowView(Handle<ViewFramework::IView> view) = 0;
    virtual Fibers::Routine CloseAndDestroyView(Handle<ViewFramework::IView> view, bool animate) = 0;
    /// Closes and destroys the view inside the call, for a caller whose routine was ended.
    virtual void DiscardView(Handle<ViewFramework::IView> view) = 0;
};

class IShopEnoughCurrencyProvider {
public:
    virtual ~IShopEnoughCurrencyProvider() = default;

    virtual bool HasEnoughForPurchase(const Ref<Purchasing::Purchase>& purchase) const = 0;
};

class IShopRewardProvider {
public:
    virtual ~IShopRewardProvider() = default;

    virtual void ShopPurchaseStarted(const Ref<Purchasing::Purchase>& purchase) = 0;
    /// The player owns it already.
    virtual Fibers::Routine ShowPurchaseReward(Ref<Purchasing::Purchase> purchase) = 0;
};

} // namespace KorvaneModules::Shop
