/*
 * Measures how a quick and a slow player fare on a level, by playing many games without a clock
 * and judging the records afterwards. Play hands game numbers through one pipe to forked
 * processes, and gathers their records as lines of text from a second one. Print, PrintBombs and
 * PrintClocks then work on the same records, so other clocks, boosters and continues cost no
 * further games. The scheme depends on each unused pipe end being closed in time, since a reader
 * learns that there is no more only when the last writer is gone.
 */
#include "tools/inspect/PeopleReport.h"

#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/records/LevelData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/TimeData.h"
#include "tools/inspect/EndlessGame.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <map>
#include <sstream>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

using namespace KorvaneModules::Quarlow;
using Client::Quarlow::Person;

namespace {

// Seconds.
constexpr float FreezeTime = 10.0f;
constexpr float TimeBoosterTime = 30.0f;

constexpr size_t GamesToClearing = 4; // Only the first of so many goes on after the win: that takes twice as long.

struct Player {
    const char* name;
    Person::Habits habits;
    bool clears;
};
// The order matters: a game's number modulo the size of this array picks the player, and the
// results are kept at the same index.
constexpr std::array Players = {Player{"quick", Person::Quick, true}, Player{"slow", Person::Slow, false}};

using Games = std::vector<GameRecord>;

// Gathers parts until `read` returns 0 at the end, or a negative value on failure. The end comes
// only once every process has closed its writing end.
std::string ReadToEnd(int file)
{
    std::string text;
    std::array<char, 4096> part{};
    for (ssize_t size = 0; (size = read(file, part.data(), part.size())) > 0;)
        text.append(part.data(), static_cast<size_t>(size));
    return text;
}

// Without the variable it is 2. Otherwise the value is held between 1 and 64: "200" gives 64, and
// "0" or a text without a number gives 1.
size_t ProcessCount()
{
    const char* const jobs = std::getenv("JOBS");
    return jobs ? static_cast<size_t>(std::clamp(std::atoi(jobs), 1, 64)) : 2;
}

/// In a process of its own: takes one number after another and plays that game.
void PlayGames(const std::string& levelName, bool isBonus, int numbers, int results)
{
    // Whichever process is free takes the next number, so slow games don't hold up the others.
    // With two players, number 13 is the second player's game 6. The loop ends when the pipe is
    // empty and has no writer left.
    for (size_t number = 0; read(numbers, &number, sizeof number) == sizeof number;) {
        const Player& player = Players[number % Players.size()];
        const size_t game = number / Players.size();
        const bool clears = player.clears && game % GamesToClearing == 0 && !isBonus;
        std::ostringstream line;
        // The seed depends on the game alone, so a result is the same whichever process plays it,
        // and both players meet the same seeds: game 6 has seed 7 for each.
        line << number << ' ' << EndlessGame(levelName, player.habits, static_cast<int32_t>(game) + 1).Play(clears)
             << '\n';
        const std::string text = line.str(); // Short enough to arrive whole, whoever else writes.
        if (write(results, text.data(), text.size()) != static_cast<ssize_t>(text.size()))
            throw std::runtime_error("Nobody listens");
    }
}

/// The games of each player.
std::array<Games, Players.size()> Play(const std::string& levelName, bool isBonus, size_t gamesOfEach)
{
    std::array<int, 2> numbers{};
    std::array<int, 2> results{};
    if (pipe(numbers.data()) != 0 || pipe(results.data()) != 0)
        throw std::runtime_error("No pipe to other processes");
    // All numbers are written before there is a process to read them, so they have to fit into the
    // pipe, or this would block for good. For 1,000 games each, with numbers of 8 bytes, that is 2
    // * 1,000 * 8 = 16,000 bytes.
    for (size_t number = 0; number < gamesOfEach * Players.size(); ++number) {
        if (write(numbers[1], &number, sizeof number) != sizeof number)
            throw std::runtime_error("The games can't be handed out");
    }
    // Closed before the forks, so that no child inherits a writing end. Otherwise their reads
    // would wait for ever once the numbers run out.
    close(numbers[1]);

    std::vector<pid_t> processes;
    while (processes.size() < ProcessCount()) {
        // Returns 0 in the child, which goes on below, while the parent turns back to the loop's
        // condition.
        processes.push_back(fork());
        if (processes.back() != 0)
            continue;
        close(results[0]);
        int exitCode = 0;
        try {
            PlayGames(levelName, isBonus, numbers[0], results[1]);
        } catch (const std::exception& error) {
            fmt::print(stderr, "{}\n", error.what());
            exitCode = 1;
        }
        // Ends the child on the spot. It must not return into the parent's code, and `_exit` also
        // leaves alone any output buffers inherited from the parent.
        _exit(exitCode);
    }
    close(numbers[0]);
    // The parent's own copy would keep the pipe open, and ReadToEnd would never see the end.
    close(results[1]);

    std::array<Games, Players.size()> games;
    games.fill(Games(gamesOfEach));
    // Reads everything before waiting for the processes: the other way round, children could block
    // on a full pipe while the parent waits for them to exit.
    std::istringstream lines(ReadToEnd(results[0]));
    close(results[0]);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        size_t number = 0;
        words >> number;
        // Lines arrive in the order in which games finish; the number in front leads each record
        // back to its slot.
        words >> games[number % Players.size()].at(number / Players.size());
    }
    for (const pid_t process : processes) {
        int status = 0;
        // A status other than 0 covers an exit code of 1 as well as death by a signal. Without
        // this check, slots that were never filled would be counted as games.
        if (waitpid(process, &status, 0) != process || status != 0)
            throw std::runtime_error("A game of " + levelName + " has failed");
    }
    return games;
}

