#include "engine/core/QuitSignals.h"

namespace Engine {

namespace {

volatile std::sig_atomic_t haveArrived = 0;

} // namespace

QuitSignals::QuitSignals()
{
    haveArrived = 0;
    struct sigaction action{};
    action.sa_handler = [](int) { haveArrived = 1; };
    action.sa_flags = static_cast<int>(SA_RESETHAND);
    sigaction(SIGTERM, &action, &terminate);
    sigaction(SIGINT, &action, &interrupt);
    sigaction(SIGHUP, &action, &hangUp);
}

QuitSignals::~QuitSignals()
{
    sigaction(SIGTERM, &terminate, nullptr);
    sigaction(SIGINT, &interrupt, nullptr);
    sigaction(SIGHUP, &hangUp, nullptr);
    haveArrived = 0;
}

bool QuitSignals::HaveArrived()
{
    return haveArrived != 0;
}

} // namespace Engine
