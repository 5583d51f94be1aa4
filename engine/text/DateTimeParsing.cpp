/*
 * Reads a date from text by a pattern. Parse cuts the pattern into runs of equal letters and hands
 * them in order to a DateReader, which takes the matching characters off the front of the text and
 * keeps the field. A mismatch only clears `fits`, and reading goes on with harmless values. Result
 * then refuses the misfits, puts the fields together and lets DateTime check the calendar. Fields
 * that the pattern doesn't name keep their defaults, so a time alone falls on the first day of
 * year 1.
 */
#include "engine/text/DateTime.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <span>
#include <stdexcept>

namespace Engine {

namespace {

constexpr std::string_view MonthNames[] = {"January", "February", "March", "April", "May", "June", "July", "August",
    "September", "October", "November", "December"};
constexpr std::string_view DayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
constexpr std::string_view HalvesOfTheDay[] = {"AM", "PM"};
constexpr int LastTwoDigitYear = 2049;
constexpr int LargestOffset = 14 * 60; // minutes

/// Takes a text apart field by field. What doesn't fit is remembered, and gives no date in the end.
class DateReader {
public:
    explicit DateReader(std::string_view text)
        : rest(text)
    {
    }

    /// `run`: equal letters of the pattern; `next`: the letter after them.
    void Read(std::string_view run, char next)
    {
        const size_t length = run.size();
        // Three letters compare just the first three of a name, "Jan"; with `npos` the whole name
        // must be there.
        const size_t nameLength = length == 3 ? 3 : std::string_view::npos;
        switch (run.front()) {
        case 'y':
            year = length > 2 ? Number(length) : WithCentury(Number(length));
            break;
        case 'M':
            month = length > 2 ? Name(MonthNames, nameLength) + 1 : Number(length);
            break;
        case 'd':
            if (length > 2)
                dayOfWeek = Name(DayNames, nameLength);
            else
                day = Number(length);
            break;
        case 'H':
        case 'h':
            hour = Number(length);
            // Only noted here, since AM or PM may come later in the pattern; Result works out the
            // hour.
            countsToTwelve = run.front() == 'h';
            break;
        case 't':
            isAfternoon = Name(HalvesOfTheDay, length) == 1;
            break;
        case 'm':
            minute = Number(length);
            break;
        case 's':
            second = Number(length);
            break;
        case 'f':
            ReadFraction(length, length);
            break;
        case 'F':
            ReadFraction(0, length);
            break;
        case 'g':
            Require(Take("A.D.") || Take("AD"));
            break;
        case 'z':
            // "z" takes hours of one or two digits, "zz" exactly two, and "zzz" minutes as well.
            ReadOffset(std::min<size_t>(length, 2), length > 2);
            break;
        case 'K':
            // If there is neither "Z" nor a sign, nothing is taken and `offset` stays unset, so
            // the date keeps its unspecified kind.
            if (Take("Z"))
                offset = 0;
            else if (rest.starts_with('+') || rest.starts_with('-'))
                ReadOffset(2, true);
            break;
        default:
            // Before "F" the point may be missing, but only if no digit stands in its place:
            // "ss.FFF" takes "05" as well as "05.25".
            Require(Take(run) || (run == "." && next == 'F' && Digits(0, 1).empty()));
        }
    }

    std::optional<DateTime> Result() const
    try {
        // Text left over after the pattern's end is a misfit too.
        if (!fits || !rest.empty() || (countsToTwelve && hour > 12))
            return std::nullopt;
        // 12 % 12 is 0, so 12 AM becomes 0, 12 PM 12 and 3 PM 15. Without a half of the day the
        // hour counts as morning.
        const int hourOfDay = countsToTwelve ? hour % 12 + (isAfternoon.value_or(false) ? 12 : 0) : hour;
        const DateTime date = DateTime(year, month, day, hourOfDay, minute, second).AddTicks(fraction);
        // Values that say the same thing twice must agree: a weekday with the date, and AM or PM
        // with an hour of 24, so 15 with "AM" gives none.
        if ((dayOfWeek && dayOfWeek != date.DayOfWeek()) || (isAfternoon && isAfternoon != (hourOfDay >= 12)))
            return std::nullopt;
        // The offset is ahead of UTC and so is taken away: 12:00 at +02:00 is 10:00 UTC. Near the
        // ends of the calendar this can throw, which the handler below turns into none.
        return offset ? date.AddSeconds(-60.0 * *offset).WithKind(DateTimeKind::Utc) : date;
    } catch (const std::out_of_range&) {
        return std::nullopt; // A thirteenth month, a 30th of February.
    }

private:
    // 49 becomes 2049 and 50 becomes 1950.
    static int WithCentury(int twoDigits) { return twoDigits + (2000 + twoDigits <= LastTwoDigitYear ? 2000 : 1900); }

