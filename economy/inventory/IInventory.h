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
    // Both events name the item that the pass is for.
    virtual Event<const std::string&>& UnlimitedItemTimeAdded() = 0;
    /// Raised once, within a second of the pass's end, or after the boot when the pass ended while the game was closed.
    virtual Event<const std::string&>& UnlimitedItemTimerExpired() = 0;

    /// The player has one, or a pass or a free token for it.
    virtual bool IsEligibleForUse(std::string_view item) const = 0;
    virtual int32_t GetAmount(std::string_view item) const = 0;
    /// Arrives whole, also above the limit: it is paid for, earned or given. A negative amount changes nothing.
    virtual void Add(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;
    /// Takes at most what is there, so ask `HasEnough` first. The sign of the amount doesn't matter.
    virtual void Consume(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;
    virtual bool HasEnough(std::string_view item, int32_t requiredAmount) const = 0;
    /// Up to here an item comes back by itself.
    virtual int32_t GetMaxAllowedAmount(std::string_view item) const = 0;

    virtual bool HasFreeToken(std::string_view item) const = 0;
    virtual void AddFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;
    virtual void ConsumeFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) = 0;

    virtual bool IsItemCurrentlyUnlimited(std::string_view item) const = 0;
    virtual int32_t UnlimitedSecondsLeft(std::string_view item) const = 0;
    /// The time is added to what is left of a pass. Throws for 0 seconds.
    virtual void AddUnlimitedSeconds(std::string_view item, int32_t seconds, std::string_view sourceContext) = 0;

    /// More of it is on its way back.
    virtual bool IsItemRegenerating(std::string_view item) const = 0;
    /// 0 when none is on its way back.
    virtual int32_t GetSecondsLeftUntilItemRegenerate(std::string_view item) const = 0;
};

} // namespace KorvaneModules::InventoryItems
