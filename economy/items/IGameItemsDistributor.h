#pragma once

#include "economy/items/GameItemsPackage.h"

#include <stdexcept>

namespace KorvaneModules::GameItems {

class MissingConsumerException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Hands items to whoever keeps their domain, and takes them back for payments. Main thread only.
class IGameItemsDistributor {
public:
    virtual ~IGameItemsDistributor() = default;

    virtual bool CanHandle(const GameItemAmount& item) const = 0;
    /// Items without a consumer are dropped. When a consumer throws, the rest is still delivered, and then the first
    /// error travels on.
    virtual void Distribute(const GameItemsDistributionPackage& package) = 0;
    virtual void Distribute(const std::vector<GameItemAmount>& items) = 0;
    virtual bool CanWithdraw(const GameItemAmount& item) const = 0;
    /// Throws `MissingConsumerException` when nobody can give the item back.
    virtual void Withdraw(const GameItemAmount& item) = 0;
};

} // namespace KorvaneModules::GameItems
