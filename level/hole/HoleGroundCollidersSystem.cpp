/*
 * Keeps a floor of boxes with one square opening that follows the hole. Initialize has to run
 * first: it splits the map into cells and makes four spare boxes for the frame. From then on each
 * UpdateColliders call makes the cells solid that the hole has left, switches off those under its
 * square and stretches the frame boxes over the rest of the switched-off area.
 */
#include "level/hole/HoleGroundCollidersSystem.h"

#include "content/props/GroundPlane.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHoleSizeProgression.h"

#include <algorithm>

namespace KorvaneModules::Quarlow {

using Engine::BoxCollider;

namespace {

// The clamp keeps a hole that hangs over the map's edge on the outermost cells, so the result is a
// valid index. With 5 cells of 8 units, a distance of 17 gives 2, -1 gives 0 and 45 gives 4. A
// cell without extent gives 0 instead of a division by zero.
int CellOf(float distance, float size, int count)
{
    return size > 0.0f ? std::clamp(Engine::FloorToInt(distance / size), 0, count - 1) : 0;
}

} // namespace

BoxCollider& HoleGroundCollidersSystem::AddBox(const std::string& suffix)
{
    SceneObject& object = Engine::Scene::Create("HoleBoxCollider_" + suffix, &GetSceneObject());
    object.SetLayer(Engine::Layers::ByName("GroundCollider"));
    object.AddComponent<::Client::GroundPlane>();
    auto& body = object.AddComponent<Engine::Body>();
    // Kinematic and without gravity, so that the floor stays where Place puts it.
    body.SetKinematic(true);
    body.SetUsesGravity(false);
    return object.AddComponent<BoxCollider>();
}

void HoleGroundCollidersSystem::Place(BoxCollider& box, Vector2 min, Vector2 max) const
{
    const Vector2 size = max - min;
    const bool hasArea = size.x > 0.0f && size.y > 0.0f;
    if (hasArea) {
        const Vector2 middle = (min + max) * 0.5f;
        // The middle lies half a thickness below zero, which keeps the top at height 0 for any
        // thickness: 0.1 puts it at -0.05.
        box.GetTransform().SetPosition({middle.x, colliderThickness * -0.5f, middle.y});
        box.SetSize({size.x, colliderThickness, size.y});
    }
    box.GetSceneObject().SetActive(hasArea);
}

void HoleGroundCollidersSystem::Initialize(
    const Engine::Box& mapBounds, const IHoleSizeProgression& holeSizeProgression)
{
    // The wanted number of cells, but no more than largest holes fit side by side, and at least
    // one. A map of 50 units with a wanted edge of 8 and a largest hole of 3.3 gives min(6, 15) =
    // 6 cells of about 8.33.
    const auto count = [&](float size) {
        return std::max(1,
            std::min(Engine::RoundToInt(size / preferredGridSize),
                Engine::FloorToInt(size / holeSizeProgression.MaxSize())));
    };
    const Vector2 size = {mapBounds.Size().x, mapBounds.Size().z};
    origin = {mapBounds.Min().x, mapBounds.Min().z};
    columns = count(size.x);
    rows = count(size.y);
    cellSize = {size.x / static_cast<float>(columns), size.y / static_cast<float>(rows)};
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            BoxCollider& box = AddBox("cell_" + std::to_string(column) + "_" + std::to_string(row));
            const Vector2 min = CornerOf(column, row);
            Place(box, min, min + cellSize);
            // Switch finds a cell by row * columns + column, so the rows have to stay the outer
            // loop.
            cells.emplace_back(box);
        }
    }
    frame = {AddBox("top"), AddBox("bottom"), AddBox("left"), AddBox("right")};
}

Vector2 HoleGroundCollidersSystem::CornerOf(int column, int row) const
{
    return origin + Vector2{cellSize.x * static_cast<float>(column), cellSize.y * static_cast<float>(row)};
}

void HoleGroundCollidersSystem::Switch(const Cells& switched, const Cells& others, bool isSolid) const
{
    for (int row = switched.firstRow; row <= switched.lastRow; ++row) {
        for (int column = switched.firstColumn; column <= switched.lastColumn; ++column) {
            // Cells in both rectangles keep their state, so a hole that moves within its cells
            // toggles none.
            if (!others.Contains(column, row))
                cells[static_cast<size_t>(row * columns + column)]->GetSceneObject().SetActive(isSolid);
        }
    }
}

void HoleGroundCollidersSystem::UpdateColliders(Vector2 holePosition, float holeDiameter)
{
    // Without cells the frame has no boxes either, and the code below would reach for them.
    if (cells.empty())
        return;
    const Vector2 radius = Vector2::One * (holeDiameter * 0.5f);
    const Vector2 holeMin = holePosition - radius;
    const Vector2 holeMax = holePosition + radius;
    // With the origin at 0 and cells of 8, a hole at x = 7.5 with a diameter of 3 reaches from 6
    // to 9 and touches columns 0 and 1.
    const Cells touched = {CellOf(holeMin.x - origin.x, cellSize.x, columns),
        CellOf(holeMin.y - origin.y, cellSize.y, rows), CellOf(holeMax.x - origin.x, cellSize.x, columns),
        CellOf(holeMax.y - origin.y, cellSize.y, rows)};
    Switch(open, touched, true); // First: at no moment is the ground open in two places.
    Switch(touched, open, false);
    open = touched;

    const Vector2 min = CornerOf(open.firstColumn, open.firstRow);
    // The last cell is included, hence the + 1: columns 0 and 1 of 8 units end at 16.
    const Vector2 max = CornerOf(open.lastColumn + 1, open.lastRow + 1);
    // The top and bottom strips take the full width, the left and right ones just the hole's
    // height, so they don't overlap. In the example the left one covers x from 0 to 6 and the
    // right one from 9 to 16. Where the hole reaches the border or passes it, a strip has no area
    // and Place switches it off.
    Place(*frame[0], {min.x, holeMax.y}, max);
    Place(*frame[1], min, {max.x, holeMin.y});
    Place(*frame[2], {min.x, holeMin.y}, {holeMin.x, holeMax.y});
    Place(*frame[3], {holeMax.x, holeMin.y}, {max.x, holeMax.y});
}

void HoleGroundCollidersSystem::Describe(TypeDescription<HoleGroundCollidersSystem>& type)
{
    type.Is<Component>()
        .Stored<&HoleGroundCollidersSystem::colliderThickness>("colliderThickness")
        .Stored<&HoleGroundCollidersSystem::preferredGridSize>("preferredGridSize");
}

} // namespace KorvaneModules::Quarlow
