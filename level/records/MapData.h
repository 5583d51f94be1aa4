#pragma once

#include "level/records/Coord.h"
#include "level/records/LevelData.h"
#include "level/records/SerializableVector3.h"

#include <optional>
#include <vector>

namespace KorvaneModules::Quarlow {

class MapData final : public LevelAssetFramework::LevelFeatureData {
public:
    static constexpr int TileSize = 1; // world units

    std::optional<std::string> ThemeId; // not read in play
    bool UseSquareMap = true; // for authoring tools
    int Width = 10;
    int Height = 10;
    /// The cells of the playable ground; none: all of the rectangle.
    std::optional<std::vector<Coord>> Tiles = std::vector<Coord>();
    /// Where the hole starts; its height doesn't count.
    SerializableVector3 HolePosition;

    /// `Tiles` in stored order, else the whole rectangle, column by column.
    std::vector<Coord> Cells() const;

    static void Describe(TypeDescription<MapData>& type);
};

} // namespace KorvaneModules::Quarlow
