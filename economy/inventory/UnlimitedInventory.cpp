#include "economy/inventory/UnlimitedInventory.h"

#include "engine/core/Clock.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace KorvaneModules::InventoryItems {

namespace {

int64_t Now()
{
    return Engine::Clock::UtcTicks() / Engine::Clock::TicksPerSecond;
}

} // namespace

void UnlimitedInventory::Add(std::string_view item, int32_t seconds)
{
    if (seconds <= 0)
        throw std::invalid_argument("Should not add no or negative time");
    endings.Set(std::string(item), Now() + GetSecondsLeft(item) + seconds);
}

int32_t UnlimitedInventory::GetSecondsLeft(std::string_view item) const
{
    const int64_t* const ending = endings.Find(std::string(item));
    return ending ? static_cast<int32_t>(std::clamp<int64_t>(*ending - Now(), 0, std::numeric_limits<int32_t>::max()))
                  : 0;
}

} // namespace KorvaneModules::InventoryItems
