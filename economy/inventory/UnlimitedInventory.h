#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>

namespace KorvaneModules::InventoryItems {

/// Passes by the name of their item. They run by the device's clock and end with the process.
class UnlimitedInventory {
public:
    /// On top of what is left. Throws when the seconds are not above 0.
    void Add(std::string_view item, int32_t seconds);
    /// 0 when there is no pass.
    int32_t GetSecondsLeft(std::string_view item) const;

private:
    OrderedMap<std::string, int64_t> endings; // in seconds of the clock
};

} // namespace KorvaneModules::InventoryItems
