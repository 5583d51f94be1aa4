/*
 * Declares the function that adds the dialog types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::SharedViewControllers {

void RegisterDialogTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::SharedViewControllers
