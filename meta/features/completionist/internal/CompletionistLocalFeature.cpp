/*
 * Keeps the record of cleared main levels and answers every question about the feature from it. A
 * final level result comes in through the subscription, is checked, and is written to the user
 * settings, with a token and a visual reminder if the level is a normal one. The queries turn the
 * stored list into a table with one flag per level, and derive the percentage and the next level
 * to replay from that. The reward track is read from the configuration, starting at the stored
 * claim position.
 */
#include "meta/features/completionist/internal/CompletionistLocalFeature.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/LevelEventsSystem.h"
#include "meta/features/completionist/CompletionistVisualReminder.h"

#include <algorithm>
#include <utility>

namespace Client {

using Completionist::Data::CompletionistPersistableState;
using KorvaneModules::LevelAbstractions::ILevelSessionData;

namespace {

constexpr size_t MostVisibleRewards = 10;

} // namespace

// The callback holds a bare this. The subscription is the last member, so it is made after the
// fields that the callback uses, and destroyed before them.
CompletionistLocalFeature::CompletionistLocalFeature(Ref<ConfigGetter> config,
    KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
    Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter, Ref<IVisualReminders> visualReminders,
    Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<Korvane::IUserSettings> userSettings,
    Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabase> mainLevels)
    : config(std::move(config))
    , levelProgressionGetter(std::move(levelProgressionGetter))
    , visualReminders(std::move(visualReminders))
    , inventory(std::move(inventory))
    , userSettings(std::move(userSettings))
    , mainLevels(std::move(mainLevels))
    , finalResult(levelSessionEvents.FinalResult().Subscribe(
          [this](const Ref<ILevelSessionData>& session) { OnFinalLevelResult(*session); }))
{
}

// The comparison is strict: with an unlock level of 20 the feature opens when the player's level
// number is 21.
bool CompletionistLocalFeature::IsFeatureUnlocked() const
{
    return IsFeatureEnabled() && UnlockLevel() < levelProgressionGetter->Get()->MainLevelNumber();
}

int CompletionistLocalFeature::GetOverallCompletionPercent() const
{
    const std::vector<bool> isCompleted = CompletedLevelsLookup();
    // With no levels there is nothing to divide by. Otherwise the cast cuts off the fraction: 2 of
    // 3 levels give 66.
    if (isCompleted.empty())
        return 0;
    const auto completed = static_cast<float>(std::count(isCompleted.begin(), isCompleted.end(), true));
    return static_cast<int>(completed / static_cast<float>(isCompleted.size()) * 100.0f);
}

std::vector<CompletionistEventReward> CompletionistLocalFeature::GetVisibleRewards() const
{
    const std::vector<CompletionistEventReward> track = config->Get()->EventEntries;
    if (track.empty())
        return {};

    // The stored index plus one is the number of claims, so -1 means none yet. The sum is made in
    // 64 bits so that the largest int can't overflow, and anything below zero counts as 0.
    const auto claims = static_cast<size_t>(std::max<int64_t>(int64_t(State()->LastCompletedLevelIndex) + 1, 0));
    const size_t start = claims > track.size() ? claims % track.size() : claims;
    // The rest of this round, and the whole of the next.
    std::vector<CompletionistEventReward> visible;
    // With 3 rewards and 4 claims, start is 1 and i runs from 1 to 5, which shows the rewards 1,
    // 2, 0, 1, 2. The modulo wraps i into the next round.
    for (size_t i = start; i < 2 * track.size() && visible.size() < MostVisibleRewards; ++i)
        visible.push_back(track[i % track.size()]);
    return visible;
}

void CompletionistLocalFeature::OnFinalLevelResult(const ILevelSessionData& session)
{
    // A win before the unlock isn't recorded, so that level is still there to replay once the
    // feature opens.
    if (!session.CompletedLevel() || !IsFeatureUnlocked())
        return;
    const int index = session.GetCustomData<Quarlow::LevelInfo>()->HumanLevelNumber - 1;
    const auto attempt = session.GetCustomData<Quarlow::MainLevelsAttemptCustomSessionData>();
    // Nobody can swallow a bonus level whole, so its win is enough, and brings no token.
    const bool isNormal = session.Context().IsLevelTypeAFullMatch("Normal");
    // A normal level at 99 percent doesn't count, nor does one whose attempt data is missing.
    if (isNormal && !(attempt && attempt->CompletionPercentage >= 100))
        return;
    const Ref<CompletionistPersistableState> state = State();
    // This check is what makes the token a single one: a level already on the list leaves before
    // anything is paid.
    if (std::ranges::count(state->CompletedLevels, index) > 0)
        return;

    state->CompletedLevels.push_back(index);
    if (isNormal) {
        inventory->Add(Quarlow::Items::COMPLETIONIST, 1, REASON);
        visualReminders->AddReminder(MakeRef<CompletionistVisualReminder>(1));
    }
    userSettings->SaveLocalSettings();
}

std::optional<int> CompletionistLocalFeature::FindLevelToComplete() const
{
    const std::vector<bool> isCompleted = CompletedLevelsLookup();
    // Levels below the player's index are beaten. The cap keeps the loop inside the table when
    // that index is beyond the database. At index 5 with 0, 1 and 3 recorded, the answer is 2.
    const int beaten = std::min(levelProgressionGetter->Get()->MainLevelIndex(), mainLevels->NumAvailable());
    for (int index = 0; index < beaten; ++index) {
        if (!isCompleted[static_cast<size_t>(index)])
            return index;
    }
    return std::nullopt;
}

std::vector<bool> CompletionistLocalFeature::CompletedLevelsLookup() const
{
    std::vector<bool> isCompleted(static_cast<size_t>(mainLevels->NumAvailable()));
    const Ref<CompletionistPersistableState> state = State();
    for (const int index : state->CompletedLevels) {
        // The stored list may name levels that this database doesn't have, and those are skipped.
        // An index that is listed twice still sets one flag, so it can't raise the percentage.
        if (index >= 0 && std::cmp_less(index, isCompleted.size()))
            isCompleted[static_cast<size_t>(index)] = true;
    }
    return isCompleted;
}

Ref<CompletionistPersistableState> CompletionistLocalFeature::State() const
{
    return userSettings->GetSettings<CompletionistPersistableState>();
}

} // namespace Client
