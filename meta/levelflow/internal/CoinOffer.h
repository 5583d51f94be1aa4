#pragma once

#include "engine/scene/Component.h"
#include "meta/levelflow/LevelFlowNames.h"

#include <string_view>

namespace Client::ViewControllers {

/// Takes the whole price or nothing.
[[nodiscard]] bool TryPayCoins(IInventory& inventory, int cost, std::string_view reason);

/// The button of an offer with its price. It tells how many coins the player has; with too few it says so and is off.
class CoinOffer final : public Component {
public:
    Handle<Button> button;
    Handle<TextLabel> costLabel;
    Handle<TextLabel> balanceLabel;
    Handle<TextLabel> shortfallLabel;

    void Initialize(Ref<IInventory> playerInventory, int coins);

    static void Describe(TypeDescription<CoinOffer>& type);

private:
    void ShowBalance();

    Ref<IInventory> inventory;
    int cost = 0;
    Subscription inventoryChanged;
};

} // namespace Client::ViewControllers
