#pragma once

#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/json/JsonValue.h"

#include <string>
#include <vector>

namespace KorvaneModules::Configuration {

/// What would become of a document that is published, on a device that has the shipped one.
struct CheckedConfiguration {
    /// A line for each thing that the game doesn't know, can't read or mends.
    std::vector<std::string> Faults;
    /// The modules as the game would read them, for checks that need several of them, or content.
    Ref<IConfigurationRepositoryGetter> Modules;
};

CheckedConfiguration CheckConfiguration(const JsonTable& document);

} // namespace KorvaneModules::Configuration
