#pragma once

#include <string>
#include <string_view>

namespace Client {

/// How much of an item a feature pays, in the player's language. The amount of a pass is seconds, and reads "30m" or
/// "2h".
struct RewardAmountText {
    /// "50"; durations are cut.
    static std::string OnRow(std::string_view itemId, int amount);
    /// "+50"; durations are rounded, halves to even.
    static std::string InFlight(std::string_view itemId, int amount);
};

} // namespace Client
