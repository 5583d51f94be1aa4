#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

namespace KorvaneModules::KorvaneCloud::TargetingParameters {

class ITargetingParametersProvider {
public:
    virtual ~ITargetingParametersProvider() = default;
    virtual JsonTable GetAdditionalTargetingParameters() = 0;
};

/// By what the web service decides which configuration and which bundles a device gets.
class ITargetingParametersHandler {
public:
    virtual ~ITargetingParametersHandler() = default;

    virtual void RegisterTargetingParametersProvider(Ref<ITargetingParametersProvider> targetingParametersProvider) = 0;
    /// As they are now. Throws when two providers have one key.
    virtual JsonTable GetTargetingParameters() = 0;
};

} // namespace KorvaneModules::KorvaneCloud::TargetingParameters
