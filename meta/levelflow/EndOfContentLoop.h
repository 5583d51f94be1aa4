#pragma once

#include "composition/ISystemComposer.h"
#include "services/settings/IUserSettings.h"

#include <optional>
#include <string>
#include <vector>

namespace KorvaneModules {
namespace Configuration {
class IConfigurationRepositoryGetter;
}
namespace LevelAbstractions {
class ILevelSessionData;
class ILevelSessionEvents;
} // namespace LevelAbstractions
namespace LevelAssetFramework {
class ILevelAssetDatabase;
class ILevelAssetDatabaseGetter;
} // namespace LevelAssetFramework
namespace Quarlow {
class ILevelProgressionGetter;
}
} // namespace KorvaneModules

namespace Client::EOC {

/// Part of the configuration; nothing in the game hands it out.
struct EndOfContentLoopReward {
    /// In tokens, which levels of the loop would bring.
    int TokenCost = 0;
    std::string Item; // its id in the inventory

    static void Describe(TypeDescription<EndOfContentLoopReward>& type);
};

struct EndOfContentLoopRewardProgress {
    EndOfContentLoopRewardProgress(int tokensRequired, int tokensInInventory)
        : IsComplete(tokensInInventory >= tokensRequired)
        , TokensRequired(tokensRequired)
        , TokensInInventory(tokensInInventory)
    {
    }

    bool IsComplete;
    int TokensRequired;
    int TokensInInventory;
};

/// Which levels are played again when all are beaten.
struct EndOfContentLoopConfig {
    std::optional<int> IgnoreInitialLevelsCount;
    int IgnoreEndLevelsCount = 0;
    std::vector<int> LevelBlackList; // numbers, from 1
    std::vector<EndOfContentLoopReward> LoopRewards;

    /// Where the number of first levels is left out, the shipped one keeps their lessons out of the loop.
    static std::vector<std::string> Mend(EndOfContentLoopConfig& module, const EndOfContentLoopConfig& shipped);
    static void Describe(TypeDescription<EndOfContentLoopConfig>& type);
};

/// An entry in the player's settings.
struct EndOfContentLoopPersistence final : Korvane::IPersistableState<EndOfContentLoopPersistence> {
    /// Levels still to come, the next one first. May come from another device and be of another database.
    std::vector<int> LevelIndexes;
    int CurrentRewardIndex = 0; // kept for other versions

    /// The longer sequence wins.
    void MergeFromOther(
        const EndOfContentLoopPersistence& newest, const Ref<EndOfContentLoopPersistence>& last) override;

    static void Describe(TypeDescription<EndOfContentLoopPersistence>& type);
};

/// After the last main level the game plays earlier ones in random order, again and again. A level stays the next one
/// until it is won.
class EndOfContentLoop {
public:
    EndOfContentLoop(KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter& levelAssetDatabaseGetter,
        Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter,
        Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter,
        Ref<Korvane::IUserSettings> userSettings,
        KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents);

    /// All main levels are beaten.
    bool IsEndOfContent() const;
    /// What the database doesn't hold, or the configuration has banned since, is dropped from the sequence.
    int GetNextLevelIndex();
    /// Begins a new round, and saves it. The level that was played last doesn't come first, unless it is the only one.
    void RandomizeLevelSequence();

    // The loop pays no tokens, so no reward is ever reached.
    Event<int>& ReceivedEndOfContentTokens() { return receivedEndOfContentTokens; }
    EndOfContentLoopRewardProgress GetProgressTowardsNextReward() const;
    bool TryToCompleteReward(std::string& rewardItem) const;

private:
    void OnFinalResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session);

    const Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabase> database;
    const Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter;
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    const Ref<Korvane::IUserSettings> userSettings;
    int playedLast = -1; // an index; none yet in this run
    Event<int> receivedEndOfContentTokens;
    Subscription finalResult;
};

class EndOfContentLoopSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    EndOfContentLoopSystemComposer(
        const Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter>& levelAssetDatabaseGetter,
        const Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter>& configurationRepositoryGetter,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents);

    Ref<EndOfContentLoop> endOfContentLoop;

    static void Describe(TypeDescription<EndOfContentLoopSystemComposer>& type);
};

} // namespace Client::EOC
