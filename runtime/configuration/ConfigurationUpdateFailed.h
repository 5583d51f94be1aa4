#pragma once

#include "runtime/configuration/ConfigurationEvents.h"

#include <map>

namespace KorvaneModules::Configuration {

/// The classes of an update that could not be read, each with its error. The game reports `ConfigurationConflicts`.
struct ConfigurationUpdateFailed {
    std::map<Engine::TypeId, ConfigurationDeserializeException> deserializationFailingTypes;
};

} // namespace KorvaneModules::Configuration
