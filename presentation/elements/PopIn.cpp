/*
 * Builds two short scale animations from curves, one for an object that appears and one for an
 * object that should be noticed. The first runs on the component's own fiber, which `Disabled`
 * ends; the second is only returned, for the caller to run.
 */
#include "presentation/elements/PopIn.h"

#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"

namespace Client::UI {

using Engine::Curve;

namespace {

constexpr float PopSeconds = 0.25f;
constexpr float PulseSeconds = 0.25f;
constexpr Vector3 Tiny = {0.001f, 0.001f, 0.001f}; // A rectangle of no size has no inverse.

} // namespace

void PopIn::Enabled()
{
    // Done before the delay, or the object would stand there in full size until its turn.
    GetTransform().SetLocalScale(Tiny);
    const Curve overshoot({{0.0f, 0.0f, 0.0f, 3.5f}, {0.6f, 1.2f}, {1.0f, 1.0f}});
    fiber.Start(FiberHelper::RunDelayed(
        delay, FiberAnimation::ScaleTransform(GetTransform(), Tiny, Vector3::One, overshoot, PopSeconds)));
}

void PopIn::Describe(TypeDescription<PopIn>& type)
{
    type.Is<Component>().Stored<&PopIn::delay>("delay");
}

Fibers::Routine Pulse(Handle<Transform> transform, float largestScale)
{
    // Ends at 0, which is scale 1 again. With a `largestScale` of 1.3 the peak of 1.3 comes after
    // 0.3 * 0.25 = 0.075 seconds.
    const Curve thereAndBack({{0.0f, 0.0f, 0.0f, 5.0f}, {0.3f, 1.0f}, {1.0f, 0.0f}});
    return FiberAnimation::ScaleTransform(
        transform, Vector3::One, Vector3::One * largestScale, thereAndBack, PulseSeconds);
}

} // namespace Client::UI
