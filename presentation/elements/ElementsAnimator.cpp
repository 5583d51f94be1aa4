/*
 * Starts an element's coming or going either on the animator's own fiber, which `Update` steps, or
 * as a routine for a fiber of the caller. Both ways pass through `RunWhileItLives`, which ties the
 * routine to the life of the animation. The two directions share the one fiber, so whichever
 * starts first keeps the other out until it has ended.
 */
#include "presentation/elements/ElementsAnimator.h"

#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"

namespace ViewElements {

using Engine::Handle;
using Engine::TypeDescription;
using Fibers::Routine;

namespace {

/// The routine is a method of the animation, which may go with its view at any wait.
Routine RunWhileItLives(Handle<BaseElementAnimation> animation, Routine (BaseElementAnimation::*animate)())
{
    // Without an animation the body ends with no wait, so a caller that waits for such an element
    // goes straight on. The condition holds its own copy of the handle and can be asked at any
    // later step.
    if (Routine code = animation ? (*animation.*animate)() : nullptr)
        co_yield FiberHelper::RunWhile(std::move(code), [animation] { return static_cast<bool>(animation); });
}

} // namespace

void BaseElementAnimation::Describe(TypeDescription<BaseElementAnimation>& type)
{
    type.Is<Component>().Stored<&BaseElementAnimation::duration>("duration");
}

void ElementsAnimator::AnimateIn()
{
    if (fiber.IsTerminated())
        fiber.Start(RunAnimateIn());
}

void ElementsAnimator::AnimateOut()
{
    // A request that comes too early is dropped, not queued: `AnimateOut` halfway through
    // `AnimateIn` leaves the element to finish coming in, and it stays in.
    if (fiber.IsTerminated())
        fiber.Start(RunAnimateOut());
}

Routine ElementsAnimator::RunAnimateIn() const
{
    return RunWhileItLives(elementAnimation, &BaseElementAnimation::AnimateIn);
}

Routine ElementsAnimator::RunAnimateOut() const
{
    return RunWhileItLives(elementAnimation, &BaseElementAnimation::AnimateOut);
}

void ElementsAnimator::Describe(TypeDescription<ElementsAnimator>& type)
{
    type.Is<Component>()
        .Stored<&ElementsAnimator::elementId>("elementId", ElementIdAttribute{})
        .Stored<&ElementsAnimator::elementAnimation>("elementAnimation");
}

void ElementsPivot::Describe(TypeDescription<ElementsPivot>& type)
{
    type.Is<Component>()
        .Stored<&ElementsPivot::elementId>("elementId", ElementIdAttribute{})
        .Stored<&ElementsPivot::pivot>("pivot");
}

} // namespace ViewElements
