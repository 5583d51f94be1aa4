#include "tools/inspect/PilotReport.h"

#include "boot/GuestBoot.h"
#include "boot/ThrowawayState.h"
#include "content/authoring/Prey.h"
#include "content/authoring/TouchPilot.h"
#include "engine/Application.h"
#include "engine/core/SteppedTime.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/databases/LevelFiles.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <stdexcept>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Client::LoseLevelOnCollection;
using Engine::Handle;
using Engine::Ref;
using Engine::Subscription;
using Engine::Vector3;

namespace {

constexpr float FrameTime = 1.0f / 60.0f;
constexpr float LongestStart = 15.0f; // seconds, as all of these
constexpr float IdleTime = 120.0f;
constexpr float TimeToClear = 400.0f;
constexpr int MoreThanAnyLevelHolds = 1'000'000;
constexpr size_t MostNamedLeftovers = 8;

/// The game without drawing, as a guest of one level, from the moment at which that can be played.
class Visit {
public:
    Visit(const std::string& levelName, int32_t seed)
        : application(
              {.display = Engine::ApplicationSettings::Display::None, .withSound = false, .seed = seed, .time = &time})
    {
        GuestBoot::StartAt(levelName);
        while (!TouchPilot::CanSteer()) {
            if (seconds > LongestStart)
                throw std::runtime_error(levelName + " never began");
            Step();
        }
        level = TouchPilot::RunningLevel();
        Engine::Random::Seed(seed); // Building the border has seeded them anew, from a clock that is always the same.
    }

    /// Until the level ends, `isDone` says so or the seconds are over.
    void Pilot(float mostSeconds, const std::function<bool()>& isDone)
    {
        TouchPilot pilot;
        for (seconds = 0.0f; seconds < mostSeconds && !isDone() && pilot.Steer();)
            Step();
    }
    void Wait(float howLong)
    {
        for (seconds = 0.0f; seconds < howLong;)
            Step();
    }
    /// All that can be swallowed without harm.
    std::vector<Handle<Element>> Food() const
    {
        std::vector<Handle<Element>> food = level->World().Elements().IterateElements();
        std::erase_if(food, [](const Handle<Element>& element) {
            return !Prey::Of(*element) || element->HasElementComponent<LoseLevelOnCollection>();
        });
        return food;
    }
    ILevelPlayServices& Level() const { return *level; }
    float Seconds() const { return seconds; }

private:
    void Step()
    {
        application.StepFrame(FrameTime);
        seconds += FrameTime;
    }

    ThrowawayState home{ThrowawayState::Content::Empty};
    Engine::SteppedTime time;
    Engine::Application application;
    Ref<ILevelPlayServices> level;
    float seconds = 0.0f;
};

void PrintWin(const std::string& levelName, int32_t seed)
{
    Visit visit(levelName, seed);
    ILevelPlayServices& level = visit.Level();
    const float clock = level.Time().TotalTimeInSeconds();
    fmt::print("{}: {} things, {:.0f} s on the clock\n", levelName, visit.Food().size(), clock);

    std::vector<std::string> sizes;
    std::vector<std::string> goals;
    const Subscription grown = level.HoleSizeProgression().SizeLevelChanged().Subscribe(
        [&](int size) { sizes.push_back(fmt::format("{} at {:.0f} s", size, visit.Seconds())); });
    const Subscription met = level.LevelGoals().GoalCompleted().Subscribe(
        [&](IElement&, const std::string& id) { goals.push_back(fmt::format("{} at {:.0f} s", id, visit.Seconds())); });
    visit.Pilot(clock, [&] { return level.LevelGoals().IsAllGoalsCompleted(); });

    fmt::print("  size {}\n", fmt::join(sizes, ", "));
    if (level.GetLevelType() == LevelType::Bonus)
        fmt::print("  {} coins\n", level.LevelGoals().Goals().front()->Amount());
    else
        fmt::print("  {} after {:.0f} s, with {} things left: {}\n",
            level.LevelGoals().IsAllGoalsCompleted() ? "won" : "LOST", visit.Seconds(), visit.Food().size(),
            fmt::join(goals, ", "));
}

void PrintClearing(const std::string& levelName, int32_t seed)
{
    Visit visit(levelName, seed);
    const size_t atFirst = visit.Food().size();
    visit.Wait(IdleTime);
    if (visit.Food().size() != atFirst)
        fmt::print("  left alone it LOSES {} things\n", atFirst - visit.Food().size());

    visit.Level().LevelGoals().Goals().front()->IncreaseAmount(MoreThanAnyLevelHolds);
    visit.Level().Time().Add(TimeToClear);
    visit.Pilot(TimeToClear, [&] { return visit.Food().empty(); });

    const std::vector<Handle<Element>> left = visit.Food();
    std::vector<std::string> places;
    for (size_t i = 0; i < std::min(left.size(), MostNamedLeftovers); ++i) {
        const Vector3 place = left[i]->GetTransform().Position();
        places.push_back(fmt::format("{} at ({:.1f}, {:.1f})", left[i]->Id(), place.x, place.z));
    }
    if (left.empty())
        fmt::print("  cleared after {:.0f} s\n", visit.Seconds());
    else
        fmt::print(
            "  NOT CLEARED after {:.0f} s, {} left: {}\n", visit.Seconds(), left.size(), fmt::join(places, ", "));
}

} // namespace

void ReportOnPilot(const std::string& levelName, int32_t seed)
{
    for (const std::string& name : levelName == "all" ? LevelFiles::Names() : std::vector{levelName}) {
        PrintWin(name, seed);
        PrintClearing(name, seed);
    }
}
