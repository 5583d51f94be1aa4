#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Shop {

class VisualShopItem;

/// Lets another feature put an item of its own at the top of the shop. That item handles its own clicks.
class IShopItemFactory {
public:
    virtual ~IShopItemFactory() = default;

    /// Lower ones come first.
    virtual int32_t Order() const = 0;
    /// A new one, or none.
    virtual Handle<VisualShopItem> TryCreateShopItem(bool isShowingMore) = 0;
};

class IShopItemFactoryRegistry {
public:
    virtual ~IShopItemFactoryRegistry() = default;

    virtual void Register(Ref<IShopItemFactory> factory) = 0;
};

class IShopItemFactoryIterator {
public:
    virtual ~IShopItemFactoryIterator() = default;

    virtual std::vector<Ref<IShopItemFactory>> IterateFactories() const = 0;
};

class ShopItemFactoryRegistry final : public IShopItemFactoryRegistry, public IShopItemFactoryIterator {
public:
    void Register(Ref<IShopItemFactory> factory) override;
    std::vector<Ref<IShopItemFactory>> IterateFactories() const override { return factories; }

private:
    std::vector<Ref<IShopItemFactory>> factories;
};

} // namespace Client::Shop
