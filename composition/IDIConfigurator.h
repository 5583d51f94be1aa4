#pragma once

namespace KorvaneModules::DI {

class IDIConfiguration;

/// Adds a package's own bindings.
class IDIConfigurator {
public:
    virtual ~IDIConfigurator() = default;
    virtual void Configure(IDIConfiguration& configuration) = 0;
};

} // namespace KorvaneModules::DI
