/*
 * Tells whether the player is still in the first levels, and offers that answer to other systems.
 * The composer builds one provider around the progression getter and gives it out as an interface,
 * so the class stays private to this file.
 */
#include "meta/mainflow/FirstTimePlayingSystem.h"

#include "engine/types/TypeDescription.h"
#include "level/progression/LevelProgression.h"

namespace Client::FirstTimePlaying {

using KorvaneModules::Quarlow::ILevelProgressionGetter;

namespace {

/// Keeps nothing: every answer is read from the player's progress.
class FirstTimePlayingProvider final : public IFirstTimePlayingProvider {
public:
    // Inclusive: the indexes 0, 1 and 2 count as first time playing, and 3 no longer does.
    static constexpr int MaxLevelIndexForFirstTimePlaying = 2;

    explicit FirstTimePlayingProvider(Ref<ILevelProgressionGetter> mainProgressionModel)
        : mainProgressionModel(std::move(mainProgressionModel))
    {
    }

    bool IsFirstTimePlaying() const override
    {
        return mainProgressionModel->Get()->MainLevelIndex() <= MaxLevelIndexForFirstTimePlaying;
    }
    int GetCurrentLevelNumber() const override { return mainProgressionModel->Get()->MainLevelNumber(); }
    // Indexes start at 0, so a highest index of 2 makes 2 + 1 = 3 levels. The number is fixed and
    // doesn't shrink as the player advances.
    int AmountOfLevelsBeforeReachingMainMap() const override { return MaxLevelIndexForFirstTimePlaying + 1; }

private:
    const Ref<ILevelProgressionGetter> mainProgressionModel;
};

} // namespace

FirstTimePlayingSystem::FirstTimePlayingSystem(Ref<ILevelProgressionGetter> progressionModel)
    : firstTimePlayingProvider(MakeRef<FirstTimePlayingProvider>(std::move(progressionModel)))
{
}

void FirstTimePlayingSystem::Describe(TypeDescription<FirstTimePlayingSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelProgressionGetter>("progressionModel")
        .Gives<&FirstTimePlayingSystem::firstTimePlayingProvider>("firstTimePlayingProvider");
}

} // namespace Client::FirstTimePlaying
