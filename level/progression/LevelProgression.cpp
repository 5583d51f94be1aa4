/*
 * Keeps the index of the next main level in the player's settings. Callers ask the getter, which
 * fetches the current entry and hands it the store; the entry needs that store before either of
 * the methods that save. An index out of range may be stored, and the check happens on reading.
 */
#include "level/progression/LevelProgression.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

#include <algorithm>

namespace KorvaneModules::Quarlow {

namespace {

/// Nobody lives to win that many levels.
constexpr int HighestLevelIndex = 1'000'000;

} // namespace

int LevelProgression::MainLevelIndex() const
{
    return mainLevelIndex < 0 || mainLevelIndex > HighestLevelIndex ? 0 : mainLevelIndex;
}

void LevelProgression::ProgressToNextMainLevel()
{
    // Starts from the checked index, so a stored -5 moves on to 1. At the limit the index stays,
    // yet it is still saved and the event raised.
    mainLevelIndex = std::min(MainLevelIndex() + 1, HighestLevelIndex);
    userSettings.Lock()->SaveLocalSettings();
    levelProgressionChanged.Raise(*this);
}

void LevelProgression::SetNextLevelToPlay(int levelNumber)
{
    // Number 1 becomes index 0, and number 0 becomes -1, which reads as 0. Wrapping avoids the
    // undefined overflow of the lowest int.
    mainLevelIndex = Engine::WrappingAdd(levelNumber, -1);
    userSettings.Lock()->SaveLocalSettings();
}

void LevelProgression::MergeFromOther(const LevelProgression& newest, const Ref<LevelProgression>&)
{
    // Both sides are checked first: 5 against a stored 2,000,000 leaves 5.
    mainLevelIndex = std::max(MainLevelIndex(), newest.MainLevelIndex());
}

void LevelProgression::Describe(TypeDescription<LevelProgression>& type)
{
    type.Is<ILevelProgression, Korvane::IPersistableState<LevelProgression>>()
        .Attribute(Korvane::SettingsProviderAttribute{"qllp"})
        .Json<&LevelProgression::mainLevelIndex>("mli");
}

LevelProgressionGetter::LevelProgressionGetter(Ref<Korvane::IUserSettings> userSettings)
    : userSettings(std::move(userSettings))
{
}

Ref<ILevelProgression> LevelProgressionGetter::Get()
{
    const Ref<LevelProgression> progression = userSettings->GetSettings<LevelProgression>();
    // Repeated at each call, because a restore may have brought in a new entry that has no store
    // yet.
    progression->AddUserSettings(userSettings);
    return progression;
}

LevelProgressionSystem::LevelProgressionSystem(Ref<Korvane::IUserSettings> userSettings)
    : levelProgressionGetter(MakeRef<LevelProgressionGetter>(std::move(userSettings)))
{
}

void LevelProgressionSystem::Describe(TypeDescription<LevelProgressionSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<Korvane::IUserSettings>("userSettings")
        .Gives<&LevelProgressionSystem::levelProgressionGetter>("levelProgressionGetter");
}

} // namespace KorvaneModules::Quarlow
