/*
 * Supplies levels once the main ones run out. A shuffled list of indexes, counted from 0, lives in
 * the user settings: GetNextLevelIndex trims it, has RandomizeLevelSequence refill it when empty,
 * and returns its front, while OnFinalResult removes a level that was won. ChooseLevels turns the
 * configuration into the permitted indexes. Bans and session data use level numbers counted from
 * 1, so a step of one separates them from the list. Changes the loop makes to the list are saved
 * at once.
 */
#include "meta/levelflow/EndOfContentLoop.h"

#include "engine/types/TypeDescription.h"
#include "foundation/collections/CollectionExtensions.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/progression/LevelProgression.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/configuration/MendingAttribute.h"
#include "runtime/schema/SchemaAttributes.h"
#include "services/settings/SettingsProviderAttribute.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace Client::EOC {

using namespace KorvaneModules::JsonSchemaGeneration;
using KorvaneModules::Configuration::IConfigurationRepositoryGetter;
using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter;
using KorvaneModules::Quarlow::ILevelProgressionGetter;

namespace {

// Collects the indexes a round may use, in ascending order. With 10 levels, 2 ignored at the
// start, 1 at the end and number 5 banned, i runs from 2 to 8 and skips 4, which leaves 2, 3, 5,
// 6, 7, 8.
std::vector<int> ChooseLevels(const EndOfContentLoopConfig& config, int levelCount)
{
    std::vector<int> chosen;
    // Negative counts act as zero. If more levels are ignored than exist, end lies below the start
    // and the fallback takes over.
    const int64_t end = int64_t(levelCount) - std::max(0, config.IgnoreEndLevelsCount);
    for (int64_t i = std::max(0, config.IgnoreInitialLevelsCount.value_or(0)); i < end; ++i) {
        const auto& banned = config.LevelBlackList;
        if (std::find(banned.begin(), banned.end(), i + 1) == banned.end())
            chosen.push_back(static_cast<int>(i));
    }
    if (chosen.empty()) { // The game has to go on.
        // This drops the ignore counts and the bans alike: 3 levels give 0, 1, 2. Only an empty
        // database still yields an empty list.
        chosen.resize(static_cast<size_t>(levelCount));
        std::iota(chosen.begin(), chosen.end(), 0);
    }
    return chosen;
}

} // namespace

void EndOfContentLoopReward::Describe(TypeDescription<EndOfContentLoopReward>& type)
{
    type.Json<&EndOfContentLoopReward::TokenCost>("tc", TitleAttribute{"Token Cost"},
            DescriptionAttribute{"The cost to get the reward. Tokens are gained by completing levels in the loop."})
        .Json<&EndOfContentLoopReward::Item>("id", TitleAttribute{"Reward Item"},
            DescriptionAttribute{"The item to reward"}, SchemaEnumAttribute{"InventoryItemIds"});
}

std::vector<std::string> EndOfContentLoopConfig::Mend(
    EndOfContentLoopConfig& module, const EndOfContentLoopConfig& shipped)
{
    // Being optional, the count can tell a missing value from a configured 0, and the 0 is kept.
    if (!module.IgnoreInitialLevelsCount)
        module.IgnoreInitialLevelsCount = shipped.IgnoreInitialLevelsCount;
    return {};
}

void EndOfContentLoopConfig::Describe(TypeDescription<EndOfContentLoopConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"EndOfContentLoop"})
        .Attribute(KorvaneModules::Configuration::MendingAttribute(&Mend))
        .Json<&EndOfContentLoopConfig::IgnoreInitialLevelsCount>("iil", TitleAttribute{"Ignore Initial Levels Count"},
            DescriptionAttribute{"Ignore the first X levels in the main funnel when starting a new loop."})
        .Json<&EndOfContentLoopConfig::IgnoreEndLevelsCount>("iel", TitleAttribute{"Ignore End Of Level Funnel Count"},
            DescriptionAttribute{"Ignore the last X levels in the main funnel when starting a new loop"})
        .Json<&EndOfContentLoopConfig::LevelBlackList>("lbl", TitleAttribute{"Black List Levels"},
            DescriptionAttribute{
                "The level numbers that should not be included in the loop. This is not the INDEX number."})
        .Json<&EndOfContentLoopConfig::LoopRewards>("eocr", TitleAttribute{"Loop Rewards"},
            DescriptionAttribute{
                "Rewards for completing the loop. Tokens are gained by completing levels in the loop."});
}

void EndOfContentLoopPersistence::MergeFromOther(
    const EndOfContentLoopPersistence& newest, const Ref<EndOfContentLoopPersistence>&)
{
    // On equal lengths the own sequence stays. The two are never mixed, which could put a level
    // into one round twice, and CurrentRewardIndex is not taken over.
    if (newest.LevelIndexes.size() > LevelIndexes.size())
        LevelIndexes = newest.LevelIndexes;
}

void EndOfContentLoopPersistence::Describe(TypeDescription<EndOfContentLoopPersistence>& type)
{
    type.Is<Korvane::IPersistableState<EndOfContentLoopPersistence>>()
        .Attribute(Korvane::SettingsProviderAttribute{"eocl"})
        .Json<&EndOfContentLoopPersistence::LevelIndexes>("lvls")
        .Json<&EndOfContentLoopPersistence::CurrentRewardIndex>("cri");
}

