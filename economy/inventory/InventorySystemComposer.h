#pragma once

#include "composition/ISystemComposer.h"
#include "economy/inventory/IInventory.h"

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules::Configuration {
class IConfigurationRepositoryGetter;
}

namespace KorvaneModules::InventoryItems {

class InventorySystemComposer final : public SystemComposition::ISystemComposer {
public:
    InventorySystemComposer(Ref<Korvane::IUserSettings> userSettings,
        Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter);

    Ref<IInventory> inventory;

    static void Describe(TypeDescription<InventorySystemComposer>& type);
};

} // namespace KorvaneModules::InventoryItems
