/*
 * Declares the composer that sets up the inventory once from outside services and offers it as an
 * interface. The services are only named here, so that including this header doesn't pull in
 * theirs; the source file includes what it needs to use them.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "economy/inventory/IInventory.h"

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules {
namespace ApplicationLifeCycle {
class IApplicationLifeCycleEvents;
}
namespace Configuration {
class IConfigurationRepositoryGetter;
}
namespace GameItems {
class IGameItemConsumerRegistry;
}
namespace Purchasing {
class IShop;
}
namespace TimeTracking {
class ITimeTracker;
}
} // namespace KorvaneModules

namespace KorvaneModules::InventoryItems {

class InventorySystemComposer final : public SystemComposition::ISystemComposer {
public:
    InventorySystemComposer(const Ref<Purchasing::IShop>& shop, const Ref<TimeTracking::ITimeTracker>& timeTracker,
        const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<Configuration::IConfigurationRepositoryGetter>& configurationRepositoryGetter,
        const Ref<GameItems::IGameItemConsumerRegistry>& gameItemConsumerRegistry,
        const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents);

    // Set in the constructor and handed on under the name "inventory". The stores and the handler
    // behind it aren't offered.
    Ref<IInventory> inventory;

    static void Describe(TypeDescription<InventorySystemComposer>& type);
};

} // namespace KorvaneModules::InventoryItems
