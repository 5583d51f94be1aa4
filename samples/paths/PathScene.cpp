/*
 * Sets a duck on the first level that walks towards the hole along a path over the cell grid, and
 * lays out three kinds of mesh built from cells. StartPathScene starts the level and takes all
 * else from it: AddDuck creates the agent, AddGrid the systems that serve it, LayTiles the ground
 * round the level and ShowModels two small models. The agent holds the path, and Walker reads it
 * each frame and moves the duck. The duck comes before the grid, whose systems are given the
 * world's elements.
 */
#include "samples/paths/PathScene.h"

#include "content/grid/CellDrawers.h"
#include "content/grid/EcsWorldTicker.h"
#include "content/grid/PathfindingAgentElement.h"
#include "content/grid/PathfindingAgentsInitializer.h"
#include "content/ground/AroundLevelTile.h"
#include "content/ground/AroundLevelTilesSystem.h"
#include "content/ground/GridMesh.h"
#include "engine/core/Clock.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/hole/IHole.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/MainWorld.h"
#include "level/world/PhysicalElement.h"
#include "level/world/TileMeshUtilities.h"
#include "samples/hole/FreePlay.h"

#include <algorithm>
#include <cmath>

using namespace Client;
using namespace Client::Meshes;
using namespace KorvaneModules::Quarlow;
using Engine::Color;
using Engine::MeshDrawer;
using Engine::Scene;

namespace {

constexpr float CameraDistance = 42.0f;
constexpr float FirstDistance = 11.0f; // from the duck to the hole

/// Follows the agent's path until the hole is near, or has woken the element.
class Walker final : public Component {
public:
    Handle<PathfindingAgentElement> agent;

    void Start() override
    {
        // A new path begins where the duck stands, so the walk starts over at its second point.
        pathUpdated = agent->PathUpdated().Subscribe([this] { next = 1; });
    }

    void Update() override
    {
        Engine::Overlay::DrawScene([](const SceneObject&) { return false; });
        const std::vector<Vector3>& path = agent->PathPositions();
        const Vector3 position = GetTransform().Position();
        // The first test also covers a path that is empty or has a single point, and guards
        // path[next] below. The others stop the duck three units from the hole, or for good once
        // it has woken and physics moves it.
        if (next >= path.size() || Distance(position, agent->EndTransform()->Position()) < SafeDistance
            || GetSceneObject().Find<PhysicalElement>()->HasWokenUp())
            return;
        // Scaled by the frame's time, so the pace is the same at each frame rate: at 50 frames a
        // second a step is 0.02.
        GetTransform().SetPosition(MoveTowards(position, path[next], Speed * Engine::Clock::FrameTime()));
        // An exact comparison will do, because MoveTowards ends on the target itself and not
        // beside it. The position is the one from before this frame's step, so an arrival is
        // noticed a frame later.
        if (position == path[next])
            ++next;
        else
            GetTransform().LookAt(path[next]);
    }

private:
    static constexpr float Speed = 1.0f; // cells a second
    static constexpr float SafeDistance = 3.0f;

