/*
 * Declares the one call that adds the prop types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterPropTypes(Engine::TypeModule& module);
