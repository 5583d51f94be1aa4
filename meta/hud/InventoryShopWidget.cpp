/*
 * Writes an amount to a label and remembers it, so that `AmountDisplayed` tells what was last
 * shown here and not what the player owns.
 */
#include "meta/hud/InventoryShopWidget.h"

#include "assets/localization/L.h"
#include "engine/resources/ContentCheck.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

namespace Client::Quarlow {

void InventoryShopWidget::SetAmount(int32_t amount)
{
    // The remembered amount is skipped too: with the flag set from the start, `AmountDisplayed`
    // stays 0 whatever the template's label says.
    if (ignoreUpdates)
        return;
    amountDisplayed = amount;
    amountLabel->SetText(L::FormatNumber(amount));
}

void InventoryShopWidget::Describe(TypeDescription<InventoryShopWidget>& type)
{
    type.Is<Component>()
        .Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)})
        .Stored<&InventoryShopWidget::itemToVisualUpadate>("itemToVisualUpadate")
        .Stored<&InventoryShopWidget::amountLabel>("amountLabel")
        .Stored<&InventoryShopWidget::ignoreUpdates>("ignoreUpdates")
        .Operation<&InventoryShopWidget::OnButtonClicked>("OnButtonClicked");
}

} // namespace Client::Quarlow
