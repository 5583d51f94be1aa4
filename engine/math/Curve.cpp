/*
 * Evaluates a curve made of cubic pieces between neighbouring keys. The constructor sorts the
 * keys, and Evaluate relies on that order for its binary search. Linear, EaseInOut and Constant
 * only choose keys and slopes; the same evaluation serves them all.
 */
#include "engine/math/Curve.h"

#include <algorithm>
#include <utility>

namespace Engine {

Curve::Curve(std::vector<Key> unordered)
    : keys(std::move(unordered))
{
    // Stable, so keys with equal times keep the order they were given in; two of them make a jump,
    // and from that time on the later one counts.
    std::stable_sort(keys.begin(), keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
}

Curve Curve::Linear(float fromTime, float fromValue, float toTime, float toValue)
{
    // Equal times would divide by zero, so the slope is then 0.
    const float slope = toTime == fromTime ? 0.0f : (toValue - fromValue) / (toTime - fromTime);
    return Curve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

Curve Curve::EaseInOut(float fromTime, float fromValue, float toTime, float toValue)
{
    // The slopes stay 0, which makes the curve flat at both ends.
    return Curve({{fromTime, fromValue}, {toTime, toValue}});
}

Curve Curve::Constant(float value)
{
    return Curve({{0.0f, value}});
}

float Curve::Evaluate(float time) const
{
    if (keys.empty())
        return 0.0f;
    // Finds the first key strictly after `time`. A time right on a key therefore starts a piece at
    // that key, and `span` below is above zero even among keys with equal times.
    const auto next =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    if (next == keys.begin())
        return next->value;
    const Key& from = *(next - 1);
    if (next == keys.end())
        return from.value;
    const Key& to = *next;
    const float span = to.time - from.time;
    const float t = (time - from.time) / span;
    const float t2 = t * t;
    const float t3 = t2 * t;
    // The four cubic weights. Slopes are per unit of time, hence the factor `span`. From 0 to 10
    // with flat slopes, t = 0.5 weighs both values by 0.5 and gives 5.
    return (2.0f * t3 - 3.0f * t2 + 1.0f) * from.value + (t3 - 2.0f * t2 + t) * span * from.outSlope
        + (3.0f * t2 - 2.0f * t3) * to.value + (t3 - t2) * span * to.inSlope;
}

} // namespace Engine
