#pragma once

#include "composition/IDIConfiguration.h"

namespace KorvaneModules::DI {

class ConfigurationQuery;

/// Fills the container's store of bindings.
class DIConfiguration final : public IDIConfiguration {
public:
    explicit DIConfiguration(ConfigurationQuery& configurationQuery)
        : configurationQuery(configurationQuery)
    {
    }

    using IDIConfiguration::For;
    ForClause For(TypeId consumer) override;
    ForClause ForAll() override;
    using IDIConfiguration::ResolveDependantSystemsWhenResolving;
    void ResolveDependantSystemsWhenResolving(TypeId type) override;

private:
    ConfigurationQuery& configurationQuery;
};

} // namespace KorvaneModules::DI
