/*
 * Declares the registration of the content loader's types, needing only the module's name.
 */
#pragma once

namespace Engine {
class TypeModule;
}

void RegisterContentLoaderTypes(Engine::TypeModule& module);
