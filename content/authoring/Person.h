#pragma once

#include "engine/core/Handle.h"
#include "engine/core/OrderedSet.h"
#include "engine/math/Random.h"
#include "engine/math/Vector2.h"

#include <deque>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class ILevelPlayServices;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

/// The eyes and the hand of a player, for a `LevelPilot` that fares as people do: it knows only what has been on the
/// screen, looks up now and then, acts late, misses its way a little and rests. A rough model: it swallows whatever is
/// nearest, with some eye for goals. One for each level.
class Person {
public:
    struct Habits {
        int framesBetweenPlans;
        int lateBy; // frames from what it sees to what it does
        float largestError; // degrees beside the way
        int longestRest; // frames of every `RestPeriod`
        float push; // how far the stick goes, 1 at most
    };
    static constexpr int RestPeriod = 180;
    static constexpr Habits Quick = {30, 15, 17.0f, 40, 1.0f};
    static constexpr Habits Slow = {45, 20, 29.0f, 100, 0.8f};

    /// The same seed makes the same mistakes.
    Person(const Habits& habits, int32_t seed);

    int FramesBetweenPlans() const { return habits.framesBetweenPlans; }
    /// Before each plan.
    void Look(KorvaneModules::Quarlow::ILevelPlayServices& level);
    bool Sees(const Engine::Handle<KorvaneModules::Quarlow::Element>& element) const;
    /// It has been on the screen.
    bool Remembers(const Engine::Handle<KorvaneModules::Quarlow::Element>& element) const;
    /// The middles of the cells that have never been on the screen.
    const std::vector<Engine::Vector2>& Unexplored() const { return unexplored; }
    /// What the hand makes of where the stick should go. Once a frame.
    Engine::Vector2 Act(Engine::Vector2 wanted);

private:
    Habits habits;
    Engine::SeededRandom random;
    Engine::OrderedSet<Engine::Handle<KorvaneModules::Quarlow::Element>> seen;
    Engine::OrderedSet<Engine::Handle<KorvaneModules::Quarlow::Element>> remembered;
    std::vector<Engine::Vector2> unexplored;
    bool hasLooked = false;
    float error = 0.0f; // radians, until the next look
    std::deque<Engine::Vector2> decided; // and not yet done
    int frame = 0; // of the period
    int restFrom = 0;
    int restUntil = 0;
};

} // namespace Client::Quarlow
