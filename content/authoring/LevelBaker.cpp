#include "content/authoring/LevelBaker.h"

#include "content/authoring/LevelRecipe.h"
#include "engine/core/Numbers.h"
#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelChecker.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/world/Element.h"
#include "level/world/IElementsDatabase.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace Client::Quarlow {

using Engine::Rect;
using namespace KorvaneModules::Quarlow;

namespace {

constexpr float FreeStart = 1.1f; // radius round the hole's first place that scattered things leave free
constexpr int MostAttempts = 400; // to find room for one thing

struct Thing {
    const std::string* id;
    float radius; // of the ground that it stands on
    float height;
};

/// Several kinds in one sequence, each spread evenly over it.
std::vector<Thing> Mix(const RecipeGroup& group, IElementsDatabase& database)
{
    struct Place {
        double at; // 0..1 of the sequence
        Thing thing;
    };
    std::vector<Place> places;
    for (const auto& [id, count] : group.things) {
        const Ref<Element> element = database.GetPrefab(id);
        if (!element)
            throw std::invalid_argument(fmt::format("there is no element \"{}\"", id));
        const Vector3 scale = element->GetSceneObject().GetTransform().LocalScale();
        const Thing thing = {
            &id, element->xzBoundingCircle.radius * std::max(scale.x, scale.z), element->bounds.Max().y * scale.y};
        for (int i = 0; i < count; ++i)
            places.push_back({(i + 0.5) / count, thing});
    }
    std::stable_sort(places.begin(), places.end(), [](const Place& a, const Place& b) { return a.at < b.at; });
    std::vector<Thing> things;
    for (const Place& place : places)
        things.push_back(place.thing);
    return things;
}

bool IsLaidOut(const RecipeGroup& group)
{
    return group.shape != GroupShape::Cluster && group.shape != GroupShape::Scatter;
}

/// Puts the things of one level in their places.
class Layout {
public:
    Layout(const LevelRecipe& recipe, IElementsDatabase& database, std::vector<Coord> cells)
        : database(database)
        , random(recipe.seed)
    {
        for (const Coord cell : cells)
            ground.Add(cell);
        taken.push_back({recipe.hole, FreeStart});
        for (const RecipePatch& patch : recipe.patches)
            Add(patch);
        // What is scattered goes round what has its place.
        for (const RecipeGroup& group : recipe.groups) {
            if (IsLaidOut(group))
                LayOut(group);
        }
        for (const RecipeGroup& group : recipe.groups) {
            if (!IsLaidOut(group))
                Scatter(group);
        }
    }

    std::vector<LevelObjectData> objects;

private:
    struct Circle {
        Vector2 middle;
        float radius;
    };

    float Next(float min, float max) { return Engine::LerpFree(min, max, static_cast<float>(random.NextDouble())); }

    bool IsOnGround(Vector2 place, float radius) const
    {
        for (const Vector2 corner : {Vector2{-1.0f, -1.0f}, Vector2{-1.0f, 1.0f}, Vector2{1.0f, -1.0f}, Vector2::One}) {
            const Vector2 point = place + corner * (radius * 0.8f);
            if (!ground.Contains({Engine::FloorToInt(point.x), Engine::FloorToInt(point.y)}))
                return false;
        }
        return true;
    }

    void Add(const RecipePatch& patch)
    {
        if (!database.GetPrefab(patch.element))
            throw std::invalid_argument(fmt::format("there is no element \"{}\"", patch.element));
        LevelObjectData& object = objects.emplace_back();
        object.Id = patch.element;
        object.Position = {patch.at.x, 0.0f, patch.at.y};
        object.EulerRotation = {0.0f, patch.turn, 0.0f};
        if (patch.radius > 0.0f) {
            const auto shape = MakeRef<CircleMapPatchData>();
            shape->radius = patch.radius;
            object.ComponentDatas = {shape};
        } else {
            const auto shape = MakeRef<RectMapPatchData>();
            shape->width = patch.size.x;
            shape->depth = patch.size.y;
            object.ComponentDatas = {shape};
        }
    }

