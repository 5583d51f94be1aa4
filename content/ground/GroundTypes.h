/*
 * Declares the function that adds the ground's types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterGroundTypes(Engine::TypeModule& module);
