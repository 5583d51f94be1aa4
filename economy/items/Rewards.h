#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Client::Quarlow {

/// What a player can be given, for money or as a prize.
struct Rewards {
    /// Why that much of an item of the inventory would be nothing to the player; empty when it can be given. The amount
    /// of a pass is seconds.
    static std::string FaultOf(std::string_view item, int32_t amount);
};

} // namespace Client::Quarlow
