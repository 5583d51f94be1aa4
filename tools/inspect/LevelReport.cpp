/*
 * Reports on one level file or on the whole set of elements. For a level it prints the stored
 * records, a forecast of the hole's growth, and the events raised when a scripted attempt runs
 * through the real session runner. For the elements it prints a table of size, points, hole and
 * mesh bounds. Both entry points set up an empty throwaway state and an application without
 * display or sound before they load any resources. FileContext, ScriptedAttempt and
 * ScriptedAttempts exist so that a session can run with no game behind it.
 */
#include "tools/inspect/LevelReport.h"

#include "boot/ThrowawayState.h"
#include "content/authoring/LevelForecast.h"
#include "content/authoring/Prey.h"
#include "content/authoring/utilities/BoundsUtility.h"
#include "engine/Application.h"
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "fibers/Fiber.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/session/LevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "runtime/types/EnumName.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <vector>

using namespace Client::Quarlow;
using namespace KorvaneModules::LevelAbstractions;
using namespace KorvaneModules::LevelSessionRunner;
using namespace KorvaneModules::Quarlow;
using Engine::MakeRef;
using Engine::Ref;
using Engine::Resources;
using KorvaneModules::LevelAssetFramework::LevelData;

namespace {

// Reads the records as they are stored and simulates nothing. Goals keep the order of the file,
// while objects are gathered by id first, so three objects of one id become a single entry with
// the count 3.
void PrintContent(const QuarlowLevel& level, const LevelData& data)
{
    const auto map = data.GetData<MapData>();
    const auto meta = data.GetData<LevelMetaData>();
    fmt::print("{}: {} cells in {} x {}, the hole starts at ({:g}, {:g})\n", level.Name(), map->Cells().size(),
        map->Width, map->Height, map->HolePosition.X, map->HolePosition.Z);
    fmt::print("Type {}, difficulty {}, theme {} ({}), {} s\n", EnumName(meta->Type), EnumName(meta->Difficulty),
        EnumName(meta->Theme), meta->ThemeSeed, data.GetData<TimeData>()->TimeInSeconds);

    std::vector<std::string> goals;
    for (const GoalData& goal : *data.GetData<GoalsData>()->Goals)
        goals.push_back(fmt::format("{} {}", goal.GoalAmount, goal.Id));
    fmt::print("Goals: {}\n", goals.empty() ? "none" : fmt::format("{}", fmt::join(goals, ", ")));

    Engine::OrderedMap<std::string, int> counts;
    for (const LevelObjectData& object : *data.GetData<LevelObjectsData>()->LevelObjects)
        ++counts[object.Id];
    std::vector<std::string> kinds;
    for (const auto& [id, count] : counts)
        kinds.push_back(fmt::format("{} {}", count, id));
    fmt::print("{} objects: {}\n", data.GetData<LevelObjectsData>()->LevelObjects->size(), fmt::join(kinds, ", "));
}

// LevelForecast does the reckoning from the level, the element database, the hole sizes and the
// score settings; this only formats its stages. Each line gives a size level with its points, the
// points needed, and the kinds that the stage opens.
void PrintGrowth(const LevelData& data)
{
    const Ref<IElementsDatabase> database = ElementsDatabaseLoader().Load("main");
    const LevelForecast forecast(data, *database, *Resources::Load<HoleSizesSetup>("HoleSizesSetup"),
        *Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH));
    fmt::print("\nGrowth, if everything is swallowed as soon as it fits:\n");
    for (const LevelForecast::Stage& stage : forecast.stages) {
        std::vector<std::string> opened;
        opened.reserve(stage.opened.size());
        for (const LevelForecast::Stage::Kind& kind : stage.opened)
            opened.push_back(kind.id);
        fmt::print("  size {:2}, {:5.3f} wide: {:4} points of {:4}; {}\n", stage.sizeLevel, stage.diameter,
            stage.points, stage.needed, opened.empty() ? "nothing new" : fmt::format("{}", fmt::join(opened, ", ")));
    }
    // Separate from the verdict below: a level may hold things that are out of reach and still
    // have all its goals within reach.
    if (!forecast.outOfReach.empty())
        fmt::print("It can't be cleared of {}.\n", fmt::join(forecast.outOfReach, ", "));
    fmt::print("{}\n", forecast.fault ? "Nobody can win: " + *forecast.fault : "All goals are in reach.");
}

/// Of all its meshes, as seen from above.
float RadiusRound(Engine::Vector3 middle, const Element& element)
{
    float radius = 0.0f;
    for (const auto& drawer : element.GetSceneObject().FindAllBelow<Engine::MeshDrawer>()) {
        // A drawer may have no mesh assigned, and then it has no corners to measure.
        if (!drawer->mesh)
            continue;
        for (const Engine::Vector3 corner : drawer->mesh->Vertices()) {
            // Each corner goes through its own drawer's transform, so parts that are moved, turned
            // or scaled count where they really are. Height is ignored: a corner that is off by
            // (3, 7, 4) lies at a radius of 5.
            const Engine::Vector3 way = drawer->GetTransform().ToWorld(corner) - middle;
            radius = std::max(radius, std::hypot(way.x, way.z));
        }
    }
    return radius;
}

// Answers with the level's own type and difficulty and never looks at the proxy it is given, which
// is why PrintSession can pass a null one.
class FileContext final : public ILevelContextExtractor {
public:
    explicit FileContext(const LevelData& data)
        : meta(data.GetData<LevelMetaData>())
    {
    }
    LevelPlayingContext ExtractContext(const Ref<ILevelProxy>&) override
    {
        return {Client::LevelFlowContext::NORMAL, EnumName(meta->Type), EnumName(meta->Difficulty)};
    }

private:
    Ref<LevelMetaData> meta;
};

