/*
 * Judges a laid-out level before play and returns what is wrong with it as a list of faults.
 * `CheckLayout` measures the exported elements once, as `Thing`s, and hands them to the passes of
 * one `Check`: place on the ground, height in the air, tutorial covers, and overlap with
 * neighbours. The passes share a fault list that `Report` fills. It keeps one fault for each pair
 * of names and stops at a limit, so a pass that runs earlier gets its faults in first.
 */
#include "content/authoring/internal/LayoutCheck.h"

#include "content/authoring/groups/BaseGroup.h"
#include "content/authoring/internal/Footprint.h"
#include "content/authoring/internal/HoleDistances.h"
#include "content/authoring/internal/SceneExport.h"
#include "content/authoring/internal/StandIns.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/scene/LevelSceneRootComponent.h"
#include "content/authoring/scene/Markers.h"
#include "content/authoring/utilities/BoundsUtility.h"
#include "content/ground/MapPatch.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Penetration.h"
#include "engine/resources/Resources.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/records/MapData.h"
#include "level/world/BoundsExtensions.h"
#include "level/world/PhysicalElement.h"
#include "presentation/tutorials/ITutorialStepLogic.h"

#include <algorithm>
#include <fmt/format.h>

namespace LevelEditing {

using ::Client::Quarlow::HoleDistances;
using ::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using Engine::Collider;
using KorvaneModules::Quarlow::Coord;
using KorvaneModules::Quarlow::PhysicalElement;

namespace {

constexpr float FreeStart = 1.1f; // radius round the hole's first place
constexpr float HarmlessDepth = 0.03f; // Things that stand deeper in each other fly apart when they wake.
constexpr float LowEnough = 0.8f; // What begins below, the hole wakes by itself, if not at its first size.
constexpr float CoverMargin = 0.55f; // round a tutorial's cover, where the hole doesn't reach under its walls
constexpr size_t MostFaults = 20;

struct Thing {
    Thing(const Element& element, const Element& original)
        : element(&element)
        , falls(original.GetSceneObject().Find<PhysicalElement>())
        , counts(CompletionistWorldSystem::Counts(original))
        , position(element.GetTransform().Position())
        , colliders(element.GetSceneObject().FindAllBelow<Collider>())
        , box(KorvaneModules::Quarlow::BoundsExtensions::WorldBoxRound(colliders).value_or(Box{position}))
    {
    }
    // The element needs a parent, whose name stands for the group in the reports.
    std::string Group() const { return element->GetSceneObject().Parent()->CleanName(); }
    /// By the rule of `PhysicalElement::WakeUp`.
    bool Wakes(const Thing& other) const
    {
        // With extents (1, 0.5, 2), the point lies 1 above the position and the reach is 2, so a
        // box whose nearest point is 1.5 away from it wakes.
        const auto [x, y, z] = element->bounds.extents;
        const Vector3 above = position + Vector3::Up * (2.0f * std::min({x, y, z}));
        return Distance(other.box.NearestPoint(above), above) <= std::max({x, y, z});
    }

    const Element* element;
    bool falls;
    bool counts; // for whoever swallows the level whole
    Vector3 position;
    std::vector<Handle<Collider>> colliders;
    // Must stay declared after `position` and `colliders`: members are initialised in order of
    // declaration, and this one reads both. Without a box from the colliders it shrinks to the
    // position.
    Box box;
};

// The middle of the thing's footprint decides, not its edge.
bool IsBarred(const Thing& thing, const Element& cover)
{
    return Footprint::Of(cover).IsFencedIn(Footprint::Of(*thing.element).middle, CoverMargin);
}

// Tries each pair of colliders and keeps the largest depth. It stays 0 when nothing overlaps or
// one of the two has no collider.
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
    // A thing gets the first fault that fits it and no second one from this pass.
    void Places(const std::vector<Thing>& things, const LevelSceneRootComponent& root)
    {
        const std::vector<Coord> cells = root.mapData.ToMapData()->Cells();
        OrderedSet<Coord> ground;
        for (const Coord cell : cells)
            ground.Add(cell);
        // A cell reaches from its coordinate up to the next whole number, so the point (2.7, -0.2)
        // belongs to cell (2, -1). Rounding towards zero would put it in (2, 0).
        const auto isOnGround = [&](Vector2 point) {
            return ground.Contains({Engine::FloorToInt(point.x), Engine::FloorToInt(point.y)});
        };
        const Vector2 start = BoundsUtility::GetXZ(root.hole->GetTransform().Position());
        const Footprint hole = Footprint::Circle(start, FreeStart);
        const auto sizes = Engine::Resources::Load<::Client::Quarlow::HoleSizesSetup>("HoleSizesSetup");
        // Worked out once from the start and then asked for each thing.
        auto ways = HoleDistances::OfTheLargest(cells, start, sizes->levelSize);
        for (const Thing& thing : things) {
            const Footprint footprint = Footprint::Of(*thing.element);
            // Height comes first, since a thing parked out of sight has no place that the other
            // tests could judge. Reach comes last and is asked just for things that count, and
            // when the start itself is on the ground, as the ways begin there.
            if (thing.position.y > BaseGroup::OutOfSight.y * 0.5f)
                Report(thing, "", "has no place in the pattern of the group above");
            else if (!std::ranges::all_of(footprint.Corners(), isOnGround))
                Report(thing, "the ground", "is not on the ground");
            else if (thing.box.center.y < -HarmlessDepth)
                Report(thing, "the ground", "lies under the ground");
            else if (footprint.Meets(hole))
                Report(thing, "the hole", fmt::format("is nearer than {} to the hole's start", FreeStart));
            else if (thing.counts && isOnGround(start) && !ways.Approach(footprint.middle))
                Report(thing, "the ways", "is out of reach: the largest hole needs ways 3 cells wide");
        }
    }

