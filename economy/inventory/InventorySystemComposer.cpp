/*
 * Builds the inventory from the services it is given and registers the handler that receives the
 * shop's deliveries. The inventory and the handler share the same two stores: a change goes from
 * the inventory to the shop, from there to the handler and into a store, where the inventory reads
 * it.
 */
#include "economy/inventory/InventorySystemComposer.h"

#include "economy/inventory/Inventory.h"
#include "economy/inventory/InventoryGameItemHandler.h"
#include "economy/items/GameItemConsumerRegistry.h"
#include "economy/purchasing/IShop.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::InventoryItems {

InventorySystemComposer::InventorySystemComposer(const Ref<Purchasing::IShop>& shop,
    const Ref<TimeTracking::ITimeTracker>& timeTracker, const Ref<Korvane::IUserSettings>& userSettings,
    const Ref<Configuration::IConfigurationRepositoryGetter>& configurationRepositoryGetter,
    const Ref<GameItems::IGameItemConsumerRegistry>& gameItemConsumerRegistry,
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents)
{
    // One instance for the inventory, the regeneration and the handler, so that all three work on
    // the same amounts and its change event covers them all.
    const auto quantified = MakeRef<PersistedQuantifiedInventory>(userSettings);
    const auto unlimited = MakeRef<UnlimitedInventory>(timeTracker);
    const auto maxItems = MakeRef<MaxItems>(configurationRepositoryGetter);
    // The cast's result is dereferenced at once, so the getter passed in must also be an
    // `IConfigurationRepository`.
    const auto regeneration = MakeRef<QuantifiedItemRegeneration>(timeTracker, quantified, maxItems,
        MakeRef<RegenerationItems>(configurationRepositoryGetter), *applicationLifeCycleEvents,
        *Engine::Cast<Configuration::IConfigurationRepository>(configurationRepositoryGetter));
    inventory = MakeRef<Inventory>(shop, maxItems, quantified, unlimited, regeneration);
    // Without this registration the shop would have no handler for the domain "Inventory" from
    // here, and gives and spends would not reach the stores.
    gameItemConsumerRegistry->Register(MakeRef<InventoryGameItemHandler>(quantified, unlimited));
}

void InventorySystemComposer::Describe(TypeDescription<InventorySystemComposer>& type)
{
    // The types and the names stand in the order of the constructor's parameters; a new parameter
    // has to be added to both lists at the same place.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<Purchasing::IShop, TimeTracking::ITimeTracker, Korvane::IUserSettings,
            Configuration::IConfigurationRepositoryGetter, GameItems::IGameItemConsumerRegistry,
            ApplicationLifeCycle::IApplicationLifeCycleEvents>("shop", "timeTracker", "userSettings",
            "configurationRepositoryGetter", "gameItemConsumerRegistry", "applicationLifeCycleEvents")
        .Gives<&InventorySystemComposer::inventory>("inventory");
}

} // namespace KorvaneModules::InventoryItems
