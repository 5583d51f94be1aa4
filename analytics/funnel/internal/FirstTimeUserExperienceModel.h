#pragma once

#include "level/progression/LevelProgression.h"
#include "services/settings/IUserSettings.h"

#include <string_view>

namespace Client::FirstTimeUserExperience {

/// What a new player does that may be a step of the funnel.
struct Trigger {
    static constexpr const char* FirstLaunch = "First Launch";
    static constexpr const char* LevelStarted = "Level Started";
    static constexpr const char* GoalCollected = "Goal Collected";
    static constexpr const char* TutorialCompleted = "Tutorial Completed";
    static constexpr const char* LevelWonPopUp = "Level Won Pop Up";
    static constexpr const char* MainMenuDisplayed = "Main Menu Displayed";
    static constexpr const char* PlayButtonClicked = "Play Button Clicked";
};

/// The numbered steps of a player's first minutes, and which of them were reported.
class FirstTimeUserExperienceModel {
public:
    static constexpr int32_t NoStep = -1;

    FirstTimeUserExperienceModel(Ref<Korvane::IUserSettings> userSettings,
        Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter);

    /// The first one of that trigger at the player's level that isn't seen yet, or `NoStep`.
    int32_t GetStepId(std::string_view trigger) const;
    bool HasStepBeenSeen(int32_t step) const;
    /// Saved at once: a step is reported once, also when the player quits in the middle of a level.
    void SetStepSeen(int32_t step);
    bool HasCompletedFirstTimeExperience() const;

private:
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
};

} // namespace Client::FirstTimeUserExperience
