#pragma once

#include "engine/types/AnyRef.h"

#include <utility>
#include <vector>

namespace KorvaneModules::Bootstrapping::Configuration {

/// For a parameter of the abstract type, that composer gets the build result of this class.
struct ImplementationConfiguration {
    Engine::TypeId ComposerType;
    Engine::TypeId Abstraction;
    Engine::TypeId Implementation;
};

/// For a parameter of the type, that composer gets this value.
struct ValueConfiguration {
    Engine::TypeId ComposerType;
    Engine::TypeId Type;
    Engine::AnyRef Value;

    ValueConfiguration Clone() const { return *this; }
};

/// All of them in the order of adding. Several for one composer and type serve its parameters of that type in turn.
class IConfigurationRepository {
public:
    virtual ~IConfigurationRepository() = default;

    virtual void AddConfiguration(ImplementationConfiguration configuration) = 0;
    virtual void AddConfiguration(ValueConfiguration configuration) = 0;
    virtual const std::vector<ImplementationConfiguration>& GetImplementationConfigurations() const = 0;
    virtual const std::vector<ValueConfiguration>& GetValueConfigurations() const = 0;
};

class ConfigurationRepository final : public IConfigurationRepository {
public:
    void AddConfiguration(ImplementationConfiguration configuration) override
    {
        implementations.push_back(configuration);
    }
    void AddConfiguration(ValueConfiguration configuration) override { values.push_back(std::move(configuration)); }
    const std::vector<ImplementationConfiguration>& GetImplementationConfigurations() const override
    {
        return implementations;
    }
    const std::vector<ValueConfiguration>& GetValueConfigurations() const override { return values; }

private:
    std::vector<ImplementationConfiguration> implementations;
    std::vector<ValueConfiguration> values;
};

} // namespace KorvaneModules::Bootstrapping::Configuration
