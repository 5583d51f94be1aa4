#pragma once

#include "level/boosters/IGoalDirectionBooster.h"
#include "level/boosters/IInjectLevelGoals.h"
#include "level/boosters/UnlockableBoosterBase.h"

namespace Client::Quarlow {

/// The compass: knows for a while which goal objects were nearest to the hole, and finds another for each that goes.
class GoalDirectionBooster final : public UnlockableBoosterBase,
                                   public IGoalDirectionBooster,
                                   public IInjectLevelGoals {
public:
    static constexpr size_t MAX_AMOUNT_OF_OBJECTS_TO_POINT_AT = 8;

    GoalDirectionBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter);

    float Duration() const override { return 10.0f; }
    bool HasUse(KorvaneModules::Quarlow::ILevelPlayServices& services) const override;
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;

    bool HasObjectFocus() const override { return !focusObjects.empty(); }
    const std::vector<Handle<SceneObject>>& FocusObjects() const override { return focusObjects; }
    void InjectLevelGoals(ILevelGoals& goals) override { levelGoals = &goals; }

private:
    /// Appends that many, or all that are left.
    void FocusOnNearest(size_t amount, KorvaneModules::Quarlow::ILevelPlayServices& services);

    std::vector<Handle<SceneObject>> focusObjects;
    ILevelGoals* levelGoals = nullptr; // of the level being played, and good until that ends
};

} // namespace Client::Quarlow
