/*
 * Switches an eaten element off once it has had time to fall out of sight. Each `ElementEaten`
 * starts a routine of its own, so several elements can be waiting at once.
 */
#include "level/hole/EatenElementsDeathAnimator.h"

#include "engine/scene/SceneObject.h"
#include "fibers/FiberHelper.h"
#include "level/world/Element.h"

namespace Client {

namespace {

constexpr float FallTime = 1.0f; // seconds that an eaten element is still seen

Fibers::Routine Disappear(Handle<KorvaneModules::Quarlow::Element> element)
{
    co_yield FiberHelper::Wait(FallTime);
    // The element may have been destroyed during the wait.
    if (element)
        element->GetSceneObject().SetActive(false);
}

} // namespace

EatenElementsDeathAnimator::EatenElementsDeathAnimator(PhysicalElementEater& eater)
{
    elementEaten = eater.ElementEaten().Subscribe(
        [this](KorvaneModules::Quarlow::Element& element) { fiberRunner.Run(Disappear(element)); });
}

} // namespace Client
