#pragma once

#include "economy/iap/IProducts.h"
#include "economy/shop/ShopConfig.h"
#include "economy/shop/ShopItemFactoryRegistry.h"
#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

namespace KorvaneModules::Shop {

class IShopView : public virtual ViewFramework::IView {
public:
    virtual Event<>& Dismissed() = 0;
    virtual Event<const Ref<Purchasing::Purchase>&>& BuyPressed() = 0;
    virtual Event<>& MoreButtonClicked() = 0;
    /// Builds the whole list anew.
    virtual void Refresh(const InAppPurchase::IProducts& products,
        const ::Client::Shop::IShopItemFactoryIterator& itemFactories, const std::vector<ShopEntry>& entries,
        bool isShowingMore) = 0;
    virtual Fibers::Routine AnimateElementsIn() = 0;
    /// Without a short list there is nothing to switch between, and so no button for it.
    virtual void SetHasShortList(bool hasShortList) = 0;
};

class IShopSpinnerView : public virtual ViewFramework::IView { };

class IShopErrorView : public virtual ViewFramework::IView {
public:
    virtual Event<>& Dismissed() = 0;
};

/// Shows the shop's entries somewhere else. Needs a `LifecycleBroadcaster` beside it.
class IShopContentWidget {
public:
    virtual ~IShopContentWidget() = default;

    /// Once, when it is created, with all entries: also those that are sold out.
    virtual void Refresh(std::vector<ShopEntry> entries) = 0;
};

/// Opens the shop. Needs a `LifecycleBroadcaster` beside it.
class IShopButton {
public:
    virtual ~IShopButton() = default;

    virtual Event<>& Clicked() = 0;
};

/// For features that change what the shop shows while it is open.
class IShopViewRefresher {
public:
    virtual ~IShopViewRefresher() = default;

    virtual void RequestRefresh() = 0;
    virtual Event<>& RefreshRequested() = 0;
};

} // namespace KorvaneModules::Shop
