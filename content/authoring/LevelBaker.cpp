#include "content/authoring/LevelBaker.h"

#include "content/authoring/LevelRecipe.h"
#include "content/authoring/internal/GroupPlaces.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelChecker.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/world/IElementsDatabase.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace Client::Quarlow {

using Engine::Rect;
using namespace KorvaneModules::Quarlow;

namespace {

constexpr float FreeStart = 1.1f; // radius round the hole's first place that scattered things leave free
constexpr int MostAttempts = 400; // to find room for one thing
constexpr float PatchThickness = 0.001f; // patches at one height would flicker

bool IsLaidOut(const RecipeGroup& group)
{
    return group.shape != GroupShape::Cluster && group.shape != GroupShape::Scatter;
}

/// The ground that something covers: what lies both in its circle and in its turned rectangle.
struct Footprint {
    std::string id;
    Vector2 middle;
    float radius;
    Vector2 half;
    float turn = 0.0f; // degrees

    static Footprint Circle(std::string id, Vector2 middle, float radius)
    {
        return {std::move(id), middle, radius, Vector2::One * radius};
    }

    std::array<Vector2, 2> Axes() const
    {
        const float angle = turn * Engine::DegreesToRadians;
        return {Vector2{std::cos(angle), -std::sin(angle)}, Vector2{std::sin(angle), std::cos(angle)}};
    }
    float ReachAlong(Vector2 axis) const
    {
        const auto [right, forward] = Axes();
        return std::min(radius, half.x * std::abs(Dot(right, axis)) + half.y * std::abs(Dot(forward, axis)));
    }
    bool IsNearerThan(float gap, const Footprint& other) const
    {
        const Vector2 way = other.middle - middle;
        if (way.Length() >= radius + other.radius + gap)
            return false;
        const std::array axes = {Axes()[0], Axes()[1], other.Axes()[0], other.Axes()[1]};
        return std::ranges::none_of(axes,
            [&](Vector2 axis) { return std::abs(Dot(way, axis)) >= ReachAlong(axis) + other.ReachAlong(axis) + gap; });
    }
};

/// Puts the things of one level in their places.
class Layout {
public:
    Layout(const LevelRecipe& recipe, IElementsDatabase& database, const MapData& map)
        : database(database)
        , random(recipe.seed)
        , size{static_cast<float>(map.Width), static_cast<float>(map.Height)}
    {
        for (const Coord cell : map.Cells())
            ground.Add(cell);
        for (const RecipePatch& patch : recipe.patches)
            ForEachCopy(patch, [&](Copy copy) { Add(patch, copy); });
        taken.push_back(Footprint::Circle("the hole", recipe.hole, FreeStart));
        // What is scattered goes round what has its place.
        for (const RecipeGroup& group : recipe.groups) {
            if (IsLaidOut(group))
                ForEachCopy(group, [&](Copy copy) { LayOut(group, copy); });
        }
        for (const RecipeGroup& group : recipe.groups) {
            if (!IsLaidOut(group))
                ForEachCopy(group, [&](Copy copy) { Scatter(group, copy); });
        }
    }

    std::vector<LevelObjectData> objects;

private:
    /// From what a recipe says to one of the places where it stands.
    struct Copy {
        Vector2 shift;
        std::optional<float> mirror; // the width of the map

        Vector2 Place(Vector2 place) const
        {
            place += shift;
            return {mirror ? *mirror - place.x : place.x, place.y};
        }
        float Turn(float turn) const { return mirror ? -turn : turn; }
    };
    struct Patch {
        Footprint footprint;
        int layer;
        bool staysFree;
    };

    void ForEachCopy(const auto& original, const auto& add) const
    {
        std::vector<Vector2> places = original.alsoAt;
        places.insert(places.begin(), original.at);
        for (const Vector2 place : places) {
            add({place - original.at});
            if (original.mirrored)
                add({place - original.at, size.x});
        }
    }

    float Next(float min, float max) { return Engine::LerpFree(min, max, static_cast<float>(random.NextDouble())); }

    bool IsOnGround(const Footprint& footprint) const
    {
        const Vector2 reach = {footprint.ReachAlong({1.0f, 0.0f}), footprint.ReachAlong({0.0f, 1.0f})};
        return std::ranges::all_of(
            std::array{reach, -reach, Vector2{reach.x, -reach.y}, Vector2{-reach.x, reach.y}}, [&](Vector2 corner) {
                const Vector2 point = footprint.middle + corner;
                return ground.Contains({Engine::FloorToInt(point.x), Engine::FloorToInt(point.y)});
            });
    }

