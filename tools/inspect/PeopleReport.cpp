#include "tools/inspect/PeopleReport.h"

#include "content/authoring/Prey.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/records/LevelData.h"
#include "level/records/TimeData.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "tools/inspect/Visit.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <limits>
#include <sstream>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Client::LoseLevelOnCollection;
using Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using Engine::Handle;
using Engine::Ref;

namespace {

// Seconds, as all times here.
constexpr float LongestGame = 400.0f;
constexpr float LastFlight = 1.0f; // A win waits until the last thing has landed on its icon.
constexpr float FreezeTime = 10.0f;
constexpr float TimeBoosterTime = 30.0f;
constexpr float ContinueTime = 60.0f;
constexpr int Never = 9999;
constexpr int MoreThanAnyLevelHolds = 1'000'000;

struct Player {
    const char* name;
    Person::Habits habits;
    bool clearsLevel;
};
constexpr std::array Players = {Player{"quick", Person::Quick, true}, Player{"slow", Person::Slow, false}};

/// One game without a clock, by the seconds that it would have counted.
struct Game {
    float won = Never;
    float cleared = Never;
    std::vector<float> bombs; // The second one ends the game.
    std::vector<int> done; // percent of what the goals ask for, second by second

    bool IsWon(float clock) const { return Ends(won, clock, 0); }
    /// After a bomb a continue brings no time.
    bool IsWonWithContinue(float clock) const { return Ends(won, clock + ContinueTime, 0) || Ends(won, clock, 1); }
    bool IsCleared(float clock) const { return Ends(cleared, clock + ContinueTime, 0) || Ends(cleared, clock, 1); }
    bool IsLostToBomb(float clock) const { return !IsWon(clock) && !bombs.empty() && bombs.front() < clock; }
    int DoneWhenLost(float clock) const
    {
        const float end = IsLostToBomb(clock) ? bombs.front() : clock;
        return done.at(std::min(done.size() - 1, static_cast<size_t>(end)));
    }

private:
    bool Ends(float end, float clock, std::ptrdiff_t mostBombs) const
    {
        return end <= clock && std::ranges::count_if(bombs, [end](float bomb) { return bomb < end; }) <= mostBombs;
    }
};

/// Goes on after the first bomb, as if that had been paid for.
class EndlessGame {
public:
    EndlessGame(const std::string& levelName, const Player& player, int32_t seed)
        : visit(levelName, seed)
        , pilot(LevelPilot(Person(player.habits, seed)))
        , playsOn(player.clearsLevel && visit.Level().GetLevelType() != LevelType::Bonus)
    {
        ILevelPlayServices& level = visit.Level();
        level.Time().Add(2.0f * LongestGame - level.Time().TimeLeftInSeconds());
        if (level.GetLevelType() == LevelType::Bonus)
            centrepiece = std::ranges::max(
                visit.Food(), {}, [](const Handle<Element>& element) { return Prey::Of(*element)->smallestHole; });
        else
            level.LevelGoals().Goals().back()->IncreaseAmount(MoreThanAnyLevelHolds);
        collected = level.World().ElementCollected().Subscribe([this](const Element& element) {
            if (element.HasElementComponent<LoseLevelOnCollection>())
                game.bombs.push_back(Clock());
            else if (centrepiece && &element == &*centrepiece)
                isCentrepieceIn = true;
        });
    }

    Game Play()
    {
        const auto isOver = [this] {
            Watch();
            return (playsOn ? game.cleared : game.won) < Never || Clock() > LongestGame || game.bombs.size() > 1;
        };
        visit.Pilot(pilot, LongestGame, isOver);
        if (game.bombs.size() == 1) {
            visit.Tap("MainContinueView/Buy");
            while (!TouchPilot::CanSteer())
                visit.Wait(0.1f);
            visit.Pilot(pilot, LongestGame, isOver);
        }
        return game;
    }

private:
    float Clock() const { return 2.0f * LongestGame - visit.Level().Time().TimeLeftInSeconds(); }

