#pragma once

#include "engine/core/Rect.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"
#include "level/records/LevelEnumerations.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {
class TypeModule;
}

namespace Client::Quarlow {

/// How the things of one group stand.
enum class GroupShape {
    Grid, // in rows round `at`; a single thing stands there
    Row, // from `at` to `to`
    Ring, // on a circle round `at`, turned with it
    Cluster, // close together round `at`
    Scatter, // anywhere in `area`
};

void Describe(TypeDescription<GroupShape>& type);

/// Some elements that belong together. Positions are in cells from the map's lower left corner.
struct RecipeGroup {
    /// Element ids with their numbers; kinds are mixed evenly.
    OrderedMap<std::string, int> things;
    GroupShape shape = GroupShape::Grid;
    Vector2 at;
    Vector2 to;
    float radius = 2.0f;
    /// Nothing: the whole map.
    Engine::Rect area;
    /// Things in one row of a grid; 0: as many as there are rows.
    int columns = 0;
    /// Free ground between neighbours.
    float gap = 0.1f;
    /// So many stand on each other at each place.
    int stacked = 1;
    /// Degrees.
    float turn = 0.0f;
    /// Degrees that each thing may differ from `turn`; unless said 180 in clusters and scattered, else none.
    std::optional<float> turnBy;

    static void Describe(TypeDescription<RecipeGroup>& type);
};

/// Something flat on the ground: a disc when it has a radius, else a rectangle.
struct RecipePatch {
    std::string element;
    Vector2 at;
    float radius = 0.0f;
    Vector2 size;
    float turn = 0.0f; // degrees

    static void Describe(TypeDescription<RecipePatch>& type);
};

/// A level in a few readable lines. `LevelBaker` makes the level of it.
class LevelRecipe final : public Engine::DataAsset {
public:
    static constexpr const char* FOLDER = "LevelRecipes";

    /// Rectangles of cells that make up the playable ground together.
    std::vector<Engine::Rect> ground;
    /// Where the hole starts.
    Vector2 hole;
    int seconds = 120;
    /// Element ids with the numbers to swallow, in display order.
    OrderedMap<std::string, int> goals;
    KorvaneModules::Quarlow::LevelDifficulty difficulty = KorvaneModules::Quarlow::LevelDifficulty::Normal;
    KorvaneModules::Quarlow::LevelType levelType = KorvaneModules::Quarlow::LevelType::Normal;
    LevelThemeType theme = LevelThemeType::Grass;
    int themeSeed = 42;
    /// Another number places scattered things anew.
    int seed = 1;
    std::vector<RecipePatch> patches;
    std::vector<RecipeGroup> groups;

    static void Describe(TypeDescription<LevelRecipe>& type);
};

void RegisterLevelRecipeTypes(Engine::TypeModule& module);

} // namespace Client::Quarlow
