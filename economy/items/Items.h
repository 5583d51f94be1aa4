#pragma once

namespace Client::Quarlow {

/// What the player can own, by the names in the inventory.
struct Items {
    static constexpr const char* COINS = "Coin";
    static constexpr const char* LIVES = "Life";
};

} // namespace Client::Quarlow