    void Watch()
    {
        if (Clock() < static_cast<float>(game.done.size()))
            return;
        game.done.push_back(PercentDone());
        if (game.done.back() == 100 && game.won == Never)
            game.won = Clock() + LastFlight;
        if (visit.Level().World().GetSystem<CompletionistWorldSystem>()->CompletionPercentage() == 100)
            game.cleared = Clock();
    }

    /// In a bonus level the showpiece is all that there is to win.
    int PercentDone() const
    {
        ILevelPlayServices& level = visit.Level();
        if (level.GetLevelType() == LevelType::Bonus)
            return isCentrepieceIn ? 100 : 0;
        int asked = 0;
        int left = 0;
        for (const Ref<LevelGoal>& goal : level.LevelGoals().Goals()) {
            const bool isEndless = goal == level.LevelGoals().Goals().back();
            asked += goal->Total();
            left += std::max(0, goal->Amount() - (isEndless ? MoreThanAnyLevelHolds : 0));
        }
        return 100 * (asked - left) / asked;
    }

    Visit visit;
    TouchPilot pilot;
    bool playsOn; // after the win, until nothing is left
    Handle<Element> centrepiece;
    bool isCentrepieceIn = false;
    Game game;
    Engine::Subscription collected;
};

/// What a game has come to, on its way from one process to another.
std::string Write(size_t player, const Game& game)
{
    return fmt::format("{} {} {} {} {} {}\n", player, game.won, game.cleared, game.bombs.size(),
        fmt::join(game.bombs, " "), fmt::join(game.done, " "));
}

std::pair<size_t, Game> Read(const std::string& line)
{
    std::istringstream words(line);
    size_t player = 0;
    size_t bombs = 0;
    Game game;
    words >> player >> game.won >> game.cleared >> bombs;
    game.bombs.resize(bombs);
    for (float& bomb : game.bombs)
        words >> bomb;
    for (int done = 0; words >> done;)
        game.done.push_back(done);
    return {player, game};
}

std::string ReadToEnd(int file)
{
    std::string text;
    std::array<char, 4096> part{};
    for (ssize_t size = 0; (size = read(file, part.data(), part.size())) > 0;)
        text.append(part.data(), static_cast<size_t>(size));
    return text;
}

int ProcessCount()
{
    const char* const jobs = std::getenv("JOBS");
    return jobs ? std::clamp(std::atoi(jobs), 1, 64) : 2;
}

/// In a process of its own: takes one number after another and plays that game.
void PlayGames(const std::string& levelName, int numbers, int results)
{
    for (int number = 0; read(numbers, &number, sizeof number) == sizeof number;) {
        const size_t player = static_cast<size_t>(number) % Players.size();
        const int32_t seed = number / static_cast<int32_t>(Players.size()) + 1;
        const std::string result = Write(player, EndlessGame(levelName, Players[player], seed).Play());
        if (write(results, result.data(), result.size()) != static_cast<ssize_t>(result.size()))
            throw std::runtime_error("Nobody listens");
    }
}

/// The games of each player.
std::array<std::vector<Game>, Players.size()> Play(const std::string& levelName, int gamesOfEach)
{
    std::array<int, 2> numbers{};
    std::array<int, 2> results{};
    if (pipe(numbers.data()) != 0 || pipe(results.data()) != 0)
        throw std::runtime_error("No pipe to other processes");
    for (int number = 0; number < gamesOfEach * static_cast<int>(Players.size()); ++number)
        write(numbers[1], &number, sizeof number);
    close(numbers[1]);

    std::vector<pid_t> processes;
    for (int i = 0; i < ProcessCount(); ++i) {
        processes.push_back(fork());
        if (processes.back() != 0)
            continue;
        close(results[0]);
        const int console = dup(STDERR_FILENO);
        std::freopen("/dev/null", "w", stderr); // The log of so many games would bury the report.
        int exitCode = 0;
        try {
            PlayGames(levelName, numbers[0], results[1]);
        } catch (const std::exception& error) {
            dprintf(console, "%s\n", error.what());
            exitCode = 1;
        }
        _exit(exitCode);
    }
    close(numbers[0]);
    close(results[1]);

    std::array<std::vector<Game>, Players.size()> games;
    std::istringstream lines(ReadToEnd(results[0]));
    close(results[0]);
    for (std::string line; std::getline(lines, line);) {
        auto [player, game] = Read(line);
        games.at(player).push_back(std::move(game));
    }
    for (const pid_t process : processes) {
        int status = 0;
        if (waitpid(process, &status, 0) != process || status != 0)
            throw std::runtime_error("A game of " + levelName + " has failed");
    }
    return games;
}

/// Seconds with which the person wins so many of its games; none when bombs don't let it.
std::optional<float> ClockFor(const std::vector<Game>& games, size_t wins)
{
    std::vector<float> ends;
    for (const Game& game : games) {
        if (game.IsWon(LongestGame))
            ends.push_back(game.won);
    }
    std::ranges::sort(ends);
    return wins <= ends.size() ? std::optional(ends[wins - 1]) : std::nullopt;
}

void Print(const Player& player, const std::vector<Game>& games, float clock)
{
    const auto count = [&](auto&& isTrue) { return std::ranges::count_if(games, isTrue); };
    std::vector<float> left;
    std::vector<int> done;
    for (const Game& game : games) {
        if (game.IsWon(clock))
            left.push_back(clock - game.won);
        else
            done.push_back(game.DoneWhenLost(clock));
    }
    std::ranges::sort(left);
    std::ranges::sort(done);

    fmt::print("  {:5} won {} of {}", player.name, left.size(), games.size());
    if (!left.empty())
        fmt::print(", with {:.0f} s left ({:.0f} at least)", left[left.size() / 2], left.front());
    if (!done.empty()) {
        const auto toBombs = count([clock](const Game& game) { return game.IsLostToBomb(clock); });
        fmt::print("; lost {} to bombs and {} to the clock, with {} % done ({} at least)\n", toBombs,
            std::ssize(done) - toBombs, done[done.size() / 2], done.front());
        fmt::print("        would have won {} with a freeze, {} with more time at the start, {} with a continue",
            count([clock](const Game& game) { return game.IsWon(clock + FreezeTime); }),
            count([clock](const Game& game) { return game.IsWon(clock + TimeBoosterTime); }),
            count([clock](const Game& game) { return game.IsWonWithContinue(clock); }));
    }
    if (player.clearsLevel)
        fmt::print("\n        cleared it {} times, with a continue at most",
            count([clock](const Game& game) { return game.IsCleared(clock); }));
    fmt::print("\n");
}

} // namespace

void ReportOnPeople(const std::string& levelName, int gamesOfEach)
{
    for (const std::string& name : levelName == "all" ? LevelFiles::Names() : std::vector{levelName}) {
        const float clock =
            static_cast<float>(LevelFiles::Load(name)->GetLevelData()->GetData<TimeData>()->TimeInSeconds);
        fmt::print("{}: {:.0f} s on the clock\n", name, clock);
        std::fflush(stdout);
        const auto games = Play(name, gamesOfEach);
        for (size_t i = 0; i < Players.size(); ++i)
            Print(Players[i], games[i], clock);
        std::vector<std::string> clocks;
        for (size_t percent = 30; percent <= 100; percent += 10) {
            const std::optional<float> clockForIt = ClockFor(games.back(), (games.back().size() * percent + 50) / 100);
            clocks.push_back(
                fmt::format("{} % {}", percent, clockForIt ? fmt::format("{:.0f} s", *clockForIt) : "never"));
        }
        fmt::print("  the slow one would win {}\n", fmt::join(clocks, ", "));
        std::fflush(stdout);
    }
}
