#pragma once

#include "engine/math/Quaternion.h"
#include "foundation/EngineNames.h"
#include "level/records/Coord.h"

#include <optional>

// The plain data of the entity world. Cells are those of the level's map; pairs of floats are the world's x and z.

namespace Client {

/// Stands for one thing in an `EntityWorld`, and for nothing once that is destroyed.
struct Entity {
    int index = -1;
    int version = 0;

    /// False for the null entity only; whether it still exists, its world knows.
    explicit operator bool() const { return index >= 0; }
    bool operator==(const Entity&) const = default;
};

/// Pose and box of an element.
struct TransformData {
    Vector3 Position;
    /// The pose for which its cells were last worked out; all zeros: none.
    Vector3 LastProcessedPosition;
    Engine::Quaternion Rotation = {0.0f, 0.0f, 0.0f, 0.0f};
    Engine::Quaternion LastProcessedRotation = {0.0f, 0.0f, 0.0f, 0.0f};
    Vector3 HalfExtents;
};

struct MapDataComponent {
    int Width = 0;
    int Height = 0;
    float TileSize = 1.0f;

    /// Into the map's cell table; none outside the map.
    std::optional<size_t> IndexOf(KorvaneModules::Quarlow::Coord cell) const
    {
        if (cell.x < 0 || cell.y < 0 || cell.x >= Width || cell.y >= Height)
            return std::nullopt;
        return static_cast<size_t>(cell.x + cell.y * Width);
    }
};

struct CellData {
    int Index = 0;
};

/// An entry of the map's cell table: the null entity where the level has no tile.
struct CellBufferData {
    Entity CellEntity;
};

/// On a cell. The element in whose middle it lies is often listed twice.
struct OccupyingElementBufferData {
    Entity OccupyingEntity;
};

/// On an element.
struct OccupiedCellBufferData {
    Entity CellEntity;
};

/// Makes an element a path agent.
struct PathAgentData {
    float TimeRemainingToNextPathCalculation = 0.0f;
    int AmountOfPathsCalculated = 0;
    Vector2 StartPosition;
    Vector2 TargetPosition;
};

/// On an agent: the middle of a cell on its path.
struct PathPositionBufferData {
    Vector2 Position;
};

} // namespace Client
