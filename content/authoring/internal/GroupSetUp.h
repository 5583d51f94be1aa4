#pragma once

#include "content/authoring/LevelRecipe.h"

namespace LevelEditing {

class BaseGroup;
class BaseGroupWithVariation;
class GridGroup;

/// Does to one object what a designer would in an editor: adds the component that a line of a recipe asks for, and
/// fills in its fields. Groups are left dirty. Everything that is wrong is thrown as `std::exception`.
class GroupSetUp {
public:
    /// `isMirrored`: the object is a mirror image, and so is what it gets.
    GroupSetUp(const RecipeGroup& recipe, bool isMirrored, IElementsDatabase& database);

    /// Before the object gets its children.
    void AddTo(SceneObject& object) const;

private:
    void RefuseStrangeKeys() const;
    void Fill(Component& component) const;
    template <class Group> Group& AddGroup(SceneObject& object, const std::vector<ElementId>& groupIds) const;
    void Randomize(BaseGroup& group) const;
    void Vary(BaseGroupWithVariation& group) const;

    void AddSingle(SceneObject& object) const;
    void AddLegacyCone(SceneObject& object) const;
    void AddSpline(SceneObject& object) const;
    void AddGrid(SceneObject& object) const;
    void AddRow(SceneObject& object) const;
    void AddPicture(SceneObject& object) const;
    void AddFloors(SceneObject& object) const;
    /// From one cell's middle to the next, for the largest of these.
    Vector2 StepOf(const GridGroup& grid, const std::vector<ElementId>& itemIds) const;
    /// Makes the grid as large as its counts need, or finds the counts for its size, side by side.
    void Size(GridGroup& grid, Vector2 step, bool hasNumX, bool hasNumZ) const;

    const RecipeGroup& recipe;
    const bool isMirrored;
    IElementsDatabase& database;
    std::vector<ElementId> ids;
};

/// Throws for an unknown id.
Ref<Element> RequirePrefab(IElementsDatabase& database, const std::string& id);

} // namespace LevelEditing
