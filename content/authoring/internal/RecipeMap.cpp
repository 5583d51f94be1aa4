#include "content/authoring/internal/RecipeMap.h"

#include "engine/math/Numbers.h"
#include "level/records/LevelChecker.h"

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
    OrderedSet<Coord> cells;
    for (const Rect& part : recipe.ground) {
        for (const Coord cell : CellsIn(part))
            cells.Add(cell);
    }
    for (const auto [x, z, radius] : recipe.roundGround) {
        for (const Coord cell : CellsIn({x - radius, z - radius, 2.0f * radius, 2.0f * radius})) {
            if ((MiddleOf(cell) - Vector2{x, z}).Length() <= radius)
                cells.Add(cell);
        }
    }
    std::vector<Coord> ground(cells.begin(), cells.end());
    std::erase_if(ground, [&](Coord cell) { return gaps.Contains(cell); });
    if (ground.empty())
        throw std::invalid_argument("there is no ground");
    return ground;
}

} // namespace

LevelSceneRootComponent::EditorMapData MapOf(const LevelRecipe& recipe)
{
    LevelSceneRootComponent::EditorMapData map;
    map.tiles = GroundOf(recipe);
    map.width = std::ranges::max(map.tiles, {}, &Coord::x).x + 1;
    map.height = std::ranges::max(map.tiles, {}, &Coord::y).y + 1;
    map.useSquareMap = std::ssize(map.tiles) == map.width * map.height
        && std::ranges::none_of(map.tiles, [](Coord cell) { return cell.x < 0 || cell.y < 0; });
    if (map.useSquareMap)
        map.tiles.clear();

    for (const auto& [id, goal] : recipe.goals) {
        map.SetAsGoal(id);
        if (goal != RecipeGoal::All)
            *map.GetGoal(id) = {id, static_cast<int>(goal), false};
    }
    map.tutorialSteps.assign(recipe.tutorial.begin(), recipe.tutorial.end());
    map.timeIndSeconds = recipe.seconds;
    map.difficulty = recipe.difficulty;
    map.levelType = recipe.levelType;
    map.theme = recipe.theme;
    map.themeSeed = recipe.themeSeed;
    return map;
}

} // namespace LevelEditing
