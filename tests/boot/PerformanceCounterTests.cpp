/*
 * Checks the text that PerformanceCounter gives for frame times with known results.
 */
#include "boot/PerformanceCounter.h"

#include <gtest/gtest.h>

using Code::Client::Performance::PerformanceCounter;

TEST(PerformanceCounter, AveragesTheLastSixtyAndRemembersSlowFramesUntilItIsCleared)
{
    PerformanceCounter counter;
    counter.AddSample(0.016);
    EXPECT_EQ(counter.GetFPSString(), "Avg FPS: 62.5 - Frames Below 30: 0 - Lowest Frame 62.5");

    counter.AddSample(0.0333);
    counter.AddSample(0.034);
    for (int i = 0; i < 59; ++i)
        counter.AddSample(0.0005);
    // The last sixty are 0.034 and 59 times 0.0005, and 60 / 0.0635 is 944.9. A frame of 0.0333
    // runs at 30.03 and isn't slow, one of 0.034 at 29.4 is.
    EXPECT_EQ(counter.GetFPSString(), "Avg FPS: 944.9 - Frames Below 30: 1 - Lowest Frame 29.4");

    counter.Clear();
    counter.AddSample(0.0005);
    EXPECT_EQ(counter.GetFPSString(), "Avg FPS: 2,000.0 - Frames Below 30: 0 - Lowest Frame 2,000.0");
}
