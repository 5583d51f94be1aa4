/*
 * Checks the date helpers: parsing by pattern, day and hour numbers, Unix timestamps, the time
 * left in a joinable event and the wording of a date's age. The tests that depend on the current
 * time or on the local offset set them through a TestHost, so their expected numbers are fixed.
 */
#include "engine/testing/TestHost.h"
#include "runtime/tools/DateHelper.h"

#include <gtest/gtest.h>
#include <stdexcept>

using Engine::DateTime;

TEST(ParseDateTimeCultureSafe, TakesAnySeparatorBetweenTheNumbers)
{
    const char* const full = "yyyy-MM-dd HH:mm:ss";
    // The pattern has hyphens, a space and colons, yet slashes, dots, a T or a no-break space are
    // accepted in their places.
    for (const char* text :
        {"2024-05-17 13:45:09", "2024/05/17 13.45.09", "2024.05.17T13:45:09", "2024-05-17\u00A013:45:09"})
        EXPECT_EQ(DateHelper::ParseDateTimeCultureSafe(text, full), DateTime(2024, 5, 17, 13, 45, 9)) << text;
    // A time that the pattern doesn't ask for is midnight.
    EXPECT_EQ(DateHelper::ParseDateTimeCultureSafe("2024-5-17", "yyyy-M-dd"), DateTime(2024, 5, 17));
    EXPECT_EQ(DateHelper::ParseDateTimeCultureSafe("24-05-17 01", "yy年MM月dd日hh"), DateTime(2024, 5, 17, 1));
    // A pattern with an AM/PM mark is refused, not read as 01:00.
    EXPECT_THROW(DateHelper::ParseDateTimeCultureSafe("01 PM", "hh tt"), std::invalid_argument);
    for (const char* text : {"", "2024-05-17", "17-05-2024 13:45:09", "soon"})
        EXPECT_THROW(DateHelper::ParseDateTimeCultureSafe(text, full), std::invalid_argument) << text;
}

TEST(DateHelper, CountsDaysAndHoursByThePlayersOwnClock)
{
    Engine::TestHost host;
    // With the offset of one hour, 23:30 on January 2 is 00:30 on January 3 for the player.
    // Counted from January 1, 2014 that is day 2 and hour 48; by UTC it would be day 1 and hour
    // 47.
    host.SetUtcTicks(DateTime(2014, 1, 2, 23, 30).Ticks());
    host.SetLocalOffsetTicks(3600 * Engine::Clock::TicksPerSecond);
    EXPECT_EQ(DateHelper::GetDayID(), 2);
    EXPECT_EQ(DateHelper::GetHourID(), 48);
    // Half a day before the first day is -0.5, which becomes 0 and not -1.
    EXPECT_EQ(DateHelper::GetDayIDFromDate(DateTime(2013, 12, 31, 12)), 0) << "cut off toward zero";
    EXPECT_EQ(DateHelper::DateTimeFromDayId(31), DateTime(2014, 2, 1));
    // 2024 is a leap year, so February 29 lies in between.
    EXPECT_EQ(DateHelper::DifferenceInDays(DateTime(2024, 3, 1), DateTime(2024, 2, 27)), 3);

    const DateTime oneOClock = DateHelper::GetDateTimeFromUnixTimestamp(3600);
    // The two conversions don't undo each other here: 01:00 is taken as local time, which is 00:00
    // UTC. ToUtcEpoch below applies no offset.
    EXPECT_EQ(DateHelper::GetUnixTimestampFromDateTime(oneOClock), 0.0) << "it counts as local";
    EXPECT_EQ(DateTimeExtensions::ToUtcEpoch(oneOClock.AddSeconds(0.5)), 3600.5);
}

TEST(JoinableEventHelper, APlayerHasThePlayTimeOrWhatIsLeftOfTheEvent)
{
    Engine::TestHost host;
    const DateTime start(2026, 3, 1);
    const auto at = [&](int seconds) { host.SetUtcTicks(start.AddSeconds(seconds).Ticks()); };
    // Both ends belong to the window: it is open at 0 and still at 100 seconds.
    for (const auto& [seconds, isOpen] : {std::pair{-1, false}, {0, true}, {100, true}, {101, false}}) {
        at(seconds);
        EXPECT_EQ(JoinableEventHelper::JoinWindowOpen(100, "2026-03-01"), isOpen) << seconds;
    }
    EXPECT_FALSE(JoinableEventHelper::JoinWindowOpen(100, "soon"));

    at(950);
    // The arguments are the time of joining, the event's length and the play time. Joined at 700,
    // the player has until 900, which at 950 is 50 seconds ago.
    EXPECT_EQ(JoinableEventHelper::SecondsLeft(start.AddSeconds(700), 1000, 200, "2026-03-01"), -50);
    // Joined at 900, the play time would last until 1100, but the event ends at 1000.
    EXPECT_EQ(JoinableEventHelper::SecondsLeft(start.AddSeconds(900), 1000, 200, "2026-03-01"), 50);
    // An unreadable start leaves no time instead of throwing.
    EXPECT_LT(JoinableEventHelper::SecondsLeft(start, 1000, 200, "soon"), 0);
}

TEST(PrettyDate, SaysHowLongAgoItWas)
{
    const Engine::TestHost host;
    constexpr int Day = 86400;
    // The numbers are ages in seconds, so a negative one lies ahead. Weeks are rounded up: 7 days
    // are 1 week, 8 days already 2. "none" stands for a result without text.
    const std::pair<int, const char*> cases[] = {{-Day, "none"}, {-7200, "just now"}, {59, "just now"},
        {90, "1 minute ago"}, {3599, "59 minutes ago"}, {7199, "1 hour ago"}, {7200, "2 hours ago"}, {Day, "yesterday"},
        {6 * Day, "6 days ago"}, {7 * Day, "1 weeks ago"}, {8 * Day, "2 weeks ago"}, {31 * Day, "none"}};
    for (const auto& [seconds, text] : cases) {
        const DateTime date = DateTime::Now().AddSeconds(-seconds);
        EXPECT_EQ(KorvaneModules::RuntimeTools::PrettyDate::GetPrettyDate(date).value_or("none"), text) << seconds;
    }
}
