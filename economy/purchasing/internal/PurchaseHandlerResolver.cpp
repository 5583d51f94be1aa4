/*
 * Picks the handler of a purchase in three steps: a sole handler is taken as it is, then a sole
 * store that supports the purchase, and otherwise the store resolver decides.
 */
#include "economy/purchasing/internal/PurchaseHandlerResolver.h"

#include <algorithm>

using Engine::Cast;

namespace KorvaneModules::Purchasing {

PurchaseHandlerResolver::PurchaseHandlerResolver(Ref<IStorePurchaseResolver> storePurchaseResolver)
    : storePurchaseResolver(std::move(storePurchaseResolver))
{
}

Fibers::Routine PurchaseHandlerResolver::Resolve(std::vector<Ref<IPurchaseHandler>> handlers, Ref<Purchase> purchase,
    Ref<ResultBox<StoreResolverResult>> result) const
{
    // A sole handler is not asked whether it supports the purchase, and need not be a store.
    if (handlers.size() == 1) {
        result->value = {handlers.front(), purchase};
        co_return;
    }

    std::vector<Ref<ISupportingStore>> stores;
    for (const Ref<IPurchaseHandler>& handler : handlers) {
        // Handlers that are not stores drop out here, as the cast gives null for them.
        if (const auto store = Cast<ISupportingStore>(handler); store && store->SupportsPurchase(*purchase))
            stores.push_back(store);
    }
    if (stores.size() == 1) {
        result->value = {Cast<IPurchaseHandler>(stores.front()), purchase};
        co_return;
    }

    const auto choice = MakeRef<ResultBox<StorePurchaseResult>>();
    // Also reached when no store is left, in which case the resolver gets an empty list.
    co_yield storePurchaseResolver->Resolve({purchase, stores}, choice);
    if (choice->value) {
        const auto chosen = std::ranges::find(stores, choice->value->StoreId, &ISupportingStore::StoreId);
        // The purchase comes from the choice, so it may differ from the one passed in.
        result->value = {chosen == stores.end() ? nullptr : Cast<IPurchaseHandler>(*chosen), choice->value->Purchase};
    }
}

} // namespace KorvaneModules::Purchasing
