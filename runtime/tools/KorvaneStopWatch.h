#pragma once

#include "engine/core/Clock.h"

#include <optional>
#include <string>

/// Tells the package log how long something took.
class KorvaneStopWatch {
public:
    static KorvaneStopWatch StartNew(const std::string& name);
    /// Stops it and logs "StopWatch: name 12.5", in milliseconds.
    void End();

private:
    KorvaneStopWatch() = default;

    std::string name;
    Engine::Stopwatch watch;
    std::optional<double> stoppedAfter; // seconds
};
