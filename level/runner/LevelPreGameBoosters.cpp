/*
 * Keeps the chosen boosters in `selectedBoosters`, each with the way it could be paid for when it
 * was chosen. Selecting takes nothing from the inventory; `GetAndConsumeBoosters` does that, and
 * empties the map. The queries about stock, free tokens and passes go to the inventory on each
 * call, so their answers can change between selection and payment. The system class at the end
 * builds one such object from the injected services and gives it out.
 */
#include "level/runner/LevelPreGameBoosters.h"

#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosters.h"
#include "meta/levelflow/RefillBoosterViewController.h"

namespace Client::Quarlow {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Quarlow::BoosterType;
using KorvaneModules::Quarlow::IBooster;
using KorvaneModules::Quarlow::IBoosters;
using KorvaneModules::ViewControllers::IViewControllerFactory;

LevelPreGameBoosters::LevelPreGameBoosters(
    Ref<IInventory> inventory, Ref<IBoosters> boosters, Ref<IViewControllerFactory> viewControllerFactory)
    : inventory(std::move(inventory))
    , boosters(std::move(boosters))
    , viewControllerFactory(std::move(viewControllerFactory))
{
}

bool LevelPreGameBoosters::HasRequiredInventory(std::string_view boosterId) const
{
    return inventory->IsEligibleForUse(boosterId);
}

bool LevelPreGameBoosters::IsAlreadySelected(std::string_view boosterId) const
{
    return selectedBoosters.Contains(std::string(boosterId));
}

void LevelPreGameBoosters::SetAsSelected(std::string_view boosterId)
{
    // A booster stored as `Free` stays `Free` here, since `TryAdd` leaves a present key alone. To
    // change its state, remove it first.
    selectedBoosters.TryAdd(std::string(boosterId), BoosterSelectionState::SelectedNormally);
}

void LevelPreGameBoosters::RemoveAsSelected(std::string_view boosterId)
{
    selectedBoosters.Remove(std::string(boosterId));
}

void LevelPreGameBoosters::SetAsSelectedIfUnlimitedOrFree(std::string_view boosterId)
{
    // The pass is asked about first: a booster with 60 seconds of pass and a free token is stored
    // as `Unlimited`. With neither, nothing is selected.
    if (HasUnlimitedTime(boosterId))
        selectedBoosters.TryAdd(std::string(boosterId), BoosterSelectionState::Unlimited);
    else if (IsFree(boosterId))
        selectedBoosters.TryAdd(std::string(boosterId), BoosterSelectionState::Free);
}

bool LevelPreGameBoosters::IsLocked(std::string_view boosterId) const
{
    return !boosters->GetBooster(boosterId).IsUnlocked();
}

bool LevelPreGameBoosters::IsFree(std::string_view boosterId) const
{
    return inventory->HasFreeToken(boosterId);
}

bool LevelPreGameBoosters::HasUnlimitedTime(std::string_view boosterId) const
{
    return GetUnlimitedTimeLeftInSeconds(boosterId) > 0;
}

int32_t LevelPreGameBoosters::GetUnlimitedTimeLeftInSeconds(std::string_view boosterId) const
{
    return inventory->UnlimitedSecondsLeft(boosterId);
}

int32_t LevelPreGameBoosters::AmountInInventory(std::string_view boosterId) const
{
    return inventory->GetAmount(boosterId);
}

std::vector<std::string> LevelPreGameBoosters::GetAndConsumeBoosters(std::string_view source)
{
    std::vector<std::string> consumed;
    // The exchange empties the selection before the first charge, so a second call gives an empty
    // list and charges nothing. The loop walks the old map, which lives until the loop ends.
    for (const auto& [boosterId, state] : std::exchange(selectedBoosters, {})) {
        // Added before the payment is settled, so that boosters which cost nothing are in the list
        // too.
        consumed.push_back(boosterId);
        // A pass or a free one may have come after the selection, and a pass that was there then may have ended.
        if (state == BoosterSelectionState::Unlimited || HasUnlimitedTime(boosterId))
            continue;
        // Chosen normally with 3 in stock, a booster for which a token has since arrived costs
        // that token, and the stock stays at 3.
        if (state == BoosterSelectionState::Free || IsFree(boosterId))
            inventory->ConsumeFreeTokens(boosterId, 1, source);
        else
            inventory->Consume(boosterId, 1, source);
    }
    return consumed;
}

std::vector<Ref<IBooster>> LevelPreGameBoosters::GetAvailablePreGameBoostersForLevel(
    const Ref<KorvaneModules::LevelAbstractions::ILevelProxy>&) const
{
    // The level plays no part in the choice, which is why its parameter has no name.
    return boosters->GetAllBoostersOfType(BoosterType::PreGame);
}

// The strings come by value because a coroutine keeps its parameters across a suspension, while a
// view could outlive the caller's text. No result is passed on, so the caller has to ask the
// inventory again afterwards.
Fibers::Routine LevelPreGameBoosters::StartPurchaseFlow(std::string boosterId, std::string source)
{
    const auto offer = viewControllerFactory->CreateViewController<ViewControllers::RefillBoosterViewController>();
    offer->SetBoosterToPurchase(boosterId, std::move(source));
    co_yield offer->ShowUntilResolved();
}

LevelPreGameBoostersSystem::LevelPreGameBoostersSystem(
    Ref<IInventory> inventory, Ref<IBoosters> boosters, Ref<IViewControllerFactory> viewControllerFactory)
    : levelPreGameBoosters(
          MakeRef<LevelPreGameBoosters>(std::move(inventory), std::move(boosters), std::move(viewControllerFactory)))
{
}

void LevelPreGameBoostersSystem::Describe(TypeDescription<LevelPreGameBoostersSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IInventory, IBoosters, IViewControllerFactory>("inventory", "boosters", "viewControllerFactory")
        .Gives<&LevelPreGameBoostersSystem::levelPreGameBoosters>("levelPreGameBoosters");
}

} // namespace Client::Quarlow
