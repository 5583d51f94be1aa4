#pragma once

#include "economy/iap/IProducts.h"
#include "economy/iap/IStore.h"
#include "economy/iap/internal/Timeout.h"
#include "fibers/Fiber.h"
#include "runtime/configuration/IConfigurationRepository.h"

namespace KorvaneModules::InAppPurchase::Config {

/// Keeps the catalogue in step with the configuration, and asks the store about it after every change.
class ConfigProductUpdater {
public:
    ConfigProductUpdater(Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager, Ref<IStore> store,
        Ref<IProducts> products, Ref<Utils::ITimeout> timeout);

private:
    void OnConfigurationUpdated();
    Fibers::Routine Refresh();

    const Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager;
    const Ref<IStore> store;
    const Ref<IProducts> products;
    const Ref<Utils::ITimeout> timeout;
    Fibers::Fiber fiber;
    Subscription configurationUpdated;
};

} // namespace KorvaneModules::InAppPurchase::Config
