/*
 * Walks the keys to the first one later than the given time and blends from the key before it,
 * which needs keys already in order.
 */
#include "engine/math/Gradient.h"

#include "engine/math/Numbers.h"

namespace Engine {

Color Gradient::Evaluate(float time) const
{
    if (keys.empty())
        return Color::White;
    for (size_t i = 0; i < keys.size(); ++i) {
        if (time < keys[i].time) {
            return i == 0 ? keys[0].color
                          : Lerp(keys[i - 1].color, keys[i].color, InverseLerp(keys[i - 1].time, keys[i].time, time));
        }
    }
    return keys.back().color;
}

} // namespace Engine
