#include "content/authoring/internal/LayoutCheck.h"

#include "content/authoring/groups/BaseGroup.h"
#include "content/authoring/internal/Footprint.h"
#include "content/authoring/internal/SceneExport.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/scene/LevelSceneRootComponent.h"
#include "content/authoring/utilities/BoundsUtility.h"
#include "content/ground/MapPatch.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Penetration.h"
#include "level/records/MapData.h"
#include "level/world/BoundsExtensions.h"

#include <algorithm>
#include <fmt/format.h>

namespace LevelEditing {

using Engine::Collider;
using KorvaneModules::Quarlow::Coord;

namespace {

constexpr float FreeStart = 1.1f; // radius round the hole's first place
constexpr float HarmlessDepth = 0.03f; // Things that stand deeper in each other fly apart when they wake.
constexpr size_t MostFaults = 20;

struct Thing {
    explicit Thing(const Element& element)
        : element(&element)
        , position(element.GetTransform().Position())
        , colliders(element.GetSceneObject().FindAllBelow<Collider>())
        , box(KorvaneModules::Quarlow::BoundsExtensions::WorldBoxRound(colliders).value_or(Box{position}))
    {
    }
    std::string Group() const { return element->GetSceneObject().Parent()->CleanName(); }

    const Element* element;
    Vector3 position;
    std::vector<Handle<Collider>> colliders;
    Box box;
};

float DepthOf(const Thing& a, const Thing& b)
{
    float deepest = 0.0f;
    for (const Handle<Collider>& first : a.colliders) {
        for (const Handle<Collider>& second : b.colliders) {
            if (const auto found = Engine::Penetration::Between(*first, *second))
                deepest = std::max(deepest, found->depth);
        }
    }
    return deepest;
}

class Check {
public:
    void Places(const std::vector<Thing>& things, const LevelSceneRootComponent& root)
    {
        OrderedSet<Coord> ground;
        for (const Coord cell : root.mapData.ToMapData()->Cells())
            ground.Add(cell);
        const auto isOnGround = [&](Vector2 point) {
            return ground.Contains({Engine::FloorToInt(point.x), Engine::FloorToInt(point.y)});
        };
        const Footprint hole = Footprint::Circle(BoundsUtility::GetXZ(root.hole->GetTransform().Position()), FreeStart);
        for (const Thing& thing : things) {
            const Footprint footprint = Footprint::Of(*thing.element);
            if (thing.position.y > BaseGroup::OutOfSight.y * 0.5f)
                Report(thing, "", "has no place in the pattern of the group above");
            else if (!std::ranges::all_of(footprint.Corners(), isOnGround))
                Report(thing, "the ground", "is not on the ground");
            else if (thing.box.center.y < -HarmlessDepth)
                Report(thing, "the ground", "lies under the ground");
            else if (footprint.Meets(hole))
                Report(thing, "the hole", fmt::format("is nearer than {} to the hole's start", FreeStart));
        }
    }

    /// From left to right, each against those that begin before it ends.
    void Neighbours(std::vector<Thing> things)
    {
        std::ranges::stable_sort(things, {}, [](const Thing& thing) { return thing.box.Min().x; });
        std::vector<Span> spans;
        for (const Thing& thing : things)
            spans.push_back({thing.box.Min(), thing.box.Max()});
        for (size_t a = 0; a < things.size() && faults.size() < MostFaults; ++a) {
            for (size_t b = a + 1; b < things.size() && spans[b].min.x <= spans[a].max.x; ++b) {
                if (spans[a].Meets(spans[b]) && Compare(things[a], things[b]))
                    break;
            }
        }
    }

    std::vector<LayoutFault> faults;

private:
    struct Span {
        Vector3 min;
        Vector3 max;

        bool Meets(const Span& other) const
        {
            return min.z <= other.max.z && other.min.z <= max.z && min.y <= other.max.y && other.min.y <= max.y;
        }
    };

    /// True when they stand in each other.
    bool Compare(const Thing& thing, const Thing& other)
    {
        // Also for what has no collider.
        if (thing.position == other.position && thing.element->id == other.element->id) {
            Report(thing, other.Group(), fmt::format("stands in {} of {}", other.element->id, other.Group()));
            return true;
        }
        const Vector3 shared = Min(thing.box.Max(), other.box.Max()) - Max(thing.box.Min(), other.box.Min());
        const float depth = std::min({shared.x, shared.y, shared.z}) > HarmlessDepth ? DepthOf(thing, other) : 0.0f;
        if (depth <= HarmlessDepth)
            return false;
        Report(thing, other.Group(),
            fmt::format("stands {:.2f} deep in {} of {}", depth, other.element->id, other.Group()));
        return true;
    }

    /// `partner` is what the group is at odds with.
    void Report(const Thing& thing, const std::string& partner, const std::string& reason)
    {
        const std::string group = thing.Group();
        const std::string pair = std::min(group, partner) + "\n" + std::max(group, partner);
        if (reported.Contains(pair) || faults.size() >= MostFaults)
            return;
        reported.Add(pair);
        faults.push_back({thing.position,
            fmt::format("{}: {} at ({:.2f}, {:.2f}) {}", group, thing.element->id, thing.position.x, thing.position.z,
                reason)});
    }

    OrderedSet<std::string> reported;
};

} // namespace

std::vector<LayoutFault> CheckLayout(const LevelSceneRootComponent& root, const SceneObject& layout)
{
    std::vector<Thing> things;
    for (const Handle<Element>& element : ExportedElements(layout)) {
        if (!element->GetSceneObject().Find<::Code::Client::Quarlow::MapPatch>())
            things.emplace_back(*element);
    }
    Check check;
    check.Places(things, root);
    check.Neighbours(std::move(things));
    return std::move(check.faults);
}

} // namespace LevelEditing
