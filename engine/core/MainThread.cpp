/*
 * Carries actions from any thread to the main one: they wait in a locked queue until they are
 * taken out one by one and run in the order of posting. The thread that first touches the queue
 * counts as the main one until a restart puts its caller in that place.
 */
#include "engine/core/MainThread.h"

#include "engine/core/Guard.h"
#include "engine/core/Mutex.h"

#include <atomic>
#include <deque>
#include <stdexcept>
#include <string>
#include <thread>

namespace Engine {

namespace {

struct Queue {
    Mutex mutex;
    std::deque<std::function<void()>> actions QUARLOW_GUARDED_BY(mutex);
    std::atomic<std::thread::id> mainThread = std::this_thread::get_id();
};

Queue& TheQueue()
{
    static Queue* const queue = new Queue; // Workers may still post while the process ends.
    return *queue;
}

// The lock is released before the caller runs the action, so an action may post another, which the
// same round still runs. An empty function ends the round.
std::function<void()> Take(Queue& queue)
{
    const Lock lock(queue.mutex);
    if (queue.actions.empty())
        return nullptr;
    std::function<void()> action = std::move(queue.actions.front());
    queue.actions.pop_front();
    return action;
}

} // namespace

void MainThread::Post(std::function<void()> action)
{
    Queue& queue = TheQueue();
    const Lock lock(queue.mutex);
    queue.actions.push_back(std::move(action));
}

bool MainThread::IsCurrent()
{
    return TheQueue().mainThread == std::this_thread::get_id();
}

void MainThread::Require(const char* what)
{
    if (QUARLOW_DEVELOPMENT && !IsCurrent())
        throw std::logic_error(std::string("Only the main thread may use ") + what);
}

int MainThread::CurrentThreadId()
{
    static std::atomic<int> last = 0;
    thread_local const int id = ++last;
    return id;
}

void MainThread::RunPosted()
{
    while (const std::function<void()> action = Take(TheQueue()))
        Guard::Run(action);
}

void MainThread::Restart()
{
    Queue& queue = TheQueue();
    queue.mainThread = std::this_thread::get_id();
    // Declared before the lock and so destroyed after it: what the dropped actions captured may
    // post while it goes.
    std::deque<std::function<void()>> dropped;
    const Lock lock(queue.mutex);
    dropped.swap(queue.actions);
}

} // namespace Engine
