#pragma once

#include "fibers/Routine.h"
#include "level/records/TutorialsData.h"

namespace Client {

/// The types that a step of a level's tutorial may have.
struct TutorialStepTypes {
    static constexpr const char* COLLECT_GOAL = "CollectGoal";
    static constexpr const char* LEVEL_UP = "LevelUp";
    static constexpr const char* BOOSTER = "Booster";
    static constexpr const char* TIMED_MESSAGE = "TimedMessage";
    static constexpr const char* GOAL_HIGHLIGHT = "GoalHighlight";
    static constexpr const char* BOMB = "Bomb";
};

/// What one step of a level's tutorial does. Made when the step begins, and held until its routine is over.
class ITutorialStepLogic {
public:
    virtual ~ITutorialStepLogic() = default;

    /// Ends when the step is done. The level may end it at any wait; it undoes its changes on every way out.
    virtual Fibers::Routine Run(KorvaneModules::Quarlow::TutorialStepData stepData) = 0;
};

} // namespace Client
