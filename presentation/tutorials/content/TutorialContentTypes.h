/*
 * Declares the function that adds the view tutorials' content types to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client {

void RegisterTutorialContentTypes(Engine::TypeModule& module);

} // namespace Client
