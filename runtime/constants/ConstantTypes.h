/*
 * Declares the registration of the constant types; a forward declaration of TypeModule is enough
 * for a reference parameter.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterConstantTypes(Engine::TypeModule& module);
