/*
 * Declares the function that adds the configuration types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterConfigurationTypes(Engine::TypeModule& module);
