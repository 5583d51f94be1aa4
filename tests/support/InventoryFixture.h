#pragma once

#include "economy/inventory/Inventory.h"
#include "economy/inventory/InventoryItemsConfig.h"
#include "economy/inventory/PersistableState.h"
#include "engine/testing/TestHost.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"

#include <gtest/gtest.h>

/// Modules that a test sets.
class TestConfiguration final : public KorvaneModules::Configuration::IConfigurationRepositoryGetter {
public:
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
};

/// A player with the game's own settings store and inventory.
class InventoryFixture : public testing::Test {
protected:
    InventoryFixture() { configuration->Change<KorvaneModules::InventoryItems::InventoryItemsConfig>(); }

    void Hold(const std::string& item, int32_t amount) const
    {
        settings->GetSettings<KorvaneModules::InventoryItems::PersistableState>()->items.Set(item, amount);
    }

    Engine::TestHost host;
    Engine::Ref<Korvane::IUserSettings> settings = KorvaneModules::UserSettings::UserSettingsSystemBuilder::BuildStore(
        KorvaneModules::UserSettings::SettingsProviderUtilities());
    Engine::Ref<TestConfiguration> configuration = Engine::MakeRef<TestConfiguration>();
    Engine::Ref<KorvaneModules::InventoryItems::IInventory> inventory =
        Engine::MakeRef<KorvaneModules::InventoryItems::Inventory>(settings, configuration);
};
