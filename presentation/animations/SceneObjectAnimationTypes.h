/*
 * Declares the registration of the animation types with a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::SceneObjectAnimations {

void RegisterSceneObjectAnimationTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::SceneObjectAnimations
