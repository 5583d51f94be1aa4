#pragma once

namespace Client {

namespace Quarlow {
class CoreLevelRunner;
}

struct CompletionistUtility {
    /// Of the level that the runner has set up, 0..100; 0 in a world that doesn't count it.
    static int CalculateCompletionPercentage(const Quarlow::CoreLevelRunner& levelRunner);
};

} // namespace Client
