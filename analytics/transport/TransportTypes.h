/*
 * Declares the one call that registers the analytics transport types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterAnalyticsTransportTypes(Engine::TypeModule& module);
