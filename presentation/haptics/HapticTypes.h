/*
 * Declares the function that registers the haptic types with a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterHapticTypes(Engine::TypeModule& module);
