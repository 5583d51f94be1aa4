#pragma once

#include "analytics/external/AttributionSystemComposer.h"

#include <stdexcept>

namespace KorvaneModules::Attribution {

class AttributionConfigurationException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class AttributionConfigValidator {
public:
    /// Throws without settings or key. A wrong app id throws in a build for the store, and is a warning in others.
    static void Validate(const Ref<AttributionConfig>& config, bool isStore = true);
};

/// Gets the SDK's messages, and writes them to the log.
class AttributionConversionListener final : public Component {
public:
    void OnConversionDataSuccess(const std::string& data);
    void OnConversionDataFail(const std::string& error);
    void OnAppOpenAttribution(const std::string& data);
    void OnAppOpenAttributionFailure(const std::string& error);

    static void Describe(TypeDescription<AttributionConversionListener>& type);
};

class AttributionInitializer {
public:
    /// Validates the settings.
    explicit AttributionInitializer(Ref<AttributionConfig> config);

    void Initialize();
    void CreateSdkListener();
    /// With fixed consent: the game doesn't ask the player for one.
    void InitializeSDK() const;

private:
    const Ref<AttributionConfig> config;
    Handle<SceneObject> listener;
};

} // namespace KorvaneModules::Attribution
