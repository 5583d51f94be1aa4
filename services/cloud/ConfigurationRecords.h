#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <optional>

namespace KorvaneModules::KorvaneCloud::Api {

struct ConfigurationGetParameters {
    /// Of the configuration that the device has.
    int32_t Version = 0;
    JsonTable TargetingParameters;

    static void Describe(TypeDescription<ConfigurationGetParameters>& type);
};

struct ConfigurationGetModifiedResult {
    /// None when the device has the latest one.
    std::optional<JsonTable> Configuration;

    static void Describe(TypeDescription<ConfigurationGetModifiedResult>& type);
};

} // namespace KorvaneModules::KorvaneCloud::Api
