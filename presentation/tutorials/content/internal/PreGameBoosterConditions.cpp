/*
 * Ties a tutorial to a booster that is played before a level. The base class does all the work
 * with the booster and the inventory; the two derived classes add only a booster id and the id of
 * the condition. `CanRun` merely looks, whereas `TutorialIsAboutToRun` changes the inventory.
 */
#include "presentation/tutorials/content/internal/PreGameBoosterConditions.h"

#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosters.h"

#include <utility>

namespace Client {

using ViewTutorials::TutorialConditionIdAttribute;

// The booster is looked up once and kept, so later calls ask the same object whether it is
// unlocked.
PreGameBoosterViewTutorialCondition::PreGameBoosterViewTutorialCondition(
    const char* boosterId, const Ref<IBoosters>& boosters, Ref<IInventory> inventory)
    : booster(Engine::PartOf(boosters, boosters->GetBooster(boosterId)))
    , inventory(std::move(inventory))
{
}

bool PreGameBoosterViewTutorialCondition::CanRun() const
{
    return booster->IsUnlocked();
}

// Nothing here remembers an earlier call: one start adds 1 free token and 3 of the booster, and a
// second start would add the same again, 2 and 6 in total.
void PreGameBoosterViewTutorialCondition::TutorialIsAboutToRun()
{
    constexpr int FreeUses = 1;
    constexpr int Stock = 3;
    constexpr const char* Reason = "ViewTutorials";
    inventory->AddFreeTokens(booster->Id(), FreeUses, Reason);
    inventory->Add(booster->Id(), Stock, Reason);
}

// Both ids are fixed in code: the booster's here, the condition's in `Describe`. They are separate
// strings and needn't match.
PreGameSizeUpBoosterViewTutorialCondition::PreGameSizeUpBoosterViewTutorialCondition(
    const Ref<IBoosters>& boosters, Ref<IInventory> inventory)
    : PreGameBoosterViewTutorialCondition("PermanentSizeIncrease", boosters, std::move(inventory))
{
}

void PreGameSizeUpBoosterViewTutorialCondition::Describe(
    TypeDescription<PreGameSizeUpBoosterViewTutorialCondition>& type)
{
    type.Is<ITutorialCondition>().Attribute(TutorialConditionIdAttribute("ViewTutorials/PreGameSizeUpBooster"));
}

PreGameTimeUpBoosterViewTutorialCondition::PreGameTimeUpBoosterViewTutorialCondition(
    const Ref<IBoosters>& boosters, Ref<IInventory> inventory)
    : PreGameBoosterViewTutorialCondition("TimeIncrease", boosters, std::move(inventory))
{
}

void PreGameTimeUpBoosterViewTutorialCondition::Describe(
    TypeDescription<PreGameTimeUpBoosterViewTutorialCondition>& type)
{
    // Must differ from the id of the size condition, since the two types share everything else but
    // the booster.
    type.Is<ITutorialCondition>().Attribute(TutorialConditionIdAttribute("ViewTutorials/PreGameTimeUpBooster"));
}

} // namespace Client
