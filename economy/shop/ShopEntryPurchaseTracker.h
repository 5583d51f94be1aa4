#pragma once

#include "economy/shop/ShopConfig.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::Shop {

/// An entry of the player's settings.
struct ShopEntryPurchaseTrackingData final : Korvane::IPersistableState<ShopEntryPurchaseTrackingData> {
    /// By the ids of the entries.
    OrderedMap<std::string, int32_t> PurchaseCounts;

    void MergeFromOther(const ShopEntryPurchaseTrackingData& newest, const Ref<ShopEntryPurchaseTrackingData>&) override
    {
        PurchaseCounts = newest.PurchaseCounts;
    }

    static void Describe(TypeDescription<ShopEntryPurchaseTrackingData>& type);
};

class IShopEntryPurchaseTracker {
public:
    virtual ~IShopEntryPurchaseTracker() = default;

    /// Whoever buys what is offered with it has bought this entry, though a new configuration may come meanwhile.
    virtual void ShopEntryShown(const IShopEntry& entry) = 0;
    /// Counts the first entry that was shown with this very object, or else the first of the present configuration that
    /// holds it. False when there is none.
    virtual bool ShopEntryPurchased(const Ref<Purchasing::Purchase>& purchase) = 0;
    virtual int32_t GetPurchaseCount(const IShopEntry& entry) const = 0;
};

class ShopEntryPurchaseTracker final : public IShopEntryPurchaseTracker {
public:
    ShopEntryPurchaseTracker(Ref<Korvane::IUserSettings> userSettings, Ref<IShopConfigGetter> config);

    void ShopEntryShown(const IShopEntry& entry) override;
    bool ShopEntryPurchased(const Ref<Purchasing::Purchase>& purchase) override;
    int32_t GetPurchaseCount(const IShopEntry& entry) const override;

private:
    struct Shown {
        Engine::WeakRef<Purchasing::Purchase> purchase;
        std::string id;
    };

    std::optional<std::string> IdOf(const Ref<Purchasing::Purchase>& purchase) const;

    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<IShopConfigGetter> config;
    /// Until nobody can buy them any more.
    std::vector<Shown> shown;
};

class IShopEntryAvailability {
public:
    virtual ~IShopEntryAvailability() = default;

    virtual bool IsForSale(const IShopEntry& entry) const = 0;
};

class ShopEntryAvailability final : public IShopEntryAvailability {
public:
    explicit ShopEntryAvailability(Ref<IShopEntryPurchaseTracker> tracker);

    bool IsForSale(const IShopEntry& entry) const override;

private:
    const Ref<IShopEntryPurchaseTracker> tracker;
};

} // namespace KorvaneModules::Shop
