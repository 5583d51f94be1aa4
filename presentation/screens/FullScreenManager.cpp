/*
 * Keeps a stack of screen owners and hands the screen from one to the next, either with a
 * transition and hooks or at once. The stack changes first and `top` follows later, between the
 * old owner's ScreenLost and the new one's ScreenAcquired. ScreenReady comes last.
 */
#include "presentation/screens/FullScreenManager.h"

#include "fibers/Fiber.h"

#include <algorithm>

namespace KorvaneModules::PuzzleGames::GameCore {

using Fibers::Routine;

namespace {

/// Holds the owner, which may be taken off the stack meanwhile.
Routine Acquire(Ref<IFullScreenOwner> owner)
{
    if (owner)
        co_yield owner->ScreenAcquired();
}

} // namespace

FullScreenManager::FullScreenManager(Ref<IFullScreenTransition> transition)
    : transition(std::move(transition))
{
}

Routine FullScreenManager::Push(Ref<IFullScreenOwner> owner)
{
    stack.push_back(owner);
    co_yield ChangeWithTransition(owner);
}

Routine FullScreenManager::Pop()
{
    if (!top)
        co_return;
    // Must come before LastOfStack, which then gives the owner below, or null when the stack is
    // empty.
    RemoveTopFromStack();
    co_yield ChangeWithTransition(LastOfStack());
}

void FullScreenManager::PushInstantly(Ref<IFullScreenOwner> owner)
{
    stack.push_back(owner);
    ChangeInstantly(std::move(owner));
}

void FullScreenManager::PopInstantly()
{
    if (!top)
        return;
    RemoveTopFromStack();
    ChangeInstantly(LastOfStack());
}

Routine FullScreenManager::ChangeToSameScreen()
{
    // The owner is both the old and the new one: it loses the screen and acquires it again, and
    // the stack stays as it is.
    co_yield ChangeWithTransition(top);
}

void FullScreenManager::PrepareStackWithoutNotifications(std::vector<Ref<IFullScreenOwner>> owners)
{
    stack = std::move(owners);
    top = LastOfStack();
}

void FullScreenManager::PrepareStackImmediately(std::vector<Ref<IFullScreenOwner>> owners)
{
    PrepareStackWithoutNotifications(std::move(owners));
    AcquireInstantly();
}

Routine FullScreenManager::ChangeWithTransition(Ref<IFullScreenOwner> next)
{
    // Taken before the first wait, so all three lists of hooks get the same pair, even after `top`
    // has changed.
    const ChangeInfo change = {top, next};
    co_yield preChange.InvokeAll(change);
    co_yield transition->TransitionOut();

    if (const Ref<IFullScreenOwner> previous = top) {
        previous->ScreenLost();
        if (previous == next) // What it has just destroyed is gone only with this frame.
            co_yield Fibers::NextFrame;
    }
    transition->FullyOut();
    top = next;
    co_yield midChange.InvokeAll(change);
    // With a null owner, as after popping the last one, this does nothing. The transition still
    // comes in and the hooks still run.
    co_yield Acquire(top);

    co_yield transition->TransitionIn();
    co_yield postChange.InvokeAll(change);
    if (const Ref<IFullScreenOwner> owner = top)
        owner->ScreenReady();
}

// Unlike ChangeWithTransition, it calls no hooks and doesn't play the transition; it just tells it
// that it is fully out.
void FullScreenManager::ChangeInstantly(Ref<IFullScreenOwner> next)
{
    if (const Ref<IFullScreenOwner> previous = top)
        previous->ScreenLost();
    transition->FullyOut();
    top = std::move(next);
    AcquireInstantly();
}

void FullScreenManager::AcquireInstantly() const
{
    const Ref<IFullScreenOwner> owner = top;
    if (!owner)
        return;
    // A manual fiber that is stepped to its end here, so ScreenAcquired is through before
    // ScreenReady, within this call.
    Fibers::Fiber instantFiber(Acquire(owner), Fibers::FiberBucket::Manual);
    instantFiber.StepUntilTerminated();
    owner->ScreenReady();
}

void FullScreenManager::RemoveTopFromStack()
{
    // Searches for `top` instead of taking the last entry: while a push is under way, the new
    // owner is already last and `top` is still the old one.
    if (const auto first = std::ranges::find(stack, top); first != stack.end())
        stack.erase(first);
}

} // namespace KorvaneModules::PuzzleGames::GameCore
