#include "engine/core/QuitSignals.h"

#include <atomic>
#include <cerrno>
#include <ctime>
#include <optional>
#include <system_error>

namespace Engine {

namespace {

constexpr int SignalsThatAsk = 2;

std::atomic<int> arrived = 0;
std::atomic<bool> isAnswered = false;
static_assert(std::atomic<int>::is_always_lock_free); // A signal handler must not wait.

std::optional<timer_t> killer; // while a `QuitSignals` lives
itimerspec patienceLength;

void SetKiller(const itimerspec& length)
{
    timer_settime(*killer, 0, &length, nullptr);
}

void OnSignal(int number)
{
    const int count = ++arrived;
    if (count == 1)
        SetKiller(patienceLength);
    if (isAnswered) // Looked at last, as the main thread may be answering while this runs on another.
        SetKiller({});
    if (count <= SignalsThatAsk)
        return;
    std::signal(number, SIG_DFL);
    std::raise(number); // Takes effect when this handler has returned.
}

} // namespace

QuitSignals::QuitSignals(std::chrono::milliseconds patience)
{
    using namespace std::chrono_literals;
    arrived = 0;
    isAnswered = false;
    patienceLength = {{}, {patience / 1s, std::chrono::nanoseconds(patience % 1s).count()}};
    struct sigevent runningOut{};
    runningOut.sigev_notify = SIGEV_SIGNAL;
    runningOut.sigev_signo = SIGKILL;
    if (timer_create(CLOCK_MONOTONIC, &runningOut, &killer.emplace()) != 0)
        throw std::system_error(errno, std::generic_category(), "The system gives no timer");

    struct sigaction action{};
    action.sa_handler = OnSignal;
    sigaction(SIGTERM, &action, &terminate);
    sigaction(SIGINT, &action, &interrupt);
    sigaction(SIGHUP, &action, &hangUp);
    action.sa_handler = [](int) { }; // Were it ignored instead, programs that the game starts would ignore it too.
    sigaction(SIGPIPE, &action, &brokenPipe);
}

QuitSignals::~QuitSignals()
{
    sigaction(SIGTERM, &terminate, nullptr);
    sigaction(SIGINT, &interrupt, nullptr);
    sigaction(SIGHUP, &hangUp, nullptr);
    sigaction(SIGPIPE, &brokenPipe, nullptr);
    timer_delete(*killer);
    killer.reset();
    arrived = 0;
}

bool QuitSignals::HaveArrived()
{
    return arrived != 0;
}

void QuitSignals::Answer()
{
    isAnswered = true;
    if (killer)
        SetKiller({});
}

bool QuitSignals::AreWaiting()
{
    itimerspec left{};
    return killer && timer_gettime(*killer, &left) == 0 && (left.it_value.tv_sec != 0 || left.it_value.tv_nsec != 0);
}

} // namespace Engine
