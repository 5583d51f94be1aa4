#include "boot/PerformanceCounter.h"

#include "engine/text/NumberText.h"

#include <algorithm>
#include <fmt/format.h>

namespace Code::Client::Performance {

namespace {

constexpr float SlowFrameSeconds = 0.0333f;

std::string FramesPerSecond(double frameTime)
{
    return Engine::NumberText::Grouped(static_cast<float>(1.0 / frameTime), 1);
}

} // namespace

void PerformanceCounter::AddSample(double sample)
{
    maxValue = std::max(maxValue, sample);
    std::shift_left(samples.begin(), samples.end(), 1);
    samples.back() = sample;
    if (sample > SlowFrameSeconds)
        ++framesBelow30;

    double sum = 0.0;
    double count = 0.0;
    for (const double frameTime : samples) {
        if (frameTime > 0.0) {
            sum += frameTime;
            ++count;
        }
    }
    average = sum / count;
}

std::string PerformanceCounter::GetFPSString() const
{
    return fmt::format("Avg FPS: {} - Frames Below 30: {} - Lowest Frame {}", FramesPerSecond(average), framesBelow30,
        FramesPerSecond(maxValue));
}

void PerformanceCounter::Clear()
{
    framesBelow30 = 0;
    maxValue = 0.0;
}

} // namespace Code::Client::Performance
