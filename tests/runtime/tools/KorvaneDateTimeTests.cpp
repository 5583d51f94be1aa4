/*
 * Checks that parsing by a format accepts any separator between the numbers but still needs every
 * field in its place.
 */
#include "runtime/tools/KorvaneDateTime.h"

#include <gtest/gtest.h>
#include <stdexcept>

using Engine::DateTime;

TEST(ParseDateTimeCultureSafe, TakesAnySeparatorBetweenTheNumbers)
{
    const char* const full = "yyyy-MM-dd HH:mm:ss";
    for (const char* text : {"2024-05-17 13:45:09", "2024/05/17 13.45.09", "2024.05.17T13:45:09"})
        EXPECT_EQ(DateHelper::ParseDateTimeCultureSafe(text, full), DateTime(2024, 5, 17, 13, 45, 9)) << text;
    EXPECT_EQ(DateHelper::ParseDateTimeCultureSafe("2024-5-17", "yyyy-M-dd"), DateTime(2024, 5, 17));
    // With the full format, a missing time or a day in the year's place throws instead of giving a
    // partial date.
    for (const char* text : {"", "2024-05-17", "17-05-2024 13:45:09", "soon"})
        EXPECT_THROW(DateHelper::ParseDateTimeCultureSafe(text, full), std::invalid_argument) << text;
}
