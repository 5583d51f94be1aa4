#pragma once

namespace Client::Quarlow {

/// What the player can own, by the names in the inventory. Boosters are owned under their own ids.
struct Items {
    static constexpr const char* COINS = "Coin";
    static constexpr const char* LIVES = "Life";
    static constexpr const char* EOC_TOKENS = "EocToken";
    static constexpr const char* ADS_REMOVED_PERMANENTLY_TOKEN = "AdsRemovedPermanentlyToken";
    static constexpr const char* TIMED_AD_REMOVAL = "TimedAdRemoval";
    static constexpr const char* COMPLETIONIST = "Completionist";
};

} // namespace Client::Quarlow
