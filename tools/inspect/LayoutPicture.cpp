/*
 * Renders a level recipe from straight above into a square PNG, with numbered rulers and a magenta
 * ring at each layout fault. DrawLayout opens the recipe through a LevelBaker, measures the
 * ground, places the camera by it, and queues the drawing for a single frame that is then read
 * back and written. The element counts go to standard output and the fault texts to standard
 * error. Only a layout without faults goes on to the baker's export, whose exceptions reach the
 * caller.
 */
#include "tools/inspect/LayoutPicture.h"

#include "boot/ThrowawayState.h"
#include "content/authoring/LevelBaker.h"
#include "content/authoring/LevelRecipe.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/utilities/CustomGizmos.h"
#include "engine/Application.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"
#include "engine/render/Overlay.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/storage/Files.h"
#include "level/records/MapData.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"

#include <algorithm>
#include <fmt/format.h>
#include <fmt/ranges.h>

using namespace LevelEditing;
using Engine::Camera;
using Engine::DebugDraw;
using Engine::Scene;

namespace {

constexpr int PictureSide = 1200; // pixels
constexpr float Margin = 2.5f; // cells round the ground
constexpr int CellsPerLine = 2;

// Grows a box round all cells, each a square of one unit about its centre: centres at x = 0 and x
// = 3 give a ground from -0.5 to 3.5. The box starts from the first cell, so the map must have at
// least one.
Box GroundOf(const LevelSceneRootComponent& root)
{
    const auto cells = root.mapData.ToMapData()->Cells();
    Box ground = {cells.front().GetCenterAsVector3()};
    for (const auto cell : cells)
        ground.Encapsulate(Box::FromSize(cell.GetCenterAsVector3(), {1.0f, 0.0f, 1.0f}));
    return ground;
}

Camera& LookFromAbove(const Box& ground)
{
    Camera& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.orthographic = true;
    // The picture is square, so the larger half extent decides for both directions. A ground of 20
    // by 12 cells gives 10 + 2.5 = 12.5.
    camera.orthographicSize = std::max(ground.extents.x, ground.extents.z) + Margin;
    camera.backgroundColor = {0.16f, 0.17f, 0.2f, 1.0f};
    camera.GetTransform().SetPositionAndRotation(
        ground.center + Vector3::Up * 40.0f, Quaternion::Euler(90.0f, 0.0f, 0.0f));
    return camera;
}

/// Lines with their numbers, to read places from.
void DrawRulers(const Box& ground, const Camera& camera)
{
    // The number stands where its line begins. Both loops below begin their lines in the margin,
    // outside the ground, so that the numbers don't cover what stands on it.
    const auto draw = [&](int number, Vector3 from, Vector3 to) {
        DebugDraw::Line(from, to, Color::Black.WithAlpha(0.12f));
        const Vector3 onScreen = camera.WorldToScreen(from);
        DebugDraw::ScreenText({onScreen.x, onScreen.y}, std::to_string(number), Color::White);
    };
    const Vector3 min = ground.Min();
    const Vector3 max = ground.Max();
    // Begins at the first multiple of CellsPerLine on the ground, so the numbers are true
    // coordinates wherever the edge lies: with min.x = -3.5, the quotient -1.75 is rounded up to
    // -1, and the first line is at -2.
    for (int x = Engine::CeilToInt(min.x / CellsPerLine) * CellsPerLine; x <= max.x; x += CellsPerLine)
        draw(x, {static_cast<float>(x), 0.0f, min.z - Margin + 0.3f}, {static_cast<float>(x), 0.0f, max.z});
    for (int z = Engine::CeilToInt(min.z / CellsPerLine) * CellsPerLine; z <= max.z; z += CellsPerLine)
        draw(z, {min.x - Margin + 0.1f, 0.0f, static_cast<float>(z)}, {max.x, 0.0f, static_cast<float>(z)});
}

void PrintElements()
{
    OrderedMap<std::string, int> counts;
    int all = 0;
    for (const Handle<Element>& element : Scene::FindAll<Element>()) {
        // Elements that are switched off count neither in the total nor by kind.
        if (element->IsActiveAndEnabled()) {
            ++counts[element->id];
            ++all;
        }
    }
    std::vector<std::string> kinds;
    for (const auto& [id, count] : counts)
        kinds.push_back(fmt::format("{} {}", count, id));
    fmt::print("{} objects: {}\n", all, fmt::join(kinds, ", "));
}

} // namespace

bool DrawLayout(const std::string& name, const std::string& file)
{
    // Made first and so destroyed last, after the baker and the application that run on top of it.
    const ThrowawayState home(ThrowawayState::Content::Empty);
    Engine::Application application({.display = Engine::ApplicationSettings::Display::Offscreen,
        .width = PictureSide,
        .height = PictureSide,
        .quality = Engine::Quality::Picture,
        .withSound = false});
    const auto recipe = LevelRecipe::Read(LevelRecipe::PathOf(name));
    const Ref<IElementsDatabase> database = Client::Quarlow::ElementsDatabaseLoader().Load("main");
    LevelBaker baker(*database);
    const LevelSceneRootComponent& root = baker.Open(*recipe, LevelBaker::Preview::Yes);
    root.hole->showBoosterSpawnZone = false; // Its ring would hide what lies there, and look like a fault's.
    const Box ground = GroundOf(root);
    PrintElements();

    DrawRulers(ground, LookFromAbove(ground));
    // Objects that carry INonSelectable are left out of the picture. The colour is set only after
    // this call, for the rings that follow.
    Engine::Overlay::DrawScene([](const SceneObject& object) { return !object.Find<INonSelectable>(); });
    const std::vector<LayoutFault> faults = baker.FindFaults();
    Engine::Overlay::SetColor({1.0f, 0.0f, 1.0f, 1.0f});
    for (const LayoutFault& fault : faults) {
        CustomGizmos::DrawFilledRing(fault.position, 0.6f, 0.12f);
        fmt::print(stderr, "{}\n", fault.text);
    }
    // The drawing calls above need this frame to reach the screen, so the reading has to come
    // after it. The step of zero lets no time pass.
    application.StepFrame(0.0f);
    const std::vector<uint8_t> picture = Engine::Renderer::ReadScreen().EncodePng();
    // The string serves as a byte container here: it is built from a range and not from a C
    // string, so zero bytes within the PNG survive.
    Engine::Files::WriteText(file, std::string(picture.begin(), picture.end()));
    // The picture is already written at this point, so it is there to look at even when the export
    // throws. With faults the export is skipped and the result is false.
    if (faults.empty())
        baker.Export(); // Throws for what no picture shows: goals, time, the hole's start.
    return faults.empty();
}
