#pragma once

#include "runtime/json/JsonValue.h"

#include <optional>

namespace KorvaneModules::Configuration {

/// The configuration that the game ships with.
class EmbeddedConfigurationRuntimeGetter {
public:
    static constexpr const char* ResourcePath = "Configuration/configuration";

    /// Read once. Throws when there is none.
    const JsonTable& Get();

private:
    std::optional<JsonTable> defaultConfiguration;
};

} // namespace KorvaneModules::Configuration
