/*
 * Declares a composer that turns a configuration value into the settings object that others
 * receive, with the JSON shape kept apart in a nested type.
 */
#pragma once

#include "analytics/transport/KorvaneAnalyticsSettings.h"
#include "composition/ISystemComposer.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

namespace KorvaneModules::KorvaneAnalyticsConfiguration {

/// Reads the tuning of analytics, once: a download counts from the next start.
class KorvaneAnalyticsConfigurationSystemComposer final : public SystemComposition::ISystemComposer {
public:
    struct Configuration {
        int32_t SendToStagingModulo = 0;

        static void Describe(TypeDescription<Configuration>& type);
    };

    explicit KorvaneAnalyticsConfigurationSystemComposer(
        const Ref<KorvaneModules::Configuration::IConfigurationGetterFactory>& configurationGetterFactory);

    // Made before the constructor's body fills it, so it isn't null once the composer exists.
    Ref<Analytics::KorvaneAnalyticsConfiguration> korvaneAnalyticsConfiguration;

    static void Describe(TypeDescription<KorvaneAnalyticsConfigurationSystemComposer>& type);
};

} // namespace KorvaneModules::KorvaneAnalyticsConfiguration
