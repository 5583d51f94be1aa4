/*
 * Builds a recipe as a tree of scene objects in two stages. First AddAll walks the lists, calling
 * AddPatch and AddGroup, which goes back into AddAll for children; this counts placements and
 * notes which objects still need work. Then Build lets frames pass until the groups are done, lays
 * out the noted objects from the inside out, gives unnamed groups their descriptive names and
 * stacks the patches. Errors carry the label of the innermost line that failed.
 */
#include "content/authoring/internal/LayoutBuilder.h"

#include "content/authoring/groups/BaseGroup.h"
#include "content/authoring/groups/LayoutListener.h"
#include "content/authoring/internal/Footprint.h"
#include "content/authoring/internal/GroupSetUp.h"
#include "content/authoring/scene/Markers.h"
#include "content/ground/MapPatch.h"
#include "content/ground/Resizable.h"
#include "engine/Application.h"
#include "engine/math/Numbers.h"
#include "level/records/LevelChecker.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

using ::Code::Client::Quarlow::MapPatch;
using Engine::Scene;

namespace {

constexpr auto MostThings = static_cast<int64_t>(KorvaneModules::Quarlow::LevelChecker::MostObjects);
constexpr float PatchThickness = 0.001f; // Patches at one height would flicker.

/// A refusal that names its line already.
struct Refusal : std::invalid_argument {
    Refusal(const std::string& label, std::string_view reason)
        : invalid_argument(fmt::format("{}: {}", label, reason))
    {
    }
};

// Runs a step and puts the line's label before any error. As lines are nested, a Refusal from an
// inner one passes unchanged; otherwise "groups[0].children[1]: ..." would get the outer label in
// front as well.
template <class Build> auto AtLine(const std::string& label, const Build& build)
{
    try {
        return build();
    } catch (const Refusal&) {
        throw;
    } catch (const std::exception& error) {
        throw Refusal(label, error.what());
    }
}

// Exactly the limit is still allowed.
void RefuseTooMany(int64_t things)
{
    if (things > MostThings)
        throw std::invalid_argument(fmt::format("with it the level has more than {} things", MostThings));
}

/// Without making anything, and no further than it takes to know that they are too many.
int64_t CountPlacements(BaseGroup& group, int64_t thingsInEach)
{
    // The children have only just been added, so the list is brought up to date before placements
    // are asked for.
    group.UpdateMasterChildrenList();
    int64_t things = 0;
    for ([[maybe_unused]] const Placement placement : group.GetPlacements())
        RefuseTooMany(things += thingsInEach);
    if (things == 0)
        throw std::invalid_argument("there is room for nothing in it");
    return things;
}

/// Rings begin on the right, so their mirror image begins on the left.
bool IsRound(RecipeGroupType type)
{
    using enum RecipeGroupType;
    return type == Circle || type == SuperCircle || type == Cone || type == LegacyCone || type == CircularLayout;
}

// Gives the turn in degrees. A row takes the direction of its way into account: from (0, 0) to (0,
// 3) the angle is 90, so a turn of 0 becomes -90. A mirror image turns the other way, 30 becoming
// -30, or 150 for round groups.
float TurnOf(const RecipeGroup& group, Vector3 position, bool isMirrored)
{
    float turn = group.turn;
    if (group.to) {
        const Vector2 way = *group.to - group.at;
        turn -= std::atan2(way.y, way.x) * Engine::RadiansToDegrees;
    }
    // Other types vary their items themselves. The chance here hangs on the position alone, so the
    // same recipe gives the same turn each time.
    if (group.type == RecipeGroupType::Single)
        turn += group.turnBy.value_or(0.0f) * BaseGroup::DeterministicRandom(position);
    if (!isMirrored)
        return turn;
    return (IsRound(group.type) ? 180.0f : 0.0f) - turn;
}

} // namespace

LayoutBuilder::LayoutBuilder(IElementsDatabase& database, int mapWidth)
    : database(database)
    , mapWidth(static_cast<float>(mapWidth))
{
}

