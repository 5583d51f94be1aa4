/*
 * Declares the lifecycle registration; the forward declaration spares includers TypeModule's
 * header.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterLifeCycleTypes(Engine::TypeModule& module);
