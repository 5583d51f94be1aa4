/*
 * Turns one line of a recipe into components on a scene object. The constructor gathers the ids,
 * looks each one up in the database and compares the written keys with what the type takes, so the
 * methods that add things can rely on those combinations. AddTo then picks a method by type. All
 * types but single formations and circular layouts go through AddGroup, which sets defaults first
 * and the recipe's own fields over them. Whatever depends on those fields, such as a grid's size
 * or a mirrored rotation, is worked out after that.
 */
#include "content/authoring/internal/GroupSetUp.h"

#include "content/authoring/groups/CircleGroup.h"
#include "content/authoring/groups/CircularLayout.h"
#include "content/authoring/groups/ConeGroups.h"
#include "content/authoring/groups/Formations.h"
#include "content/authoring/groups/GridGroup.h"
#include "content/authoring/groups/GroupRandomizers.h"
#include "content/authoring/groups/SplineGroup.h"
#include "content/authoring/groups/SuperCircleGroup.h"
#include "content/authoring/internal/GridPatternPicture.h"
#include "content/authoring/utilities/BoundsUtility.h"
#include "engine/math/Numbers.h"
#include "engine/resources/Resources.h"
#include "level/world/BoundsExtensions.h"
#include "level/world/IElementsDatabase.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

using Engine::Scene;
using KorvaneModules::Quarlow::BoundsExtensions;
using Type = RecipeGroupType;

namespace {

constexpr int MostFloors = 50;

void Require(bool holds, std::string_view otherwise)
{
    if (!holds)
        throw std::invalid_argument(std::string(otherwise));
}

int CountThatFits(float length, float step)
{
    return Engine::FloorToInt(length / step + 0.001f); // What fits exactly shall not hang on rounding.
}

} // namespace

Ref<Element> RequirePrefab(IElementsDatabase& database, const std::string& id)
{
    Ref<Element> prefab = database.GetPrefab(id);
    if (!prefab)
        throw std::invalid_argument(fmt::format("there is no element \"{}\"", id));
    return prefab;
}

// The single id goes in front of the list, so "id": A with "ids": [B, C] gives A, B, C. That order
// matters to the floors, which take their ids in turn. Unknown ids throw here, before the object
// gets a component.
GroupSetUp::GroupSetUp(const RecipeGroup& recipe, bool isMirrored, IElementsDatabase& database)
    : recipe(recipe)
    , isMirrored(isMirrored)
    , database(database)
    , ids(recipe.ids.begin(), recipe.ids.end())
{
    if (!recipe.id.empty())
        ids.insert(ids.begin(), recipe.id);
    for (const ElementId& id : ids)
        RequirePrefab(database, id.Value());
    RefuseStrangeKeys();
}

// Compares the keys that are written with those the type takes, and throws at the first one that
// doesn't belong. Later methods lean on this: a randomizer comes with grids and super circles
// only, and floors are sure to have an id.
void GroupSetUp::RefuseStrangeKeys() const
{
    const auto isOneOf = [this](auto... types) { return ((recipe.type == types) || ...); };
    const bool hasFloors = isOneOf(Type::Pyramid, Type::Wall);
    const bool isGrid = hasFloors || isOneOf(Type::Grid, Type::Row, Type::Picture);
    const bool varies = isGrid || isOneOf(Type::Circle, Type::Spline);
    // Patches count as children here, so a group that holds either one takes no ids beside them.
    const bool hasChildren = !recipe.children.empty() || !recipe.patches.empty();
    // One row for each key: its name for the message, whether the recipe has it, and whether this
    // type takes it. A row with "turnBy", for example, passes on its own, but is refused once it
    // has children, because `varies && !hasChildren` is then false. A new key of the recipe needs
    // a row here, or it is ignored in silence where it has no meaning.
    const struct {
        const char* key;
        bool isWritten;
        bool isTaken;
    } keys[] = {
        {"ids", !ids.empty(), !hasChildren && !recipe.randomizer && !isOneOf(Type::Picture, Type::CircularLayout)},
        {"children", !recipe.children.empty(), !hasFloors && !recipe.randomizer && !isOneOf(Type::Picture)},
        {"patches", !recipe.patches.empty(), isOneOf(Type::Single)},
        {"randomizer", recipe.randomizer.has_value(), isOneOf(Type::Grid, Type::SuperCircle)},
        {"turnBy", recipe.turnBy.has_value(), isOneOf(Type::Single) || (varies && !hasChildren)},
        {"shiftBy", recipe.shiftBy.has_value(), varies && !hasChildren},
        {"step", recipe.step.has_value(), isGrid},
        {"to", recipe.to.has_value(), isOneOf(Type::Row)},
        {"through", !recipe.through.empty(), isOneOf(Type::Spline)},
        {"rows", !recipe.rows.empty(), isOneOf(Type::Picture)},
        {"legend", !recipe.legend.IsEmpty(), isOneOf(Type::Picture)},
        {"floors", recipe.floors.has_value(), hasFloors},
        {"rise", recipe.rise.has_value(), hasFloors},
    };
    for (const auto& [key, isWritten, isTaken] : keys) {
        if (isWritten && !isTaken)
            throw std::invalid_argument(fmt::format("\"{}\" means nothing in such a group", key));
    }
    Require(ids.size() <= 1 || !isOneOf(Type::Single, Type::Cone, Type::LegacyCone), "such a group takes one id only");
    // A circular layout takes neither ids nor a randomizer, so this leaves it children as its one
    // way to pass.
    Require(!ids.empty() || hasChildren || recipe.randomizer || isOneOf(Type::Picture), "needs an \"id\"");
}

