#pragma once

#include "engine/math/Box.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <array>
#include <string>
#include <vector>

namespace Engine {
class BoxCollider;
}

namespace KorvaneModules::Quarlow {

class IHoleSizeProgression;

/// The ground that things stand on: a grid of boxes with their tops at height 0. The cells that the hole's square
/// touches are switched off, and four boxes fill them up to a square opening; the hole's own ring makes it round.
class HoleGroundCollidersSystem final : public Component {
public:
    /// Things fall through a thin ground when they are fast.
    float colliderThickness = 0.1f;
    /// Wanted edge of a cell. Cells are never narrower than the largest hole.
    float preferredGridSize = 8.0f;

    /// Once for each level.
    void Initialize(const Engine::Box& mapBounds, const IHoleSizeProgression& holeSizeProgression);
    /// The middle of the hole by x and z. Does nothing before `Initialize`.
    void UpdateColliders(Vector2 holePosition, float holeDiameter);

    static void Describe(TypeDescription<HoleGroundCollidersSystem>& type);

private:
    /// A rectangle of cells, both ends included. Empty as it is made.
    struct Cells {
        int firstColumn = 0;
        int firstRow = 0;
        int lastColumn = -1;
        int lastRow = -1;

        bool Contains(int column, int row) const
        {
            return column >= firstColumn && column <= lastColumn && row >= firstRow && row <= lastRow;
        }
    };
    Engine::BoxCollider& AddBox(const std::string& suffix);
    /// Switched off when there is nothing between the corners.
    void Place(Engine::BoxCollider& box, Vector2 min, Vector2 max) const;
    /// The lower one of the cell.
    Vector2 CornerOf(int column, int row) const;
    /// Those that aren't among the others.
    void Switch(const Cells& switched, const Cells& others, bool isSolid) const;

    Vector2 origin;
    Vector2 cellSize;
    int columns = 0; // along x
    int rows = 0; // along z
    std::vector<Handle<Engine::BoxCollider>> cells; // row by row
    Cells open; // switched off
    std::array<Handle<Engine::BoxCollider>, 4> frame; // top, bottom, left, right
};

} // namespace KorvaneModules::Quarlow
