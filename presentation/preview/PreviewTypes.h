/*
 * Declares the function that adds the hint types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::UI {

void RegisterPreviewTypes(Engine::TypeModule& module);

} // namespace Client::UI
