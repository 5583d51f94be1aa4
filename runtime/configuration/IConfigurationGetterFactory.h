#pragma once

#include "runtime/configuration/IConfigurationRepository.h"

namespace KorvaneModules::PuzzleGames::Configuration {

/// Hands out one configuration class. Ask each time a value is needed: a download may replace the instance at any
/// moment. Who holds one keeps it alive.
template <class T> class IConfigGetter {
public:
    virtual ~IConfigGetter() = default;
    /// None for a class that is no module.
    virtual Ref<T> Get() const = 0;
};

template <class T> class ConfigGetter final : public IConfigGetter<T> {
public:
    explicit ConfigGetter(Ref<::KorvaneModules::Configuration::IConfigurationRepositoryGetter> repositoryGetter)
        : repositoryGetter(std::move(repositoryGetter))
    {
    }
    Ref<T> Get() const override { return repositoryGetter->template GetConfig<T>(); }

private:
    const Ref<::KorvaneModules::Configuration::IConfigurationRepositoryGetter> repositoryGetter;
};

} // namespace KorvaneModules::PuzzleGames::Configuration

namespace KorvaneModules::Configuration {

/// Makes getters: systems take this in their constructor and keep a getter for each class that they read.
class IConfigurationGetterFactory {
public:
    virtual ~IConfigurationGetterFactory() = default;

    template <class T> Ref<PuzzleGames::Configuration::IConfigGetter<T>> GetConfiguration() const
    {
        return MakeRef<PuzzleGames::Configuration::ConfigGetter<T>>(RepositoryGetter());
    }

    static void Describe(TypeDescription<IConfigurationGetterFactory>&) { }

protected:
    virtual Ref<IConfigurationRepositoryGetter> RepositoryGetter() const = 0;
};

} // namespace KorvaneModules::Configuration
