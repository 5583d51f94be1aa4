#include "analytics/profiling/PerformanceCounter.h"

#include "engine/text/NumberText.h"

#include <algorithm>

namespace KorvaneModules::LiveProfiling {

PerformanceCounter::PerformanceCounter(std::string name, double medThresh, double highThresh, int decimals)
    : name(std::move(name))
    , medThresh(medThresh)
    , highThresh(highThresh)
    , maxValue(highThresh)
    , decimals(decimals)
{
}

void PerformanceCounter::AddSample(double sample)
{
    maxValue = std::max(sample, maxValue);
    std::shift_left(samples.begin(), samples.end(), 1);
    samples.back() = sample;
}

double PerformanceCounter::Average() const
{
    double sum = 0.0;
    int count = 0;
    for (const double sample : samples) {
        if (sample > 0.0) {
            sum += sample;
            ++count;
        }
    }
    return count == 0 ? 0.0 : sum / count;
}

Engine::Color PerformanceCounter::ColorOf(double value) const
{
    if (medThresh <= 0.0 && highThresh <= 0.0)
        return Engine::Color::White;
    if (value >= highThresh)
        return {1.0f, 0.0f, 0.0f, 1.0f};
    if (value >= medThresh)
        return {1.0f, 235.0f / 255.0f, 4.0f / 255.0f, 1.0f};
    return {0.0f, 1.0f, 0.0f, 1.0f};
}

double PerformanceCounter::HeightOf(double value) const
{
    return value / (highThresh > 0.0 ? highThresh * 1.5 : maxValue);
}

std::string PerformanceCounter::Title() const
{
    return InfoText + name + " " + Engine::NumberText::Fixed(Average(), decimals);
}

} // namespace KorvaneModules::LiveProfiling
