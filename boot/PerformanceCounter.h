#pragma once

#include <array>
#include <cstdint>
#include <string>

namespace Code::Client::Performance {

/// Sums up the latest frame times in one line.
class PerformanceCounter {
public:
    static constexpr size_t NUM_SAMPLES = 60;

    /// Seconds. One of 0 or less takes a place, but doesn't count for the average.
    void AddSample(double sample);
    /// "Avg FPS: 62.5 - Frames Below 30: 0 - Lowest Frame 62.5"
    std::string GetFPSString() const;
    /// Forgets the slow frames and the slowest; the average goes on.
    void Clear();

private:
    std::array<double, NUM_SAMPLES> samples{}; // the newest last
    int32_t framesBelow30 = 0;
    double average = 0.0;
    double maxValue = 0.0;
};

} // namespace Code::Client::Performance
