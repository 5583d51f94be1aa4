/*
 * Declares the function that adds the tutorial types to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::ViewTutorials {

void RegisterViewTutorialTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::ViewTutorials
