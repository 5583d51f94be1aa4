/*
 * Checks dates as counts of ticks, 10,000 to the millisecond, starting at 0001-01-01. The tests
 * turn ticks into text and back, move between local time and UTC, and go to the limits of the
 * calendar. Where the time zone matters, CopenhagenTime replaces the clock's source for the length
 * of one test, so the results don't depend on the machine.
 */
#include "engine/text/DateTime.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

constexpr const char* Full = "yyyy-MM-dd HH:mm:ss.fff";

/// One hour ahead of UTC, two in summer.
class CopenhagenTime final : public TimeSource {
public:
    // Puts itself in as the clock's source, and the destructor takes it out again, so no later
    // test reads a dead object.
    CopenhagenTime() { ClockControl::Restart(this); }
    ~CopenhagenTime() override { ClockControl::Restart(nullptr); }
    double RealTime() override { return 0.0; }
    int64_t UtcTicks() override { return DateTime(2024, 7, 1, 12).Ticks(); }
    int64_t LocalOffsetTicks(int64_t utcTicks) override
    {
        // Both changes happen at 01:00 UTC. The start belongs to summer and the end no longer
        // does.
        const bool isSummer =
            utcTicks >= DateTime(2024, 3, 31, 1).Ticks() && utcTicks < DateTime(2024, 10, 27, 1).Ticks();
        return (isSummer ? 2 : 1) * 3600 * Clock::TicksPerSecond;
    }
};

} // namespace