/// A player who runs out of time once, goes on and wins.
class ScriptedAttempt final : public IAttemptRunner {
public:
    const std::function<void()>& ContinueAttemptActivated() const override { return goOn; }
    void SetContinueAttemptActivated(std::function<void()> callback) override { goOn = std::move(callback); }
    Fibers::Routine RunAttempt(Ref<ILevelProxy>, Ref<ILevelSessionDataAccess>,
        Ref<Fibers::EnumeratorResult<LevelSessionResult>> result) override
    {
        // Calls what was handed to SetContinueAttemptActivated. It must have been set by now,
        // since calling an empty std::function throws. The win is stored only afterwards, so the
        // continue comes before the result.
        goOn();
        result->value = LevelSessionResult::Won;
        co_return;
    }
    Fibers::Routine RunPostAttempt(Ref<ILevelProxy>, Ref<ILevelSessionDataAccess>, LevelSessionResult) override
    {
        co_return;
    }

private:
    std::function<void()> goOn;
};

// Accepts every context, so whatever type and difficulty the level has, the session gets a
// scripted attempt, and a fresh one each time.
class ScriptedAttempts final : public IContextBasedRunnerFactory<IAttemptRunner> {
public:
    bool IsContextValid(const Ref<ILevelProxy>&, const LevelPlayingContext&) override { return true; }
    Ref<IAttemptRunner> Create(const Ref<ILevelProxy>&, const LevelPlayingContext&) override
    {
        return MakeRef<ScriptedAttempt>();
    }
};

// Wires up a real LevelSessionRunnerSystem with the scripted parts, notes each event with its
// context key, and prints them in the order in which they were raised, not in the order of
// subscribing.
void PrintSession(const LevelData& data)
{
    const auto events = MakeRef<LevelSessionEvents>();
    const LevelSessionRunnerSystem system(
        events, MakeRef<FileContext>(data), MakeRef<Client::Quarlow::MainRetryLevels>());
    system.contextBasedAttemptRunnerFactoryRegistry->Register(MakeRef<ScriptedAttempts>());
    std::vector<std::string> raised;
    // Declared after the list of raised events, so the subscriptions are destroyed first and no
    // handler outlives the list it writes to.
    std::vector<Engine::Subscription> subscriptions;
    // The handler keeps the bare pointer to the name, so only strings that live long enough may be
    // passed; the literals below do.
    const auto note = [&](ILevelSessionEvents::SessionEvent& event, const char* name) {
        subscriptions.push_back(event.Subscribe([&raised, name](const Ref<ILevelSessionData>& session) {
            raised.push_back(fmt::format("{} ({})", name, session->Context().FullContextKey()));
        }));
    };
    // All six are subscribed before the session runs, or the earliest events would be missed.
    note(events->SessionStarted(), "SessionStarted");
    note(events->AbandonedPreAttempt(), "AbandonedPreAttempt");
    note(events->AttemptStarted(), "AttemptStarted");
    note(events->Continue(), "Continue");
    note(events->FinalResult(), "FinalResult");
    note(events->SessionEnded(), "SessionEnded");

    // Nothing but this function steps the fiber. Stepping it until it terminates makes the session
    // run through right here, so the list is complete when it is printed.
    Fibers::Fiber fiber(Fibers::FiberBucket::Manual);
    fiber.Start(system.levelSessionRunnerFactory->Create()->Run(
        nullptr, MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>()));
    fiber.StepUntilTerminated();
    fmt::print("\nA session that runs out of time, goes on and wins:\n  {}\n", fmt::join(raised, "\n  "));
}

} // namespace

void ReportOnElements()
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    const Ref<SizeBasedScoreSettings> scores = Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH);
    const Ref<HoleSizesSetup> sizes = Resources::Load<HoleSizesSetup>("HoleSizesSetup");
    fmt::print("{:18} {:>5} {:>6} {:>5}  bounds of its meshes: centre, half size, radius\n", "element", "size",
        "points", "hole");
    for (const Ref<Element>& element : ElementsDatabaseLoader().Load("main")->AllPrefabs()) {
        const Engine::Box box = BoundsUtility::GetBoundsFromGeometryInAllChildren(element->GetSceneObject());
        // Without any extent there is no geometry to give bounds for, so such elements get no row.
        if (box.extents == Engine::Vector3::Zero)
            continue;
        // An element that yields no prey still gets its row, with the values of a default Prey.
        const Prey prey = Prey::Of(*element).value_or(Prey());
        // What falls in has a smallest hole of its own. For the rest, a size level is looked up in
        // the table, where level 1 is at index 0: level 3 reads index 2, and a level of 0 is
        // raised to 1 first. A level beyond the table makes `at` throw.
        const float hole = prey.way == Prey::Way::Falls
            ? prey.smallestHole
            : sizes->levelSize.at(static_cast<size_t>(std::max(prey.smallestSizeLevel, 1) - 1));
        fmt::print("{:18} {:5.2f} {:6} {:5.2f}  [{:.3f}, {:.3f}, {:.3f}] [{:.3f}, {:.3f}, {:.3f}] {:.3f}\n",
            element->id, element->sizeMagnitude, Prey::PointsOf(*element, *scores), hole, box.center.x, box.center.y,
            box.center.z, box.extents.x, box.extents.y, box.extents.z, RadiusRound(box.center, *element));
    }
}

void ReportOnLevel(const std::string& name)
{
    // Loaded before anything is set up, so an unsound file throws while there is no application
    // yet to take down.
    const Ref<QuarlowLevel> level = LevelFiles::Load(name);
    const Ref<const LevelData> data = level->GetLevelData();
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    PrintContent(*level, *data);
    PrintGrowth(*data);
    PrintSession(*data);
}
