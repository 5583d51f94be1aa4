#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterAnalyticsTypes();

// `RegisterAnalyticsTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterEventTypes(Engine::TypeModule& module);
void RegisterAnalyticsStateTypes(Engine::TypeModule& module);
void RegisterAnalyticsTransportTypes(Engine::TypeModule& module);
void RegisterProfilingTypes(Engine::TypeModule& module);
void RegisterTrackingTypes(Engine::TypeModule& module);
void RegisterFunnelTypes(Engine::TypeModule& module);

namespace KorvaneModules::CrashSdk {
void RegisterCrashTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::ExternalAnalytics {
void RegisterExternalAnalyticsTypes(Engine::TypeModule& module);
}
