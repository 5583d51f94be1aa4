/*
 * Checks text that is stored as UTF-8 but counted, cut and compared in UTF-16 units, and numbers
 * that are written and read the same way under any locale. The cases sit where a simpler way would
 * go wrong, such as characters of two units, damaged bytes, rounding that carries, and the limits
 * of the integer types.
 */
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <cmath>
#include <gtest/gtest.h>

using namespace Engine;

TEST(Text, CountsAndCutsByUtf16Unit)
{
    const std::string text = "aé😀z"; // 1, 2, 4 and 1 bytes; the third is two units
    EXPECT_EQ(Text::Utf16Length(text), 5u);
    EXPECT_EQ(Text::Utf16Part(text, 1, 3), "é😀");
    // The third unit is the first half of the emoji. Half a pair can't be written as UTF-8, so
    // U+FFFD takes its place.
    EXPECT_EQ(Text::Utf16Part(text, 0, 3), "aé\uFFFD");
    EXPECT_EQ(Text::Utf16Part(text, 4), "z");
    // A start beyond the end gives an empty text and no error.
    EXPECT_EQ(Text::Utf16Part(text, 9), "");
    EXPECT_EQ(Text::FromUtf16(Text::ToUtf16(text)), text);
}

TEST(Text, ReadsDamagedBytesOneByOne)
{
    // In order: an overlong form, a sequence cut short, an encoded surrogate, a value above
    // U+10FFFF, a byte that UTF-8 never uses and a lone continuation byte.
    for (const std::string damaged : {"\xC0\x80", "\xE2\x82", "\xED\xA0\x80", "\xF5\x80\x80\x80", "\xFF", "\x80"}) {
        std::string repaired;
        // TakeCharacter shortens `rest`, and the loop ends because even a damaged byte is taken
        // away.
        for (std::string_view rest = damaged; !rest.empty();)
            Text::Append(repaired, Text::TakeCharacter(rest));
        // U+FFFD has three bytes in UTF-8, so two damaged bytes must become six.
        EXPECT_EQ(repaired.size(), damaged.size() * 3) << damaged; // all of them U+FFFD
    }
}

TEST(Text, ComparesByUnitAndIgnoresCaseInEveryScript)
{
    EXPECT_LT(Text::Compare("Z", "a"), 0);
    EXPECT_LT(Text::Compare("a", "ab"), 0);
    EXPECT_LT(Text::Compare("😀", "\uE000"), 0); // a surrogate comes before U+E000
    EXPECT_GT(Text::Compare("😁", "😀"), 0);
    EXPECT_TRUE(Text::AreEqualIgnoringCase("ÄPFEL жук", "äpfel ЖУК"));
    EXPECT_FALSE(Text::AreEqualIgnoringCase("i", "ı"));
    // Case changes character by character, so ß stays and does not become SS.
    EXPECT_EQ(Text::ToUpper("straße"), "STRAßE");
    EXPECT_EQ(Text::ToLower("ÉCOLE I"), "école i");
}

TEST(Text, KnowsTheClassesOfCharacters)
{
    EXPECT_TRUE(Text::IsLetter(U'Ж') && Text::IsLetter(U'漢') && !Text::IsLetter(U'3') && !Text::IsLetter(U'_'));
    EXPECT_TRUE(Text::IsDigit(U'٣') && !Text::IsDigit(U'½'));
    // U+0903 is a combining mark too, but one that takes up space of its own, and such marks don't
    // count.
    EXPECT_TRUE(Text::IsMark(U'\u0301') && !Text::IsMark(U'e') && !Text::IsMark(U'\u0903'));
    EXPECT_TRUE(Text::IsConnector(U'_') && Text::IsConnector(U'‿') && !Text::IsConnector(U'-'));
    EXPECT_EQ(Text::Trim("\u00A0 a b\n"), "a b");
    EXPECT_EQ(Text::Trim(" \t"), "");
}

TEST(NumberText, WritesEveryFormWithoutTheLocale)
{
    // As a double, 0.15 lies slightly below its decimal value, yet one digit must give 0.2. A
    // negative number that rounds to zero loses its sign. Rounding comes before grouping, so
    // 999.96 becomes 1,000.0. INT64_MIN has no positive counterpart in 64 bits, so it can't simply
    // be negated. Padding counts digits without the sign and never cuts a longer number.
    const struct {
        std::string text;
        const char* expected;
    } cases[] = {
        {NumberText::General(2.0), "2"},
        {NumberText::General(0.1 + 0.2), "0.3"},
        {NumberText::General(0.1f), "0.1"},
        {NumberText::General(1e20), "1E+20"},
        {NumberText::General(0.00001), "1E-05"},
        {NumberText::General(-INFINITY), "-Infinity"},
        {NumberText::Shortest(0.1f), "0.1"},
        {NumberText::Shortest(0.1 + 0.2), "0.30000000000000004"},
        {NumberText::Fixed(0.5, 3), "0.500"},
        {NumberText::Fixed(0.15, 1), "0.2"},
        {NumberText::Fixed(99.9996, 3), "100.000"},
        {NumberText::Fixed(-0.0004, 3), "0.000"},
        {NumberText::Fixed(0.0096f, 2), "0.01"},
        {NumberText::Grouped(-1234567.5), "-1,234,568"},
        {NumberText::Grouped(999.96f, 1), "1,000.0"},
        {NumberText::Grouped(INT64_MIN), "-9,223,372,036,854,775,808"},
        {NumberText::Grouped(100), "100"},
        {NumberText::Padded(7, 2), "07"},
        {NumberText::Padded(-7, 2), "-07"},
        {NumberText::Padded(123, 2), "123"},
        {NumberText::Grouped(NAN, 1), "NaN"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(text, expected);
}

TEST(NumberText, ReadsWholeTextsOnly)
{
    EXPECT_EQ(NumberText::ParseInt32(" -12 "), -12);
    EXPECT_EQ(NumberText::ParseInt32("+7"), 7);
    EXPECT_EQ(NumberText::ParseInt64("9223372036854775807"), INT64_MAX);
    EXPECT_EQ(NumberText::ParseDouble("1.5e3"), 1500.0);
    // A number too small for a double becomes 0, while one too large, such as 1e999 below, is
    // refused.
    EXPECT_EQ(NumberText::ParseDouble("1e-999"), 0.0);
    EXPECT_EQ(NumberText::ParseFloat("-Infinity"), -INFINITY);
    // Spaces are taken round a number but not inside it, and infinity must be spelled out, so "12
    // 3" and "inf" fail.
    for (const char* const text : {"", "-", "1-2", "1,5", "0x10", "+-1", "inf", "1e999", "12 3"}) {
        EXPECT_FALSE(NumberText::ParseDouble(text)) << text;
        EXPECT_FALSE(NumberText::ParseInt32(text)) << text;
    }
    // One more than the largest int32_t must be refused and not wrap round.
    EXPECT_FALSE(NumberText::ParseInt32("2147483648"));
}