    void Stand(const Thing& thing, const RecipeGroup& group, Vector2 place, float height, float turn)
    {
        if (!IsOnGround(place, thing.radius))
            throw std::invalid_argument(
                fmt::format("{} at ({:.1f}, {:.1f}) is not on the ground", *thing.id, place.x, place.y));
        const float turnBy = group.turnBy.value_or(IsLaidOut(group) ? 0.0f : 180.0f);
        LevelObjectData& object = objects.emplace_back();
        object.Id = *thing.id;
        object.Position = {place.x, height, place.y};
        object.EulerRotation = {0.0f, group.turn + turn + Next(-turnBy, turnBy), 0.0f};
        if (height == 0.0f)
            taken.push_back({place, thing.radius});
    }

    void LayOut(const RecipeGroup& group)
    {
        const std::vector<Thing> things = Mix(group, database);
        const int stacked = std::max(1, group.stacked);
        const int places = (static_cast<int>(things.size()) + stacked - 1) / stacked;
        float widest = 0.0f;
        for (const Thing& thing : things)
            widest = std::max(widest, thing.radius);
        size_t next = 0;
        for (int i = 0; i < places; ++i) {
            float turn = 0.0f;
            const Vector2 place = PlaceOf(i, places, widest * 2.0f + group.gap, group, turn);
            float height = 0.0f;
            for (int floor = 0; floor < stacked && next < things.size(); ++floor) {
                const Thing& thing = things[next++];
                Stand(thing, group, place, height, turn);
                height += thing.height;
            }
        }
    }

    static Vector2 PlaceOf(int i, int count, float step, const RecipeGroup& group, float& turn)
    {
        if (group.shape == GroupShape::Row)
            return count == 1
                ? group.at
                : group.at + (group.to - group.at) * (static_cast<float>(i) / static_cast<float>(count - 1));
        if (group.shape == GroupShape::Ring) {
            turn = 360.0f * static_cast<float>(i) / static_cast<float>(count);
            const float angle = turn * Engine::DegreesToRadians;
            return group.at + Vector2{std::sin(angle), std::cos(angle)} * group.radius;
        }
        const int columns =
            group.columns > 0 ? group.columns : static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
        const int rows = (count + columns - 1) / columns;
        const int row = i / columns;
        const int inRow = row == rows - 1 ? count - row * columns : columns; // the last one stands in the middle
        return group.at
            + Vector2{static_cast<float>(i % columns) - static_cast<float>(inRow - 1) * 0.5f,
                  static_cast<float>(row) - static_cast<float>(rows - 1) * 0.5f}
            * step;
    }

    void Scatter(const RecipeGroup& group)
    {
        std::vector<Thing> things = Mix(group, database);
        // The largest first, so that everything finds its place.
        std::stable_sort(
            things.begin(), things.end(), [](const Thing& a, const Thing& b) { return a.radius > b.radius; });
        float reach = 0.0f; // of a cluster: grows until there is room
        for (const Thing& thing : things)
            Stand(thing, group, FindRoom(thing, group, reach), 0.0f, 0.0f);
    }

    Vector2 FindRoom(const Thing& thing, const RecipeGroup& group, float& reach)
    {
        for (int attempt = 0; attempt < MostAttempts; ++attempt) {
            Vector2 place;
            if (group.shape == GroupShape::Cluster) {
                reach = std::min(reach + 0.01f, group.radius);
                const float angle = Next(0.0f, 2.0f * Engine::Pi);
                place = group.at + Vector2{std::cos(angle), std::sin(angle)} * (reach * std::sqrt(Next(0.0f, 1.0f)));
            } else {
                const Rect area = group.area.width > 0.0f ? group.area : Bounds();
                place = {Next(area.XMin(), area.XMax()), Next(area.YMin(), area.YMax())};
            }
            const auto isInTheWay = [&](const Circle& other) {
                return Distance(place, other.middle) < other.radius + thing.radius + group.gap;
            };
            if (IsOnGround(place, thing.radius) && std::none_of(taken.begin(), taken.end(), isInTheWay))
                return place;
        }
        throw std::invalid_argument(fmt::format("there is no room for {}, thing {}", *thing.id, objects.size() + 1));
    }

