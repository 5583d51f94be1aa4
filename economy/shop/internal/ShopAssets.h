/*
 * Declares where the shop gets its assets from, in two layers. IAssetModel is the plain source,
 * which AssetModel fills from the resources, and ShopAssets wraps such a source for the shop's
 * controllers. The styling provider stands beside them and only lists identifiers.
 */
#pragma once

#include "economy/shop/StylingIdentifiers.h"
#include "economy/shop/VisualShopItemDatabase.h"

namespace Client::Shop {

/// Each gives none when its file is missing or holds something else.
class IAssetModel {
public:
    virtual ~IAssetModel() = default;

    virtual Ref<IVisualShopItemDatabase> GetVisualShopItemDatabase() const = 0;
    virtual Handle<IShopView> CreateShopView() const = 0;
    virtual Handle<IShopSpinnerView> CreateShopSpinnerView() const = 0;
    virtual Handle<IShopErrorView> CreateShopErrorView() const = 0;
};

class AssetModel final : public IAssetModel {
public:
    Ref<IVisualShopItemDatabase> GetVisualShopItemDatabase() const override;
    Handle<IShopView> CreateShopView() const override;
    Handle<IShopSpinnerView> CreateShopSpinnerView() const override;
    Handle<IShopErrorView> CreateShopErrorView() const override;
};

// Adds one thing to the model it wraps: the event for a created shop view. The spinner and the
// error view are passed through without one.
class ShopAssets final : public KorvaneModules::Shop::IShopAssets {
public:
    explicit ShopAssets(Ref<IAssetModel> model);

    Handle<IShopView> CreateShopView() override;
    Handle<IShopSpinnerView> CreateShopSpinnerView() override { return model->CreateShopSpinnerView(); }
    Handle<IShopErrorView> CreateShopErrorView() override { return model->CreateShopErrorView(); }
    // Hands out the member itself, so a subscription hears only of views that this very object
    // creates.
    Event<Handle<IShopView>>& ShopViewCreated() override { return shopViewCreated; }

private:
    const Ref<IAssetModel> model;
    Event<Handle<IShopView>> shopViewCreated;
};

class ShopItemStylingIdentifiersProvider final : public KorvaneModules::Shop::IStylingIdentifiersProvider {
public:
    std::vector<std::string> IterateIds() const override;

    static void Describe(TypeDescription<ShopItemStylingIdentifiersProvider>& type);
};

} // namespace Client::Shop
