/*
 * Posts actions to the main thread and drops those that outlive their dispatcher.
 */
#include "analytics/transport/MainThreadDispatcher.h"

#include "engine/core/MainThread.h"

MainThreadDispatcher::MainThreadDispatcher()
    : mainThreadId(Engine::MainThread::CurrentThreadId())
{
}

bool MainThreadDispatcher::IsOnMainThread() const
{
    return Engine::MainThread::CurrentThreadId() == mainThreadId;
}

void MainThreadDispatcher::Enqueue(std::function<void()> action) const
{
    // The weak pointer is checked on the main thread, where the dispatcher also ends, so it can't
    // die between check and call.
    Engine::MainThread::Post([life = std::weak_ptr(life), action = std::move(action)] {
        if (action && !life.expired())
            action();
    });
}
