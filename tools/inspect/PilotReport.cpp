/*
 * Lets the automatic pilot play a level twice from the same seed, each time in a fresh Visit.
 * PrintWin plays by the level's own clock and notes when the hole grows and goals are met.
 * PrintClearing first leaves the level alone, then stretches its goal and time so that the pilot
 * can try to swallow everything. Words in capitals mark the results that need a look.
 */
#include "tools/inspect/PilotReport.h"

#include "engine/scene/Transform.h"
#include "level/databases/LevelFiles.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "tools/inspect/Visit.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::Handle;
using Engine::Subscription;
using Engine::Vector3;

namespace {

constexpr float IdleTime = 120.0f; // seconds
constexpr float TimeToClear = 400.0f;
constexpr int MoreThanAnyLevelHolds = 1'000'000;
constexpr size_t MostNamedLeftovers = 8;

void PrintWin(const std::string& levelName, int32_t seed)
{
    Visit visit(levelName, seed);
    ILevelPlayServices& level = visit.Level();
    const float clock = level.Time().TotalTimeInSeconds();
    fmt::print("{}: {} things, {:.0f} s on the clock\n", levelName, visit.Food().size(), clock);

    std::vector<std::string> sizes;
    std::vector<std::string> goals;
    // The handlers write into the locals above by reference. The subscriptions are declared after
    // those and the visit, so they are destroyed before what they use.
    const Subscription grown = level.HoleSizeProgression().SizeLevelChanged().Subscribe(
        [&](int size) { sizes.push_back(fmt::format("{} at {:.0f} s", size, visit.Seconds())); });
    const Subscription met = level.LevelGoals().GoalCompleted().Subscribe(
        [&](IElement&, const std::string& id) { goals.push_back(fmt::format("{} at {:.0f} s", id, visit.Seconds())); });
    std::string showpiece = "its showpiece still stands";
    const Subscription collected =
        level.World().ElementCollected().Subscribe([&, wanted = visit.Showpiece()](const Element& element) {
            // Compares addresses and not ids, since other elements may share the showpiece's id.
            // Without a showpiece nothing matches, and the text stays as it was set.
            if (wanted && &element == &*wanted)
                showpiece = fmt::format("{} at {:.0f} s", element.Id(), visit.Seconds());
        });
    TouchPilot pilot;
    visit.Pilot(pilot, clock, [&] { return level.LevelGoals().IsAllGoalsCompleted(); });

    fmt::print("  size {}\n", fmt::join(sizes, ", "));
    // A bonus level isn't judged as won or lost: its line gives the amount of the first goal and
    // what became of the showpiece.
    if (level.GetLevelType() == LevelType::Bonus)
        fmt::print("  {} coins, {}\n", level.LevelGoals().Goals().front()->Amount(), showpiece);
    else
        fmt::print("  {} after {:.0f} s, with {} things left: {}\n",
            level.LevelGoals().IsAllGoalsCompleted() ? "won" : "LOST", visit.Seconds(), visit.Food().size(),
            fmt::join(goals, ", "));
}

void PrintClearing(const std::string& levelName, int32_t seed)
{
    Visit visit(levelName, seed);
    const size_t atFirst = visit.Food().size();
    // Nobody touches the hole during this wait, so whatever is missing afterwards went without
    // being played for. It has to come before the pilot starts, or the two couldn't be told apart.
    visit.Wait(IdleTime);
    if (visit.Food().size() != atFirst)
        fmt::print("  left alone it LOSES {} things\n", atFirst - visit.Food().size());

    // With so much more to collect, swallowing things doesn't complete this goal, and play goes on
    // past the usual win. It relies on the level having at least one goal.
    visit.Level().LevelGoals().Goals().front()->IncreaseAmount(MoreThanAnyLevelHolds);
    // Extends the level's clock by as much as the pilot is given below, since the idle wait came
    // first.
    visit.Level().Time().Add(TimeToClear);
    TouchPilot pilot;
    visit.Pilot(pilot, TimeToClear, [&] { return visit.Food().empty(); });

    const std::vector<Handle<Element>> left = visit.Food();
    std::vector<std::string> places;
    // Names eight leftovers at most, to keep the line short, while the number printed with them
    // counts them all.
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
