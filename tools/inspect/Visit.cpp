/*
 * Plays one level without a screen by stepping a clock and the application together, 60 frames to
 * the simulated second. The constructor steps until the level can be steered; after that Pilot,
 * Wait and Tap each advance the same game from where the last one left it. Food and Showpiece only
 * look at the elements that the level holds at that moment.
 */
#include "tools/inspect/Visit.h"

#include "boot/GuestBoot.h"
#include "content/authoring/Prey.h"
#include "engine/math/Random.h"
#include "engine/testing/ObjectOrders.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

#include <algorithm>
#include <stdexcept>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Client::LoseLevelOnCollection;
using Engine::Handle;

namespace {

constexpr float FrameTime = 1.0f / 60.0f;
constexpr float LongestStart = 15.0f; // seconds

} // namespace

Visit::Visit(const std::string& levelName, int32_t seed)
    : application(
          {.display = Engine::ApplicationSettings::Display::None, .withSound = false, .seed = seed, .time = &time})
{
    GuestBoot::StartAt(levelName);
    // Gives up after 15 simulated seconds, which is about 900 steps, however long those really
    // take.
    while (!TouchPilot::CanSteer()) {
        if (seconds > LongestStart)
            throw std::runtime_error(levelName + " never began");
        Step();
    }
    level = TouchPilot::RunningLevel();
    Engine::Random::Seed(seed); // Building the border has seeded them anew, from a clock that is always the same.
}

void Visit::Pilot(TouchPilot& pilot, float mostSeconds, const std::function<bool()>& isDone)
{
    // The order of the conditions matters: the pilot steers last, so it makes no move once the
    // time is up or `isDone` holds.
    for (seconds = 0.0f; seconds < mostSeconds && !isDone() && pilot.Steer();)
        Step();
}

void Visit::Wait(float howLong)
{
    for (seconds = 0.0f; seconds < howLong;)
        Step();
}

void Visit::Tap(std::string_view button)
{
    // The task is asked again after each frame until it reports true. There is no limit of time,
    // and `seconds` runs on without being reset.
    for (Engine::ScriptPlayer::Task tap = Engine::ObjectOrders::ReadTap(button); !tap();)
        Step();
}

std::vector<Handle<Element>> Visit::Food() const
{
    std::vector<Handle<Element>> food = level->World().Elements().IterateElements();
    std::erase_if(food, [](const Handle<Element>& element) {
        return !Prey::Of(*element) || element->HasElementComponent<LoseLevelOnCollection>();
    });
    return food;
}

Handle<Element> Visit::Showpiece() const
{
    // Needs at least one element in Food, as the largest of an empty range is undefined.
    return std::ranges::max(
        Food(), {}, [](const Handle<Element>& element) { return Prey::Of(*element)->smallestHole; });
}

void Visit::Step()
{
    time.Advance(FrameTime); // A view that comes by itself can't be pressed before it has stood for a while.
    application.StepFrame(FrameTime);
    seconds += FrameTime;
}
