#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Client {

/// One entry of the reward track.
struct CompletionistEventReward {
    /// Tokens.
    int AmountToCollectForReward = 0;
    std::string ItemId;
    /// Seconds for a pass.
    int RewardAmount = 0;

    static void Describe(TypeDescription<CompletionistEventReward>& type);
};

struct CompletionistConfig {
    bool IsEnabled = false;
    /// The number of the last main level without the feature.
    int UnlockLevel = 0;
    /// After the last comes the first again.
    std::vector<CompletionistEventReward> EventEntries;

    static void Describe(TypeDescription<CompletionistConfig>& type);
};

} // namespace Client
