/*
 * Turns a recipe into the map data of an authoring scene: ground cells, goals, tutorial steps and
 * general settings. `MapOf` gathers the cells from rectangles and circles, cuts the gaps, derives
 * the size, and then copies the rest. Contradictions in the recipe end in `std::invalid_argument`,
 * so a caller gets a whole map or none.
 */
#include "content/authoring/internal/RecipeMap.h"

#include "engine/math/Numbers.h"
#include "level/boosters/BoosterIds.h"
#include "level/records/LevelChecker.h"
#include "presentation/tutorials/ITutorialStepLogic.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

using Engine::Rect;
using KorvaneModules::Quarlow::Coord;
using KorvaneModules::Quarlow::LevelChecker;

namespace {

Vector2 MiddleOf(Coord cell)
{
    return cell.ToVector2() + Vector2::One * 0.5f;
}

/// Those whose middle lies in it.
std::vector<Coord> CellsIn(const Rect& part)
{
    // A size that the game refuses is not laid out cell by cell first.
    if (part.width > LevelChecker::LargestSide || part.height > LevelChecker::LargestSide
        || std::hypot(part.x, part.y) > LevelChecker::FurthestPosition)
        throw std::invalid_argument(
            fmt::format("ground of {} by {} cells at ({}, {})", part.width, part.height, part.x, part.y));
    // Gives the first cell whose middle is not before the edge. A part from 0.5 to 2.5 runs from
    // cell 0 up to, but not including, cell 2, as the middle of cell 2 lies on the far edge. Parts
    // that share an edge thus don't share cells.
    const auto first = [](float edge) { return Engine::CeilToInt(edge - 0.5f); };
    std::vector<Coord> cells;
    for (int x = first(part.XMin()); x < first(part.XMax()); ++x) {
        for (int y = first(part.YMin()); y < first(part.YMax()); ++y)
            cells.push_back({x, y});
    }
    return cells;
}

std::vector<Coord> GroundOf(const LevelRecipe& recipe)
{
    OrderedSet<Coord> gaps;
    for (const Rect& gap : recipe.gaps) {
        for (const Coord cell : CellsIn(gap))
            gaps.Add(cell);
    }
    // A set, so that overlapping parts count a cell once; the test for a square map in `MapOf`
    // relies on that.
    OrderedSet<Coord> cells;
    for (const Rect& part : recipe.ground) {
        for (const Coord cell : CellsIn(part))
            cells.Add(cell);
    }
    // Takes the square round the circle, then keeps the cells whose middle is within the radius. A
    // radius of 1 round (0, 0) gives the four cells that meet there, with middles about 0.71 away.
    for (const auto [x, z, radius] : recipe.roundGround) {
        for (const Coord cell : CellsIn({x - radius, z - radius, 2.0f * radius, 2.0f * radius})) {
            if ((MiddleOf(cell) - Vector2{x, z}).Length() <= radius)
                cells.Add(cell);
        }
    }
    std::vector<Coord> ground(cells.begin(), cells.end());
    // Gaps are cut last and so win over all ground, whatever the order in the recipe.
    std::erase_if(ground, [&](Coord cell) { return gaps.Contains(cell); });
    // `MapOf` takes the maximum of the cells, which is undefined for an empty list.
    if (ground.empty())
        throw std::invalid_argument("there is no ground");
    return ground;
}

bool IsOneOf(std::string_view name, std::initializer_list<std::string_view> names)
{
    return std::ranges::find(names, name) != names.end();
}

void CheckTutorial(const LevelRecipe& recipe)
{
    using Types = ::Client::TutorialStepTypes;
    using Ids = ::Client::Quarlow::InGameBoosters;
    for (size_t i = 0; i < recipe.tutorial.size(); ++i) {
        const RecipeStep& step = recipe.tutorial[i];
        const auto refuse = [i](std::string_view name, std::string_view what) {
            throw std::invalid_argument(fmt::format("tutorial[{}]: \"{}\" is no {}", i, name, what));
        };
        if (!IsOneOf(step.type,
                {Types::COLLECT_GOAL, Types::LEVEL_UP, Types::BOOSTER, Types::TIMED_MESSAGE, Types::GOAL_HIGHLIGHT,
                    Types::BOMB}))
            refuse(step.type, "type of step");
        if (step.type == Types::BOOSTER
            && !IsOneOf(step.payload, {Ids::TIME_FREEZE, Ids::MAGNET, Ids::TIMED_SIZE_INCREASE, Ids::GOAL_COMPASS}))
            refuse(step.payload, "booster with a button in the level");
        // A collecting step must name a goal, so an empty id is refused there. Other steps may
        // leave it empty, but a name they give must be a goal too.
        const bool namesGoal = step.type == Types::COLLECT_GOAL || !step.IdToCollect.empty();
        if (namesGoal && !recipe.goals.Find(step.IdToCollect))
            refuse(step.IdToCollect, "goal of the level");
    }
}

} // namespace

LevelSceneRootComponent::EditorMapData MapOf(const LevelRecipe& recipe)
{
    LevelSceneRootComponent::EditorMapData map;
    map.tiles = GroundOf(recipe);
    // Counted from 0, not from the first cell: cells with x from 3 to 5 give a width of 6.
    map.width = std::ranges::max(map.tiles, {}, &Coord::x).x + 1;
    map.height = std::ranges::max(map.tiles, {}, &Coord::y).y + 1;
    // Distinct cells without negative coordinates that number width times height must fill the
    // rectangle. Six cells in 3 by 2 do; five don't, and keep their list.
    map.useSquareMap = std::ssize(map.tiles) == map.width * map.height
        && std::ranges::none_of(map.tiles, [](Coord cell) { return cell.x < 0 || cell.y < 0; });
    if (map.useSquareMap)
        map.tiles.clear();

    // `SetAsGoal` comes first, so that there is an entry to overwrite. A value other than `All` is
    // itself the amount.
    for (const auto& [id, goal] : recipe.goals) {
        map.SetAsGoal(id);
        if (goal != RecipeGoal::All)
            *map.GetGoal(id) = {id, static_cast<int>(goal), false};
    }
    CheckTutorial(recipe);
    map.tutorialSteps.assign(recipe.tutorial.begin(), recipe.tutorial.end());
    map.timeIndSeconds = recipe.seconds;
    map.difficulty = recipe.difficulty;
    map.levelType = recipe.levelType;
    map.theme = recipe.theme;
    map.themeSeed = recipe.themeSeed;
    return map;
}

} // namespace LevelEditing
