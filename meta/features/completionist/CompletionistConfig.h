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

    /// An entry that costs nothing could be claimed for ever, and one that gives nothing would only take tokens.
    static std::vector<std::string> Mend(CompletionistConfig& module, const CompletionistConfig& shipped);
    static void Describe(TypeDescription<CompletionistConfig>& type);
};

} // namespace Client
