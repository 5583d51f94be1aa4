#include "meta/hud/InventoryWidget.h"

#include "assets/localization/L.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

namespace Client::Quarlow {

void InventoryWidget::SetAmount(int32_t amount)
{
    if (!ignoreUpdates)
        label->SetText(L::FormatNumber(amount));
}

void InventoryWidget::Describe(TypeDescription<InventoryWidget>& type)
{
    type.Is<Component>()
        .Stored<&InventoryWidget::id>("id")
        .Stored<&InventoryWidget::label>("label")
        .Stored<&InventoryWidget::ignoreUpdates>("ignoreUpdates");
}

} // namespace Client::Quarlow
