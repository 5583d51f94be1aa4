#pragma once

#include "economy/items/GameItemsPackage.h"
#include "runtime/preferences/LocalStorageObject.h"

#include <limits>

namespace KorvaneModules::IAPPurchasing {

/// What a payment is to bring, as it was offered.
struct SerializablePurchase {
    std::optional<std::string> AnalyticsTag;
    /// The full id.
    std::string IapIdentifier;
    ::KorvaneModules::GameItems::GameItemsPackage GameItems;

    static void Describe(TypeDescription<SerializablePurchase>& type);
};

struct SerializablePurchases {
    std::vector<Ref<SerializablePurchase>> IapPurchases;

    static void Describe(TypeDescription<SerializablePurchases>& type);
};

/// A list of records in the signed preferences. Records are told apart by identity.
class PersistedPurchases {
public:
    explicit PersistedPurchases(std::string_view key, size_t mostKept = std::numeric_limits<size_t>::max());

    void Add(Ref<SerializablePurchase> record);
    void Remove(const Ref<SerializablePurchase>& record);
    void RemoveAll();
    /// The oldest first.
    const std::vector<Ref<SerializablePurchase>>& All() const { return list->IapPurchases; }

private:
    KorvanePrefs::LocalStorageJSONObject<SerializablePurchases> storage;
    const Ref<SerializablePurchases> list;
    const size_t mostKept;
};

/// Purchases for which a payment may still come. Most of those that failed are never paid, so the oldest go in the end.
class PersistedPendingDeferredIapPurchases final : public PersistedPurchases {
public:
    static constexpr size_t MostKept = 100;

    PersistedPendingDeferredIapPurchases();

    /// The latest of that product, or none.
    Ref<SerializablePurchase> Get(const std::string& identifier) const;
};

/// Purchases that were granted late, for a feature that wants to tell the player. Each change is saved.
class ICompletedDeferredPurchases {
public:
    virtual ~ICompletedDeferredPurchases() = default;

    virtual void Add(Ref<SerializablePurchase> record) = 0;
    virtual std::vector<Ref<SerializablePurchase>> GetCompletedDeferredIapPurchases() const = 0;
    virtual void Remove(const Ref<SerializablePurchase>& record) = 0;
    virtual void RemoveAll() = 0;
};

class PersistedCompletedDeferredPurchases final : public ICompletedDeferredPurchases {
public:
    PersistedCompletedDeferredPurchases();

    void Add(Ref<SerializablePurchase> record) override { records.Add(std::move(record)); }
    std::vector<Ref<SerializablePurchase>> GetCompletedDeferredIapPurchases() const override { return records.All(); }
    void Remove(const Ref<SerializablePurchase>& record) override { records.Remove(record); }
    void RemoveAll() override { records.RemoveAll(); }

private:
    PersistedPurchases records;
};

} // namespace KorvaneModules::IAPPurchasing
