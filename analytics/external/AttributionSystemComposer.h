#pragma once

#include "analytics/external/IExternalAnalytics.h"
#include "composition/ISystemComposer.h"
#include "engine/device/AttributionSdk.h"

struct AttributionConfig {
    /// Never logged.
    std::string DevKey;
    /// The store's, with "id" in front.
    std::string AppId;
    Engine::MediationNetwork MediationNetwork = Engine::MediationNetwork::DirectMonetization;
    bool IsDebug = false;
};

/// Starts the attribution SDK, and passes the external events on to it. Throws when the settings can't be right.
class AttributionSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    AttributionSystemComposer(
        const Engine::Ref<KorvaneModules::ExternalAnalytics::IExternalAnalytics>& externalAnalytics,
        const Engine::Ref<AttributionConfig>& config);

    static void Describe(Engine::TypeDescription<AttributionSystemComposer>& type);
};
