#include "economy/inventory/InventorySystemComposer.h"

#include "economy/inventory/Inventory.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::InventoryItems {

InventorySystemComposer::InventorySystemComposer(Ref<Korvane::IUserSettings> userSettings,
    Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter)
    : inventory(MakeRef<Inventory>(std::move(userSettings), std::move(configurationRepositoryGetter)))
{
}

void InventorySystemComposer::Describe(TypeDescription<InventorySystemComposer>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<Korvane::IUserSettings, Configuration::IConfigurationRepositoryGetter>(
            "userSettings", "configurationRepositoryGetter")
        .Gives<&InventorySystemComposer::inventory>("inventory");
}

} // namespace KorvaneModules::InventoryItems