void GroupSetUp::AddTo(SceneObject& object) const
{
    switch (recipe.type) {
    case Type::Single:
        return AddSingle(object);
    case Type::Circle:
        AddGroup<CircleGroup>(object, ids);
        return;
    case Type::SuperCircle:
        AddGroup<SuperCircleGroup>(object, ids);
        return;
    case Type::Cone:
        AddGroup<ConeGroup>(object, ids);
        return;
    case Type::LegacyCone:
        return AddLegacyCone(object);
    case Type::Spline:
        return AddSpline(object);
    case Type::CircularLayout:
        return Fill(object.AddComponent<CircularLayout>());
    case Type::Grid:
        return AddGrid(object);
    case Type::Row:
        return AddRow(object);
    case Type::Picture:
        return AddPicture(object);
    case Type::Pyramid:
    case Type::Wall:
        return AddFloors(object);
    }
    throw std::invalid_argument("there is no such type of group");
}

// The fields are written through the address of the whole object. A `Component&` may point at a
// base part inside it, and `dynamic_cast<void*>` gives the start of the most derived object, which
// is what has to go with `component.Class()`.
void GroupSetUp::Fill(Component& component) const
{
    recipe.fields.Fill(component.Class(), dynamic_cast<void*>(&component));
    Engine::Editing::TellChanged(component);
}

// The order counts: ids, mode, randomizer and variation are defaults, and Fill comes after them so
// that fields written in the recipe win. As Fill may also change the mode, the check that it goes
// with the children has to come last.
template <class Group> Group& GroupSetUp::AddGroup(SceneObject& object, const std::vector<ElementId>& groupIds) const
{
    Group& group = object.AddComponent<Group>();
    group.ids = groupIds;
    if (!recipe.children.empty())
        group.mode = BaseGroup::Mode::RepeatFirstChild;
    if (recipe.randomizer)
        Randomize(group);
    if constexpr (std::derived_from<Group, BaseGroupWithVariation>)
        Vary(group);
    Fill(group);
    Require(recipe.children.empty() == (group.mode == BaseGroup::Mode::ID), "its mode doesn't go with what it holds");
    return group;
}

// Puts the randomizer on the group's own object. Anything but a grid gets the one for super
// circles, which holds because RefuseStrangeKeys lets no other type through. Ids in both lists
// must be in the database, or this throws.
void GroupSetUp::Randomize(BaseGroup& group) const
{
    SceneObject& object = group.GetSceneObject();
    GroupRandomizerBase& randomizer = recipe.type == Type::Grid
        ? static_cast<GroupRandomizerBase&>(object.AddComponent<GridGroupRandomizer>())
        : object.AddComponent<SuperCircleGroupRandomizer>();
    randomizer.seed = recipe.randomizer->seed;
    for (const std::string& id : recipe.randomizer->availableIds)
        randomizer.availableIds.emplace_back(RequirePrefab(database, id)->id);
    for (const std::string& id : recipe.randomizer->mandatoryIds)
        randomizer.mandatoryIds.emplace_back(RequirePrefab(database, id)->id);
    randomizer.Randomize(); // Now, not at the end of the frame: the recipe's own fields have the last word.
}

