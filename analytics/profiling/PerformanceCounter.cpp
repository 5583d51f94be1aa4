/*
 * Keeps a sliding window of samples and works out what the overlay needs: the average for the
 * title, and the colour and height of a value. AddSample moves the window on by one, and the other
 * methods only read. The thresholds given at construction decide both colour and scale.
 */
#include "analytics/profiling/PerformanceCounter.h"

#include "engine/text/NumberText.h"

#include <algorithm>

namespace KorvaneModules::LiveProfiling {

namespace {

std::string Formatted(double value, std::string_view format)
{
    if (format.empty())
        return Engine::NumberText::General(value);

    // The digits after the point set the decimals: "0.000" gives 3, "#.#" gives 1 and "#" none.
    const size_t point = format.find('.');
    const auto decimals = static_cast<int>(point == std::string_view::npos ? 0 : format.size() - point - 1);
    std::string text = Engine::NumberText::Fixed(value, decimals);
    // With "#.#", 2.0 is cut to "2." and then to "2". Without decimals this must not run, or 100
    // would become 1.
    if (decimals > 0 && format.ends_with('#')) {
        text.erase(text.find_last_not_of('0') + 1);
        if (text.ends_with('.'))
            text.pop_back();
    }
    // A leading # drops the zero before the point: 0.5 becomes ".5".
    return format.starts_with('#') && text.starts_with('0') ? text.substr(1) : text;
}

} // namespace

PerformanceCounter::PerformanceCounter(
    std::string name, double medThresh, double highThresh, std::string displayFormatting)
    : name(std::move(name))
    , medThresh(medThresh)
    , highThresh(highThresh)
    , maxValue(highThresh)
    , displayFormatting(std::move(displayFormatting))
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
        // Places not yet filled hold 0 and would pull the average down: 10 and 20 alone give 15.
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
    // A high threshold of 40 makes 60 a full bar, so a value of 40 fills two thirds of it.
    return value / (highThresh > 0.0 ? highThresh * 1.5 : maxValue);
}

std::string PerformanceCounter::Title() const
{
    return InfoText + name + " " + Formatted(Average(), displayFormatting);
}

} // namespace KorvaneModules::LiveProfiling
