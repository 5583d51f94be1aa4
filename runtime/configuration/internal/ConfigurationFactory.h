#pragma once

#include "runtime/configuration/ConfigurationEvents.h"
#include "runtime/configuration/internal/ConfigurationData.h"

namespace KorvaneModules::Configuration {

/// One instance of every configuration class.
using ConfigurationTypeMap = OrderedMap<Engine::TypeId, Engine::AnyRef>;

struct ConfigurationMapResult {
    Configuration::ConfigurationTypeMap ConfigurationTypeMap;
    std::vector<ConfigurationConflict> Conflicts;
    /// What was mended, a line for each slip.
    std::vector<std::string> Slips;
};

/// Makes the instances of the configuration classes.
class ConfigurationFactory {
public:
    explicit ConfigurationFactory(std::vector<ConfigurationModule> configurationModules);

    /// What can't be read from `data` comes from `fallbackData`; when it can't be read there either, that error leaves.
    /// Each module is mended where its class knows how.
    ConfigurationMapResult GenerateInstances(
        const ConfigurationData& data, const ConfigurationData& fallbackData) const;

private:
    const std::vector<ConfigurationModule> configurationModules;
};

} // namespace KorvaneModules::Configuration
