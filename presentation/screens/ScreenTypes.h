/*
 * Declares the one function that registers the screen types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterScreenTypes(Engine::TypeModule& module);
