#pragma once

#include "content/authoring/Person.h"
#include "engine/core/Handle.h"
#include "engine/math/Vector2.h"

#include <optional>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class ILevelPlayServices;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class HoleDistances;

/// Steers as a child would: to the nearest thing that fits, goals first, round bombs and gaps in the ground; once all
/// goals fit, only to them. A creature that flees it follows until it has it. Tells whether a level can be won in its
/// time, and keeps the hole busy for measurements. One for each level.
class LevelPilot {
public:
    LevelPilot() = default;
    /// A pilot that sees and steers only as well as this person, and cares less for goals.
    explicit LevelPilot(const Person& person);

    /// Where the stick goes in this frame; at most 1 long.
    Engine::Vector2 Steer(KorvaneModules::Quarlow::ILevelPlayServices& level);

private:
    void Plan(KorvaneModules::Quarlow::ILevelPlayServices& level, float bombMargin);
    void Explore(HoleDistances& distances);
    /// The last stretch goes to where the creature is, not to where it was when the way was planned.
    void Chase(float holeRadius);
    Engine::Vector2 Follow(KorvaneModules::Quarlow::ILevelPlayServices& level);

    std::optional<Person> person;
    Engine::Handle<KorvaneModules::Quarlow::Element> target;
    std::vector<Engine::Vector2> way; // from its end back to the hole
    std::vector<Engine::Handle<KorvaneModules::Quarlow::Element>> givenUp; // the last few that wouldn't go in
    std::vector<Engine::Vector2> bombs;
    bool targetFlees = false;
    bool isDaring = false; // all that is left lies close to bombs, or to what a lesson covers
    int framesOnTarget = 0;
    int framesToPlan = 0;
    int framesToForgive = 0;
};

} // namespace Client::Quarlow
