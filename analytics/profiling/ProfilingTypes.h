/*
 * Declares the call that registers the profiling types with a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterProfilingTypes(Engine::TypeModule& module);
