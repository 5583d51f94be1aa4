/*
 * Finds the handlers for one class of purchases by going through the whole list, which keeps them
 * in the order of registration.
 */
#include "economy/purchasing/PurchaseHandlersRegistry.h"

#include <stdexcept>

namespace KorvaneModules::Purchasing {

std::vector<Ref<IPurchaseHandler>> PurchaseHandlersRegistry::GetPurchaseHandlers(Engine::TypeId purchaseType) const
{
    std::vector<Ref<IPurchaseHandler>> found;
    for (const Ref<IPurchaseHandler>& handler : handlers) {
        if (handler->PurchaseType() == purchaseType)
            found.push_back(handler);
    }
    // Whoever gets a list back can therefore count on at least one handler.
    if (found.empty()) {
        throw std::invalid_argument("Purchase handler with currency type `" + Engine::SimpleTypeName(purchaseType)
            + "` could not be found (Parameter 'purchaseType')");
    }
    return found;
}

} // namespace KorvaneModules::Purchasing
