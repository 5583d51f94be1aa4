#pragma once

namespace Client::Quarlow {

class ILevelGoals;

/// A booster that has to know the goals: each level hands over its own while it is set up.
class IInjectLevelGoals {
public:
    virtual ~IInjectLevelGoals() = default;

    /// They are good until that level is torn down.
    virtual void InjectLevelGoals(ILevelGoals& levelGoals) = 0;
};

} // namespace Client::Quarlow
