/*
 * Gives tests a player's economy on top of a test host, with a configuration they can edit in
 * place. A test changes a module through TestConfiguration, sets stored amounts with Hold, and
 * then acts on the inventory, which was composed with that same configuration and settings store.
 * Members are built in the order they are declared, so the host is there before the economy that
 * uses its storage, and is destroyed after it.
 */
#pragma once

#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryItemsConfig.h"
#include "economy/inventory/PersistableState.h"
#include "economy/items/GameItemsSystem.h"
#include "economy/purchasing/PurchasingSystemBuilder.h"
#include "engine/testing/TestHost.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "tests/support/TimersFixture.h"

#include <gtest/gtest.h>

/// Modules that a test sets.
class TestConfiguration final : public KorvaneModules::Configuration::IConfigurationRepositoryGetter,
                                public KorvaneModules::Configuration::IConfigurationRepository {
public:
    int32_t GetVersion() const override { return 1; }
    /// For the test to raise.
    Engine::Event<>& ConfigurationUpdated() override { return configurationUpdated; }
    // Makes a default module on the first call for a type and returns that same one afterwards, so
    // changes from earlier calls stay. It doesn't raise ConfigurationUpdated: a test that wants
    // listeners to hear of the change raises it afterwards.
    template <class T> T& Change()
    {
        if (!modules.Contains(typeid(T)))
            modules.Set(typeid(T), Engine::MakeRef<T>());
        return *modules.At(typeid(T)).template As<T>();
    }

protected:
    Engine::AnyRef FindConfig(Engine::TypeId type) const override { return modules.At(type); }

private:
    Engine::OrderedMap<Engine::TypeId, Engine::AnyRef> modules;
    Engine::Event<> configurationUpdated;
};

/// The game's own settings store, timers, shop and inventory, with what the test's host has stored.
struct Economy {
    explicit Economy(const Engine::Ref<TestConfiguration>& configuration);

    Engine::Ref<Korvane::IUserSettings> settings;
    TimersFixture timers;
    Engine::Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    KorvaneModules::GameItems::GameItemsSystem items;
    Engine::Ref<KorvaneModules::Purchasing::PurchasingSystem> purchasing;
    Engine::Ref<KorvaneModules::InventoryItems::IInventory> inventory;
};

/// A player whose items have no limits and don't come back, until the test says so.
class InventoryFixture : public testing::Test {
protected:
    // The body runs after the members are built, so the inventory already exists when this default
    // module is added.
    InventoryFixture() { configuration->Change<KorvaneModules::InventoryItems::InventoryItemsConfig>(); }

    // Sets the amount in the persisted state directly, without a call to the inventory.
    void Hold(const std::string& item, int32_t amount) const
    {
        settings->GetSettings<KorvaneModules::InventoryItems::PersistableState>()->items.Set(item, amount);
    }

    Engine::TestHost host;
    Engine::Ref<TestConfiguration> configuration = Engine::MakeRef<TestConfiguration>();
    Economy economy{configuration};
    Engine::Ref<Korvane::IUserSettings> settings = economy.settings;
    Engine::Ref<KorvaneModules::InventoryItems::IInventory> inventory = economy.inventory;
};
