/*
 * Declares the funnel's type registration; a forward declaration suffices for the reference.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterFunnelTypes(Engine::TypeModule& module);
