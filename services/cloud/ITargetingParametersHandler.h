#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

namespace KorvaneModules::KorvaneCloud::TargetingParameters {

/// By what the web service decides which configuration a device gets.
class ITargetingParametersHandler {
public:
    virtual ~ITargetingParametersHandler() = default;
    virtual JsonTable GetTargetingParameters() = 0;

    static void Describe(TypeDescription<ITargetingParametersHandler>&) { }
};

} // namespace KorvaneModules::KorvaneCloud::TargetingParameters
