#pragma once

#include "analytics/profiling/IStopwatch.h"
#include "engine/core/Clock.h"

#include <optional>

namespace KorvaneModules::LiveProfiling {

/// Runs from its making, by the real time of the engine's clock.
class StopwatchWrapper final : public IStopwatch {
public:
    int64_t ElapsedMilliseconds() const override
    {
        return running ? static_cast<int64_t>(running->Seconds() * 1000.0) : 0;
    }
    void Reset() override { running.reset(); }
    void Restart() override
    {
        if (!running)
            running.emplace();
    }

private:
    std::optional<Engine::Stopwatch> running{std::in_place};
};

} // namespace KorvaneModules::LiveProfiling
