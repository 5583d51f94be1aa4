/*
 * Declares the function that adds the component tutorials' types to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client {

void RegisterComponentTutorialTypes(Engine::TypeModule& module);

} // namespace Client
