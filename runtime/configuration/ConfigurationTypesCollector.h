#pragma once

#include "runtime/configuration/ConfigurationEvents.h"

namespace KorvaneModules::Configuration {

/// Finds the classes that are marked with `Korvane::ConfigProviderAttribute`.
class ConfigurationTypesCollector {
public:
    static std::vector<ConfigurationModule> Collect();
};

} // namespace KorvaneModules::Configuration
