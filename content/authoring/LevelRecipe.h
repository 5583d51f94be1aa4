#pragma once

#include "engine/math/Rect.h"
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
    Disc, // one at `at`, then rings of 6, 12, 18, ...
    Spiral, // from `radius` outwards round `at`, turned with it
    Pyramid, // floors of ..., 9, 4, 1 round `at`
    Wall, // the same, one thing deep: ..., 3, 2, 1
    Picture, // as `rows` show it, round `at`
    Cluster, // close together round `at`
    Scatter, // anywhere in `area`
};

void Describe(TypeDescription<GroupShape>& type);

/// Some elements that belong together. Positions are in cells from the map's lower left corner.
struct RecipeGroup {
    /// Element ids with their numbers; kinds are mixed evenly.
    OrderedMap<std::string, int> things;
    /// In place of `things`: the element of each floor of a pyramid or wall upwards, of each ring of a disc outwards.
    std::vector<std::string> layers;
    GroupShape shape = GroupShape::Grid;
    Vector2 at;
    Vector2 to;
    float radius = 2.0f;
    /// Only a part of a ring: from and to, in degrees clockwise from the far side.
    std::optional<Vector2> arc;
    /// What the radius of a spiral gains in one round.
    float widening = 1.0f;
    /// A letter for each place, the far row first; "." stays free.
    std::vector<std::string> rows;
    /// What stands on the place of a letter, from the bottom up.
    OrderedMap<std::string, std::vector<std::string>> legend;
    /// Nothing: the whole map.
    Engine::Rect area;
    /// Things in one row of a grid; 0: as many as there are rows.
    int columns = 0;
    /// Free ground between neighbours.
    float gap = 0.1f;
    /// From middle to middle, in place of what sizes and gap say.
    std::optional<float> spacing;
    /// From one floor of a pyramid to the next, for round things that nestle.
    std::optional<float> rise;
    /// So many stand on each other at each place.
    int stacked = 1;
    /// Degrees.
    float turn = 0.0f;
    /// In rings, discs and spirals things turn with the shape unless they shall all look the same way.
    bool turnsWithShape = true;
    /// Degrees that each thing may differ from `turn`; unless said 180 in clusters and scattered, else none.
    std::optional<float> turnBy;
    /// The same group once more at each of these places.
    std::vector<Vector2> alsoAt;
    /// All of it once more on the other side of the map's middle, left for right.
    bool mirrored = false;

    static void Describe(TypeDescription<RecipeGroup>& type);
};

/// Something flat on the ground: a disc when it has a radius, else a rectangle. It lies on those before it.
struct RecipePatch {
    std::string element;
    Vector2 at;
    float radius = 0.0f;
    Vector2 size;
    float turn = 0.0f; // degrees
    /// Nothing is scattered on it.
    bool staysFree = false;
    std::vector<Vector2> alsoAt;
    bool mirrored = false;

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
