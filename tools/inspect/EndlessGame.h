#pragma once

#include "content/authoring/Person.h"
#include "tools/inspect/Visit.h"

#include <iosfwd>
#include <string>
#include <vector>

/// What became of one game without a clock, by the seconds that a clock would have counted. Says how the same game
/// would have ended with any.
struct GameRecord {
    static constexpr float Longest = 400.0f;
    static constexpr float Never = 9999.0f;

    struct Bomb {
        float time = 0.0f;
        Engine::Vector2 place; // where it lay at the start
    };

    float won = Never;
    float cleared = Never;
    std::vector<Bomb> bombs; // The second one ends the game.
    std::vector<int> done; // percent of what the goals ask for, second by second

    bool IsWon(float clock) const;
    bool IsWonWithContinue(float clock) const;
    bool IsClearedWithContinue(float clock) const;
    bool IsLostToBomb(float clock) const;
    int DoneWhenLost(float clock) const;

    friend std::ostream& operator<<(std::ostream& line, const GameRecord& game);
    friend std::istream& operator>>(std::istream& line, GameRecord& game);

private:
    bool Ends(float end, float clock, std::ptrdiff_t mostBombs) const;
    /// For whoever pays to go on after the first one.
    float ClockAfterBomb(float clock) const;
};

/// A person plays a level as if time stood still, and once goes on after a bomb, as if that had been paid for. In a
/// bonus level the showpiece is all that there is to win.
class EndlessGame {
public:
    EndlessGame(const std::string& levelName, const Client::Quarlow::Person::Habits& habits, int32_t seed);

    /// `clears`: it plays on after the win, until nothing is left.
    GameRecord Play(bool clears);

private:
    float Clock() const;
    void OnCollected(const KorvaneModules::Quarlow::Element& element);
    void OnGoalCompleted();
    void Watch();
    int PercentDone() const;

    Visit visit;
    Client::Quarlow::TouchPilot pilot;
    bool isBonus;
    Engine::Handle<KorvaneModules::Quarlow::Element> showpiece;
    std::vector<std::pair<Engine::Handle<KorvaneModules::Quarlow::Element>, Engine::Vector2>> bombs;
    GameRecord game;
    Engine::Subscription collected;
    Engine::Subscription goalCompleted;
};
