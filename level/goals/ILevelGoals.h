#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class IElement;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class LevelGoal;

/// What has to be swallowed to win the level.
class ILevelGoals {
public:
    virtual ~ILevelGoals() = default;

    /// One unit of a goal was collected: the element and the goal's id.
    virtual Event<KorvaneModules::Quarlow::IElement&, const std::string&>& GoalCollected() = 0;
    /// Nothing is left of the goal; raised after `GoalCollected`.
    virtual Event<KorvaneModules::Quarlow::IElement&, const std::string&>& GoalCompleted() = 0;
    virtual const std::vector<Ref<LevelGoal>>& Goals() const = 0;
    /// None when the level has no such goal.
    virtual Ref<LevelGoal> GetGoal(std::string_view id) const = 0;
    /// Swallowing it would bring the win closer: by default, when something is left of its goal.
    virtual bool IsWanted(KorvaneModules::Quarlow::Element& element) const;
    virtual bool IsAllGoalsCompleted() = 0;
};

} // namespace Client::Quarlow
