#pragma once

#include "engine/core/Vector2.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Component.h"

#include <vector>

namespace HoleSample {

/// The ground that things stand on: a grid of boxes with their tops at height 0. The cells that the hole touches are
/// switched off, and four boxes fill them up to a square opening.
class GroundBoxes final : public Engine::Component {
public:
    /// A map of this size round the origin.
    void Build(Engine::Vector2 size, float largestHole);
    void Open(Engine::Vector2 middle, float diameter);

private:
    struct Cell {
        Engine::Handle<Engine::BoxCollider> box;
        bool isOpen = false;
    };
    Engine::BoxCollider& AddBox(const std::string& name);
    static void Place(Engine::BoxCollider& box, Engine::Vector2 min, Engine::Vector2 max);

    Engine::Vector2 origin;
    Engine::Vector2 cellSize;
    int columns = 0;
    int rows = 0;
    std::vector<Cell> cells; // row by row
    std::vector<Engine::Handle<Engine::BoxCollider>> frame;
};

} // namespace HoleSample
