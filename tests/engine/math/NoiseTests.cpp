/*
 * Walks SmoothNoise along a slanted line from x = -30 to 30 and checks that neighbouring samples
 * stay close and that the values span most of the range from 0 to 1.
 */
#include "engine/math/Noise.h"

#include <algorithm>
#include <gtest/gtest.h>

TEST(SmoothNoise, RollsBetweenZeroAndOneWithoutASingleJump)
{
    // Each starts at the opposite end of the range, so that the samples pull them apart.
    float lowest = 1.0f;
    float highest = 0.0f;
    for (int i = -3000; i < 3000; ++i) {
        const float x = static_cast<float>(i) * 0.01f;
        const float height = Engine::SmoothNoise(x, x * 0.37f);
        ASSERT_NEAR(height, Engine::SmoothNoise(x + 0.01f, (x + 0.01f) * 0.37f), 0.03f) << x;
        lowest = std::min(lowest, height);
        highest = std::max(highest, height);
    }
    EXPECT_TRUE(lowest >= 0.0f && lowest < 0.3f) << lowest;
    EXPECT_TRUE(highest <= 1.0f && highest > 0.7f) << highest;
}
