#pragma once

#include "level/goals/ILevelGoals.h"

namespace KorvaneModules::Quarlow {
class Element;
class GoalsData;
class IWorld;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class SizeBasedScoreSettings;

/// Elements to be collected, by id. A level without goals is won at once.
class LevelGoals final : public ILevelGoals {
public:
    using GoalEvent = Event<KorvaneModules::Quarlow::IElement&, const std::string&>;

    /// Throws when two goals have the same id.
    LevelGoals(const KorvaneModules::Quarlow::GoalsData& data, KorvaneModules::Quarlow::IWorld& world);

    GoalEvent& GoalCollected() override { return goalCollected; }
    GoalEvent& GoalCompleted() override { return goalCompleted; }
    const std::vector<Ref<LevelGoal>>& Goals() const override { return goals; }
    Ref<LevelGoal> GetGoal(std::string_view id) const override;
    bool IsAllGoalsCompleted() override;

private:
    void OnElementCollected(KorvaneModules::Quarlow::Element& element);

    std::vector<Ref<LevelGoal>> goals;
    GoalEvent goalCollected;
    GoalEvent goalCompleted;
    Subscription elementCollected;
};

/// Counts the points of everything that is collected until the time is up; never completed.
class BonusLevelGoals final : public ILevelGoals {
public:
    using GoalEvent = LevelGoals::GoalEvent;

    /// Throws without a goal: its id names the points.
    BonusLevelGoals(const KorvaneModules::Quarlow::GoalsData& data, KorvaneModules::Quarlow::IWorld& world);

    /// Once for each point.
    GoalEvent& GoalCollected() override { return goalCollected; }
    GoalEvent& GoalCompleted() override { return goalCompleted; }
    const std::vector<Ref<LevelGoal>>& Goals() const override { return goals; }
    Ref<LevelGoal> GetGoal(std::string_view id) const override;
    bool IsWanted(KorvaneModules::Quarlow::Element& element) const override;
    bool IsAllGoalsCompleted() override { return false; }

private:
    void OnElementCollected(KorvaneModules::Quarlow::Element& element);

    KorvaneModules::Quarlow::IWorld& world;
    Ref<SizeBasedScoreSettings> sizeBasedScoreSettings;
    std::vector<Ref<LevelGoal>> goals; // one
    GoalEvent goalCollected;
    GoalEvent goalCompleted;
    Subscription elementCollected;
};

/// Everything in the level but its bombs. Never completed in a world that doesn't count it.
class CompletionistLevelGoals final : public ILevelGoals {
public:
    using GoalEvent = LevelGoals::GoalEvent;

    explicit CompletionistLevelGoals(KorvaneModules::Quarlow::IWorld& world)
        : world(world)
    {
    }

    GoalEvent& GoalCollected() override { return goalCollected; }
    GoalEvent& GoalCompleted() override { return goalCompleted; }
    const std::vector<Ref<LevelGoal>>& Goals() const override { return goals; }
    Ref<LevelGoal> GetGoal(std::string_view) const override { return nullptr; }
    bool IsWanted(KorvaneModules::Quarlow::Element& element) const override;
    bool IsAllGoalsCompleted() override;

private:
    KorvaneModules::Quarlow::IWorld& world;
    std::vector<Ref<LevelGoal>> goals; // none
    GoalEvent goalCollected;
    GoalEvent goalCompleted;
};

} // namespace Client::Quarlow
