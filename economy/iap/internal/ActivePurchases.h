#pragma once

#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

namespace KorvaneModules::InAppPurchase::Data {

struct CurrentActivePurchases {
    std::vector<std::string> Purchases;

    static void Describe(TypeDescription<CurrentActivePurchases>& type);
};

/// The products whose purchase is with the store. One that is listed at a start was interrupted.
class IActivePurchases {
public:
    virtual ~IActivePurchases() = default;

    virtual void Add(const std::string& identifier) = 0;
    virtual void Remove(const std::string& identifier) = 0;
    virtual bool HasActivePurchase(const std::string& identifier) const = 0;
};

/// Keeps them in the signed preferences.
class ActivePurchases final : public IActivePurchases {
public:
    ActivePurchases();

    void Add(const std::string& identifier) override;
    void Remove(const std::string& identifier) override;
    bool HasActivePurchase(const std::string& identifier) const override;

private:
    KorvanePrefs::LocalStorageJSONObject<CurrentActivePurchases> storage;
    const Ref<CurrentActivePurchases> current;
};

} // namespace KorvaneModules::InAppPurchase::Data
