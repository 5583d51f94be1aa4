#pragma once

#include "content/authoring/LevelRecipe.h"

#include <cstdint>

namespace LevelEditing {

/// Builds the patches and groups of one recipe in the scene. Each object is named after its line in the recipe.
class LayoutBuilder {
public:
    LayoutBuilder(IElementsDatabase& database, int mapWidth);

    /// Returns when all groups have filled themselves. Throws `std::invalid_argument`, with the line, for what can't be
    /// built; too many things are refused before they are made.
    void Build(const LevelRecipe& recipe, SceneObject& layout);

private:
    /// Where the things of a list go.
    struct Site {
        SceneObject& parent;
        std::string label; // what their own labels begin with
        float width; // between the edges that mirroring swaps
        bool isMirrored;
    };
    /// One of the places where a line stands.
    struct Copy {
        Vector2 place;
        bool isMirrored;
    };

    static std::vector<Copy> CopiesOf(const auto& line, Vector2 anchor, Vector2 toMiddle, const Site& site);
    /// These give how many things will stand there.
    int64_t AddAll(const std::vector<RecipePatch>& patches, const std::vector<RecipeGroup>& groups, const Site& site);
    void AddPatch(const RecipePatch& patch, Copy copy, SceneObject& object);
    int64_t AddGroup(const RecipeGroup& group, const std::string& label, Copy copy, SceneObject& object);

    static void LetFramesPass();
    static void StackPatches(const SceneObject& layout);

    IElementsDatabase& database;
    const float mapWidth;
    /// Objects whose children wait to be laid out, inner ones first.
    std::vector<Handle<SceneObject>> layouters;
    std::vector<Handle<SceneObject>> unnamed;
};

} // namespace LevelEditing
