/*
 * Declares the factory that makes a new controller on each call, for the shop, its spinner or its
 * error message, from the one set of services given at construction.
 */
#pragma once

#include "economy/shop/internal/ShopViewController.h"

namespace KorvaneModules::Shop {

class ControllerFactory final : public IControllerFactory {
public:
    explicit ControllerFactory(ShopViewServices services);

    Ref<IShopViewController> CreateShopViewController(bool isShowingMore) override;
    Ref<IShopSpinnerViewController> CreateShopSpinnerViewController() override;
    Ref<IShopErrorViewController> CreateShopErrorViewController() override;

private:
    const ShopViewServices services;
};

} // namespace KorvaneModules::Shop
