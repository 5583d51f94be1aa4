#pragma once

#include "level/session/ILevelSessionRunner.h"

#include <string>
#include <vector>

namespace Client::Quarlow {

class CoreLevelRunner;

/// How an attempt went. Every session that got as far as its level has it by its final result, as custom data.
struct MainLevelsAttemptCustomSessionData : KorvaneModules::LevelAbstractions::ICustomLevelSessionData {
    using LevelSessionResult = KorvaneModules::LevelSessionRunner::LevelSessionResult;

    /// Of the level that the runner has played and not yet torn down.
    MainLevelsAttemptCustomSessionData(LevelSessionResult result, const CoreLevelRunner& levelRunner);

    /// In the order of collecting.
    std::vector<std::string> EatenElementIds;
    LevelSessionResult Result;
    /// The name of the level's end state; empty when won.
    std::string FailedReason;
    /// Whole seconds; the smallest number for a clock without an end.
    int32_t TimeLeftInSeconds = 0;
    int32_t TotalTimeInSeconds = 0;
    /// A size level, temporary additions included.
    int32_t HoleSizeReached = 0;
    /// What is missing of each goal that wasn't met.
    OrderedMap<std::string, int32_t> GoalsLeft;
    int32_t AmountOfElementsAtLevelStart = 0;
    int32_t AmountOfElementsCollected = 0;
    /// 0 unless won.
    int32_t CompletionPercentage = 0;
};

} // namespace Client::Quarlow
