#pragma once

#include "content/authoring/groups/BaseGroup.h"
#include "content/authoring/groups/CirclePatterns.h"
#include "content/authoring/groups/GridPatterns.h"
#include "foundation/random/IRandom.h"

namespace LevelEditing {

/// Sets up the group beside it from a seed, at the end of each frame in which one of its fields was changed.
class GroupRandomizerBase : public Component, public Engine::IFollowsEdits {
public:
    int seed = 0;
    /// One to four of them are drawn, neighbours in size. With five, every seed works.
    std::vector<ElementId> availableIds;
    std::vector<ElementId> mandatoryIds;

    /// Throws when an id is unknown or there are too few; what was set up to then stays.
    virtual void Randomize() = 0;
    /// The mandatory ones in reverse order, then those drawn.
    std::vector<ElementId> SelectRandomElementIds(
        const BaseGroup& group, KorvaneModules::Random::IRandom& random) const;
    static void AssignIds(BaseGroup& group, std::vector<ElementId> ids) { group.SetIds(std::move(ids)); }
    /// 1 when x is the larger one, -1 when y is, else 0.
    static int SortBySizeMethod(IElementsDatabase& database, const ElementId& x, const ElementId& y);

    void LateUpdate() override;
    void FieldChanged() override { needUpdate = true; }

    static void Describe(TypeDescription<GroupRandomizerBase>& type);

private:
    bool needUpdate = false;
};

class SuperCircleGroupRandomizer final : public GroupRandomizerBase {
public:
    /// The patterns from which one is drawn. An entry that is none stands for the default pattern.
    std::vector<Ref<CirclePatternBase>> patterns;

    /// With mandatory ids the disc is filled inside out, so that one of them stands in the middle.
    void Randomize() override;

    static void Describe(TypeDescription<SuperCircleGroupRandomizer>& type);
};

class GridGroupRandomizer final : public GroupRandomizerBase {
public:
    /// The patterns from which one is drawn.
    std::vector<Ref<GridPatternBase>> patterns;

    /// A full carpet or a few towers, on 15 by 15 cells.
    void Randomize() override;

    static void Describe(TypeDescription<GridGroupRandomizer>& type);
};

} // namespace LevelEditing
