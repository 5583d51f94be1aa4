/*
 * Declares the one call that registers the external analytics types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::ExternalAnalytics {

void RegisterExternalAnalyticsTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::ExternalAnalytics
