/*
 * Passes the screen from one owner to the next, at once or between the two halves of a transition.
 */
#include "presentation/screens/FullScreenOwners.h"

#include "engine/core/Log.h"
#include "fibers/FiberHelper.h"

namespace Client::ScreenManagement {

void FullScreenOwners::Change(Ref<IFullScreenOwner> owner)
{
    const TransitionInfo change{current, std::move(owner)};
    if (change.from)
        change.from->Exited();
    // Listeners hear of the change after the old owner's exit and before the new one's entry,
    // while `current` is still the old one.
    changing.Raise(change);
    current = change.to;
    if (change.to)
        change.to->Entered();
}

Fibers::Routine FullScreenOwners::ChangeWithTransition(Ref<IFullScreenOwner> owner, Ref<IScreenTransition> transition)
{
    if (!transition)
        transition = defaultTransition;
    if (!transition) {
        Engine::Log::Error("No default IScreenTransition configured. Are you missing a call to "
                           "FullScreenOwners.SetDefaultTransition() ?");
    }
    // Without a transition, the change still happens, with one frame's wait before and after it.
    co_yield transition ? transition->In() : FiberHelper::WaitForFrames(1);
    Change(owner);
    co_yield transition ? transition->Out() : FiberHelper::WaitForFrames(1);
}

} // namespace Client::ScreenManagement
