#pragma once

#include "tests/boot/monkey/Career.h"
#include "tests/boot/monkey/Ledger.h"
#include "tests/boot/monkey/Presses.h"
#include "tests/support/BootedGame.h"
#include "tests/support/TestService.h"

#include <array>
#include <optional>
#include <random>

namespace MonkeyPlay {

/// The shipped game with a service, as the monkey holds it: what it sees, its fingers, and its dice. Every frame is
/// checked, and whatever is wrong is thrown.
class Phone {
public:
    static constexpr int Fingers = 3;

    /// Odd seeds are new players, even ones have every feature open. Of each kind every other is logged in.
    explicit Phone(uint32_t seed);

    bool HasEveryFeature() const { return seed % 2 == 0; }
    /// In frames that a player would see: a long one counts as one of 1/60 s.
    float MinutesPlayed() const { return static_cast<float>(frames) / 3600.0f; }

    int Below(size_t count) { return static_cast<int>(random() % count); }
    bool OneIn(size_t count) { return Below(count) == 0; }
    template <class List> auto AnyOf(const List& list) { return list[Below(list.size())]; }

    // Time.
    void Step(float seconds = 1.0f / 60.0f);
    void Wait(int frameCount);
    /// In the background.
    void StayAway(float seconds);
    void Kill();
    void Quit();

    /// As after many lost levels: lives and boosters are gone, and sometimes the coins for new ones too.
    void BecomePoor();

    // Fingers.
    void Touch(int finger, Engine::Vector2 point);
    void Lift(int finger);
    void TapAt(const std::vector<Engine::Vector2>& points);
    /// Of all buttons with such a name the newest, which lies in front. False when there is none.
    bool TapFirstOf(const std::vector<std::string>& names);
    void LoseFocus();

    // Eyes.
    static bool IsPlayable();
    static std::multiset<std::string> ShownViews();
    /// The middles of those with one of the names, or of all, the oldest first.
    static std::vector<Engine::Vector2> ShownButtons(const std::vector<std::string>& names = {});
    Engine::Vector2 AnyButton();
    Engine::Vector2 Anywhere();

    TestService service;
    BootedGame game;
    Tally reached;
    Presses presses;
    Career career;
    Ledger ledger;
    /// The names of all views that were shown.
    std::set<std::string> seen;

private:
    void Listen();
    void StopListening();
    void OpenEveryFeature();
    void LookAtViews();

    const uint32_t seed;
    std::mt19937 random;
    std::array<std::optional<Engine::Vector2>, Fingers> touches;
    int frames = 0;
    size_t linesRead = 0;
};

} // namespace MonkeyPlay
