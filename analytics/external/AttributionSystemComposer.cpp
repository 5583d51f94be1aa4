/*
 * Connects external analytics with the attribution SDK. The constructor does it all, from one
 * AttributionConfig: it registers the listener, starts the SDK and hands the config to the console
 * commands.
 */
#include "analytics/external/AttributionSystemComposer.h"

#include "analytics/external/internal/AttributionConsoleCommands.h"
#include "analytics/external/internal/AttributionExternalAnalytics.h"
#include "analytics/external/internal/AttributionInitializer.h"
#include "engine/types/TypeDescription.h"

AttributionSystemComposer::AttributionSystemComposer(
    const Engine::Ref<KorvaneModules::ExternalAnalytics::IExternalAnalytics>& externalAnalytics,
    const Engine::Ref<AttributionConfig>& config)
{
    using namespace KorvaneModules::Attribution;
    externalAnalytics->RegisterListener(Engine::MakeRef<AttributionExternalAnalytics>(config));
    AttributionInitializer(config).Initialize();
    // Comes last, so if Initialize throws, the console isn't given this config.
    AttributionConsoleCommands::SetConfig(config);
}

void AttributionSystemComposer::Describe(Engine::TypeDescription<AttributionSystemComposer>& type)
{
    // Types and names follow the order of the constructor's parameters.
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<KorvaneModules::ExternalAnalytics::IExternalAnalytics, AttributionConfig>("externalAnalytics", "config");
}
