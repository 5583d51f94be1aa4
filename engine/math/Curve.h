#pragma once

#include <vector>

namespace Engine {

/// A smooth curve through keys. The end values hold outside; values are not clamped.
class Curve {
public:
    struct Key {
        float time = 0.0f;
        float value = 0.0f;
        float inSlope = 0.0f;
        float outSlope = 0.0f;

        bool operator==(const Key&) const = default;
    };

    /// Without keys: value 0, last time 0, counts as none.
    Curve() = default;
    /// Keys are put in order of time.
    explicit Curve(std::vector<Key> keys);

    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);
    static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);
    static Curve Constant(float value);

    float Evaluate(float time) const;
    const std::vector<Key>& Keys() const { return keys; }
    /// Time of the last key.
    float LastTime() const { return keys.empty() ? 0.0f : keys.back().time; }
    explicit operator bool() const { return !keys.empty(); }
    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> keys;
};

} // namespace Engine