    /// Things sleep until the hole comes near, or something that wakes wakes them. What nothing would wake stays in the
    /// air for ever.
    void Heights(const std::vector<Thing>& things)
    {
        // Pointers into `things`, which must not change while this runs. What doesn't fall joins
        // neither list. A bottom at 0.5 starts awake, one at exactly 0.8 asleep.
        std::vector<const Thing*> awake;
        std::vector<const Thing*> asleep;
        for (const Thing& thing : things) {
            if (thing.falls)
                (thing.box.Min().y < LowEnough ? awake : asleep).push_back(&thing);
        }
        // Each waker is taken out once and tried against all that still sleep, so chains are
        // followed to their end, and the order of the wakers doesn't change who is left.
        while (!awake.empty() && !asleep.empty()) {
            const Thing& waker = *awake.back();
            awake.pop_back();
            // The partition moves the woken to the back and returns that part. They are copied to
            // `awake` before the erase, which would invalidate the range.
            const auto woken =
                std::ranges::stable_partition(asleep, [&](const Thing* thing) { return !waker.Wakes(*thing); });
            awake.insert(awake.end(), woken.begin(), woken.end());
            asleep.erase(woken.begin(), woken.end());
        }
        for (const Thing* const thing : asleep)
            Report(*thing, "",
                fmt::format("hangs {:.2f} above the ground: nothing right under it is wide enough to take it along",
                    thing->box.Min().y));
    }

    /// From left to right, each against those that begin before it ends.
    void Neighbours(std::vector<Thing> things)
    {
        // Sorts its own copy, which is why the list is taken by value.
        std::ranges::stable_sort(things, {}, [](const Thing& thing) { return thing.box.Min().x; });
        // Built after the sort, so that an index means the same thing in both lists.
        std::vector<Span> spans;
        for (const Thing& thing : things)
            spans.push_back({thing.box.Min(), thing.box.Max()});
        // As the left edges ascend, the first one beyond the right edge of `a` ends the inner
        // loop. If `a` covers x from 0 to 2, a neighbour that begins at 1.5 is compared and one at
        // 2.4 ends the search.
        for (size_t a = 0; a < things.size() && faults.size() < MostFaults; ++a) {
            for (size_t b = a + 1; b < things.size() && spans[b].min.x <= spans[a].max.x; ++b) {
                if (spans[a].Meets(spans[b]) && Compare(things[a], things[b]))
                    break;
            }
        }
    }

    /// Covers stand until their step is over, with walls round them that keep the hole out.
    void Lessons(const std::vector<Thing>& things, const LevelSceneRootComponent& root, const SceneObject& layout)
    {
        using Map = LevelSceneRootComponent::EditorMapData;
        // A marker's step is an index into the tutorial steps, and `at` throws when there is no
        // such step.
        for (const Handle<TutorialObject>& marker : layout.FindAllBelow<TutorialObject>()) {
            const Map::TutorialStep& step = root.mapData.tutorialSteps.at(static_cast<size_t>(marker->step));
            if (step.type != ::Client::TutorialStepTypes::COLLECT_GOAL)
                continue;
            const std::vector<Handle<Element>> covers = marker->GetSceneObject().FindAllBelow<Element>();
            const Thing* covered = nullptr;
            int all = 0;
            int free = 0;
            for (const Thing& thing : things) {
                if (thing.element->id != step.IdToCollect)
                    continue;
                ++all;
                if (std::ranges::any_of(covers, [&](const Handle<Element>& cover) { return IsBarred(thing, *cover); }))
                    covered = &thing;
                else
                    ++free;
            }
            // There is one, or the recipe would have been refused.
            const Map::Goal& goal = *std::ranges::find(root.mapData.goals, step.IdToCollect, &Map::Goal::id);
            // With an amount of 5 and 7 things, 3 of them barred, 4 are free and the cover is
            // reported; with 2 barred it passes. When all are wanted, a single barred one is
            // enough.
            const int wanted = goal.collectAll ? all : goal.amount;
            if (covered && free < wanted)
                Report(*covered, marker->GetSceneObject().Name(),
                    fmt::format("is barred by a cover of {}, which waits for {} of them and leaves {} free",
                        marker->GetSceneObject().Name(), wanted, free));
        }
    }

    std::vector<LayoutFault> faults;

private:
    struct Span {
        Vector3 min;
        Vector3 max;

        // Leaves out x, which the sweep in `Neighbours` has already settled. Boxes that just touch
        // count as meeting.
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
        // The length shared along each axis, negative where there is a gap: from 0 to 2 and from
        // 1.5 to 3 share 0.5. Unless all three exceed `HarmlessDepth`, the colliders aren't tested
        // at all.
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
        // Sorting the two names gives the same key whichever of them reports. The reason is not
        // part of the key, so a second fault between the same two is dropped.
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

std::vector<LayoutFault> CheckLayout(
    const LevelSceneRootComponent& root, const SceneObject& layout, const StandIns& standIns)
{
    std::vector<Thing> things;
    for (const Handle<Element>& element : ExportedElements(layout)) {
        // Patches of ground are left out. For the rest, the database must know the id, as the
        // original is dereferenced here.
        if (!element->GetSceneObject().Find<::Code::Client::Quarlow::MapPatch>())
            things.emplace_back(*element, *standIns.Original(element->id));
    }
    Check check;
    check.Places(things, root);
    check.Heights(things);
    check.Lessons(things, root, layout);
    // Last, because it takes the list over; the other passes borrow it. It also doesn't begin once
    // the others have filled the fault list.
    check.Neighbours(std::move(things));
    // A member isn't moved by a plain return, so the move has to be written out.
    return std::move(check.faults);
}

} // namespace LevelEditing
