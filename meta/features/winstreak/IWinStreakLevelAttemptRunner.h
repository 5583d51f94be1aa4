#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace Client::Quarlow {
class CoreLevelRunner;
}

namespace Client::WinStreak {

class IWinStreak;

/// The streak's share in an attempt.
class IWinStreakLevelAttemptRunner {
public:
    virtual ~IWinStreakLevelAttemptRunner() = default;

    virtual const Ref<IWinStreak>& WinStreak() const = 0;
    /// Before play begins: drops the tier's items, and lets the attempt's result count for the streak. A bonus level
    /// has neither. The runner has its level set up, and outlives the routine.
    virtual Fibers::Routine Run(Quarlow::CoreLevelRunner* levelRunner) = 0;
};

} // namespace Client::WinStreak
