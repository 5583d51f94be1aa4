/*
 * Describes the animation components to the type system, and ties an animator to the object it
 * sits on.
 */
#include "presentation/animations/SceneObjectAnimation.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::SceneObjectAnimations {

void SceneObjectAnimation::Describe(TypeDescription<SceneObjectAnimation>& type)
{
    type.Is<Component, ISceneObjectAnimation>();
}

Handle<SceneObject> SceneObjectAnimator::Target() const
{
    return GetSceneObject();
}

void SceneObjectAnimator::Describe(TypeDescription<SceneObjectAnimator>& type)
{
    // May be left out of a template, so `Animation` can give none, which a player's `Play`
    // ignores.
    type.Is<Component, ISceneObjectAnimator>().Stored<&SceneObjectAnimator::animation>("animation", Engine::Optional);
}

} // namespace KorvaneModules::SceneObjectAnimations
