/*
 * Registers the transport types with the engine's module: the analytics and crash systems, and the
 * records whose Describe methods give the JSON names for stored and sent event counts.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/transport/CrashesClientSystem.h"
#include "analytics/transport/KorvaneAnalyticsSystemBuilder.h"
#include "analytics/transport/internal/EventCountRecords.h"
#include "engine/types/TypeModule.h"

void RegisterAnalyticsTransportTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::Analytics;
    using namespace KorvaneModules::Analytics::EventVerification;
    module.Add<KorvaneAnalyticsSystem, KorvaneAnalyticsSystemBuilder, Client::Crashes::CrashesClientSystem>();
    module.Add<EventCount, EventCountPackage, StoredEvents, StoredPackages>();
}
