#include "level/collection/EatenElementsDeathAnimator.h"

#include "engine/scene/SceneObject.h"
#include "fibers/FiberHelper.h"
#include "level/world/Element.h"

namespace Client {

namespace {

constexpr float FallTime = 1.0f; // seconds that an eaten element is still seen

Fibers::Routine Disappear(Handle<KorvaneModules::Quarlow::Element> element, const PhysicalElementEater* eater)
{
    co_yield FiberHelper::Wait(FallTime);
    if (element && !eater->IsWatching(*element)) // The pool may have handed it out again.
        element->GetSceneObject().SetActive(false);
}

} // namespace

EatenElementsDeathAnimator::EatenElementsDeathAnimator(PhysicalElementEater& eater)
{
    elementEaten = eater.ElementEaten().Subscribe(
        [this, &eater](KorvaneModules::Quarlow::Element& element) { fiberRunner.Run(Disappear(element, &eater)); });
}

} // namespace Client
