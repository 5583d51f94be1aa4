/*
 * Makes sure that a payment is confirmed to the store only after its goods and its id have been
 * written. Settle() notes the id, puts the transaction in unwritten and starts a fiber, which
 * repeats the write until it succeeds and then confirms all that waited. If the game ends before
 * that, the store hasn't been told yet, and WasGranted() recognises a repeated delivery by the
 * stored id.
 */
#include "economy/iap/GrantedTransactions.h"

#include "economy/iap/internal/PlatformSpecifics.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <algorithm>

namespace KorvaneModules::InAppPurchase {

namespace {

constexpr float SecondsBetweenWrites = 1.0f;

// Loading and saving both go through here, so they can't end up at different entries.
KorvanePrefs::LocalStorageJSONObject<GrantedTransactionIds> StorageOfIds()
{
    return KorvanePrefs::LocalStorageJSONObject<GrantedTransactionIds>(
        MakeRef<KorvanePrefs::PlayerPrefsSignedString>("KorvaneModules.InAppPurchase.Data", "GrantedTransactions"));
}

} // namespace

void GrantedTransactionIds::Describe(TypeDescription<GrantedTransactionIds>& type)
{
    // Lists already stored carry this key; under another one their ids wouldn't be found.
    type.Json<&GrantedTransactionIds::Ids>("ids");
}

GrantedTransactions::GrantedTransactions(Ref<Korvane::IUserSettings> userSettings, Ref<IStoreEventListener> store)
    : userSettings(std::move(userSettings))
    , store(std::move(store))
    , granted(StorageOfIds().Load())
{
}

std::vector<std::string> GrantedTransactions::Stored()
{
    // Loads afresh, so it needs no instance.
    return StorageOfIds().Load()->Ids;
}

bool GrantedTransactions::WasGranted(const Ref<Data::ITransactionData>& transaction) const
{
    return std::ranges::count(granted->Ids, transaction->Id()) > 0;
}

void GrantedTransactions::Settle(const Ref<Data::ITransactionData>& transaction)
{
    if (!WasGranted(transaction)) {
        granted->Ids.push_back(transaction->Id());
        // Ids come one at a time, so dropping one is enough: the 101st pushes out the oldest and
        // leaves 100.
        if (granted->Ids.size() > MostRemembered)
            granted->Ids.erase(granted->Ids.begin());
        StorageOfIds().Save(*granted);
    }
    // Also done for an id already known, so that a repeated delivery gets its confirmation. The
    // map holds one entry for each id.
    unwritten.Set(transaction->Id(), transaction);
    fiber.Start(WriteAndConfirm());
}

Fibers::Routine GrantedTransactions::WriteAndConfirm()
{
    while (!userSettings->SaveImmediate())
        co_yield FiberHelper::WaitForRealtime(SecondsBetweenWrites);
    // Empties the map before the first confirmation, so a payment settled during the loop waits
    // for a write of its own.
    for (const auto& [id, transaction] : std::exchange(unwritten, {}))
        store->Confirm(transaction);
}

} // namespace KorvaneModules::InAppPurchase
