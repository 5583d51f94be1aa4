/*
 * Pins down the JSON text layer from both sides: the exact text that each kind of value is written
 * as, and what the reader makes of sound, sloppy and damaged text. Reading has three outcomes,
 * which the tests keep apart: a value, null for a broken structure, and a `DataError` for a
 * malformed number or escape. The table tests send their data through text and back, since key
 * order and repeated keys have to survive that trip. The last test feeds damaged documents to the
 * reader and whatever it returns to the writer.
 */
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"

#include <chrono>
#include <cmath>
#include <gtest/gtest.h>
#include <limits>
#include <random>

using KorvaneModules::JSON::DataError;

// Fractions carry at most 15 significant digits, so 0.1f shows the double it widens to, and the
// exponent form starts at 1e15 and below 0.0001. An int64_t keeps all its digits: 9007199254740993
// is 2^53 + 1, which a double can't hold. A repeated key keeps its first place but takes the last
// value, as "z" shows.
TEST(JsonText, WritesEachValueInItsOneForm)
{
    const struct {
        JsonValue value;
        std::string text;
    } cases[] = {
        {nullptr, "null"},
        {true, "true"},
        {5, "5"},
        {-0.5, "-0.5"},
        {0.1f, "0.100000001490116"},
        {0.1, "0.1"},
        {999999999999999.0, "999999999999999"},
        {1e15, "1E+15"},
        {123456789012345678.0, "1.23456789012346E+17"},
        {0.0001, "0.0001"},
        {0.00001, "1E-05"},
        {1e-300, "1E-300"},
        {0.5000000000000005, "0.500000000000001"},
        {int64_t(9007199254740993), "9007199254740993"},
        {std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {std::nan(""), "0"},
        {-INFINITY, "0"},
        {"a/\"\\\b\f\n\r\t\x01\x7F", R"("a/\"\\\b\f\n\r\t\u0001\u007f")"},
        {"\u00e9\u20ac\U0001F600", R"("\u00e9\u20ac\ud83d\ude00")"},
        {"\xFF", R"("\ufffd")"},
        {JsonList{1, JsonList{}, JsonTable{}}, "[1,[],{}]"},
        {JsonTable{{"z", 1}, {"a", "b"}, {"z", 2}}, R"({"z":2,"a":"b"})"},
    };
    for (const auto& [value, text] : cases)
        EXPECT_EQ(JsonText::Write(value), text);
}

TEST(JsonText, PrettyFormPutsEachValueOnItsOwnLine)
{
    // Empty containers differ here: a list stays `[]`, while a table is still broken over two
    // lines.
    EXPECT_EQ(toPrettyJson(JsonTable{{"a", JsonList{1, 2}}, {"b", JsonList{}}, {"c", JsonTable{}}}),
        "{\n    \"a\": [\n        1,\n        2\n    ],\n    \"b\": [],\n    \"c\": {\n    }\n}");
}

// Commas may be missing or repeated, text behind the first complete value is ignored, and an
// unknown escape such as `\x` vanishes whole. Integers that a double can't hold are expected as
// int64_t: 2^53 reads as a double, 2^53 + 1 doesn't, and 2^63, too large for int64_t, is a double
// again.
TEST(JsonText, ReadsWhatOldDocumentsHold)
{
    const struct {
        std::string text;
        JsonValue value;
    } cases[] = {
        {"", nullptr},
        {"  \r\n\t", nullptr},
        {"5", 5.0},
        {"-0", -0.0},
        {"1.5e3", 1500.0},
        {"9007199254740992", 9007199254740992.0},
        {"9007199254740993", int64_t(9007199254740993)},
        {"9223372036854775807", std::numeric_limits<int64_t>::max()},
        {"9223372036854775808", 9223372036854775808.0},
        {"-9223372036854775808", -9223372036854775808.0},
        {"1e-400", 0.0},
        {"0e99999999999999999999", 0.0},
        {R"({,"a":1,,"b":[,1,,2,],})", JsonTable{{"a", 1}, {"b", JsonList{1, 2}}}},
        {R"({"a":1 "b":[1 2]} and more)", JsonTable{{"a", 1}, {"b", JsonList{1, 2}}}},
        {R"({'key":1})", JsonTable{{"key", 1}}},
        {R"({"a":1,"b":2,"a":3})", JsonTable{{"a", 3}, {"b", 2}}},
        {R"("\"\\\/\b\f\n\r\t\x\u00E9\ud83d\uDE00")", "\"\\/\b\f\n\r\t\u00e9\U0001F600"},
        {"\"\x01\n\xC3\xA9\"", "\x01\n\u00e9"},
        {"\"a\xC3\"", "a\uFFFD"},
        {"[truefalse]", JsonList{true, false}},
        // A broken structure is no document at all.
        {"nul", nullptr},
        {"NaN", nullptr},
        {R"({"a" 1})", nullptr},
        {R"({"a":})", nullptr},
        {"[1", nullptr},
        {R"(["a)", nullptr},
        {R"("\u12)", nullptr},
    };
    for (const auto& [text, value] : cases)
        EXPECT_EQ(JsonText::Read(text), value) << text;
}

TEST(JsonText, MalformedNumbersAndEscapesThrow)
{
    // 1e400 is beyond the largest double, about 1.8e308, and throws, whereas 1e-400 in the table
    // above merely shrinks to zero.
    for (const char* text : {"1-2", "[-]", "1e", "1.2.3", "1e400", "-1e99999999999999999999", R"("\u12x4")"})
        EXPECT_THROW(JsonText::Read(text), DataError) << text;
}