void LayoutBuilder::Build(const LevelRecipe& recipe, SceneObject& layout)
{
    SceneObject& level = Scene::Create("Level", &layout);
    level.AddComponent<LevelSerializableItem>();
    AddAll(recipe.patches, recipe.groups, {level, "", mapWidth, false});
    for (size_t i = 0; i < recipe.tutorial.size(); ++i) {
        SceneObject& step = Scene::Create(fmt::format("tutorial[{}]", i), &layout);
        step.AddComponent<TutorialObject>().step = static_cast<int>(i);
        AddAll(recipe.tutorial[i].patches, recipe.tutorial[i].groups, {step, step.Name() + ".", mapWidth, false});
    }

    // Groups have to fill themselves before anything that holds them is laid out. The same wait
    // follows each layout below, so that an outer one finds its inner ones finished.
    LetFramesPass();
    for (const Handle<SceneObject>& object : layouters) {
        if (const Handle<BaseGroup> group = object->Find<BaseGroup>())
            group->PlaceChildren(group->GetChildren());
        else
            object->Find<IItemLayout>()->LayoutChildren();
        LayoutListener::ObjectChanged(*object);
        LetFramesPass();
    }
    // Until now the name is still the line's label, which stays in front of the description.
    for (const Handle<SceneObject>& object : unnamed)
        object->SetName(
            fmt::format("{} \"{}\"", object->Name(), object->Find<BaseGroup>()->ConstructDescriptiveName()));
    StackPatches(layout);
}

// Gives the places for one line: its anchor and those in `alsoAt`, each moved by `toMiddle`. The
// image of x = 3 in a width of 10 is at 7. Children have a width of 0, so theirs is at -3. In a
// mirrored parent the image comes first, and a line that is itself mirrored adds the plain one.
std::vector<LayoutBuilder::Copy> LayoutBuilder::CopiesOf(
    const auto& line, Vector2 anchor, Vector2 toMiddle, const Site& site)
{
    std::vector<Vector2> places = line.alsoAt;
    places.insert(places.begin(), anchor);
    std::vector<Copy> copies;
    for (const Vector2 place : places) {
        const Copy plain = {place + toMiddle, false};
        const Copy image = {{site.width - plain.place.x, plain.place.y}, true};
        copies.push_back(site.isMirrored ? image : plain);
        if (line.mirrored)
            copies.push_back(site.isMirrored ? plain : image);
    }
    return copies;
}

int64_t LayoutBuilder::AddAll(
    const std::vector<RecipePatch>& patches, const std::vector<RecipeGroup>& groups, const Site& site)
{
    int64_t things = 0;
    for (size_t i = 0; i < patches.size(); ++i) {
        const std::string label = fmt::format("{}patches[{}]", site.label, i);
        for (const Copy copy : CopiesOf(patches[i], patches[i].at, {}, site)) {
            AtLine(label, [&] { AddPatch(patches[i], copy, Scene::Create(label, &site.parent)); });
            ++things;
        }
    }
    for (size_t i = 0; i < groups.size(); ++i) {
        const RecipeGroup& group = groups[i];
        const bool isChild = site.parent.Depth() > 1;
        const std::string label = fmt::format("{}{}[{}]", site.label, isChild ? "children" : "groups", i);
        const std::string name = group.name.empty() ? label : fmt::format("{} \"{}\"", label, group.name);
        // Has to agree with AddSpline, which measures its points from the first of `through`. For
        // a row, half the way to "to" is added, as its object stands in the middle.
        const Vector2 anchor = group.through.empty() ? group.at : group.through.front();
        for (const Copy copy : CopiesOf(group, anchor, (group.to.value_or(group.at) - group.at) * 0.5f, site))
            AtLine(name,
                [&] { RefuseTooMany(things += AddGroup(group, label, copy, Scene::Create(name, &site.parent))); });
    }
    return things;
}

