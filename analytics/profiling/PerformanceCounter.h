#pragma once

#include "engine/math/Color.h"

#include <array>
#include <string>

namespace KorvaneModules::LiveProfiling {

/// The last values of one measure, for the overlay.
class PerformanceCounter {
public:
    static constexpr size_t NUM_SAMPLES = 32;

    /// Without thresholds it is white, and scaled to its largest value. The format is that of the average: "0.000"
    /// has all its digits, "#.#" none that say nothing, and an empty one as many as the number needs.
    PerformanceCounter(std::string name, double medThresh, double highThresh, std::string displayFormatting);

    bool Visible = true;
    /// Stands before the name.
    std::string InfoText;

    void AddSample(double sample);
    /// The oldest first.
    const std::array<double, NUM_SAMPLES>& Samples() const { return samples; }
    /// Of those above 0.
    double Average() const;
    Engine::Color ColorOf(double value) const;
    /// 1 for a full bar.
    double HeightOf(double value) const;
    std::string Title() const;

private:
    std::array<double, NUM_SAMPLES> samples{};
    std::string name;
    double medThresh;
    double highThresh;
    double maxValue;
    std::string displayFormatting;
};

} // namespace KorvaneModules::LiveProfiling
