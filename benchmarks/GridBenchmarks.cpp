/*
 * Measures the grid of the world in three ways: a tick with a crowd at rest, a tick in which an
 * agent looks for a path, and the baking of the levels from their recipes. CrowdedGrid sets up the
 * first two; its elements and agent live in a ticker whose Tick is what gets timed.
 */
#include "boot/ThrowawayState.h"
#include "content/authoring/LevelBaker.h"
#include "content/authoring/LevelRecipe.h"
#include "content/grid/EcsWorldTicker.h"
#include "engine/Application.h"
#include "engine/math/Random.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"

#include <benchmark/benchmark.h>

using namespace Engine;
using namespace KorvaneModules::Quarlow;

namespace {

constexpr int Side = 80;
const ApplicationSettings Bare = {.display = ApplicationSettings::Display::None, .withSound = false};

class OpenField final : public BaseWorld {
public:
    void Created() override
    {
        SetSize(Side, Side);
        // Row by row: 85 becomes column 5 in row 1.
        for (int i = 0; i < Side * Side; ++i)
            AddCell({i % Side, i / Side});
    }
};

/// 1,000 things at rest, and an agent who wants to get from one corner to the other.
struct CrowdedGrid {
    CrowdedGrid()
    {
        // A fixed seed gives the same crowd in each run.
        SeededRandom random(1);
        // The bounds keep the crowd off rows and columns 0, 1 and 79, so the agent's start and
        // target stay free.
        for (int i = 0; i < 1000; ++i)
            Add({random.Next(2, Side - 2), random.Next(2, Side - 2)});
        const Handle<Element> walker = Add({0, 0});
        ticker.emplace(elements, Scene::Create("World").AddComponent<OpenField>());
        // Leads into the ticker's world, so it is of no use after the ticker is gone.
        agent = &ticker->EcsWorld()->agents.Set(
            ticker->Bridge().EntitiesForElements().At(walker).Entity, {1e9f, 0, {0.5f, 0.5f}, {79.5f, 79.5f}});
        // Takes the first tick's work out of the measurement.
        ticker->Tick();
    }

    Element& Add(Coord cell)
    {
        Element& element = Scene::Create("Thing").AddComponent<Element>();
        element.bounds.extents = Vector3::One * 0.4f;
        element.GetTransform().SetPosition(cell.GetCenterAsVector3());
        elements.Add(element);
        return element;
    }

    ThrowawayState home{ThrowawayState::Content::Empty};
    Application application{Bare};
    Elements elements;
    // Optional because it is made in the constructor's body, after the crowd. Declared after the
    // elements, it is destroyed before them.
    std::optional<Client::EcsWorldTicker> ticker;
    Client::PathAgentData* agent = nullptr;
};

void GridAtRest(benchmark::State& state)
{
    CrowdedGrid grid;
    for (auto _ : state)
        grid.ticker->Tick();
}
BENCHMARK(GridAtRest)->Unit(benchmark::kMillisecond);

/// A target that is walled in lets the search use all its iterations.
void PathAcrossGrid(benchmark::State& state)
{
    CrowdedGrid grid;
    if (state.range(0) != 0) {
        // The target is {79, 79}; with the edge of the grid on its other sides, these three cells
        // close it in.
        for (const Coord wall : {Coord{78, 79}, Coord{78, 78}, Coord{79, 78}})
            grid.Add(wall);
    }
    for (auto _ : state) {
        // Makes a new path due in this tick; otherwise later rounds could measure a grid at rest.
        grid.agent->TimeRemainingToNextPathCalculation = 0.0f;
        grid.ticker->Tick();
    }
}
BENCHMARK(PathAcrossGrid)->ArgName("walledIn")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

void BakeAllLevels(benchmark::State& state)
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    for (auto _ : state) {
        // A new application in each round, so its start and the loading of the database count as
        // well.
        const Application application(Bare);
        const Ref<IElementsDatabase> database = Client::Quarlow::ElementsDatabaseLoader().Load("main");
        LevelEditing::LevelBaker baker(*database);
        for (const std::string& path : Resources::PathsBelow(LevelEditing::LevelRecipe::FOLDER))
            benchmark::DoNotOptimize(baker.Bake(*LevelEditing::LevelRecipe::Read(path)));
    }
}
BENCHMARK(BakeAllLevels)->Unit(benchmark::kMillisecond);

} // namespace
