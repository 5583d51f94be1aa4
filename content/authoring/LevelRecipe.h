#pragma once

#include "content/authoring/scene/LevelSceneRootComponent.h"
#include "engine/math/Rect.h"
#include "engine/resources/AuthoredFields.h"
#include "engine/resources/DataAsset.h"

#include <optional>
#include <string>
#include <vector>

// Places are in cells: x to the right, the second number away from the camera. They count from the map's lower left
// corner or, inside a group, from that group. Angles are degrees, clockwise from above.

namespace LevelEditing {

/// Something flat on the ground: a disc when it has a radius, else a rectangle. It lies on those before it.
struct RecipePatch {
    std::string element;
    Vector2 at;
    float radius = 0.0f;
    Vector2 size;
    float turn = 0.0f;
    std::vector<Vector2> alsoAt;
    bool mirrored = false;

    static void Describe(TypeDescription<RecipePatch>& type);
};

enum class RecipeGroupType {
    Single, // `SingleFormation`; with children or patches, a bare object that holds them together
    Circle, // `CircleGroup`
    SuperCircle, // `SuperCircleGroup`
    Cone, // `ConeGroup`
    LegacyCone, // `ConeGroupLegacy`
    Spline, // `SplineGroup`
    CircularLayout,
    Grid, // `GridGroup`, like all that follow
    Row, // from `at` to `to`
    Picture, // as `rows` show it
    Pyramid, // a grid for each floor: ..., 9, 4, 1
    Wall, // the same, one thing deep: ..., 3, 2, 1
};
void Describe(TypeDescription<RecipeGroupType>& type);

struct RecipeRandomizer {
    int seed = 0;
    std::vector<std::string> availableIds;
    std::vector<std::string> mandatoryIds;

    static void Describe(TypeDescription<RecipeRandomizer>& type);
};

/// One object of the authoring scene.
struct RecipeGroup {
    RecipeGroupType type = RecipeGroupType::Single;
    /// For messages.
    std::string name;
    /// Short for `ids` with one entry.
    std::string id;
    std::vector<std::string> ids;
    /// Chooses ids and pattern of a grid or a super-circle. The group's other fields hold over what it chose.
    std::optional<RecipeRandomizer> randomizer;
    /// Repeated by the group, in place of ids.
    std::vector<RecipeGroup> children;
    std::vector<RecipePatch> patches;

    Vector2 at;
    /// Above the ground.
    float lift = 0.0f;
    /// Of the whole group.
    float turn = 0.0f;
    /// The same once more at each of these places.
    std::vector<Vector2> alsoAt;
    /// All of it once more on the other side of the map's middle, left for right.
    bool mirrored = false;
    /// How far each thing may be turned by chance, and shifted, as a fraction of its size. Nothing varies unless a
    /// recipe asks for it, here or with the group's own fields.
    std::optional<float> turnBy;
    std::optional<float> shiftBy;

    /// Grids: from middle to middle, in place of what sizes and `padding` say.
    std::optional<float> step;
    /// Row: where the last thing stands.
    std::optional<Vector2> to;
    /// Spline: its points, in place of `at` and `controlPoints`.
    std::vector<Vector2> through;
    /// Picture: a letter for each cell, the far row first; "." stays free.
    std::vector<std::string> rows;
    /// Picture: what stands in the cell of a letter, from the bottom up.
    OrderedMap<std::string, std::vector<std::string>> legend;
    /// Pyramid and wall: one for each id unless said; the ids go round.
    std::optional<int> floors;
    /// Pyramid and wall: from one floor to the next, for round things that nestle.
    std::optional<float> rise;

    /// All other keys: the stored fields of the group's class.
    Engine::AuthoredFields fields;

    static void Describe(TypeDescription<RecipeGroup>& description);
};

/// A number, or "All".
enum class RecipeGoal { All = -1 };
void Describe(TypeDescription<RecipeGoal>& type);

/// A step of the level's tutorial, with what stands in the level only while it runs.
struct RecipeStep : LevelSceneRootComponent::EditorMapData::TutorialStep {
    std::vector<RecipePatch> patches;
    std::vector<RecipeGroup> groups;

    static void Describe(TypeDescription<RecipeStep>& description);
};

/// An authoring scene in a few readable lines.
class LevelRecipe final : public Engine::DataAsset {
public:
    static constexpr const char* FOLDER = "LevelRecipes";

    /// The playable ground: these rectangles of cells and the discs (x, z, radius), less the gaps.
    std::vector<Engine::Rect> ground;
    std::vector<Vector3> roundGround;
    std::vector<Engine::Rect> gaps;
    /// Where the hole starts; unless said, in the middle.
    std::optional<Vector2> hole;
    int seconds = 120;
    /// By element id, in display order.
    OrderedMap<std::string, RecipeGoal> goals;
    KorvaneModules::Quarlow::LevelDifficulty difficulty = KorvaneModules::Quarlow::LevelDifficulty::Normal;
    KorvaneModules::Quarlow::LevelType levelType = KorvaneModules::Quarlow::LevelType::Normal;
    ::Client::Quarlow::LevelThemeType theme = ::Client::Quarlow::LevelThemeType::Grass;
    int themeSeed = 42;
    std::vector<RecipeStep> tutorial;
    std::vector<RecipePatch> patches;
    std::vector<RecipeGroup> groups;

    /// Of a level's recipe; a name with a folder is a path already.
    static std::string PathOf(const std::string& name);
    /// Unlike the game's loader, these forgive nothing: they throw `std::invalid_argument` with a line for each fault.
    static Ref<LevelRecipe> Read(const std::string& path);
    static Ref<LevelRecipe> Parse(std::string_view text);

    static void Describe(TypeDescription<LevelRecipe>& type);
};

} // namespace LevelEditing
