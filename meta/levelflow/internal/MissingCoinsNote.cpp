/*
 * Shows a label while the inventory holds too few coins for a price. Price and inventory may
 * arrive in either order: each arrival, and each later change of the inventory, runs `Refresh`,
 * which does nothing until inventory and label are both there.
 */
#include "meta/levelflow/internal/MissingCoinsNote.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

namespace Client::ViewControllers {

void MissingCoinsNote::SetPrice(int coins)
{
    price = coins;
    Refresh();
}

void MissingCoinsNote::Initialize(Ref<IInventory> playerInventory)
{
    inventory = std::move(playerInventory);
    inventoryChanged = inventory->InventoryChanged().Subscribe([this](const auto&) { Refresh(); });
    Refresh();
}

void MissingCoinsNote::Refresh() const
{
    if (!inventory || !label)
        return;
    // With a price of 50 and 20 coins the label is active and is given 20 as its amount.
    label->GetSceneObject().SetActive(!inventory->HasEnough(Quarlow::Items::COINS, price));
    label->SetText(L::Format("Not enough coins: you have {0}", inventory->GetAmount(Quarlow::Items::COINS)));
}

void MissingCoinsNote::Describe(TypeDescription<MissingCoinsNote>& type)
{
    type.Is<Component>().Stored<&MissingCoinsNote::label>("label").InjectOnShown<&MissingCoinsNote::Initialize>();
}

} // namespace Client::ViewControllers