TEST(DateTime, KnowsTheCalendar)
{
    // The days of the week count from Monday as 1, so Thursday, 1 January 1970, is 4. The last
    // entry is the final tick of the year 9999.
    const struct {
        int64_t ticks;
        const char* text;
        int dayOfWeek;
    } cases[] = {
        {0, "0001-01-01 00:00:00.000", 1},
        {Clock::UnixEpochTicks, "1970-01-01 00:00:00.000", 4},
        {637'134'336'000'000'000, "2020-01-01 00:00:00.000", 3},
        {DateTime(2024, 2, 29, 23, 59, 59).Ticks() + 9'990'000, "2024-02-29 23:59:59.999", 4},
        {3'155'378'975'999'999'999, "9999-12-31 23:59:59.999", 5},
    };
    for (const auto& [ticks, text, dayOfWeek] : cases) {
        const DateTime date(ticks);
        EXPECT_EQ(date.ToText(Full), text);
        EXPECT_EQ(date.DayOfWeek(), dayOfWeek) << text;
        // The text ends at milliseconds, so both sides are cut to them before they are compared.
        EXPECT_EQ(DateTime::Parse(text, Full)->Ticks() / 10'000, ticks / 10'000);
    }
    // A quote that is never closed is written as it stands, and the H behind it still gives the
    // hour.
    EXPECT_EQ(DateTime(2024, 5, 17, 13, 45, 9).ToText("d/M yy 'H"), "17/5 24 '13");
}

TEST(DateTime, TakesOnlyTextThatIsExactlyOfThePattern)
{
    EXPECT_EQ(DateTime::Parse("2024-5-7", "yyyy-M-d"), DateTime(2024, 5, 7));
    // Each text breaks the pattern in one way, such as a missing time, month 13, 29 February in a
    // common year, hour 24, a space at the end, the year 0 or a month of one digit.
    for (const char* text :
        {"", "2024-05-17", "2024-05-17 13:45", "2024/05/17 13:45:09", "2024-13-17 13:45:09", "2023-02-29 13:45:09",
            "2024-05-17 24:00:00", "2024-05-17 13:45:09 ", "0000-05-17 13:45:09", "2024-5-17 13:45:09"})
        EXPECT_FALSE(DateTime::Parse(text, "yyyy-MM-dd HH:mm:ss")) << text;
}

TEST(DateTime, GoesBetweenLocalTimeAndUtcBySeason)
{
    const CopenhagenTime copenhagen;
    EXPECT_EQ(DateTime::Now(), DateTime(2024, 7, 1, 14));
    EXPECT_EQ(DateTime(2024, 1, 1, 14).ToUtc(), DateTime(2024, 1, 1, 13));
    EXPECT_EQ(DateTime(2024, 7, 1, 14).ToUtc(), DateTime(2024, 7, 1, 12));
    // Half an hour after the change to summer time. Two hours must be taken off, as the winter
    // offset would give 02:30.
    EXPECT_EQ(DateTime(2024, 3, 31, 3, 30).ToUtc(), DateTime(2024, 3, 31, 1, 30));
    const DateTime utc(2024, 1, 1, 13, 0, 0, DateTimeKind::Utc);
    // A date that is already UTC must not be shifted a second time.
    EXPECT_EQ(utc.ToUtc(), utc);
    EXPECT_EQ(utc.ToLocal().Hour(), 14);
}

TEST(DateTime, CountsUnixSecondsAndRefusesDatesBeyondTheCalendar)
{
    EXPECT_EQ(DateTime::FromUnixSeconds(1'715'953'509), DateTime(2024, 5, 17, 13, 45, 9));
    // This moment lies just after second -1. The count must round down, since cutting towards zero
    // would give 0.
    EXPECT_EQ(DateTime::FromUnixSeconds(-1).AddTicks(5).UnixSeconds(), -1);
    EXPECT_EQ(DateTime(2024, 2, 28).AddDays(1.5), DateTime(2024, 2, 29, 12));
    // So many seconds don't fit into 64 bits as ticks, so they must be refused and not wrap round
    // into some valid date.
    EXPECT_THROW(DateTime::FromUnixSeconds(std::numeric_limits<int64_t>::max()), std::out_of_range);
    EXPECT_THROW(DateTime(9999, 12, 31).AddDays(1), std::out_of_range);
    EXPECT_THROW(DateTime().AddSeconds(-1), std::out_of_range);
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
}

TEST(DateTime, ReadsEveryLetterOfAPattern)
{
    // "none" stands for a refused text. An offset is taken off to reach UTC: 01:00 at +02:30 gives
    // 22:30 on the day before, and 01:00 at -7 gives 08:00. By the same rule "0001+01:00" would
    // fall before the calendar begins. 17 May 2024 was a Friday, so "Monday" contradicts its date.
    // With FFF the fraction may be shorter or absent, while fff wants all three digits.
    const struct {
        const char* text;
        const char* pattern;
        const char* date;
    } cases[] = {
        {"24", "yy", "2024-01-01 00:00:00.000"},
        {"87", "yy", "1987-01-01 00:00:00.000"},
        {"Fri, 17 may 2024 A.D.", "ddd, dd MMM yyyy g", "2024-05-17 00:00:00.000"},
        {"Monday 17 May 2024", "dddd d MMMM yyyy", "none"},
        {"01:05 PM", "hh:mm tt", "0001-01-01 13:05:00.000"},
        {"12A", "ht", "0001-01-01 00:00:00.000"},
        {"13", "hh", "none"},
        {"13 AM", "HH tt", "none"},
        {"09.25", "ss.FFF", "0001-01-01 00:00:09.250"},
        {"09", "ss.FFF", "0001-01-01 00:00:09.000"},
        {"09.25", "ss.fff", "none"},
        {"2024 01+02:30", "yyyy HHzzz", "2023-12-31 22:30:00.000"},
        {"2024 01-7", "yyyy HHz", "2024-01-01 08:00:00.000"},
        {"2024Z", "yyyyK", "2024-01-01 00:00:00.000"},
        {"2024+15:00", "yyyyK", "none"},
        {"0001+01:00", "yyyyK", "none"},
    };
    for (const auto& [text, pattern, date] : cases) {
        const std::optional<DateTime> read = DateTime::Parse(text, pattern);
        EXPECT_EQ(read ? read->ToText("yyyy-MM-dd HH:mm:ss.fff") : "none", date) << text << " as " << pattern;
    }
    // K also decides the kind: Z makes it UTC, and no zone at all leaves it unspecified.
    EXPECT_EQ(DateTime::Parse("2024Z", "yyyyK")->Kind(), DateTimeKind::Utc);
    EXPECT_EQ(DateTime::Parse("2024", "yyyyK")->Kind(), DateTimeKind::Unspecified);
}
