/*
 * Follows a player's attempts through the game's events and judges what each one took, paid and
 * changed. The handlers and Book only take notes; CheckFrame judges them, comparing the player's
 * record with the one kept from the frame before. An attempt opens with its start event and stays
 * until CheckFrame has dealt with its final result, so items booked in that last frame still
 * count. One that wasn't won is then kept as the measure for a retry.
 */
#include "tests/boot/monkey/Career.h"

#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/ui/Button.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/databases/QuarlowLevel.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelProxy.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "meta/features/winstreak/WinStreakPersistableState.h"
#include "tests/boot/monkey/Presses.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <fmt/ranges.h>

namespace MonkeyPlay {

using KorvaneModules::LevelAbstractions::ILevelSessionEvents;

namespace {

// Written down here rather than read from the game, so a changed reward or price makes
// CheckPayments fail until these follow.
constexpr int CoinsForAWin = 20;
constexpr int PriceOfAContinue = 900;
constexpr const char* Compass = "GoalCompass";

} // namespace

Career::Career(BootedGame& game, Presses& presses, Tally& reached)
    : game(game)
    , presses(presses)
    , reached(reached)
{
}

void Career::Listen()
{
    inventory = game.Inventory();
    progression = game.Get<KorvaneModules::Quarlow::ILevelProgressionGetter>();
    streak = game.Get<Client::WinStreak::IWinStreak>();
    settings = game.Get<Korvane::IUserSettings>();
    // An attempt that was open when the last run ended gets no result any more, so it goes
    // together with the notes of its frame. What furthestLevel holds is kept, as progress known
    // elsewhere outlasts a run.
    attempt.reset();
    lost.reset();
    hasStarted = false;
    hasEnded = false;
    hasStartedCompass = false;
    medalsOfThisFrame = 0;
    record = ReadRecord();
    HearOfOtherDevice(record.levelNumber); // The cloud may know what a kill has taken.

    using Data = const Engine::Ref<Session>&;
    const auto levels = game.Get<ILevelSessionEvents>();
    subscriptions.push_back(levels->AttemptStarted().Subscribe([this](Data session) { OnAttemptStarted(*session); }));
    subscriptions.push_back(levels->Continue().Subscribe([this](Data) {
        ++attempt->continues;
        ++reached["continue"];
    }));
    subscriptions.push_back(levels->FinalResult().Subscribe([this](Data session) { OnFinalResult(*session); }));
    subscriptions.push_back(game.Get<KorvaneModules::Quarlow::IBoosters>()->BoosterStarted().Subscribe(
        [this](const KorvaneModules::Quarlow::IBooster& booster) { OnBoosterStarted(booster.Id()); }));
}

void Career::Close()
{
    subscriptions.clear();
}

void Career::OnAttemptStarted(const Session& session)
{
    // Has to be noted before the assignment below replaces the open attempt. One whose result has
    // come, but which CheckFrame hasn't closed yet, counts as open too.
    startedDuringAnother = attempt.has_value();
    hasStarted = true;
    const auto& level = *session.Level();
    attempt = {.levelNumber = level.HumanNumber(),
        .levelName = level.GetLevelAsset<KorvaneModules::Quarlow::QuarlowLevel>()->Name(),
        .isBonus = session.Context().IsLevelTypeAFullMatch("Bonus")};

    const auto info = session.GetCustomData<Client::Quarlow::LevelInfo>();
    const bool isReplay = info->FlowContext == "completionist";
    ++reached[isReplay ? "replay" : info->IsLooping ? "loop level" : "main level"];
}

void Career::CheckStart()
{
    Require(!startedDuringAnother, "there is one attempt at a time");
    // Empty after a win and at the start of a run; then there is no level that a retry would have
    // to match.
    if (!presses.AskForARetry() || !lost)
        return;
    ++reached["retry"];
    Require(attempt->levelNumber == lost->levelNumber && attempt->levelName == lost->levelName,
        fmt::format("a retry plays the level that was lost: {}, not {}", lost->levelNumber, attempt->levelNumber));
    Require(!presses.LastIn("MainLevelFailedView")->isUnread, "nobody retries before the view could be read");
}

void Career::OnFinalResult(const Session& session)
{
    hasEnded = true;
    isWon = session.CompletedLevel();
    const std::string failure =
        session.GetCustomData<Client::Quarlow::MainLevelsAttemptCustomSessionData>()->FailedReason;
    // The bonus level is asked for first, so its end is counted under that name whether it was won
    // or not.
    ++reached[attempt->isBonus ? "bonus level" : isWon ? "win" : "end by " + failure];
}

void Career::OnBoosterStarted(const std::string& id)
{
    // Without an attempt nothing is noted, not even the compass. CheckCompass relies on that, as
    // it reads the attempt without a check.
    if (!attempt)
        return;
    ++attempt->startsOfBooster[id];
    hasStartedCompass |= id == Compass;
    if (!Client::Quarlow::TouchPilot::ButtonAskedFor())
        return;
    ++attempt->startsForLesson[id];
    ++reached["lesson"];
}

// Amounts are summed with their sign: two continues at 900 coins leave -1800 under "continue
// Coin". Medals are counted even without an attempt, so that CheckMedal can object to them.
void Career::Book(const std::string& source, const std::string& item, int amount)
{
    if (attempt)
        attempt->booked[source + " " + item] += amount;
    if (item == "Completionist" && amount > 0 && source != "Test")
        medalsOfThisFrame += amount;
}

void Career::CheckFrame()
{
    if (attempt) {
        // Only the first levels start without a life.
        const auto owned = inventory.Lock();
        // Each frame sets one of the two flags and clears neither. If a pass runs out while the
        // level is being built, both are true in the end, and CheckPayments accepts either
        // outcome.
        const bool isFree = owned->IsItemCurrentlyUnlimited("Life") || !owned->IsEligibleForUse("Life");
        (isFree ? attempt->mayBeFree : attempt->mayCostLife) = true;
    }
    // Comes before the end is handled, as a start is compared with the attempt lost earlier, which
    // the end of this frame may replace.
    if (std::exchange(hasStarted, false))
        CheckStart();
    if (std::exchange(hasStartedCompass, false))
        CheckCompass();
    if (hasEnded) {
        CheckPayments();
        CheckBoosters();
    }
    const Record now = ReadRecord();
    // An end is checked even if the record looks the same, since a win that fails to move the
    // player on is a fault as well.
    if (hasEnded || now != record)
        CheckRecord(now);
    if (medalsOfThisFrame > 0)
        CheckMedal(now);

    record = now;
    // Only after CheckRecord: heard of earlier, the player's own new level would raise
    // furthestLevel, and a wrong jump would pass as a merge.
    HearOfOtherDevice(now.levelNumber);
    medalsOfThisFrame = 0;
    if (std::exchange(hasEnded, false)) {
        lost = isWon ? std::nullopt : attempt;
        attempt.reset();
    }
}

void Career::CheckCompass()
{
    const auto& booster = game.Get<KorvaneModules::Quarlow::IBoosters>()->GetBooster(Compass);
    Require(dynamic_cast<const Client::Quarlow::IGoalDirectionBooster&>(booster).HasObjectFocus(),
        fmt::format("a compass points at something, also in {} {}", attempt->isBonus ? "bonus level" : "level",
            attempt->levelNumber));
}

void Career::CheckPayments() const
{
    const std::string where = Summary();
    const bool paysCoins = isWon && !attempt->isBonus;
    Require(attempt->Booked("LevelCompleted Coin") == (paysCoins ? CoinsForAWin : 0), "each win pays once" + where);
    Require(attempt->Booked("continue Coin") == -PriceOfAContinue * attempt->continues,
        "each continue is paid once" + where);
    const Press* const answer = presses.LastIn("MainContinueView");
    Require(isWon || !answer || answer->button != "Exit" || !answer->isUnread,
        "nobody gives up before the offer to go on could be read" + where);

    // A start that takes a life books -1, so lives is 1 here, and a win has to book +1 in return.
    // With a pass or in a bonus level both are 0.
    const int lives = -attempt->Lives("StartedLevel");
    Require((lives == 0 && (attempt->mayBeFree || attempt->isBonus))
            || (lives == 1 && attempt->mayCostLife && !attempt->isBonus),
        "an attempt takes one life, or none in a bonus level or with a pass" + where);
    Require(
        attempt->Lives("CompletedLevel") == (isWon ? lives : 0), "a win gives back just what its start took" + where);
}

void Career::CheckBoosters() const
{
    const auto countIn = [](const std::map<std::string, int>& starts, const std::string& booster) {
        return starts.contains(booster) ? starts.at(booster) : 0;
    };
    for (const char* const booster : Boosters) {
        const int starts = countIn(attempt->startsOfBooster, booster);
        const int own = -attempt->Booked(fmt::format("LevelPlaying {}", booster));
        const int free = -attempt->Booked(fmt::format("LevelPlaying {}_FreeToken", booster));
        Require(own + free <= starts, fmt::format("each {} that is taken does something{}", booster, Summary()));
        // Starts for a lesson are also among all starts. With 3 starts, 1 of them for a lesson, at
        // most 2 may come from the player's own stock, while own and free ones together may reach
        // 3.
        Require(own <= starts - countIn(attempt->startsForLesson, booster),
            fmt::format("a lesson costs no {} of the player's{}", booster, Summary()));
    }
}

void Career::CheckRecord(const Record& now) const
{
    // Only a win at the current level counts as progress: a player at level 7 who wins it goes on
    // at 8, but one who wins level 3 again stays at 7.
    const bool isProgress = hasEnded && isWon && attempt->levelNumber == record.levelNumber;
    const int levelNumber = record.levelNumber + (isProgress ? 1 : 0);
    // If 8 is expected and another device has come to 12, levels 9 to 12 pass as a merge, but 7
    // and 13 don't. A merge excuses a changed streak as well.
    const bool isMerge = now.levelNumber > levelNumber && now.levelNumber <= furthestLevel;
    Require(now.levelNumber == levelNumber || isMerge,
        fmt::format("a player at level {} goes on at {}, not {}{}", record.levelNumber, levelNumber, now.levelNumber,
            Summary()));

    int streak = record.streak;
    // With a top of 5, a win turns 4 into 5 and leaves 5 alone. The outer max keeps a streak that
    // already stands above the top, say 5 when the top is 3, from shrinking through a win.
    if (hasEnded && record.hasStreak && !attempt->isBonus)
        streak = isWon ? std::max(streak, std::min(streak + 1, record.topOfStreak)) : 0;
    Require(now.streak == streak || isMerge,
        fmt::format("a streak of {} becomes {}, not {}{}", record.streak, streak, now.streak, Summary()));
}

void Career::CheckMedal(const Record& now) const
{
    Require(hasEnded && isWon && !attempt->isBonus && medalsOfThisFrame == 1, "a medal is for one win" + Summary());
    std::vector<int> cleared = record.cleared;
    // The list counts levels from 0 and the attempt from 1, so winning level 7 must append a 6 at
    // the end.
    cleared.push_back(attempt->levelNumber - 1);
    Require(now.cleared == cleared,
        fmt::format("a medal is for the level that was won: the cleared ones were {}, and are {}{}", record.cleared,
            now.cleared, Summary()));
}

std::string Career::Summary() const
{
    if (!hasEnded)
        return " (in the middle of things)";
    return fmt::format(
        " (level {} was {}; booked: {})", attempt->levelNumber, isWon ? "won" : "not won", attempt->booked);
}

Career::Record Career::ReadRecord() const
{
    using Client::Completionist::Data::CompletionistPersistableState;
    const auto wins = streak.Lock();
    return {.levelNumber = progression.Lock()->Get()->MainLevelNumber(),
        .hasStreak = wins->IsAvailable(),
        .streak = settings.Lock()->GetSettings<Client::WinStreak::WinStreakPersistableState>()->CurrentTier,
        .topOfStreak = wins->MaxTier(),
        .cleared = settings.Lock()->GetSettings<CompletionistPersistableState>()->CompletedLevels};
}

} // namespace MonkeyPlay
