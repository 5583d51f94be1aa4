/*
 * Applies each configuration change to the products at once, then starts a fiber that asks the
 * store about them, in up to three attempts.
 */
#include "economy/iap/internal/ConfigProductUpdater.h"

namespace KorvaneModules::InAppPurchase::Config {

namespace {

constexpr int Attempts = 3;
constexpr float SecondsBetweenAttempts = 2.0f;

} // namespace

ConfigProductUpdater::ConfigProductUpdater(Ref<PuzzleGames::Configuration::IConfigurationManager> configurationManager,
    Ref<IStore> store, Ref<IProducts> products, Ref<Utils::ITimeout> timeout)
    : configurationManager(std::move(configurationManager))
    , store(std::move(store))
    , products(std::move(products))
    , timeout(std::move(timeout))
{
    // Needs this->, because the parameter of the same name has been moved from. The manager passed
    // in must also be a configuration repository.
    const auto repository = Engine::Cast<Configuration::IConfigurationRepository>(this->configurationManager);
    configurationUpdated = repository->ConfigurationUpdated().Subscribe([this] { OnConfigurationUpdated(); });
}

void ConfigProductUpdater::OnConfigurationUpdated()
{
    products->UpdateFromConfig(*configurationManager->GetConfig<IAPConfig>());
    // Only one refresh runs at a time; a change that comes during it updates the products but
    // starts no second one.
    if (fiber.IsTerminated())
        fiber.Start(Refresh());
}

Fibers::Routine ConfigProductUpdater::Refresh()
{
    for (int attempt = 0; attempt < Attempts; ++attempt) {
        // A new box for each attempt starts out as a failure, so a request that leaves no result
        // is tried again.
        const auto result = MakeBox<Results::Result>();
        co_yield store->UpdateStoreProducts(result);
        if (result->value.Succeeded)
            co_return;

        // Follows every failed attempt, the third too, so three failures add about 6 seconds of
        // waiting to the requests.
        timeout->CountDownSeconds(SecondsBetweenAttempts);
        while (!timeout->TimedOut())
            co_yield Fibers::NextFrame;
    }
}

} // namespace KorvaneModules::InAppPurchase::Config
