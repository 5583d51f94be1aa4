#pragma once

#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

namespace KorvaneModules::InAppPurchase::Data {

struct CurrentActivePurchases {
    std::vector<std::string> Purchases;

    static void Describe(TypeDescription<CurrentActivePurchases>& type);
};

/// The products whose purchase is with the store. One that is listed at a start was interrupted.
class ActivePurchases {
public:
    ActivePurchases();

    void Add(const std::string& identifier);
    void Remove(const std::string& identifier);
    bool HasActivePurchase(const std::string& identifier) const;

private:
    KorvanePrefs::LocalStorageJSONObject<CurrentActivePurchases> storage;
    const Ref<CurrentActivePurchases> current;
};

} // namespace KorvaneModules::InAppPurchase::Data
