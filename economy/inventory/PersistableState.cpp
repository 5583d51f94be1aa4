/*
 * Describes how the stored amounts are saved. The keys "in" and "it" belong to the saved form:
 * under other keys, earlier amounts would not be found.
 */
#include "economy/inventory/PersistableState.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace KorvaneModules::InventoryItems {

void PersistableState::Describe(TypeDescription<PersistableState>& type)
{
    type.Is<Korvane::IPersistableState<PersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"in"})
        .Json<&PersistableState::items>("it");
}

} // namespace KorvaneModules::InventoryItems