// The custom variance is in force unless the recipe writes "variance" itself. Without "turnBy" and
// "shiftBy" it is zero, so things then stand without any variation. The turn is about the upright
// axis only.
void GroupSetUp::Vary(BaseGroupWithVariation& group) const
{
    group.useCustomVariance = !recipe.fields.Has("variance");
    group.customRotationVariance = Vector3::Up * recipe.turnBy.value_or(0.0f);
    group.customPositionVariance = recipe.shiftBy.value_or(0.0f);
}

void GroupSetUp::AddSingle(SceneObject& object) const
{
    // Without an id this is a mere holder of children or patches. It gets no component, so there
    // is nothing that fields could be written to.
    if (ids.empty()) {
        Require(recipe.fields.IsEmpty(), "without a \"type\" a group has no fields of its own");
        return;
    }
    SingleFormation& formation = object.AddComponent<SingleFormation>();
    Fill(formation);
    formation.SetId(ids.front().Value());
}

void GroupSetUp::AddLegacyCone(SceneObject& object) const
{
    const ConeGroupLegacy& cone = AddGroup<ConeGroupLegacy>(object, ids);
    // With children in it the cone isn't in ID mode, and neither the extra object nor the shift is
    // wanted.
    if (cone.mode != BaseGroup::Mode::ID)
        return;
    Scene::Create("Placed by hand", &object);
    // It takes an item's origin for its middle.
    Transform& transform = object.GetTransform();
    // Lowers the object by the height of the item's middle: with the middle at 0.5, an object at
    // height 2 goes to 1.5. It starts from the present position, so the position must have been
    // set before AddTo.
    transform.SetLocalPosition(transform.LocalPosition() - Vector3::Up * cone.GetItemBounds(0).center.y);
}

// Control points are offsets from the first point, which is where the object itself stands: (2, 1)
// and (5, 3) become (0, 0) and (3, 2). In a mirror image the second becomes (-3, 2), and the
// rotation changes its sign. That happens after AddGroup, so that a rotation from the recipe is
// mirrored too.
void GroupSetUp::AddSpline(SceneObject& object) const
{
    SplineGroup& spline = AddGroup<SplineGroup>(object, ids);
    for (const Vector2 point : recipe.through)
        spline.controlPoints.push_back(BoundsUtility::GetXYZ(point - recipe.through.front()));
    if (!isMirrored)
        return;
    spline.rotation = -spline.rotation;
    for (Vector3& point : spline.controlPoints)
        point.x = -point.x;
}

void GroupSetUp::AddGrid(SceneObject& object) const
{
    GridGroup& grid = AddGroup<GridGroup>(object, ids);
    const bool hasNumX = recipe.fields.Has("numX");
    const bool hasNumZ = recipe.fields.Has("numZ");
    // A grid with both width and depth, and nothing that speaks of counts or spacing, keeps its
    // own way of filling the area. So does one with a randomizer or a written "gridMode"; Size
    // would overwrite that mode.
    const bool fillsItsArea = recipe.fields.Has("width") && recipe.fields.Has("depth") && !hasNumX && !hasNumZ
        && !recipe.step && !recipe.turnBy && recipe.children.empty();
    if (!fillsItsArea && !recipe.randomizer && !recipe.fields.Has("gridMode"))
        Size(grid, StepOf(grid, ids), hasNumX, hasNumZ);
    // Several things need a pattern to share out the cells. One that the fields have already set
    // stays.
    if (!grid.pattern && ids.size() + recipe.children.size() > 1)
        grid.pattern = Engine::Resources::Load<GridPatternBase>("GridPatternCheckered");
    if (isMirrored)
        grid.rotation = -grid.rotation;
}

// Starts as a grid, then sets the count and width anew so that the first and last middles lie
// exactly `length` apart. For a length of 5 and a step of 1.5, three steps fit, which makes 4
// things; the width becomes 5 / 3 * 4 = 6.67, so a cell is 1.67 wide and three of them span 5.
void GroupSetUp::AddRow(SceneObject& object) const
{
    Require(recipe.to.has_value(), "a row needs \"to\"");
    AddGrid(object);
    GridGroup& grid = *object.Find<GridGroup>();
    const float length = (*recipe.to - recipe.at).Length();
    if (!recipe.fields.Has("numX"))
        grid.numX = CountThatFits(length, StepOf(grid, ids).x) + 1;
    // With a single thing the next line would divide by zero.
    Require(grid.numX >= 2, "a row needs two things at least");
    grid.width = length / static_cast<float>(grid.numX - 1) * static_cast<float>(grid.numX);
}

