/*
 * Places its object between two others on every late update, by progress values set from outside.
 * Both ends are read anew each time, so it follows them when they move.
 */
#include "meta/mainflow/TimelineAnimationLerper.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void TimelineAnimationLerper::LateUpdate()
{
    // The end is optional, and without it the object stays put.
    if (!startTransform || !endTransform)
        return;
    const Vector3 start = startTransform->Position();
    const Vector3 end = endTransform->Position();
    // From x 2 to 6, a progress of 0.25 gives 3. Depth stays the object's own.
    GetTransform().SetPosition({Engine::Lerp(start.x, end.x, xLerpProgress),
        Engine::Lerp(start.y, end.y, yLerpProgress), GetTransform().Position().z});
}

void TimelineAnimationLerper::Describe(TypeDescription<TimelineAnimationLerper>& type)
{
    type.Is<Component>()
        .Stored<&TimelineAnimationLerper::xLerpProgress>("xLerpProgress")
        .Stored<&TimelineAnimationLerper::yLerpProgress>("yLerpProgress")
        .Stored<&TimelineAnimationLerper::startTransform>("startTransform")
        .Stored<&TimelineAnimationLerper::endTransform>("endTransform", Engine::Optional);
}

} // namespace Client
