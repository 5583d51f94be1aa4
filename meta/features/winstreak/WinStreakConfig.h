#pragma once

#include "runtime/configuration/IConfigurationGetterFactory.h"

#include <string>
#include <vector>

namespace Client::WinStreak {

/// The boosters that can lie in a level.
struct AllowedWinStreakItems {
    static std::vector<std::string> GetIdStrings();

    static void Describe(TypeDescription<AllowedWinStreakItems>& type);
};

struct WinStreakItemAmount {
    std::string ItemId;
    int Amount = 0;

    static void Describe(TypeDescription<WinStreakItemAmount>& type);
};

/// What a tier drops round the hole when a level starts.
struct TierRewards {
    std::vector<WinStreakItemAmount> Boosters;

    bool IsEmpty() const { return Boosters.empty(); }

    static void Describe(TypeDescription<TierRewards>& type);
};

struct WinStreakConfig {
    bool FeatureEnabled = false;
    /// An index of a main level, from 0.
    int UnlocksAtMainProgression = 0;
    /// From tier 1 up.
    std::vector<TierRewards> Tiers;
    /// The editor of the configuration asks for it; the game doesn't read it.
    std::string Id;
    /// Coins.
    int RefillCost = 0;

    /// Takes out the items that can't lie in a level.
    static std::vector<std::string> Mend(WinStreakConfig& module, const WinStreakConfig& shipped);
    static void Describe(TypeDescription<WinStreakConfig>& type);
};

using IWinStreakConfigGetter = KorvaneModules::PuzzleGames::Configuration::IConfigGetter<WinStreakConfig>;

} // namespace Client::WinStreak
