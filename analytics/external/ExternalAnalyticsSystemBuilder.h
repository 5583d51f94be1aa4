/*
 * Declares the external analytics system and its builder: Build fills the system's single field,
 * which Describe offers to others.
 */
#pragma once

#include "analytics/external/IExternalAnalytics.h"
#include "composition/ISystemBuilder.h"

namespace KorvaneModules::ExternalAnalytics {

struct ExternalAnalyticsSystem final : Foundation::ISystem {
    Ref<IExternalAnalytics> externalAnalytics;

    static void Describe(TypeDescription<ExternalAnalyticsSystem>& type);
};

class ExternalAnalyticsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    // Must match what Build creates, as its return type names only the base.
    Engine::TypeId GetSystemType() const override { return typeid(ExternalAnalyticsSystem); }

    static void Describe(TypeDescription<ExternalAnalyticsSystemBuilder>& type);
};

} // namespace KorvaneModules::ExternalAnalytics
