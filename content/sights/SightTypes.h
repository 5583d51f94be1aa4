/*
 * Declares the function that adds the sights' types to a given module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterSightTypes(Engine::TypeModule& module);
