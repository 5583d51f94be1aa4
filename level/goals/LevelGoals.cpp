/*
 * Keeps count of collected elements for three ways to win a level. `LevelGoals` and
 * `BonusLevelGoals` subscribe to the world's `ElementCollected` when they are built, and from then
 * on `OnElementCollected` changes the amounts in `goals` and raises the events. The first counts
 * down, the second counts points up from 0. `CompletionistLevelGoals` keeps no amounts and asks
 * the world's `CompletionistWorldSystem` whenever it is questioned.
 */
#include "level/goals/LevelGoals.h"

#include "engine/resources/Resources.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/goals/LevelGoal.h"
#include "level/records/GoalsData.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"

#include <stdexcept>

namespace Client::Quarlow {

using ::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::GoalData;
using KorvaneModules::Quarlow::GoalsData;
using KorvaneModules::Quarlow::IWorld;

namespace {

Ref<LevelGoal> FindGoal(const std::vector<Ref<LevelGoal>>& goals, std::string_view id)
{
    for (const Ref<LevelGoal>& goal : goals) {
        if (goal->Id() == id)
            return goal;
    }
    return nullptr;
}

// In a world without a `CompletionistWorldSystem` nothing is left to swallow, so no element is
// wanted there.
bool IsLeftToSwallow(Element& element, IWorld& world)
{
    const auto* const completion = world.GetSystem<CompletionistWorldSystem>();
    return completion && completion->IsLeft(element);
}

} // namespace

bool LevelGoal::TryToCollect(std::string_view elementId)
{
    // The amount stops at 0. Further elements with the id are refused, and so the caller raises no
    // events for them.
    if (amount <= 0 || id != elementId)
        return false;
    --amount;
    return true;
}

bool ILevelGoals::IsWanted(Element& element) const
{
    const Ref<LevelGoal> goal = GetGoal(element.Id());
    return goal && !goal->IsCompleted();
}

LevelGoals::LevelGoals(const GoalsData& data, IWorld& world)
{
    for (const GoalData& record : data.Goals.value()) {
        // Looks among the goals added so far. `FindGoal` returns the first match, so a second goal
        // with the same id would never count down.
        if (GetGoal(record.Id))
            throw std::invalid_argument("Two goals of the level have the id " + record.Id);
        goals.push_back(MakeRef<LevelGoal>(record.Id, record.GoalAmount));
    }
    elementCollected = world.ElementCollected().Subscribe([this](Element& element) { OnElementCollected(element); });
}

Ref<LevelGoal> LevelGoals::GetGoal(std::string_view id) const
{
    return FindGoal(goals, id);
}

bool LevelGoals::IsAllGoalsCompleted()
{
    for (const Ref<LevelGoal>& goal : goals) {
        if (!goal->IsCompleted())
            return false;
    }
    return true;
}

void LevelGoals::OnElementCollected(Element& element)
{
    const Ref<LevelGoal> goal = GetGoal(element.Id());
    if (!goal || !goal->TryToCollect(element.Id()))
        return;
    // The amount is lowered before the listeners hear of it. With 1 left, the element brings it to
    // 0 and `GoalCollected` is raised, then `GoalCompleted` if the goal says that it is done; the
    // next such element stops at the return above.
    goalCollected.Raise(element, goal->Id());
    if (goal->IsCompleted())
        goalCompleted.Raise(element, goal->Id());
}

BonusLevelGoals::BonusLevelGoals(const GoalsData& data, IWorld& world)
    : world(world)
    , sizeBasedScoreSettings(Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH))
{
    if (data.Goals.value().empty())
        throw std::invalid_argument("A bonus level needs a goal");
    // Takes the id of the first goal alone. Its `GoalAmount` is ignored, since points are counted
    // up from 0.
    goals.push_back(MakeRef<LevelGoal>(data.Goals->front().Id, 0));
    elementCollected = world.ElementCollected().Subscribe([this](Element& element) { OnElementCollected(element); });
}

Ref<LevelGoal> BonusLevelGoals::GetGoal(std::string_view id) const
{
    return FindGoal(goals, id);
}

bool BonusLevelGoals::IsWanted(Element& element) const
{
    return IsLeftToSwallow(element, world) && sizeBasedScoreSettings->GetScore(element) > 0;
}

void BonusLevelGoals::OnElementCollected(Element& element)
{
    LevelGoal& goal = *goals.front();
    // A score of 3 adds 1 and raises the event three times, so listeners see each amount on the
    // way. A score of 0 or less does nothing, in line with `IsWanted`.
    for (int points = sizeBasedScoreSettings->GetScore(element); points > 0; --points) {
        goal.IncreaseAmount(1);
        goalCollected.Raise(element, goal.Id());
    }
}

bool CompletionistLevelGoals::IsWanted(Element& element) const
{
    return IsLeftToSwallow(element, world);
}

bool CompletionistLevelGoals::IsAllGoalsCompleted()
{
    const auto* const completion = world.GetSystem<CompletionistWorldSystem>();
    return completion && completion->CompletionPercentage() >= 100;
}

} // namespace Client::Quarlow
