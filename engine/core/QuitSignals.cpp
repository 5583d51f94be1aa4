#include "engine/core/QuitSignals.h"

#include <atomic>

namespace Engine {

namespace {

constexpr int SignalsThatAsk = 2;

std::atomic<int> arrived = 0;
static_assert(std::atomic<int>::is_always_lock_free); // A signal handler must not wait.

void OnSignal(int number)
{
    if (++arrived <= SignalsThatAsk)
        return;
    std::signal(number, SIG_DFL);
    std::raise(number); // Takes effect when this handler has returned.
}

} // namespace

QuitSignals::QuitSignals()
{
    arrived = 0;
    struct sigaction action{};
    action.sa_handler = OnSignal;
    sigaction(SIGTERM, &action, &terminate);
    sigaction(SIGINT, &action, &interrupt);
    sigaction(SIGHUP, &action, &hangUp);
}

QuitSignals::~QuitSignals()
{
    sigaction(SIGTERM, &terminate, nullptr);
    sigaction(SIGINT, &interrupt, nullptr);
    sigaction(SIGHUP, &hangUp, nullptr);
    arrived = 0;
}

bool QuitSignals::HaveArrived()
{
    return arrived != 0;
}

} // namespace Engine
