/*
 * Wires a player's economy together: the item parts feed the shop, and the shop, timers, settings
 * and configuration feed the inventory. The purchasing system has to be built first because the
 * composer takes its shop.
 */
#include "tests/support/InventoryFixture.h"

#include "economy/inventory/InventorySystemComposer.h"
#include "economy/purchasing/PurchasingMocks.h"
#include "tests/support/StandInAnalytics.h"

using namespace KorvaneModules;

Economy::Economy(const Ref<TestConfiguration>& configuration)
    : settings(UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities()))
    , analytics(MakeRef<Analytics::StandInAnalytics>())
{
    Purchasing::PurchasingSystemBuilder builder(items.gameItemsDistributor, analytics,
        MakeRef<Client::Mocks::MockGameItemsEventProperties>(), MakeRef<Client::Mocks::MockStorePurcahseResolver>());
    purchasing = Engine::Cast<Purchasing::PurchasingSystem>(builder.Build());
    // The composer is needed only here; the member keeps the inventory after it is gone.
    const InventoryItems::InventorySystemComposer composer(
        purchasing->shop, timers.tracker, settings, configuration, items.gameItemConsumerRegistry, timers.lifeCycle);
    inventory = composer.inventory;
}
