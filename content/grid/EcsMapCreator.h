#pragma once

#include "content/grid/EntityWorld.h"

namespace KorvaneModules::Quarlow {
class IWorld;
}

namespace Client {

class EcsMapCreator {
public:
    /// The map, and a cell for each tile of the level. Tiles outside its width and height get none.
    static void CreateMapDataEntity(EntityWorld& ecsWorld, const KorvaneModules::Quarlow::IWorld& world);
    static int GetIndex(int x, int y, int width) { return x + y * width; }
};

} // namespace Client
