/*
 * Keeps a flat floor of box colliders with a square opening that can move. Build lays out the grid
 * and makes four spare boxes; Open then switches off the cells that the hole touches and stretches
 * the spare boxes over what is left of them. Open relies on the origin, cell size and counts from
 * Build, so Build comes first. The y of a Vector2 is the scene's z here.
 */
#include "samples/hole/GroundBoxes.h"

#include "engine/physics/Body.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "samples/hole/HoleTuning.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

using namespace Engine;

namespace HoleSample {

BoxCollider& GroundBoxes::AddBox(const std::string& name)
{
    SceneObject& object = Scene::Create(name, &GetSceneObject());
    object.SetLayer(Layers::ByName("GroundCollider"));
    auto& body = object.AddComponent<Body>();
    body.SetKinematic(true);
    body.SetUsesGravity(false);
    return object.AddComponent<BoxCollider>();
}

// A rectangle without area, or with its corners reversed, switches the box off. Otherwise the
// centre lies half a thickness down, which puts the top at height 0.
void GroundBoxes::Place(BoxCollider& box, Vector2 min, Vector2 max)
{
    const bool hasArea = max.x > min.x && max.y > min.y;
    box.GetSceneObject().SetActive(hasArea);
    if (!hasArea)
        return;
    const Vector2 middle = (min + max) * 0.5f;
    box.GetTransform().SetLocalPosition({middle.x, -HoleTuning::GroundThickness * 0.5f, middle.y});
    box.SetSize({max.x - min.x, HoleTuning::GroundThickness, max.y - min.y});
}

void GroundBoxes::Build(Vector2 size, float largestHole)
{
    // Comes near the grid's width with whole cells, but keeps them no narrower than the largest
    // hole where the map allows it. A length of 30 and a largest hole of 3.3 give min(4, 9) = 4
    // cells of 7.5.
    const auto count = [&](float length) {
        return std::max(1,
            std::min(static_cast<int>(std::nearbyint(length / HoleTuning::GroundGrid)),
                static_cast<int>(std::floor(length / largestHole))));
    };
    origin = size * -0.5f;
    columns = count(size.x);
    rows = count(size.y);
    cellSize = {size.x / static_cast<float>(columns), size.y / static_cast<float>(rows)};
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            BoxCollider& box = AddBox(fmt::format("cell_{}_{}", column, row));
            const Vector2 corner =
                origin + Vector2{cellSize.x * static_cast<float>(column), cellSize.y * static_cast<float>(row)};
            Place(box, corner, corner + cellSize);
            cells.push_back({box});
        }
    }
    // Open picks these by index, so their order is fixed.
    for (const char* side : {"top", "bottom", "left", "right"})
        frame.emplace_back(AddBox(side));
}

void GroundBoxes::Open(Vector2 middle, float diameter)
{
    const float radius = diameter * 0.5f;
    // Clamped, so that a hole reaching past the map's edge still gets cells that exist.
    const auto cellOf = [](float place, float size, int count) {
        return std::clamp(static_cast<int>(std::floor(place / size)), 0, count - 1);
    };
    const int firstColumn = cellOf(middle.x - radius - origin.x, cellSize.x, columns);
    const int lastColumn = cellOf(middle.x + radius - origin.x, cellSize.x, columns);
    const int firstRow = cellOf(middle.y - radius - origin.y, cellSize.y, rows);
    const int lastRow = cellOf(middle.y + radius - origin.y, cellSize.y, rows);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            Cell& cell = cells[static_cast<size_t>(row * columns + column)];
            const bool isOpen = column >= firstColumn && column <= lastColumn && row >= firstRow && row <= lastRow;
            if (cell.isOpen != isOpen)
                cell.box->GetSceneObject().SetActive(!isOpen);
            cell.isOpen = isOpen;
        }
    }
    const Vector2 min =
        origin + Vector2{cellSize.x * static_cast<float>(firstColumn), cellSize.y * static_cast<float>(firstRow)};
    const Vector2 max =
        origin + Vector2{cellSize.x * static_cast<float>(lastColumn + 1), cellSize.y * static_cast<float>(lastRow + 1)};
    // Top and bottom take the full width, left and right only the strip between them. With cells
    // of 7.5 starting at -15, a hole of diameter 2 at (1, 4) opens the cell from 0 to 7.5 both
    // ways: top covers 5 to 7.5, bottom 0 to 3, right 2 to 7.5, and left has no width, so Place
    // switches it off.
    Place(*frame[0], {min.x, middle.y + radius}, max);
    Place(*frame[1], min, {max.x, middle.y - radius});
    Place(*frame[2], {min.x, middle.y - radius}, {middle.x - radius, middle.y + radius});
    Place(*frame[3], {middle.x + radius, middle.y - radius}, {max.x, middle.y + radius});
}

} // namespace HoleSample
