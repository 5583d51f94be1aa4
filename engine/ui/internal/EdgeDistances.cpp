/*
 * Measures how far each pixel lies from the edge of a shape. The constructor makes two fields of
 * squared distances, one that is 0 inside the shape and one that is 0 outside, and sends both
 * through `Transform`. That runs a `LineTransform` down the columns and then along the rows, so
 * the second pass adds the squared way across to the squared way up or down. The difference of the
 * two roots is the signed distance.
 */
#include "engine/ui/internal/EdgeDistances.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

constexpr float Far = 1e20f;

/// Makes squared distances along one line into squared distances to the nearest point of all: the lowest of the
/// parabolas that stand on its values.
class LineTransform {
public:
    explicit LineTransform(int longest)
        : values(static_cast<size_t>(longest))
        , places(static_cast<size_t>(longest))
        , borders(static_cast<size_t>(longest) + 1)
    {
    }

    void Run(float* line, int count, int stride)
    {
        // The results go back into the same line, so the values are copied first.
        for (int i = 0; i < count; ++i)
            values[static_cast<size_t>(i)] = line[i * stride];
        size_t last = 0;
        places[0] = 0;
        borders[0] = -Far;
        borders[1] = Far;
        for (int i = 1; i < count; ++i) {
            float border = Crossing(places[last], i);
            // Zeros at places 0 and 4 cross at 16 / 8 = 2. A parabola whose stretch begins at or
            // behind the new crossing is nowhere the lowest and is dropped. The loop ends at the
            // first one, as values from 0 to `Far` can't cross as low as -`Far`.
            while (border <= borders[last]) {
                --last;
                border = Crossing(places[last], i);
            }
            ++last;
            places[last] = i;
            borders[last] = border;
            borders[last + 1] = Far;
        }
        size_t current = 0;
        for (int i = 0; i < count; ++i) {
            while (borders[current + 1] < static_cast<float>(i))
                ++current;
            const auto away = static_cast<float>(i - places[current]);
            line[i * stride] = away * away + values[static_cast<size_t>(places[current])];
        }
    }

private:
    float Crossing(int left, int right) const
    {
        const auto l = static_cast<float>(left);
        const auto r = static_cast<float>(right);
        return (values[static_cast<size_t>(right)] + r * r - values[static_cast<size_t>(left)] - l * l)
            / (2.0f * (r - l));
    }

    std::vector<float> values;
    std::vector<int> places;
    std::vector<float> borders;
};

void Transform(std::vector<float>& squares, int width, int height)
{
    LineTransform line(std::max(width, height));
    for (int x = 0; x < width; ++x)
        line.Run(squares.data() + x, height, width);
    for (int y = 0; y < height; ++y)
        line.Run(squares.data() + y * width, width, 1);
}

} // namespace

EdgeDistances::EdgeDistances(const std::vector<uint8_t>& coverage, int width, int height)
    : width(width)
{
    // A pixel that is half covered lies on the edge; others tell by their coverage how far it is.
    std::vector<float> outside(coverage.size());
    std::vector<float> inside(coverage.size());
    for (size_t i = 0; i < coverage.size(); ++i) {
        const float beyond = 0.5f - static_cast<float>(coverage[i]) / 255.0f;
        outside[i] = coverage[i] == 0 ? Far : beyond > 0.0f ? beyond * beyond : 0.0f;
        inside[i] = coverage[i] == 255 ? Far : beyond < 0.0f ? beyond * beyond : 0.0f;
    }
    Transform(outside, width, height);
    Transform(inside, width, height);
    distances.reserve(coverage.size());
    // A row of 0, 0, 255, 255 gives 2, 1, -1, -2.
    for (size_t i = 0; i < coverage.size(); ++i)
        distances.push_back(std::sqrt(outside[i]) - std::sqrt(inside[i]));
}

} // namespace Engine
