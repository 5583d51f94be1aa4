/*
 * Hands the animation types, then the system together with its builder, to the type module it is
 * given.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/animations/SceneObjectAnimation.h"
#include "presentation/animations/SceneObjectAnimationsSystemBuilder.h"

namespace KorvaneModules::SceneObjectAnimations {

void RegisterSceneObjectAnimationTypes(Engine::TypeModule& module)
{
    module.Add<SceneObjectAnimation, SceneObjectAnimator>();
    module.Add<SceneObjectAnimationsSystem, SceneObjectAnimationsSystemBuilder>();
}

} // namespace KorvaneModules::SceneObjectAnimations
