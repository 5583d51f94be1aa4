/*
 * Puts the amount it is given on a label, unless `ignoreUpdates` is set. It keeps no copy of the
 * number, so a change shows only when `SetAmount` is called again.
 */
#include "meta/hud/InventoryWidget.h"

#include "assets/localization/L.h"
#include "engine/resources/ContentCheck.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

namespace Client::Quarlow {

void InventoryWidget::SetAmount(int32_t amount)
{
    if (!ignoreUpdates)
        label->SetText(L::FormatNumber(amount));
}

void InventoryWidget::Describe(TypeDescription<InventoryWidget>& type)
{
    type.Is<Component>()
        .Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)})
        .Stored<&InventoryWidget::id>("id")
        .Stored<&InventoryWidget::label>("label")
        .Stored<&InventoryWidget::ignoreUpdates>("ignoreUpdates");
}

} // namespace Client::Quarlow