void GroupSetUp::AddPicture(SceneObject& object) const
{
    // The legend isn't part of `ids`, so the constructor hasn't looked these up.
    for (const auto& [letter, stack] : recipe.legend) {
        for (const std::string& id : stack)
            RequirePrefab(database, id);
    }
    std::vector<std::string> rows = recipe.rows;
    GridGroup& grid = AddGroup<GridGroup>(object, {});
    if (isMirrored) {
        // Each row is turned round on its own; the order of the rows stays.
        std::ranges::for_each(rows, std::ranges::reverse);
        grid.rotation = -grid.rotation;
    }
    const auto picture = MakeRef<GridPatternPicture>(std::move(rows), recipe.legend);
    // SetUp has to come before Size, which reads the grid's ids and takes its counts as given.
    picture->SetUp(grid);
    grid.pattern = picture;
    Size(grid, StepOf(grid, grid.ids), true, true);
}

// Stacks one grid for each floor, each on a child object of its own. Three floors of a pyramid are
// 3 by 3, 2 by 2 and 1 by 1; those of a wall are 3, 2 and 1 in a single line. Without "floors"
// there are as many as ids. With fewer ids than floors they repeat: A and B on five floors give A,
// B, A, B, A.
void GroupSetUp::AddFloors(SceneObject& object) const
{
    const int floors = recipe.floors.value_or(static_cast<int>(ids.size()));
    Require(floors >= 1, "needs one floor at least");
    Require(floors <= MostFloors, fmt::format("has more than {} floors", MostFloors));
    float height = 0.0f;
    for (int floor = 0; floor < floors; ++floor) {
        SceneObject& floorObject = Scene::Create(object.Name(), &object);
        floorObject.GetTransform().SetLocalPosition(Vector3::Up * height);
        GridGroup& grid = AddGroup<GridGroup>(floorObject, {ids[static_cast<size_t>(floor) % ids.size()]});
        grid.numX = floors - floor;
        grid.numZ = recipe.type == Type::Wall ? 1 : grid.numX;
        if (!recipe.fields.Has("padding"))
            grid.padding = 0.02f; // The next floor has to rest on it.
        // The step is taken over all ids, not just this floor's, so that floors of different
        // things keep the same spacing.
        Size(grid, StepOf(grid, ids), true, true);
        const float itemHeight = grid.RotatedItemBounds(grid.BaseRotation()).front().Size().y;
        height += recipe.rise.value_or(itemHeight * static_cast<float>(grid.numY));
    }
}

Vector2 GroupSetUp::StepOf(const GridGroup& grid, const std::vector<ElementId>& itemIds) const
{
    if (recipe.step)
        return Vector2::One * *recipe.step;
    Vector3 largest;
    for (const ElementId& id : itemIds) {
        const Ref<Element> item = database.GetPrefab(id.Value());
        if (!item)
            continue;
        // Side by side they may stand as close as their sides; turned by chance, they need their circles.
        largest = Max(largest, BoundsExtensions::RotateBounds(item->bounds, grid.BaseRotation()).Size());
        if (recipe.turnBy)
            largest = Max(largest, Vector3::One * (2.0f * item->xzBoundingCircle.radius));
    }
    return BoundsUtility::GetXZ(largest) + Vector2::One * grid.padding;
}

void GroupSetUp::Size(GridGroup& grid, Vector2 step, bool hasNumX, bool hasNumZ) const
{
    // Works on one axis. For cells of 1.2, a count of 4 alone gives a length of 4.8; a length of 5
    // alone gives a count of 4 and stays 5. With neither there is one cell, and with both nothing
    // changes.
    const auto size = [](int& count, bool hasCount, float& length, bool hasLength, float cell) {
        if (!hasCount)
            count = hasLength ? CountThatFits(length, cell) : 1;
        if (!hasLength)
            length = static_cast<float>(count) * cell;
    };
    grid.gridMode = GridMode::ByAmount;
    size(grid.numX, hasNumX, grid.width, recipe.fields.Has("width"), step.x);
    size(grid.numZ, hasNumZ, grid.depth, recipe.fields.Has("depth"), step.y);
}

} // namespace LevelEditing
