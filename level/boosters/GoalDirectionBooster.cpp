/*
 * Keeps a list of the wanted objects nearest to the hole while the compass runs. Run fills the
 * list, then on each frame drops what is gone and asks FocusOnNearest for as many new ones. The
 * level goals decide what is wanted, so they must be injected before the booster has any use.
 */
#include "level/boosters/GoalDirectionBooster.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "foundation/collections/SortingUtility.h"
#include "level/boosters/BoosterIds.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/MainWorld.h"

#include <algorithm>

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

/// What was swallowed is seen falling for a moment longer, but is nothing to point at.
bool IsGone(const Handle<SceneObject>& object, const IElements& elements)
{
    // The handle is tested first, since an object may have been destroyed since the last frame.
    if (!object || !object->IsActiveInScene())
        return true;
    const Handle<Element> element = object->Find<Element>();
    return !elements.ActiveElementsById().Find(element->Id())->Contains(element);
}

} // namespace

GoalDirectionBooster::GoalDirectionBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(
          BoosterType::InGame, InGameBoosters::GOAL_COMPASS, std::move(unlockRule), std::move(rulesGetter))
{
}

bool GoalDirectionBooster::HasUse(ILevelPlayServices& services) const
{
    // Without goals the answer is no. Otherwise one wanted element of any kind is enough, and the
    // search stops there.
    return levelGoals
        && std::ranges::any_of(services.World().Elements().ActiveElementsById(), [this](const auto& kind) {
               return std::ranges::any_of(
                   kind.second, [this](const Handle<Element>& element) { return levelGoals->IsWanted(*element); });
           });
}

Fibers::Routine GoalDirectionBooster::Run(Ref<ILevelPlayServices> services)
{
    auto* const mainWorld = services->World().GetWorldAs<MainWorld>();
    if (!mainWorld || !levelGoals)
        co_return;
    // A handle can be tested again after each frame, and the loop ends when the world is gone.
    const Handle<MainWorld> world = *mainWorld;
    // The same booster object serves each run, so entries of an earlier one are removed first.
    focusObjects.clear();
    FocusOnNearest(MAX_AMOUNT_OF_OBJECTS_TO_POINT_AT, *services);
    // Time grows only when the routine is stepped, so frames spent in a booster pause don't use up
    // the duration.
    for (float time = 0.0f; time < Duration() && world; time += Engine::Clock::FrameTime()) {
        const size_t gone = std::erase_if(
            focusObjects, [&world](const Handle<SceneObject>& object) { return IsGone(object, world->Elements()); });
        // Of 8 objects with 2 gone, the other 6 keep their places and up to 2 are appended.
        if (gone > 0)
            FocusOnNearest(gone, *services);
        co_yield Fibers::NextFrame;
    }
}

void GoalDirectionBooster::FocusOnNearest(size_t amount, ILevelPlayServices& services)
{
    struct Candidate {
        Handle<SceneObject> object;
        float distance;
    };
    const Vector3 hole = services.Hole().WorldPosition();
    std::vector<Candidate> candidates;
    for (const auto& [elementId, elements] : services.World().Elements().ActiveElementsById()) {
        for (const Handle<Element>& element : elements) {
            if (!levelGoals->IsWanted(*element))
                continue;
            const Handle<SceneObject> object = element->GetSceneObject();
            // Objects already in focus are passed over, so none is listed twice.
            if (std::ranges::find(focusObjects, object) == focusObjects.end())
                candidates.push_back({object, Distance(hole, object->GetTransform().Position())});
        }
    }
    SortingUtility::SelectionSort(candidates, &Candidate::distance);
    // The sort must come before this cut, which keeps the nearest. The minimum stops the list from
    // growing: asked for 8 with 5 candidates, it stays at 5.
    candidates.resize(std::min(amount, candidates.size()));
    for (const Candidate& nearest : candidates)
        focusObjects.push_back(nearest.object);
}

} // namespace Client::Quarlow
