#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::Configuration {

/// What is known of the configuration that holds at the moment. Main thread only.
class IConfigurationRepository {
public:
    virtual ~IConfigurationRepository() = default;

    virtual int32_t GetVersion() const = 0;
    /// After every change, and once while the configuration is built.
    virtual Event<>& ConfigurationUpdated() = 0;

    static void Describe(TypeDescription<IConfigurationRepository>&) { }
};

class IConfigurationRepositoryGetter {
public:
    virtual ~IConfigurationRepositoryGetter() = default;

    /// None for a class that is no module.
    template <class T> Ref<T> GetConfig() const { return FindConfig(typeid(T)).template As<T>(); }

    static void Describe(TypeDescription<IConfigurationRepositoryGetter>&) { }

protected:
    virtual Engine::AnyRef FindConfig(Engine::TypeId type) const = 0;
};

} // namespace KorvaneModules::Configuration

namespace KorvaneModules::PuzzleGames::Configuration {

/// The name under which systems ask for the repository.
class IConfigurationManager : public ::KorvaneModules::Configuration::IConfigurationRepositoryGetter {
public:
    static void Describe(TypeDescription<IConfigurationManager>& type);
};

} // namespace KorvaneModules::PuzzleGames::Configuration
