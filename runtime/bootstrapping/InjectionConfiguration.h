#pragma once

#include "foundation/EngineNames.h"
#include "runtime/bootstrapping/ConfigurationRepository.h"

#include <concepts>
#include <stdexcept>
#include <type_traits>

namespace KorvaneModules::Bootstrapping::Configuration {

/// "... given this abstraction".
template <class T> class Implementor {
public:
    Implementor(IConfigurationRepository& repository, Engine::TypeId composer)
        : repository(repository)
        , composer(composer)
    {
    }

    /// Throws for an abstract class.
    template <std::derived_from<T> TImplementation> void UseImplementor() const
    {
        if (std::is_abstract_v<TImplementation>) {
            throw std::invalid_argument("Type " + Engine::TypeName(typeid(TImplementation))
                + " cannot be abstract. Please provide the type of an implementation");
        }
        repository.AddConfiguration(ImplementationConfiguration{composer, typeid(T), typeid(TImplementation)});
    }

private:
    IConfigurationRepository& repository;
    const Engine::TypeId composer;
};

/// "... given this type".
template <class T> class Value {
public:
    Value(IConfigurationRepository& repository, Engine::TypeId composer)
        : repository(repository)
        , composer(composer)
    {
    }

    /// One for each parameter of the type, in their order: services as `Ref`, all else as it is. For one that is none,
    /// the bootstrapper looks as usual.
    template <class... Values> void UseValue(const Values&... values) const
    {
        (repository.AddConfiguration(ValueConfiguration{composer, typeid(T), Boxed(values)}), ...);
    }

private:
    template <class Given> static Ref<T> Boxed(const Given& value)
    {
        if constexpr (std::convertible_to<Given, Ref<T>>)
            return value;
        else
            return MakeRef<T>(value);
    }

    IConfigurationRepository& repository;
    const Engine::TypeId composer;
};

/// "For this composer ...".
template <class TComposer> class ComposerResolverConfiguration {
public:
    explicit ComposerResolverConfiguration(IConfigurationRepository& repository)
        : repository(repository)
    {
    }

    /// Throws for a class that isn't abstract.
    template <class TAbstraction> Implementor<TAbstraction> GivenAbstraction() const
    {
        if (!std::is_abstract_v<TAbstraction>) {
            throw std::invalid_argument("Type " + Engine::TypeName(typeid(TAbstraction))
                + " is not abstract. Please provide a abstract type or an interface type as an abstraction");
        }
        return {repository, typeid(TComposer)};
    }
    template <class T> Value<T> GivenType() const { return {repository, typeid(TComposer)}; }

private:
    IConfigurationRepository& repository;
};

/// Says, before the boot, what single composers get:
///
///     configuration.ForComposer<Kitchen>().GivenAbstraction<IOven>().UseImplementor<GasOven>();
///     configuration.ForComposer<Kitchen>().GivenType<int32_t>().UseValue(180, 220);
class IInjectionConfiguration {
public:
    virtual ~IInjectionConfiguration() = default;

    template <class TComposer> ComposerResolverConfiguration<TComposer> ForComposer()
    {
        return ComposerResolverConfiguration<TComposer>(Repository());
    }

private:
    virtual IConfigurationRepository& Repository() = 0;
};

class InjectionConfiguration final : public IInjectionConfiguration {
public:
    explicit InjectionConfiguration(Ref<IConfigurationRepository> configurationRepository)
        : configurationRepository(std::move(configurationRepository))
    {
    }

private:
    IConfigurationRepository& Repository() override { return *configurationRepository; }

    const Ref<IConfigurationRepository> configurationRepository;
};

} // namespace KorvaneModules::Bootstrapping::Configuration
