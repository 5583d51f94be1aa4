/*
 * Declares the function that registers the bundle types with a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterBundleTypes(Engine::TypeModule& module);
