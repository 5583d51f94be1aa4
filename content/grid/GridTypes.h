/*
 * Declares the registration function; the forward declaration spares includers the module's
 * header.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterGridTypes(Engine::TypeModule& module);
