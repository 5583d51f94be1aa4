#pragma once

#include <cstdint>
#include <fmt/format.h>
#include <string>

namespace KorvaneModules::InventoryItems {

struct InventoryFormatting {
    /// "01:02:05"; the hours go on beyond a day.
    static std::string FormatTimeLeftFromSeconds(int32_t seconds)
    {
        return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
    }
};

} // namespace KorvaneModules::InventoryItems