    void Add(const RecipePatch& patch, Copy copy)
    {
        if (!database.GetPrefab(patch.element))
            throw std::invalid_argument(fmt::format("there is no element \"{}\"", patch.element));
        const Vector2 place = copy.Place(patch.at);
        const Footprint footprint = patch.radius > 0.0f
            ? Footprint::Circle(patch.element, place, patch.radius)
            : Footprint{patch.element, place, patch.size.Length() * 0.5f, patch.size * 0.5f, copy.Turn(patch.turn)};
        int layer = 0;
        for (const Patch& below : patches) {
            if (footprint.IsNearerThan(0.0f, below.footprint))
                layer = std::max(layer, below.layer + 1);
        }
        patches.push_back({footprint, layer, patch.staysFree});

        LevelObjectData& object = objects.emplace_back();
        object.Id = patch.element;
        object.Position = {place.x, PatchThickness * static_cast<float>(layer), place.y};
        object.EulerRotation = {0.0f, footprint.turn, 0.0f};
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

    Footprint FootprintOf(const PlacedThing& placed, const RecipeGroup& group, Copy copy)
    {
        const float turnBy = group.turnBy.value_or(IsLaidOut(group) ? 0.0f : 180.0f);
        const Thing& thing = placed.thing;
        return {thing.id, copy.Place(placed.place), thing.radius, Vector2{thing.size.x, thing.size.z} * 0.5f,
            copy.Turn(group.turn + (group.turnsWithShape ? placed.turn : 0.0f)) + Next(-turnBy, turnBy)};
    }

    const Footprint* FindInTheWay(const Footprint& footprint, float gap) const
    {
        const auto found =
            std::ranges::find_if(taken, [&](const Footprint& other) { return footprint.IsNearerThan(gap, other); });
        return found == taken.end() ? nullptr : &*found;
    }

    void Stand(const Footprint& footprint, float height)
    {
        LevelObjectData& object = objects.emplace_back();
        object.Id = footprint.id;
        object.Position = {footprint.middle.x, height, footprint.middle.y};
        object.EulerRotation = {0.0f, footprint.turn, 0.0f};
        if (height == 0.0f)
            taken.push_back(footprint);
    }

    void LayOut(const RecipeGroup& group, Copy copy)
    {
        for (const PlacedThing& placed : PlaceThings(group, database)) {
            const Footprint footprint = FootprintOf(placed, group, copy);
            const auto refuse = [&](std::string_view reason) {
                throw std::invalid_argument(fmt::format(
                    "{} at ({:.1f}, {:.1f}) {}", footprint.id, footprint.middle.x, footprint.middle.y, reason));
            };
            if (!IsOnGround(footprint))
                refuse("is not on the ground");
            // They would fly apart when they wake.
            if (const Footprint* const other = placed.height == 0.0f ? FindInTheWay(footprint, 0.0f) : nullptr)
                refuse("stands in " + other->id);
            Stand(footprint, placed.height);
        }
    }

    void Scatter(const RecipeGroup& group, Copy copy)
    {
        std::vector<Thing> things = MixThings(group, database);
        // The largest first, so that everything finds its place.
        std::ranges::stable_sort(things, std::greater(), &Thing::radius);
        float reach = 0.0f; // of a cluster: grows until there is room
        for (const Thing& thing : things)
            Stand(FindRoom(thing, group, copy, reach), 0.0f);
    }

    Footprint FindRoom(const Thing& thing, const RecipeGroup& group, Copy copy, float& reach)
    {
        for (int attempt = 0; attempt < MostAttempts; ++attempt) {
            Vector2 place;
            if (group.shape == GroupShape::Cluster) {
                reach = std::min(reach + 0.01f, group.radius);
                const float angle = Next(0.0f, 2.0f * Engine::Pi);
                place = group.at + Vector2{std::cos(angle), std::sin(angle)} * (reach * std::sqrt(Next(0.0f, 1.0f)));
            } else {
                const Rect area = group.area.width > 0.0f ? group.area : Rect::FromMinMax({}, size);
                place = {Next(area.XMin(), area.XMax()), Next(area.YMin(), area.YMax())};
            }
            const Footprint footprint = FootprintOf({thing, place}, group, copy);
            const auto keepsItOff = [&](const Patch& patch) {
                return patch.staysFree && footprint.IsNearerThan(group.gap, patch.footprint);
            };
            if (IsOnGround(footprint) && !FindInTheWay(footprint, group.gap)
                && std::ranges::none_of(patches, keepsItOff))
                return footprint;
        }
        throw std::invalid_argument(fmt::format("there is no room for {}, thing {}", thing.id, objects.size() + 1));
    }

    IElementsDatabase& database;
    Engine::SeededRandom random;
    Vector2 size; // of the map
    OrderedSet<Coord> ground;
    std::vector<Patch> patches;
    std::vector<Footprint> taken;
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
    objects->LevelObjects = Layout(recipe, database, *map).objects;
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
