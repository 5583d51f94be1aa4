#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Subscription.h"
#include "tests/boot/monkey/Rules.h"

#include <optional>
#include <vector>

class BootedGame;

namespace Client::WinStreak {
class IWinStreak;
}
namespace Korvane {
class IUserSettings;
}
namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace LevelAbstractions {
class ILevelSessionData;
}
namespace Quarlow {
class ILevelProgressionGetter;
}
} // namespace KorvaneModules

namespace MonkeyPlay {

class Presses;

/// Follows the player from level to level: what each attempt takes and gives, and what its end changes. Nothing else
/// may change the player's level, medals or streak, but what comes from another device.
class Career {
public:
    Career(BootedGame& game, Presses& presses, Tally& reached);

    /// After the first frame of each run.
    void Listen();
    /// Of each item that comes (above 0) or goes, and why.
    void Book(const std::string& source, const std::string& item, int amount);
    /// After each frame, when its items are booked.
    void CheckFrame();
    /// Between two runs.
    void Close();

    /// Another device of the player has come that far.
    void HearOfOtherDevice(int levelNumber) { furthestLevel = std::max(furthestLevel, levelNumber); }

private:
    using Session = KorvaneModules::LevelAbstractions::ILevelSessionData;

    struct Attempt {
        /// Of the level that is really played, whatever comes next by now.
        int levelNumber = 0;
        std::string levelName;
        bool isBonus = false;
        int continues = 0;
        /// Lives and a pass for them may come and go while the level is built, before its life is taken.
        bool mayCostLife = false;
        bool mayBeFree = false;
        std::map<std::string, int> startsOfBooster;
        /// Those that a lesson asked for.
        std::map<std::string, int> startsForLesson;
        /// The sum for each source and item, as "continue Coin".
        std::map<std::string, int> booked;

        int Booked(const std::string& key) const { return booked.contains(key) ? booked.at(key) : 0; }
        /// Of the stock or of the free ones.
        int Lives(const std::string& source) const
        {
            return Booked(source + " Life") + Booked(source + " Life_FreeToken");
        }
    };
    /// What only levels change.
    struct Record {
        int levelNumber = 0;
        bool hasStreak = false;
        int streak = 0;
        int topOfStreak = 0;
        /// Main levels that gave their medal.
        std::vector<int> cleared;

        bool operator==(const Record&) const = default;
    };

    void OnAttemptStarted(const Session& session);
    void OnFinalResult(const Session& session);
    void OnBoosterStarted(const std::string& id);
    void CheckStart();
    void CheckCompass();
    void CheckPayments() const;
    void CheckBoosters() const;
    void CheckRecord(const Record& now) const;
    void CheckMedal(const Record& now) const;
    std::string Summary() const;
    Record ReadRecord() const;

    BootedGame& game;
    Presses& presses;
    Tally& reached;

    std::optional<Attempt> attempt;
    // In this frame. An event's handler can't end the play, so all is checked afterwards.
    bool hasStarted = false;
    bool startedDuringAnother = false;
    bool hasEnded = false;
    bool isWon = false;
    /// The last that wasn't won.
    std::optional<Attempt> lost;
    Record record;
    int furthestLevel = 0;
    int medalsOfThisFrame = 0;
    bool hasStartedCompass = false;

    Engine::WeakRef<KorvaneModules::InventoryItems::IInventory> inventory;
    Engine::WeakRef<KorvaneModules::Quarlow::ILevelProgressionGetter> progression;
    Engine::WeakRef<Client::WinStreak::IWinStreak> streak;
    Engine::WeakRef<Korvane::IUserSettings> settings;
    std::vector<Engine::Subscription> subscriptions;
};

} // namespace MonkeyPlay
