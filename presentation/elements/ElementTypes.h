/*
 * Declares the one call that is handed a type module to take in the interface's element types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::UI {

void RegisterInterfaceElementTypes(Engine::TypeModule& module);

} // namespace Client::UI
