#pragma once

#include "economy/purchasing/Purchase.h"
#include "fibers/Routine.h"

namespace KorvaneModules::Shop {

// Each controller serves one showing, and whoever runs it holds it. Its view goes with its `Run`, however that ends.

class IShopViewController {
public:
    virtual ~IShopViewController() = default;

    /// Until the player has dismissed the shop, or `Close` has.
    virtual Fibers::Routine Run() = 0;
    /// Without animation.
    virtual Fibers::Routine Close() = 0;
    virtual Event<const Ref<Purchasing::Purchase>&>& BuyPressed() = 0;
};

class IShopSpinnerViewController {
public:
    virtual ~IShopSpinnerViewController() = default;

    virtual Fibers::Routine Run() = 0;
    /// Only asks for it: `Run` closes it.
    virtual void CloseView() = 0;
};

class IShopErrorViewController {
public:
    virtual ~IShopErrorViewController() = default;

    virtual Fibers::Routine Run() = 0;
};

class IControllerFactory {
public:
    virtual ~IControllerFactory() = default;

    virtual Ref<IShopViewController> CreateShopViewController(bool isShowingMore) = 0;
    virtual Ref<IShopSpinnerViewController> CreateShopSpinnerViewController() = 0;
    virtual Ref<IShopErrorViewController> CreateShopErrorViewController() = 0;
};

} // namespace KorvaneModules::Shop
