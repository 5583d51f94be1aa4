#pragma once

namespace Client::Quarlow {

// A booster's id is also its name in the inventory.

/// Started by a button during the level.
struct InGameBoosters {
    static constexpr const char* TIME_FREEZE = "TimeFreeze";
    static constexpr const char* TIMED_SIZE_INCREASE = "TimedSizeIncrease";
    static constexpr const char* MAGNET = "Magnet";
    static constexpr const char* GOAL_COMPASS = "GoalCompass";
};

/// Chosen before the level.
struct PreGameBoosters {
    static constexpr const char* PERMANENT_SIZE_INCREASE = "PermanentSizeIncrease";
    static constexpr const char* TIME_INCREASE = "TimeIncrease";
};

} // namespace Client::Quarlow