// Judges every record by one clock and splits the games into won ones, with the seconds left, and
// lost ones, with the percentage done. Bonus levels leave out the details of losses and clearing.
void Print(const Player& player, const Games& games, float clock, bool isBonus)
{
    const auto count = [&games](auto&& isTrue) { return std::ranges::count_if(games, isTrue); };
    std::vector<float> left;
    std::vector<int> done;
    for (const GameRecord& game : games) {
        if (game.IsWon(clock))
            left.push_back(clock - game.won);
        else
            done.push_back(game.DoneWhenLost(clock));
    }
    std::ranges::sort(left);
    std::ranges::sort(done);

    fmt::print("  {:5} won {} of {}", player.name, left.size(), games.size());
    // The list is sorted, so the middle entry is the median; of four wins it takes index 2, the
    // higher of the middle two. The first entry is the closest win.
    if (!left.empty())
        fmt::print(", with {:.0f} s left ({:.0f} at least)", left[left.size() / 2], left.front());
    if (!done.empty() && !isBonus) {
        // Each lost game has one cause here: what wasn't lost to a bomb is put down to the clock.
        const auto toBombs = count([clock](const GameRecord& game) { return game.IsLostToBomb(clock); });
        fmt::print("; lost {} to bombs and {} to the clock, with {} % done ({} at least)\n", toBombs,
            std::ssize(done) - toBombs, done[done.size() / 2], done.front());
        // Counted over all games, not just the lost ones. With a clock of 90 s, the first two ask
        // about 100 s and 120 s.
        fmt::print("        would have won {} with a freeze, {} with more time at the start, {} with a continue",
            count([clock](const GameRecord& game) { return game.IsWon(clock + FreezeTime); }),
            count([clock](const GameRecord& game) { return game.IsWon(clock + TimeBoosterTime); }),
            count([clock](const GameRecord& game) { return game.IsWonWithContinue(clock); }));
    }
    if (player.clears && !isBonus) {
        int tries = 0;
        int cleared = 0;
        // Visits just the games that PlayGames let run on after the win: of ten games these are 0,
        // 4 and 8, so three tries.
        for (size_t i = 0; i < games.size(); i += GamesToClearing, ++tries)
            cleared += games[i].IsClearedWithContinue(clock) ? 1 : 0;
        fmt::print("\n        cleared it in {} of {}, with a continue at most", cleared, tries);
    }
    fmt::print("\n");
}

void PrintBombs(const std::array<Games, Players.size()>& games)
{
    // The key is where a bomb lay at the start, which tells bombs apart across games and players
    // however far they have moved since.
    std::map<std::pair<float, float>, std::vector<float>> timesByPlace;
    for (const Games& ofOne : games) {
        for (const GameRecord& game : ofOne) {
            for (const auto& [time, place] : game.bombs)
                timesByPlace[{place.x, place.y}].push_back(time);
        }
    }
    std::vector<std::string> bombs;
    for (const auto& [place, times] : timesByPlace) {
        const auto [first, last] = std::ranges::minmax(times);
        bombs.push_back(fmt::format("({:.1f}, {:.1f}) {} times after {:.0f} to {:.0f} s", place.first, place.second,
            times.size(), first, last));
    }
    if (!bombs.empty())
        fmt::print("  bombs swallowed: {}\n", fmt::join(bombs, ", "));
}

/// With which clocks a player wins which share of the games.
void PrintClocks(const Player& player, const Games& games)
{
    std::vector<float> ends;
    for (const GameRecord& game : games) {
        if (game.IsWon(GameRecord::Longest))
            ends.push_back(game.won);
    }
    std::ranges::sort(ends);
    std::vector<std::string> clocks;
    for (size_t percent = 30; percent <= 100; percent += 10) {
        // The share is rounded to whole games, and to one at least: 30 % of 25 games is 7.5 and
        // becomes 8. As the times are sorted, the eighth is the shortest clock that wins eight
        // games, and 61.2 s is given as 62. When fewer games than that were won, the answer is
        // "never".
        const size_t wins = std::max<size_t>(1, (games.size() * percent + 50) / 100);
        clocks.push_back(fmt::format("{} % {}", percent,
            wins <= ends.size() ? fmt::format("with {:.0f} s", std::ceil(ends[wins - 1])) : "never"));
    }
    fmt::print("  the {} one would win {}\n", player.name, fmt::join(clocks, ", "));
}

} // namespace

void ReportOnPeople(const std::string& levelName, int gamesOfEach)
{
    for (const std::string& name : levelName == "all" ? LevelFiles::Names() : std::vector{levelName}) {
        const auto data = LevelFiles::Load(name)->GetLevelData();
        const auto clock = static_cast<float>(data->GetData<TimeData>()->TimeInSeconds);
        const bool isBonus = data->GetData<LevelMetaData>()->Type == LevelType::Bonus;
        fmt::print("{}: {:.0f} s on the clock\n", name, clock);
        // Emptied before the forks, as each child would otherwise start with a copy of the text
        // still in the buffer.
        std::fflush(stdout);
        const auto games = Play(name, isBonus, static_cast<size_t>(gamesOfEach));
        for (size_t i = 0; i < Players.size(); ++i)
            Print(Players[i], games[i], clock, isBonus);
        PrintBombs(games);
        for (size_t i = 0; i < Players.size(); ++i)
            PrintClocks(Players[i], games[i]);
        std::fflush(stdout);
    }
}
