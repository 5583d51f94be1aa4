#pragma once

#include "economy/iap/Results.h"
#include "fibers/Fiber.h"
#include "runtime/preferences/LocalStorageObject.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::InAppPurchase {

class IStoreEventListener;

struct GrantedTransactionIds {
    /// The oldest first.
    std::vector<std::string> Ids;

    static void Describe(TypeDescription<GrantedTransactionIds>& type);
};

/// Remembers the last payments whose goods were given, and is the only one to confirm a payment to the store.
class GrantedTransactions {
public:
    static constexpr size_t MostRemembered = 100;

    GrantedTransactions(Ref<Korvane::IUserSettings> userSettings, Ref<IStoreEventListener> store);

    /// As they are stored, for tools.
    static std::vector<std::string> Stored();

    bool WasGranted(const Ref<Data::ITransactionData>& transaction) const;
    /// Call it in the step that gave the goods, and for each repeated delivery. One write takes the goods and the id to
    /// the disk, and only then is the store told. A write that fails is tried again every second.
    void Settle(const Ref<Data::ITransactionData>& transaction);

private:
    Fibers::Routine WriteAndConfirm();

    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<IStoreEventListener> store;
    const Ref<GrantedTransactionIds> granted;
    OrderedMap<std::string, Ref<Data::ITransactionData>> unwritten;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::InAppPurchase
