/*
 * Derives a group's pattern, ids and some of its measures from a seed. An edit only sets a flag;
 * LateUpdate then runs Randomize once, however many fields changed. Each run starts a new
 * generator from the seed, so the order of the draws is part of the result: adding or swapping one
 * changes what existing seeds produce.
 */
#include "content/authoring/groups/GroupRandomizers.h"

#include "assets/objects/SeededRandom.h"
#include "content/authoring/groups/GridGroup.h"
#include "content/authoring/groups/SuperCircleGroup.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "level/world/IElementsDatabase.h"
#include "runtime/tools/ListExtensions.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

using Engine::Resources;
using KorvaneModules::Random::SeededRandom;

namespace {

float SizeOf(IElementsDatabase& database, const ElementId& id)
{
    // Called from within the sort, so an unknown id among the available ones ends the selection
    // before the group gets new ids.
    const Ref<Element> prefab = database.GetPrefab(id.Value());
    if (!prefab)
        throw std::invalid_argument(fmt::format("there is no element \"{}\"", id.Value()));
    return prefab->sizeMagnitude;
}

} // namespace

std::vector<ElementId> GroupRandomizerBase::SelectRandomElementIds(
    const BaseGroup&, KorvaneModules::Random::IRandom& random) const
{
    IElementsDatabase& database = BaseGroup::Bridge().HoleObjectsDatabase();
    std::vector<ElementId> bySize = availableIds;
    // Stable, so that ids of equal size keep their listed order.
    std::ranges::stable_sort(
        bySize, [&](const ElementId& x, const ElementId& y) { return SortBySizeMethod(database, x, y) < 0; });
    // Decides whether the drawn ids run from large to small or from small to large.
    if (random.GetNextFloat() > 0.5f)
        std::ranges::reverse(bySize);

    const int count = random.Range(1, 5);
    // The ids drawn are a run of neighbours in the sorted list, and this bounds where it may
    // begin. Four ids with a count of 4 give -1, which is refused below; five give 0, so the run
    // begins at the first.
    const int starts = static_cast<int>(bySize.size()) - count - 1;
    if (starts < 0) {
        throw std::out_of_range(
            fmt::format("seed {} needs {} availableIds, but there are {}", seed, count + 1, bySize.size()));
    }
    const auto first = bySize.begin() + random.Range(0, starts);
    // The mandatory ids take the lowest indices, ahead of the drawn ones.
    std::vector<ElementId> chosen(mandatoryIds.rbegin(), mandatoryIds.rend());
    chosen.insert(chosen.end(), first, first + count);
    return chosen;
}

int GroupRandomizerBase::SortBySizeMethod(IElementsDatabase& database, const ElementId& x, const ElementId& y)
{
    const float sizeX = SizeOf(database, x);
    const float sizeY = SizeOf(database, y);
    return (sizeX > sizeY) - (sizeX < sizeY);
}

void GroupRandomizerBase::LateUpdate()
{
    // The flag is cleared before the work, so a Randomize that throws is not tried again each
    // frame but only after the next edit.
    if (std::exchange(needUpdate, false))
        Randomize();
}

void SuperCircleGroupRandomizer::Randomize()
{
    SeededRandom random(seed);
    patterns = {nullptr, Resources::Load<CirclePatternBase>("CirclePatternByRing")};
    SuperCircleGroup& group = *GetSceneObject().Find<SuperCircleGroup>();
    // Drawn before the ids; the ids use the generator as this leaves it.
    group.pattern = ListExtensions::GetRandom(patterns, random);
    if (!mandatoryIds.empty())
        group.insideOut = true;
    AssignIds(group, SelectRandomElementIds(group, random));
}

void GridGroupRandomizer::Randomize()
{
    GridGroup& group = *GetSceneObject().Find<GridGroup>();
    patterns.clear();
    for (const char* const path : {"GridPatternBevel", "GridPatternCheckered", "GridPatternTopDressing"})
        patterns.push_back(Resources::Load<GridPatternBase>(path));

    SeededRandom random(seed);
    // Undoes the stack that an earlier run with the top dressing may have left.
    group.numY = 1;
    group.gridMode = GridMode::BySpace;
    group.width = group.depth = 15.0f;
    group.pattern = ListExtensions::GetRandom(patterns, random);
    AssignIds(group, SelectRandomElementIds(group, random));
    if (Engine::Cast<GridPatternTopDressing>(group.pattern)) {
        // Towers need fixed counts, since by space GetPlacements would overwrite numX and numZ.
        // The width stays 15, so 3 towers in a row stand 5 apart. At least two layers are drawn,
        // so that something lies under the top one.
        group.gridMode = GridMode::ByAmount;
        group.numX = random.Range(1, 5);
        group.numZ = random.Range(1, 5);
        group.numY = random.Range(2, 11);
    }
}

void GroupRandomizerBase::Describe(TypeDescription<GroupRandomizerBase>& type)
{
    // The patterns are not stored, because Randomize fills that list anew each time.
    type.Is<Component>()
        .Stored<&GroupRandomizerBase::seed>("seed")
        .Stored<&GroupRandomizerBase::availableIds>("availableIds")
        .Stored<&GroupRandomizerBase::mandatoryIds>("mandatoryIds");
}

void SuperCircleGroupRandomizer::Describe(TypeDescription<SuperCircleGroupRandomizer>& type)
{
    type.Is<GroupRandomizerBase>();
}

void GridGroupRandomizer::Describe(TypeDescription<GridGroupRandomizer>& type)
{
    type.Is<GroupRandomizerBase>().Requires<GridGroup>();
}

} // namespace LevelEditing