// A radius or size that is zero, negative or missing falls through to the error, and so does a
// radius above the largest one allowed. The height stays 0 here; StackPatches sets it on the patch
// inside.
void LayoutBuilder::AddPatch(const RecipePatch& patch, Copy copy, SceneObject& object)
{
    object.GetTransform().SetLocalPosition({copy.place.x, 0.0f, copy.place.y});
    object.GetTransform().SetLocalEulerAngles(Vector3::Up * (copy.isMirrored ? -patch.turn : patch.turn));
    const SceneObject& instance = Scene::Copy(RequirePrefab(database, patch.element), &object).GetSceneObject();
    const auto disc = instance.Find<ICircleResizable>();
    const auto rectangle = instance.Find<IRectangleResizable>();
    if (disc && patch.radius > 0.0f && patch.radius <= KorvaneModules::Quarlow::LevelChecker::LargestPatchRadius)
        disc->ApplyChanges(patch.radius);
    else if (rectangle && patch.size.x > 0.0f && patch.size.y > 0.0f)
        rectangle->ApplyChanges(patch.size.x, patch.size.y);
    else if (disc || rectangle)
        throw std::invalid_argument(fmt::format("{} needs a sound \"{}\"", patch.element, disc ? "radius" : "size"));
    else
        throw std::invalid_argument(patch.element + " is no patch");
}

int64_t LayoutBuilder::AddGroup(const RecipeGroup& group, const std::string& label, Copy copy, SceneObject& object)
{
    const Vector3 position = {copy.place.x, group.lift, copy.place.y};
    object.GetTransform().SetLocalPosition(position);
    object.GetTransform().SetLocalEulerAngles(Vector3::Up * TurnOf(group, position, copy.isMirrored));
    GroupSetUp(group, copy.isMirrored, database).AddTo(object);
    // Taken before the children are added, so that groups within them aren't counted as this
    // line's own.
    const std::vector<Handle<BaseGroup>> generators = object.FindAllBelow<BaseGroup>();
    const int64_t inChildren = AddAll(group.patches, group.children, {object, label + ".", 0.0f, copy.isMirrored});

    const Handle<BaseGroup> own = object.Find<BaseGroup>();
    if (own && group.name.empty() && group.rows.empty())
        unnamed.emplace_back(object);
    // Such an object only arranges the children it has, so their number is the result. It is noted
    // after AddAll has dealt with its children, which is what puts inner ones first in
    // `layouters`.
    if (object.Find<IItemLayout>() || (own && own->mode == BaseGroup::Mode::LayoutOnly)) {
        layouters.emplace_back(object);
        return inChildren;
    }
    // A single thing has nothing in its children but counts as one; a holder counts as what it
    // holds.
    if (generators.empty())
        return std::max<int64_t>(inChildren, 1);
    const auto children = static_cast<int64_t>(group.children.size());
    int64_t things = 0;
    // When children are repeated, each placement counts as the average child, rounded up: 5 things
    // in 2 children make 3, so 10 placements make 30. The floors of a pyramid are separate
    // generators and are added up.
    for (const Handle<BaseGroup>& generator : generators)
        RefuseTooMany(
            things += CountPlacements(*generator, children == 0 ? 1 : (inChildren + children - 1) / children));
    return things;
}

// Frames of no length let groups do their work without time moving on. It returns only when none
// is dirty.
void LayoutBuilder::LetFramesPass()
{
    while (std::ranges::any_of(LayoutListener::Layouts(), &BaseGroup::IsDirty))
        Engine::Application::Current().StepFrame(0.0f);
}

// Each patch goes one layer above the highest earlier one that it meets. If B meets A, and C meets
// only B, they get layers 0, 1 and 2, and C lies 0.002 high; one that meets none stays at 0. It
// comes last in Build, as footprints depend on where things have ended up.
void LayoutBuilder::StackPatches(const SceneObject& layout)
{
    std::vector<std::pair<Footprint, int>> laid;
    for (const Handle<MapPatch>& patch : layout.FindAllBelow<MapPatch>()) {
        const Footprint footprint = Footprint::Of(*patch->GetSceneObject().Find<Element>());
        int layer = 0;
        for (const auto& [below, layerBelow] : laid) {
            if (footprint.Meets(below))
                layer = std::max(layer, layerBelow + 1);
        }
        laid.emplace_back(footprint, layer);
        patch->GetTransform().SetLocalPosition(Vector3::Up * (PatchThickness * static_cast<float>(layer)));
    }
}

} // namespace LevelEditing