// The handler captures this, so the object has to stay at its address while subscribed. The
// subscription is the last member, hence built after the fields the handler uses and destroyed
// before them.
EndOfContentLoop::EndOfContentLoop(ILevelAssetDatabaseGetter& levelAssetDatabaseGetter,
    Ref<IConfigurationRepositoryGetter> configurationRepositoryGetter,
    Ref<ILevelProgressionGetter> levelProgressionGetter, Ref<Korvane::IUserSettings> userSettings,
    ILevelSessionEvents& levelSessionEvents)
    : database(levelAssetDatabaseGetter.Get("main"))
    , configurationRepositoryGetter(std::move(configurationRepositoryGetter))
    , levelProgressionGetter(std::move(levelProgressionGetter))
    , userSettings(std::move(userSettings))
    , finalResult(levelSessionEvents.FinalResult().Subscribe(
          [this](const Ref<ILevelSessionData>& session) { OnFinalResult(*session); }))
{
}

// The index counts from 0: with 100 levels, 99 is the last main level and 100 the first value that
// means the end.
bool EndOfContentLoop::IsEndOfContent() const
{
    return levelProgressionGetter->Get()->MainLevelIndex() >= database->NumAvailable();
}

// Asking doesn't use the level up, so repeated calls give the same answer while list and
// configuration stay as they are. A call may still write the settings.
int EndOfContentLoop::GetNextLevelIndex()
{
    const Ref<EndOfContentLoopConfig> config = configurationRepositoryGetter->GetConfig<EndOfContentLoopConfig>();
    const std::vector<int> chosen = ChooseLevels(*config, database->NumAvailable());
    // Only the range and the bans are checked, so changed ignore counts take effect with the next
    // round. The sum is done in 64 bits because a saved index may be any int, and the largest plus
    // one would overflow.
    const auto isOut = [&](int index) {
        // Where every level is banned, all are played.
        const bool isBanned = std::ranges::count(config->LevelBlackList, int64_t(index) + 1) > 0;
        return index < 0 || index >= database->NumAvailable() || (isBanned && std::ranges::count(chosen, index) == 0);
    };
    std::vector<int>& levels = userSettings->GetSettings<EndOfContentLoopPersistence>()->LevelIndexes;
    if (std::erase_if(levels, isOut) > 0)
        userSettings->SaveLocalSettings();
    // The list is read again through the same reference afterwards, which relies on GetSettings
    // handing out the same object in both methods.
    if (levels.empty())
        RandomizeLevelSequence();
    // The list can still be empty here only if the database has no levels.
    return levels.empty() ? 0 : levels.front();
}

void EndOfContentLoop::RandomizeLevelSequence()
{
    std::vector<int> levels =
        ChooseLevels(*configurationRepositoryGetter->GetConfig<EndOfContentLoopConfig>(), database->NumAvailable());
    CollectionExtensions::Shuffle(levels);
    // If 7 was played last, 7, 3, 5 becomes 5, 3, 7. A single level is swapped with itself and
    // stays first.
    if (!levels.empty() && levels.front() == playedLast)
        std::swap(levels.front(), levels.back());
    userSettings->GetSettings<EndOfContentLoopPersistence>()->LevelIndexes = std::move(levels);
    userSettings->SaveLocalSettings();
}

EndOfContentLoopRewardProgress EndOfContentLoop::GetProgressTowardsNextReward() const
{
    // The constructor tests held >= required, so a requirement of 0 would count as complete; the
    // largest int keeps IsComplete false.
    return {std::numeric_limits<int>::max(), 0};
}

bool EndOfContentLoop::TryToCompleteReward(std::string& rewardItem) const
{
    // Cleared so that the caller doesn't go on with an item left in the string from before.
    rewardItem.clear();
    return false;
}

void EndOfContentLoop::OnFinalResult(const ILevelSessionData& session)
{
    const auto level = session.GetCustomData<Quarlow::LevelInfo>();
    if (!level)
        return;
    // Number 12 becomes index 11. This is noted before the checks below, so lost levels and main
    // levels count too, and a new round doesn't open with the level just played if it has another.
    playedLast = level->HumanLevelNumber - 1;
    if (!session.CompletedLevel() || !level->IsLooping)
        return;
    // A merge may have brought another sequence since the level was chosen.
    std::vector<int>& levels = userSettings->GetSettings<EndOfContentLoopPersistence>()->LevelIndexes;
    // Searched by value, since the level need not be at the front; if it is absent, nothing is
    // removed or saved.
    const auto won = std::ranges::find(levels, playedLast);
    if (won == levels.end())
        return;
    levels.erase(won);
    userSettings->SaveLocalSettings();
}

// The database getter and the session events are dereferenced here, so neither may be null.
EndOfContentLoopSystemComposer::EndOfContentLoopSystemComposer(
    const Ref<ILevelAssetDatabaseGetter>& levelAssetDatabaseGetter,
    const Ref<IConfigurationRepositoryGetter>& configurationRepositoryGetter,
    const Ref<ILevelProgressionGetter>& levelProgressionGetter, const Ref<Korvane::IUserSettings>& userSettings,
    const Ref<ILevelSessionEvents>& levelSessionEvents)
    : endOfContentLoop(MakeRef<EndOfContentLoop>(*levelAssetDatabaseGetter, configurationRepositoryGetter,
          levelProgressionGetter, userSettings, *levelSessionEvents))
{
}

void EndOfContentLoopSystemComposer::Describe(TypeDescription<EndOfContentLoopSystemComposer>& type)
{
    // The five types and the five names stand in the order of the constructor's parameters; change
    // them together.
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelAssetDatabaseGetter, IConfigurationRepositoryGetter, ILevelProgressionGetter,
            Korvane::IUserSettings, ILevelSessionEvents>("levelAssetDatabaseGetter", "configurationRepositoryGetter",
            "levelProgressionGetter", "userSettings", "levelSessionEvents")
        .Gives<&EndOfContentLoopSystemComposer::endOfContentLoop>("endOfContentLoop");
}

} // namespace Client::EOC