    Rect Bounds() const
    {
        Coord low = *ground.begin();
        Coord high = low;
        for (const Coord cell : ground) {
            low = {std::min(low.x, cell.x), std::min(low.y, cell.y)};
            high = {std::max(high.x, cell.x), std::max(high.y, cell.y)};
        }
        return Rect::FromMinMax(low.ToVector2(), (high + Coord{1, 1}).ToVector2());
    }

    IElementsDatabase& database;
    Engine::SeededRandom random;
    OrderedSet<Coord> ground;
    std::vector<Circle> taken;
};

Ref<MapData> MakeMap(const LevelRecipe& recipe)
{
    const auto map = MakeRef<MapData>();
    map->HolePosition = {recipe.hole.x, 0.0f, recipe.hole.y};
    OrderedSet<Coord> cells;
    Vector2 size;
    for (const Rect& part : recipe.ground) {
        // A size that the game refuses is not laid out cell by cell first.
        if (part.width > LevelChecker::LargestSide || part.height > LevelChecker::LargestSide)
            throw std::invalid_argument(fmt::format("ground of {} by {} cells", part.width, part.height));
        size = {std::max(size.x, part.XMax()), std::max(size.y, part.YMax())};
        for (int x = Engine::FloorToInt(part.XMin()); x < Engine::FloorToInt(part.XMax()); ++x) {
            for (int y = Engine::FloorToInt(part.YMin()); y < Engine::FloorToInt(part.YMax()); ++y)
                cells.Add({x, y});
        }
    }
    map->Width = Engine::FloorToInt(size.x);
    map->Height = Engine::FloorToInt(size.y);
    map->UseSquareMap = cells.Count() == static_cast<size_t>(map->Width) * static_cast<size_t>(map->Height);
    if (!map->UseSquareMap)
        map->Tiles = std::vector<Coord>(cells.begin(), cells.end());
    return map;
}

Ref<GoalsData> MakeGoals(const LevelRecipe& recipe, const std::vector<LevelObjectData>& objects)
{
    const auto goals = MakeRef<GoalsData>();
    for (const auto& [id, amount] : recipe.goals) {
        const auto present = std::count_if(
            objects.begin(), objects.end(), [&id = id](const LevelObjectData& object) { return object.Id == id; });
        if (present < amount)
            throw std::invalid_argument(fmt::format("the goal is {} {}, but the level has {}", amount, id, present));
        goals->Goals->push_back({id, amount});
    }
    return goals;
}

} // namespace

Ref<KorvaneModules::LevelAssetFramework::LevelData> LevelBaker::Bake(const LevelRecipe& recipe) const
{
    const Ref<MapData> map = MakeMap(recipe);
    const auto meta = MakeRef<LevelMetaData>();
    meta->Difficulty = recipe.difficulty;
    meta->Type = recipe.levelType;
    meta->Theme = recipe.theme;
    meta->ThemeSeed = recipe.themeSeed;
    const auto objects = MakeRef<LevelObjectsData>();
    objects->LevelObjects = Layout(recipe, database, map->Cells()).objects;
    const auto time = MakeRef<TimeData>();
    time->TimeInSeconds = recipe.seconds;

    const auto level = MakeRef<KorvaneModules::LevelAssetFramework::LevelData>();
    level->SetData(MakeGoals(recipe, *objects->LevelObjects));
    level->SetData(map);
    level->SetData(meta);
    level->SetData(objects);
    level->SetData(time);
    if (const std::optional<std::string> fault = LevelChecker::Check(level.Get()))
        throw std::invalid_argument(*fault);
    return level;
}

} // namespace Client::Quarlow
