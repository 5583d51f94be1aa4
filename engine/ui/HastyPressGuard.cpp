/*
 * Holds back presses on an object and all below it for a time after Restart. Update counts the
 * rest down in `left`, and LetsPress asks each guard on the way up.
 */
#include "engine/ui/HastyPressGuard.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

constexpr double LongestFrame = 0.1; // seconds

} // namespace

bool HastyPressGuard::LetsPress(const SceneObject& pressed)
{
    for (const SceneObject* object = &pressed; object; object = object->Parent()) {
        const auto* const guard = Working<HastyPressGuard>(*object);
        if (guard && guard->left > 0.0)
            return false;
    }
    return true;
}

void HastyPressGuard::Restart(double secondsUntilItStands)
{
    left = secondsUntilItStands + StandingSeconds;
    // Keeps the time before the restart from being taken off at the next Update.
    lastFrameAt = Clock::RealTime();
}

void HastyPressGuard::Update()
{
    const double now = Clock::RealTime();
    // A frame that hangs for 2 seconds takes off only 0.1, so a stall can't use up the waiting
    // time.
    left -= std::min(now - std::exchange(lastFrameAt, now), LongestFrame);
}

void HastyPressGuard::Describe(TypeDescription<HastyPressGuard>& type)
{
    type.Is<Component>();
}

} // namespace Engine
