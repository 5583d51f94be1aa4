/*
 * Declares the function that adds the analytics types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterEventTypes(Engine::TypeModule& module);
