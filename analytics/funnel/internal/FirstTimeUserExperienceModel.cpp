/*
 * Finds the funnel step that belongs to a trigger and remembers the steps already reported. The
 * steps form a fixed table that is searched by trigger and by the player's main level, and the
 * seen ids live in the user settings. A caller asks for a step, reports it and then marks it,
 * which lets the next search go past it.
 */
#include "analytics/funnel/internal/FirstTimeUserExperienceModel.h"

#include "analytics/funnel/FirstTimeExperiencePersistableState.h"

#include <algorithm>

namespace Client::FirstTimeUserExperience {

namespace {

struct FunnelStep {
    std::string_view trigger;
    int mainLevelIndex;
};

/// Numbered from 1 by their place: dashboards know the numbers. A level's win shows when the next level is already
/// the player's.
constexpr FunnelStep FunnelSteps[] = {
    {Trigger::FirstLaunch, 0},
    {Trigger::LevelStarted, 0},
    {Trigger::GoalCollected, 0},
    {Trigger::TutorialCompleted, 0},
    {Trigger::GoalCollected, 0},
    {Trigger::GoalCollected, 0},
    {Trigger::LevelWonPopUp, 1},
    {Trigger::LevelStarted, 1},
    {Trigger::GoalCollected, 1},
    {Trigger::TutorialCompleted, 1},
    {Trigger::GoalCollected, 1},
    {Trigger::LevelWonPopUp, 2},
    {Trigger::LevelStarted, 2},
    {Trigger::GoalCollected, 2},
    {Trigger::GoalCollected, 2},
    {Trigger::GoalCollected, 2},
    {Trigger::LevelWonPopUp, 3},
    {Trigger::MainMenuDisplayed, 3},
    {Trigger::PlayButtonClicked, 3},
};
// Follows the table's length, now 19. Another row at the end would reopen the funnel for players
// who had completed it, as their saved steps lack the new id.
constexpr auto HighestStepId = static_cast<int32_t>(std::size(FunnelSteps));

} // namespace

FirstTimeUserExperienceModel::FirstTimeUserExperienceModel(Ref<Korvane::IUserSettings> userSettings,
    Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter)
    : userSettings(std::move(userSettings))
    , levelProgressionGetter(std::move(levelProgressionGetter))
{
}

// Searches from the lowest id, so repeated triggers use up their steps in order. At level index 1
// a goal gives step 9, then 11 once 9 is seen, and then `NoStep`.
int32_t FirstTimeUserExperienceModel::GetStepId(std::string_view trigger) const
{
    const int mainLevelIndex = levelProgressionGetter->Get()->MainLevelIndex();
    for (int32_t id = 1; id <= HighestStepId; ++id) {
        const FunnelStep& step = FunnelSteps[id - 1];
        if (step.trigger == trigger && step.mainLevelIndex == mainLevelIndex && !HasStepBeenSeen(id))
            return id;
    }
    return NoStep;
}

bool FirstTimeUserExperienceModel::HasStepBeenSeen(int32_t step) const
{
    return std::ranges::count(userSettings->GetSettings<FirstTimeExperiencePersistableState>()->SeenSteps, step) > 0;
}

void FirstTimeUserExperienceModel::SetStepSeen(int32_t step)
{
    // Adds without looking for a duplicate, so it relies on callers passing a step that
    // `GetStepId` has just returned as unseen.
    userSettings->GetSettings<FirstTimeExperiencePersistableState>()->SeenSteps.push_back(step);
    userSettings->SaveLocalSettings();
}

bool FirstTimeUserExperienceModel::HasCompletedFirstTimeExperience() const
{
    // The last step alone decides. Earlier steps that were missed, such as a tutorial that never
    // ran, don't keep the funnel open.
    return HasStepBeenSeen(HighestStepId);
}

} // namespace Client::FirstTimeUserExperience