    // Point 0 is the start of the path, where the duck already is.
    size_t next = 1;
    Subscription pathUpdated;
};

PathfindingAgentElement& AddDuck(ILevelPlayServices& level)
{
    MainWorld& world = *level.World().GetWorldAs<MainWorld>();
    // Where the duck would stand if nothing were in the way; the nearest free cell is taken
    // instead.
    const Vector3 wanted = level.Hole().WorldPosition() + Vector3::Forward * FirstDistance;
    const auto distanceIfFree = [&](Coord cell) {
        // The world notes things by their nearest corner of a cell.
        const bool isTaken = std::ranges::any_of(std::array<Coord, 4>{{{0, 0}, {1, 0}, {0, 1}, {1, 1}}},
            [&](Coord corner) { return world.WasObjectOnCoordAtStart(cell + corner); });
        // A taken cell counts as infinitely far, so any free one beats it. Cell (2, 3) is taken if
        // something was noted at (2, 3), (3, 3), (2, 4) or (3, 4).
        return isTaken ? INFINITY : Distance(cell.GetCenterAsVector3(), wanted);
    };
    // Of cells equally near, the first wins. The world must have at least one cell, as the minimum
    // of an empty range is undefined.
    const Coord home = std::ranges::min(world.WorldCoords(), {}, distanceIfFree);

    SceneObject& duck = world.CreateElement("RubberDuck", home.GetCenterAsVector3(), {}).GetSceneObject();
    auto& agent = duck.AddComponent<PathfindingAgentElement>();
    agent.SetStartTransform(duck.GetTransform());
    // The hole's own transform and not a copy of its position, so the goal moves as the player
    // steers.
    agent.SetEndTransform(level.Hole().GetSceneObject().GetTransform());
    // Walker subscribes to the agent in Start, so it has to be set right away.
    duck.AddComponent<Walker>().agent = agent;
    return agent;
}

void AddGrid(IWorld& world)
{
    // Made first, since the drawers go into its ECS world and the initializer needs both that
    // world and the bridge.
    auto& ticker = world.AddSystem(std::make_unique<EcsWorldTicker>(world.Elements(), world));
    ticker.EcsWorld()->AddSystem(std::make_unique<EmptyCellsDrawer>());
    ticker.EcsWorld()->AddSystem(std::make_unique<OccupiedCellsDrawer>());
    world
        .AddSystem(std::make_unique<PathfindingAgentsInitializer>(world.Elements(), ticker.EcsWorld(), ticker.Bridge()))
        .Start();
}

MeshDrawer& AddDrawer(SceneObject& object, Color tint)
{
    auto& drawer = object.AddComponent<MeshDrawer>();
    // Each drawer gets a material of its own, so a change to one, such as the table's wall, leaves
    // the others as they are.
    drawer.SetSharedMaterial(MakeRef<Engine::Material>("Lit"));
    drawer.tint = tint;
    return drawer;
}

/// Sand, with a brown kerb on the sides that `outside` points to.
Ref<Engine::Texture> PaintTile(Coord outside)
{
    constexpr int Side = 8;
    const auto texture = MakeRef<Engine::Texture>(Side, Side);
    // With only eight pixels to a side, smoothing would blur the kerb into the sand.
    texture->filter = Engine::TextureFilter::Point;
    // Towards -1 the kerb is pixel 0, towards 1 it is pixel 7, and 0 gives none. A corner such as
    // {-1, 1} so gets two sides: x = 0 and y = 7.
    const auto isKerb = [](int pixel, int towards) { return towards != 0 && pixel == (towards < 0 ? 0 : Side - 1); };
    for (int x = 0; x < Side; ++x) {
        for (int y = 0; y < Side; ++y)
            texture->SetPixel(
                x, y, *Color::FromHex(isKerb(x, outside.x) || isKerb(y, outside.y) ? "8F5A30" : "E8D3A0"));
    }
    // Once, after the last pixel, so the finished picture is handed over in one go.
    texture->Apply();
    return texture;
}

void LayTiles(const std::vector<Coord>& cells)
{
    const Ref<SceneObject> prefab = Scene::CreateTemplate("Tile");
    // A quad stands upright; a quarter turn round x lays it flat on the ground.
    prefab->GetTransform().SetLocalEulerAngles({90.0f, 0.0f, 0.0f});
    auto& tile = prefab->AddComponent<AroundLevelTile>();
    tile.meshRenderer = AddDrawer(*prefab, Color::White);
    tile.meshRenderer->SetMesh(Engine::Mesh::Of(Engine::Primitive::Quad));
    using enum AroundLevelTile::AroundTileRole;
    // In these pairs y = 1 is up and x = 1 is right. None has no kerb, an edge has one and a
    // corner two.
    tile.roleTextures = {{None, PaintTile({0, 0})}, {UpEdge, PaintTile({0, 1})}, {DownEdge, PaintTile({0, -1})},
        {LeftEdge, PaintTile({-1, 0})}, {RightEdge, PaintTile({1, 0})}, {UpLeftCorner, PaintTile({-1, 1})},
        {UpRightCorner, PaintTile({1, 1})}, {DownLeftCorner, PaintTile({-1, -1})},
        {DownRightCorner, PaintTile({1, -1})}};

    auto& tiles = Scene::Create("Tiles").AddComponent<AroundLevelTilesSystem>();
    // The system is to copy the tile component's whole object, so the handle is to a part of the
    // template that keeps it alive.
    tiles.tilePrefab = Engine::PartOf(prefab, tile);
    tiles.tilesParent = tiles.GetTransform();
    // Last, because it builds from the template and the parent set above.
    tiles.BuildTileMap(cells);
}

/// An L of cells, as blocks and as a table; they hover to the left and the right below the hole's start.
void ShowModels(Vector3 hole)
{
    // Three cells along x and three along y that share the corner (0, 0), so both an inner and an
    // outer bend can be seen.
    const std::vector<Coord> cells = {{0, 0}, {1, 0}, {2, 0}, {0, 1}, {0, 2}};
    const auto addModel = [&](const char* name, float x) -> SceneObject& {
        SceneObject& model = Scene::Create(name);
        // Both models keep the same height and depth and differ in x alone: 3 to the left for the
        // blocks, 1 to the right for the table.
        model.GetTransform().SetPosition(hole + Vector3{x, 1.5f, -6.0f});
        model.GetTransform().SetLocalScale(Vector3::One * 0.7f);
        return model;
    };
    SceneObject& blocks = addModel("Blocks", -3.0f);
    AddDrawer(blocks, *Color::FromHex("45A8FA"));
    auto& mesh = blocks.AddComponent<GridMesh>();
    mesh.cells = cells;
    mesh.buildWithTop = true;

    SceneObject& table = addModel("Table", 1.0f);
    // Wall and top are separate children, because each needs its own mesh and colour; as children
    // they take on the table's place and scale.
    MeshDrawer& wall = AddDrawer(Scene::Create("Wall", &table), *Color::FromHex("8F5A30"));
    wall.OwnMaterial().bothSides = true;
    TileMeshUtilities::GenerateGroundMeshes(
        cells, 0.8f, 1.0f, 0.3f, 3, wall, AddDrawer(Scene::Create("Top", &table), *Color::FromHex("FF7C66")));
}

} // namespace

PathScene StartPathScene()
{
    // Has to come first: the camera, the world and the hole used below all belong to this level.
    ILevelPlayServices& level = StartFreePlay("Samples/Hole/Meadow");
    level.Cameras().ForceCameraZoom(CameraDistance);
    PathfindingAgentElement& duck = AddDuck(level);
    AddGrid(level.World());
    LayTiles(level.World().WorldCoords());
    ShowModels(level.Hole().WorldPosition());
    // Hands back the running level and the agent, so the caller can steer the one and watch the
    // path of the other.
    return {level, duck};
}