TEST(JsonText, ExponentsAtTheEndsOfTheRangeAreTooLargeOrZero)
{
    // The exponents are the two ends of int64_t, and the digits in front push them further: 10
    // adds one to the maximum, 0.001 takes three from the minimum. An adjusted exponent that
    // wrapped around would swap the two results.
    EXPECT_THROW(JsonText::Read("10e9223372036854775807"), KorvaneModules::JSON::DataError);
    EXPECT_EQ(JsonText::Read("0.001e-9223372036854775808"), JsonValue(0.0));
}

TEST(JsonText, HalfASurrogatePairIsWrittenAsTheEscapeThatItWasReadFrom)
{
    for (const std::string text : {R"("\ud83d")", R"("\ude00\ud83d")", R"("\ud83dx\ude00")", R"("\ud83d\ud83d\ude00")"})
        EXPECT_EQ(JsonText::Write(JsonText::Read(text)), text);
}

TEST(JsonText, NestingBeyondTheLimitIsABrokenStructure)
{
    const auto nested = [](int depth, const std::string& open, const std::string& close) {
        std::string text;
        for (int i = 0; i < depth; ++i)
            text += open;
        for (int i = 0; i < depth; ++i)
            text += close;
        return text;
    };
    EXPECT_FALSE(JsonText::Read(nested(JsonText::DepthLimit, "[", "]")).IsNull());
    EXPECT_TRUE(JsonText::Read(nested(JsonText::DepthLimit + 1, "[", "]")).IsNull());
    // With nothing to close them these are bare openings; a reader that went one call deeper for
    // each could exhaust the stack before noticing the missing end.
    EXPECT_TRUE(JsonText::Read(nested(100'000, "[", "")).IsNull());
    EXPECT_TRUE(JsonText::Read(nested(100'000, "{\"a\":", "}")).IsNull());
}

TEST(JsonTable, KeepsTheOrderOfItsKeysAndFindsThemAtAnySize)
{
    JsonTable table;
    // 7 and 100 share no factor, so each key from 0 to 99 comes once but out of numeric order: 0,
    // 7, 14 and so on, up to 93 for i = 99.
    for (int i = 0; i < 100; ++i)
        table.Set(std::to_string(i * 7 % 100), i);
    EXPECT_TRUE(table.Remove("7"));
    EXPECT_FALSE(table.Remove("7"));
    table.Set("0", "again");

    const JsonTable read = *hashtableFromJson(toJson(table));
    ASSERT_EQ(read.Count(), 99u);
    EXPECT_EQ(read.begin()->key, "0");
    EXPECT_EQ(read["0"], JsonValue("again"));
    EXPECT_EQ((read.end() - 1)->key, "93");
    // Starts at 2 because i = 0 was overwritten under "0" and i = 1 was removed as "7".
    for (int i = 2; i < 100; ++i)
        EXPECT_EQ(read[std::to_string(i * 7 % 100)].Number(), i);
    EXPECT_TRUE(read["7"].IsNull());

    JsonTable copy = table;
    copy.Set("1", "changed");
    EXPECT_NE(copy, table);
}

TEST(JsonTable, OfRepeatedKeysTheLastValueCountsInLargeTablesToo)
{
    std::string text = "{";
    // Each key comes four times, the last time with i from 150 to 199, so "k0" ends at 150 and
    // "k49" at 199. The comma left before the closing brace is accepted.
    for (int i = 0; i < 200; ++i)
        text += "\"k" + std::to_string(i % 50) + "\":" + std::to_string(i) + ",";
    const JsonTable table = *hashtableFromJson(text + "}");
    ASSERT_EQ(table.Count(), 50u);
    EXPECT_EQ(table.begin()->key, "k0");
    EXPECT_EQ(table["k0"], JsonValue(150));
    EXPECT_EQ(table["k49"], JsonValue(199));
}

namespace {

/// Any outcome is fine as long as it is one: a value, null or a `DataError`.
void ReadAnything(const std::string& text)
{
    // Of exactly the text's size, so that the address sanitizer sees the first byte read behind it.
    const std::vector<char> bytes(text.begin(), text.end());
    // An exception of another type isn't caught here and fails the test.
    try {
        JsonText::Write(JsonText::Read({bytes.data(), bytes.size()}));
    } catch (const DataError& error) {
        EXPECT_STRNE(error.what(), "");
    }
}

} // namespace

TEST(JsonText, SurvivesDamagedDocuments)
{
    const std::string document = R"({"Version":17,"Shop":{"Items":[{"id":"coins_\u00e9\ud83d\ude00","price":1.99,)"
                                 R"("amount":-12e2,"big":9007199254740993,"on":true,"off":false,"none":null},[],{}]},)"
                                 "\"text\":\"\xC3\xA9 \xE2\x82\xAC \\n\\\"\"}";
    // Cuts at each byte, so the text also ends inside escapes, numbers and multi-byte characters.
    for (size_t length = 0; length <= document.size(); ++length)
        ReadAnything(document.substr(0, length));

    // The fixed seed gives the same damage in each run, so a failure can be repeated.
    std::mt19937 random(20);
    const std::string likely = "{}[]\",:\\u-+.eE0tfn\xC3\xFF";
    for (int round = 0; round < 10'000; ++round) {
        std::string damaged = document;
        for (size_t changes = 1 + random() % 4; changes > 0; --changes) {
            // At most four changes of up to seven erased bytes take 28 bytes away, far fewer than
            // the document has, so the size is never zero here.
            const size_t place = random() % damaged.size();
            // Half of the characters are ones that steer the reader, or bytes that break UTF-8;
            // the other half are arbitrary.
            const char character = random() % 2 ? likely[random() % likely.size()] : static_cast<char>(random());
            if (random() % 3 == 0)
                damaged.erase(place, random() % 8);
            else
                damaged[place] = character;
        }
        ReadAnything(damaged);
    }
}
