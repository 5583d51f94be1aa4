/*
 * Checks how a small world turns elements into occupied cells and agents into paths. The fixture
 * adds two systems to the world, the ticker and an initializer that works on the ticker's entity
 * world, and then starts them. Tests add elements and agents, step the host and read the results
 * back as coordinates: CellsOf from the entity world, PathOf from the agent. What they move,
 * remove or destroy in between must show in the next result.
 */
#include "content/grid/CellDrawers.h"
#include "content/grid/EcsWorldTicker.h"
#include "content/grid/PathfindingAgentElement.h"
#include "content/grid/PathfindingAgentsInitializer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Client;
using namespace KorvaneModules::Quarlow;
using Engine::Scene;
using testing::ElementsAre;

namespace {

/// 9 by 9 without its far right corner, and with two tiles outside. It ticks by itself.
class Field final : public BaseWorld {
public:
    void Created() override
    {
        SetSize(9, 9);
        for (int i = 0; i < 80; ++i)
            AddCell({i % 9, i / 9});
        // Counted as y * 9 + x, this tile would land on index 26, the place of {8, 2}, and the
        // next one on 81, just past the table.
        AddCell({-1, 3});
        AddCell({9, 8});
    }
    void Update() override { TickSystems(); }
};

struct CellGrid : testing::Test {
    CellGrid()
    {
        world.AddSystem(std::make_unique<PathfindingAgentsInitializer>(elements, ticker.EcsWorld(), ticker.Bridge()));
        world.StartSystems();
    }

    Element& Add(Vector3 position, Vector3 halfSize, float turn = 0.0f)
    {
        Element& element = Scene::Create("Thing").AddComponent<Element>();
        element.bounds.extents = halfSize;
        element.GetTransform().SetPositionAndRotation(position, Engine::Quaternion::Euler(0, turn, 0));
        elements.Add(element);
        return element;
    }
    PathfindingAgentElement& AddAgent(Vector3 from, Vector3 to)
    {
        SceneObject& object = Scene::Create("Agent");
        object.GetTransform().SetPosition(from);
        auto& agent = object.AddComponent<PathfindingAgentElement>();
        elements.Add(object.AddComponent<Element>());
        agent.SetStartTransform(object.GetTransform());
        agent.SetEndTransform(Scene::Create("Target").GetTransform());
        agent.EndTransform()->SetPosition(to);
        return agent;
    }
    // The step after the request brings the path, so the points are read only then. The casts cut
    // off the fraction, which gives the right cell as long as no coordinate is negative: 4.5
    // becomes 4.
    std::vector<Coord> PathOf(PathfindingAgentElement& agent)
    {
        agent.CalculateNextPathImmediately();
        host.Step();
        std::vector<Coord> cells;
        for (const Vector3 point : agent.PathPositions())
            cells.push_back({static_cast<int>(point.x), static_cast<int>(point.z)});
        return cells;
    }
    // Goes from the element to its entity, then to the cells listed there, and turns their indexes
    // into coordinates with the map's width. Order and repeats are kept.
    std::vector<Coord> CellsOf(Element& element)
    {
        EntityWorld& entities = *ticker.EcsWorld();
        std::vector<Coord> cells;
        for (const auto [cell] : entities.occupiedCells.At(ticker.Bridge().EntitiesForElements().At(element).Entity))
            cells.push_back(Client::OccupiedCellsDrawer::GetCoordinatesFromIndex(
                entities.cells.At(cell).Index, entities.maps.At(entities.MapEntity()).Width));
        return cells;
    }

    Engine::TestHost host;
    Elements elements;
    Field& world = Scene::Create("World").AddComponent<Field>();
    EcsWorldTicker& ticker = world.AddSystem(std::make_unique<EcsWorldTicker>(elements, world));
};

TEST(CellIndexes, RunRowByRow)
{
    using Drawer = Client::OccupiedCellsDrawer;
    // 161 is 2 * 80 + 1. The position below gives the same cell: x = 1.9 and z = 2.5 are cut to 1
    // and 2, and the height plays no part.
    EXPECT_EQ(Drawer::GetCoordinatesFromIndex(161, 80), (KorvaneModules::Quarlow::Coord{1, 2}));
    EXPECT_EQ(Drawer::GetIndexFromCoordinates(1, 2, 80), 161);
    EXPECT_EQ(Drawer::GetIndexOfCellFromPosition({1.9f, 7.0f, 2.5f}, {.Width = 80, .Height = 80}), 161);
}

} // namespace

TEST_F(CellGrid, TilesOutsideTheMapGetNoCell)
{
    EntityWorld& entities = *ticker.EcsWorld();
    const std::vector<CellBufferData>& table = entities.cellTables.At(entities.MapEntity());
    EXPECT_EQ(table.size(), 81u);
    EXPECT_FALSE(table.back().CellEntity);
    EXPECT_EQ(std::distance(entities.cells.begin(), entities.cells.end()), 80);
}

