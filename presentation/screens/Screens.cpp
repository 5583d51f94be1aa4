/*
 * Swaps the current screen, either at once or between the two halves of a transition, and raises
 * the events around the swap.
 */
#include "presentation/screens/Screens.h"

#include "engine/core/Log.h"

namespace ScreenManagement {

using Engine::Ref;

void Screens::SetDefaultTransition(Ref<IScreenTransition> transition)
{
    defaultTransition = std::move(transition);
}

void Screens::Change(Ref<IScreen> screen)
{
    const TransitionInfo change{current, std::move(screen)};
    if (change.from)
        change.from->Exited();
    changing.Raise(change);
    // Follows the event, whose handlers still find the old screen here, and precedes `Entered`, in
    // which the new screen finds itself.
    current = change.to;
    if (change.to)
        change.to->Entered();
}

Fibers::Routine Screens::ChangeWithTransition(Ref<IScreen> screen, Ref<IScreenTransition> transition)
{
    if (!transition)
        transition = defaultTransition;
    if (transition) {
        co_yield transition->In();
    } else {
        Engine::Log::Error(
            "No default IScreenTransition configured. Are you missing a call to Screens.SetDefaultTransition() ?");
        co_yield Fibers::NextFrame;
    }

    // Taken before `Change` overwrites `current`, or the old screen would be lost to `changed`.
    const TransitionInfo change{current, screen};
    Change(screen);

    if (transition)
        co_yield transition->Out();
    else
        co_yield Fibers::NextFrame;
    changed.Raise(change);
}

} // namespace ScreenManagement
