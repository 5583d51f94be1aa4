#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Client::Quarlow {

struct BoosterRules {
    /// The booster's id.
    std::string Item;
    /// Number of a main level, from 1.
    int32_t UnlocksAtLevel = 0;
    /// Coins for `PurchaseAmount` boosters.
    int32_t PurchasePrice = 0;
    int32_t PurchaseAmount = 0;

    static void Describe(TypeDescription<BoosterRules>& type);
};

/// The configuration module of the boosters. Read it through `BoosterRulesGetter`.
struct BoostersConfig {
    std::vector<Quarlow::BoosterRules> BoosterRules;

    /// Entries without a number above 0 don't count: a booster would be free, or cost three times as much. What is left
    /// without an entry has the shipped one.
    static std::vector<std::string> Mend(BoostersConfig& module, const BoostersConfig& shipped);
    static void Describe(TypeDescription<BoostersConfig>& type);
};

} // namespace Client::Quarlow
