#pragma once

#include "economy/items/GameItemAmount.h"

namespace KorvaneModules::GameItems {

/// Keeps the items of one domain.
class IGameItemConsumer {
public:
    virtual ~IGameItemConsumer() = default;

    virtual std::string DomainId() const = 0;
    /// Takes the item in; false when it refuses.
    virtual bool TryConsumeGameItem(const GameItemAmount& item, const std::string& descriptionOfOrigin) = 0;
};

/// A consumer whose items can be paid with.
class IWithdrawable {
public:
    virtual ~IWithdrawable() = default;

    virtual bool CanWithdraw(const GameItemAmount& item) const = 0;
    virtual void Withdraw(const GameItemAmount& item) = 0;
};

} // namespace KorvaneModules::GameItems
