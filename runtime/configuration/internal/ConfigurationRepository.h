/*
 * Keeps the current configuration version and its typed instances, and gives the getter factory
 * the source its getters read from. `Set` replaces version and instances together and then raises
 * the event; lookups return shared references, so an instance handed out earlier outlives the
 * swap.
 */
#pragma once

#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "runtime/configuration/internal/ConfigurationFactory.h"

namespace KorvaneModules::Configuration {

/// Holds what the getters hand out.
class ConfigurationRepository final : public IConfigurationRepository,
                                      public PuzzleGames::Configuration::IConfigurationManager {
public:
    int32_t GetVersion() const override { return version; }
    Event<>& ConfigurationUpdated() override { return configurationUpdated; }
    void Set(int32_t newVersion, ConfigurationTypeMap newTypeMap);

protected:
    // Null when no instance of that type was set.
    Engine::AnyRef FindConfig(Engine::TypeId type) const override;

private:
    // Stays 0 until the first `Set`.
    int32_t version = 0;
    ConfigurationTypeMap typeMap;
    Event<> configurationUpdated;
};

class ConfigurationGetterFactory final : public IConfigurationGetterFactory {
public:
    explicit ConfigurationGetterFactory(Ref<IConfigurationRepositoryGetter> repositoryGetter)
        : repositoryGetter(std::move(repositoryGetter))
    {
    }

protected:
    Ref<IConfigurationRepositoryGetter> RepositoryGetter() const override { return repositoryGetter; }

private:
    const Ref<IConfigurationRepositoryGetter> repositoryGetter;
};

} // namespace KorvaneModules::Configuration
