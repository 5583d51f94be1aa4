#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>

namespace KorvaneModules::InventoryItems {

struct InventoryChangedData {
    std::string Item;
    /// What was added, or taken as a negative number; may be 0.
    int32_t ChangeAmount = 0;
};

/// What the player owns: amounts of items by name, free tokens, each good for one use, and passes with which an item
/// can be used freely for a time. `sourceContext` says in a word why something changes, and goes into the analytics
/// events of the change. Main thread only.
class IInventory {
public:
    virtual ~IInventory() = default;

    virtual Event<const InventoryChangedData&>& InventoryChanged() = 0;
    // Both by the name of the item that the pass is for.
    virtual Event<const std::string&>& UnlimitedItemTimeAdded() = 0;
    /// Once, within a second of the end; after the boot when it fell while the game was closed.
    virtual Event<const std::string&>& UnlimitedItemTimerExpired() = 0;

    /// There is one, a pass or a free token.
    virtual bool IsEligibleForUse(std::string_view item) const = 0;
    virtual int32_t GetAmount(std::string_view item) const = 0;
    /// What is above the limit is lost. Below 0 nothing changes.
    virtual void Add(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;
    /// Takes at most what is there, so ask `HasEnough` first. The sign of the amount doesn't matter.
    virtual void Consume(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;
    virtual bool HasEnough(std::string_view item, int32_t requiredAmount) const = 0;
    virtual int32_t GetMaxAllowedAmount(std::string_view item) const = 0;

    virtual bool HasFreeToken(std::string_view item) const = 0;
    virtual void AddFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;
    virtual void ConsumeFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;

    virtual bool IsItemCurrentlyUnlimited(std::string_view item) const = 0;
    virtual int32_t UnlimitedSecondsLeft(std::string_view item) const = 0;
    /// On top of what is left. Throws for 0 seconds.
    virtual void AddUnlimitedSeconds(std::string_view item, int32_t seconds, std::string_view sourceContext) = 0;

    /// More of it is on its way back.
    virtual bool IsItemRegenerating(std::string_view item) const = 0;
    /// 0 when nothing is.
    virtual int32_t GetSecondsLeftUntilItemRegenerate(std::string_view item) const = 0;
};

} // namespace KorvaneModules::InventoryItems
