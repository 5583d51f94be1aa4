#pragma once

#include "economy/purchasing/IPurchaseHandler.h"

namespace KorvaneModules::Purchasing {

/// Handlers register while the systems are built, and stay.
class IPurchaseHandlersRegistry {
public:
    virtual ~IPurchaseHandlersRegistry() = default;

    virtual void RegisterPurchaseHandler(Ref<IPurchaseHandler> handler) = 0;
    /// In the order of registration. Throws when there is none.
    virtual std::vector<Ref<IPurchaseHandler>> GetPurchaseHandlers(Engine::TypeId purchaseType) const = 0;
};

class PurchaseHandlersRegistry final : public IPurchaseHandlersRegistry {
public:
    void RegisterPurchaseHandler(Ref<IPurchaseHandler> handler) override { handlers.push_back(std::move(handler)); }
    std::vector<Ref<IPurchaseHandler>> GetPurchaseHandlers(Engine::TypeId purchaseType) const override;

private:
    std::vector<Ref<IPurchaseHandler>> handlers;
};

} // namespace KorvaneModules::Purchasing
