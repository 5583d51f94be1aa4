#pragma once

#include "engine/scene/Component.h"
#include "meta/levelflow/LevelFlowNames.h"

namespace Client::ViewControllers {

/// On the root of an offer: says so while the player can't pay its price.
class MissingCoinsNote final : public Component {
public:
    Handle<TextLabel> label;

    void SetPrice(int coins);
    /// When the view is shown. From then on it follows the inventory.
    void Initialize(Ref<IInventory> playerInventory);

    static void Describe(TypeDescription<MissingCoinsNote>& type);

private:
    void Refresh() const;

    Ref<IInventory> inventory;
    int price = 0;
    Subscription inventoryChanged;
};

} // namespace Client::ViewControllers
