#include "meta/levelflow/internal/CoinOffer.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextLabel.h"

namespace Client::ViewControllers {

using Quarlow::Items;

bool TryPayCoins(IInventory& inventory, int cost, std::string_view reason)
{
    if (!inventory.HasEnough(Items::COINS, cost))
        return false;
    inventory.Consume(Items::COINS, cost, reason);
    return true;
}

void CoinOffer::Initialize(Ref<IInventory> playerInventory, int coins)
{
    inventory = std::move(playerInventory);
    cost = coins;
    costLabel->SetText(L::FormatNumber(cost));
    ShowBalance();
    inventoryChanged = inventory->InventoryChanged().Subscribe([this](const auto&) { ShowBalance(); });
}

void CoinOffer::ShowBalance()
{
    const int balance = inventory->GetAmount(Items::COINS);
    const bool isEnough = inventory->HasEnough(Items::COINS, cost);
    button->isInteractable = isEnough;
    balanceLabel->SetText(L::Format("Your coins: {0}", balance));
    balanceLabel->GetSceneObject().SetActive(isEnough);
    shortfallLabel->SetText(L::Format("Not enough coins: you have {0}", balance));
    shortfallLabel->GetSceneObject().SetActive(!isEnough);
}

void CoinOffer::Describe(TypeDescription<CoinOffer>& type)
{
    type.Is<Component>()
        .Stored<&CoinOffer::button>("button")
        .Stored<&CoinOffer::costLabel>("costLabel")
        .Stored<&CoinOffer::balanceLabel>("balanceLabel")
        .Stored<&CoinOffer::shortfallLabel>("shortfallLabel");
}

} // namespace Client::ViewControllers
