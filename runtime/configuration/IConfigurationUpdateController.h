#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

namespace KorvaneModules::Configuration {

/// Changes the stored configuration.
class IConfigurationUpdateController {
public:
    virtual ~IConfigurationUpdateController() = default;

    /// Takes over the modules of a downloaded document; all others stay. One that can't be read is logged and changes
    /// nothing.
    virtual void Update(const JsonTable& rawConfiguration) = 0;
    /// Forgets what was stored: the next start and the next download go on from the shipped configuration.
    virtual void ResetRepository() = 0;

    static void Describe(TypeDescription<IConfigurationUpdateController>&) { }
};

} // namespace KorvaneModules::Configuration