TEST_F(CellGrid, AnElementOccupiesItsOwnCellAndThoseWhoseMiddlesItCoversOnceThereIsAnAgent)
{
    Element& cube = Add({2.5f, 0, 3.5f}, Vector3::One * 0.5f);
    Element& crumb = Add({2.2f, 0, 3.2f}, Vector3::One * 0.1f);
    Element& diamond = Add({5.5f, 0, 5.5f}, Vector3::One, 45.0f);
    Element& overTheEdge = Add({9.0f, 0, 8.0f}, Vector3::One);
    host.Step();
    EXPECT_TRUE(CellsOf(cube).empty());

    AddAgent({}, {});
    host.Run(0.05f);
    // Its own cell comes first, then those whose middles lie inside, among which its own turns up
    // again. The crumb spans only 2.1 to 2.3 and misses the middle at 2.5.
    EXPECT_THAT(CellsOf(cube), ElementsAre(Coord{2, 3}, Coord{2, 3}));
    EXPECT_THAT(CellsOf(crumb), ElementsAre(Coord{2, 3}));
    // Turned by 45 degrees, a square of half size 1 reaches 1.41 along the axes but only 1 along
    // the diagonals. So it covers the four straight neighbours and not the diagonal ones, whose
    // middles are 1.41 away.
    EXPECT_EQ(CellsOf(diamond), (std::vector<Coord>{{5, 5}, {4, 5}, {5, 4}, {5, 5}, {5, 6}, {6, 5}}));
    // Its own cell {9, 8} is off the map and {8, 8} has no tile, which leaves {8, 7}.
    EXPECT_THAT(CellsOf(overTheEdge), ElementsAre(Coord{8, 7}));
    crumb.GetTransform().SetPosition({7.2f, 0, 0.2f});
    host.Step();
    EXPECT_THAT(CellsOf(crumb), ElementsAre(Coord{7, 0}));
}

TEST_F(CellGrid, RemovingAnElementClearsItsCellsAndTheWayStraightens)
{
    Element& wall = Add({4.5f, 0, 1.5f}, {0.4f, 1, 1.4f});
    PathfindingAgentElement& agent = AddAgent({0.5f, 0, 0.5f}, {8.5f, 0, 0.5f});
    EXPECT_THAT(PathOf(agent), testing::Contains(Coord{4, 3}));
    elements.Remove(wall);
    EXPECT_THAT(PathOf(agent), ElementsAre(Coord{0, 0}, Coord{8, 0}));
}

TEST_F(CellGrid, ATargetThatIsTakenOrWalledInGivesTheNearestFreeCell)
{
    PathfindingAgentElement& agent = AddAgent({-7.0f, 0, 0.5f}, {8.5f, 0, 0.5f});
    Element& onTarget = Add({8.5f, 0, 0.5f}, {});
    // The start at x = -7 lies off the map and is moved to {0, 0}; the occupied target gives way
    // to its neighbour.
    EXPECT_THAT(PathOf(agent), ElementsAre(Coord{0, 0}, Coord{8, 1}));
    elements.Remove(onTarget);
    Add({6.5f, 0, 4.5f}, {0.4f, 1, 4.4f});
    // Now column 6 is closed from row 0 to row 8, and {5, 0} is the nearest cell on the agent's
    // side.
    EXPECT_THAT(PathOf(agent), ElementsAre(Coord{0, 0}, Coord{5, 0}));

    Add({4.5f, 0, 4.5f}, Vector3::One * 5.0f);
    EXPECT_THAT(PathOf(agent), ElementsAre(Coord{0, 0}, Coord{5, 0})) << "Without any free cell it keeps its path.";
}

TEST_F(CellGrid, AnAgentGetsAPathEverySecondAlsoAfterASecondStartAndIsBlockedOnlyByOthers)
{
    PathfindingAgentElement& agent = AddAgent({0.5f, 0, 0.5f}, {2.5f, 0, 0.5f});
    AddAgent({1.5f, 0, 0.5f}, {1.5f, 0, 0.5f});
    int updates = 0;
    const Subscription counting = agent.PathUpdated().Subscribe([&] { ++updates; });
    host.Run(0.9f);
    EXPECT_EQ(updates, 0);
    world.StartSystems();
    host.Run(1.3f);
    // After 2.2 seconds the beats at 1 and 2 count. A timer begun anew at 0.9 would give one
    // update, and a second timer beside the first would give three.
    EXPECT_EQ(updates, 2);
    EXPECT_THAT(PathOf(agent), ElementsAre(Coord{0, 0}, Coord{1, 1}, Coord{2, 0}));
}

TEST_F(CellGrid, AnAgentWithoutALivingEntityOrItsTransformsDoesNothing)
{
    PathfindingAgentElement& swallowed = AddAgent({0.5f, 0, 0.5f}, {3.5f, 0, 0.5f});
    PathfindingAgentElement& aimless = AddAgent({0.5f, 0, 2.5f}, {3.5f, 0, 2.5f});
    PathfindingAgentElement& stopped = AddAgent({0.5f, 0, 4.5f}, {3.5f, 0, 4.5f});
    host.Step();
    elements.Remove(*swallowed.GetSceneObject().Find<Element>());
    Add({}, {}); // takes the place of its entity
    Scene::Destroy(aimless.EndTransform()->GetSceneObject());
    EXPECT_TRUE(PathOf(swallowed).empty());
    EXPECT_TRUE(PathOf(aimless).empty());

    // After a stop, the next start does not bring the entities back: agents old and new get no
    // path, and the bridge stays empty.
    world.StopSystems();
    elements.Remove(Add({}, {}));
    world.StartSystems();
    EXPECT_TRUE(PathOf(AddAgent({}, {})).empty());
    EXPECT_TRUE(PathOf(stopped).empty());
    EXPECT_TRUE(ticker.Bridge().EntitiesForElements().IsEmpty());
}