    void Require(bool condition) { fits = fits && condition; }

    bool Take(std::string_view word)
    {
        if (!rest.starts_with(word))
            return false;
        rest.remove_prefix(word.size());
        return true;
    }

    std::string_view Digits(size_t fewest, size_t most)
    {
        // `most` also bounds the `npos` that the search gives when only digits are left. Too few
        // digits are a misfit but are taken off all the same.
        const std::string_view digits = rest.substr(0, std::min(rest.find_first_not_of("0123456789"), most));
        Require(digits.size() >= fewest);
        rest.remove_prefix(digits.size());
        return digits;
    }

    int Number(size_t letters)
    {
        constexpr int BeyondEveryField = 10'000;
        int number = 0;
        // One letter takes one or two digits, more letters exactly their number. The cap keeps a
        // long run from overflowing, and at 10000 it is still too large for every field, so the
        // date is refused later.
        for (const char digit : Digits(letters, std::max<size_t>(letters, 2)))
            number = std::min(number * 10 + (digit - '0'), BeyondEveryField);
        return number;
    }

    /// Its place in the list, known by its first letters in any case.
    int Name(std::span<const std::string_view> names, size_t letters)
    {
        for (size_t i = 0; i < names.size(); ++i) {
            const std::string_view name = names[i].substr(0, letters);
            // A rest shorter than the name gives a shorter piece, which can't be equal.
            if (Text::AreEqualIgnoringCase(rest.substr(0, name.size()), name)) {
                rest.remove_prefix(name.size());
                return static_cast<int>(i);
            }
        }
        Require(false);
        return 0;
    }

    void ReadFraction(size_t fewest, size_t most)
    {
        int64_t worth = Clock::TicksPerSecond; // Digits finer than a tick count for nothing.
        for (const char digit : Digits(fewest, most)) {
            // The first digit is worth a tenth of a second: "25" gives 2 * 1000000 + 5 * 100000 =
            // 2500000 ticks. After seven digits the worth is 0.
            worth /= 10;
            fraction += (digit - '0') * worth;
        }
    }

    void ReadOffset(size_t hourLetters, bool withMinutes)
    {
        // The sign is kept apart from the hours, because "-00:30" would lose it in a number: 0
        // hours and 30 minutes become -30 only at the end.
        const bool isBehind = Take("-");
        Require(isBehind || Take("+"));
        const int hours = Number(hourLetters);
        int minutes = 0;
        if (withMinutes) {
            // The colon may be missing, so "+0530" and "+05:30" both give 330.
            Take(":");
            minutes = Number(2);
        }
        Require(minutes < 60 && hours * 60 + minutes <= LargestOffset);
        offset = (hours * 60 + minutes) * (isBehind ? -1 : 1);
    }

    std::string_view rest;
    bool fits = true;
    int year = 1;
    int month = 1;
    int day = 1;
    int hour = 0;
    int minute = 0;
    int second = 0;
    int64_t fraction = 0; // ticks
    bool countsToTwelve = false;
    std::optional<bool> isAfternoon;
    std::optional<int> dayOfWeek;
    std::optional<int> offset; // minutes ahead of UTC
};

} // namespace

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern)
{
    DateReader reader(text);
    while (!pattern.empty()) {
        // For the last run the search gives `npos`, and `substr` then takes all that is left.
        const std::string_view run = pattern.substr(0, pattern.find_first_not_of(pattern.front()));
        pattern.remove_prefix(run.size());
        reader.Read(run, pattern.empty() ? '\0' : pattern.front());
    }
    return reader.Result();
}

} // namespace Engine
