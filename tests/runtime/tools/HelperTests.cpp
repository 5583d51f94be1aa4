/*
 * Checks the small helpers of RuntimeTools, mostly at their edges: text and encodings, query
 * strings, vectors and rectangles, lists, paths, the stopwatch, single instances, textures, screen
 * orientation and seeded random values. The tests are independent of each other, but RandomHelper
 * and SingleInstance keep static state, so their tests seed or reset it themselves. Where the log
 * or the engine's clock, files or scene matter, a PackageLog or a TestHost lives for the length of
 * the test.
 */
#include "boot/DummyScript.h"
#include "engine/render/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "engine/text/Base64.h"
#include "engine/text/Text.h"
#include "runtime/tools/AssetPathUtility.h"
#include "runtime/tools/KorvaneStopWatch.h"
#include "runtime/tools/ListExtensions.h"
#include "runtime/tools/MathExtensions.h"
#include "runtime/tools/RandomHelper.h"
#include "runtime/tools/SceneObjectHierarchy.h"
#include "runtime/tools/ScreenOrientationGetter.h"
#include "runtime/tools/SingleInstance.h"
#include "runtime/tools/StringExtensions.h"
#include "runtime/tools/TextureLoader.h"
#include "runtime/tools/URLHelper.h"
#include "tests/support/PackageLog.h"

#include <cmath>
#include <gmock/gmock.h>

namespace HelperTests {

using namespace KorvaneModules::RuntimeTools;
using Engine::Base64;
using Engine::Rect;
using Engine::TestHost;
using Engine::Texture;
using Engine::Vector2;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Pair;
using testing::ThrowsMessage;

TEST(StringHelpers, Base64IsToldByItsLooks)
{
    // White space around the text is ignored, and as many as three padding signs pass.
    for (const char* text : {"", " QUJD\n", "QQ==", "Q===", "a+/9"})
        EXPECT_TRUE(StringExtensions::IsBase64String(text)) << text;
    // Refused are a length that is no multiple of four, padding alone or in the middle, a space
    // inside and letters beyond the alphabet.
    for (const char* text : {"QUJ", "====", "Q=Q=", "QU D", "QUü"})
        EXPECT_FALSE(StringExtensions::IsBase64String(text)) << text;
}

TEST(StringHelpers, OfAReceiptTheLogGetsTheLengthOnly)
{
    const PackageLog log;
    const auto read = [](std::string_view listing) {
        return StringExtensions::Base64StringToDictionary(Base64::Encode(listing));
    };
    // White space is dropped even inside a key, the empty entry between the two semicolons is
    // skipped, and the value keeps its own equals signs. The result is ordered by key, so "pod"
    // comes first.
    EXPECT_THAT(*read("{\n\t\"sig nature\" = \"secret==\";;\n\t\"pod\" = \"7\";\n}"),
        ElementsAre(Pair("pod", "7"), Pair("signature", "secret==")));
    // A repeated key and an entry without an equals sign both throw.
    EXPECT_THROW(read("a=1;a=2"), std::invalid_argument);
    EXPECT_THROW(read("a=1;b"), std::invalid_argument);

    EXPECT_FALSE(StringExtensions::Base64StringToDictionary("my secret"));
    EXPECT_THAT(log.Lines("Error RuntimeTools"), ElementsAre(EndsWith("not Base64 format. Length 9")));
    // Covers the whole test: neither the value "secret==" nor the refused text may have reached
    // the log.
    EXPECT_TRUE(log.Lines("secret").empty());
}

TEST(StringHelpers, ValuesAreJoinedAndCut)
{
    const JsonList twenty = {"123456789", "1234567890"};
    // A null value adds no text but keeps its comma.
    EXPECT_EQ(StringExtensions::ToConcatenatedString({1, nullptr, "x"}), "1,,x");
    // An empty list is accepted with a limit of 2, although a filled one is refused at 3 below.
    EXPECT_EQ(StringExtensions::ToConcatenatedString({}, 2), "");
    // 9 characters, a comma and 10 more make exactly 20, so nothing is cut.
    EXPECT_EQ(StringExtensions::ToConcatenatedString(twenty, 20), "123456789,1234567890");
    // A cut text keeps four characters fewer than the limit and adds three dots: 10 leaves
    // "123456", 4 leaves only the dots, and 3 would leave less than nothing.
    EXPECT_EQ(StringExtensions::ToConcatenatedString(twenty, 10), "123456...");
    EXPECT_EQ(StringExtensions::ToConcatenatedString(twenty, 4), "...");
    EXPECT_THROW(StringExtensions::ToConcatenatedString(twenty, 3), std::invalid_argument);
}

TEST(StringHelpers, KnowWhatLiesBeyondAscii)
{
    EXPECT_EQ(StringExtensions::UnescapeUnicodeSequences(R"(gr\u00F6ßer \ud83d\ude00\n\u12)"), R"(größer 😀\n\u12)");
    EXPECT_EQ(StringExtensions::UnescapeUnicodeSequences(R"(\u0041)"), "A");
    EXPECT_THROW(StringExtensions::UnescapeUnicodeSequences(R"(\u00G1)"), std::invalid_argument);
    // The sun sign is U+2600 and stays; the face lies beyond U+FFFF and goes.
    EXPECT_EQ(StringUtils::StripEmojis("穴😀 ok☀"), "穴 ok☀");
    EXPECT_EQ(Md5Utilities::CreateMd5("abc"), "900150983CD24FB0D6963F7D28E17F72");
    // A character outside ASCII is hashed as a single question mark, so different texts can share
    // a hash.
    EXPECT_EQ(Md5Utilities::CreateMd5("aüc"), Md5Utilities::CreateMd5("a?c"));
}

TEST(URLHelper, AnEncodedPlusSignIsKept)
{
    // Plus signs must become spaces before the percent codes are decoded, or the plus from %2B
    // would be lost. Decoding happens once, so %2541 gives %41, and incomplete or malformed codes
    // stay as they are.
    const std::pair<const char*, const char*> cases[] = {
        {"a%2Bb+c", "a+b c"}, {"%C3%bc", "ü"}, {"%2541", "%41"}, {"100%", "100%"}, {"%4", "%4"}, {"%4g%-1", "%4g%-1"}};
    for (const auto& [text, decoded] : cases)
        EXPECT_EQ(URLHelper::UrlDecode(text), decoded);
}

TEST(URLHelper, AQueryHasEachKeyOnce)
{
    EXPECT_THAT(URLHelper::ParseQueryParams("x?a=1&b"), ElementsAre(Pair("a", "1"), Pair("b", "")));
    // Entries are split at the first equals sign and decoded afterwards, so encoded signs end up
    // in the key or the value. The trailing & adds an entry with an empty key.
    EXPECT_THAT(URLHelper::ParseQueryParams("a%3D=b=%26&"), ElementsAre(Pair("", ""), Pair("a=", "b=&")));
    EXPECT_THROW(URLHelper::ParseQueryParams("a=1&a=2"), std::invalid_argument);
    // Two empty entries have the same empty key, which counts as a repetition.
    EXPECT_THROW(URLHelper::ParseQueryParams("a&&&b"), std::invalid_argument);
}

TEST(MathHelpers, HoldAtTheirEdges)
{
    EXPECT_FLOAT_EQ(MathExtensions::DirectionToDegrees({0.0f, -1.0f}), 270.0f);
    // The angle is a tiny negative number, and adding 360 to it as a float would round to exactly
    // 360, outside the range.
    EXPECT_LT(MathExtensions::DirectionToDegrees({1.0f, -1e-9f}), 360.0f);
    EXPECT_EQ(MathExtensions::Average(std::vector{1, 2}), 1.5f);
    // Without elements there is no average, and the result is NaN instead of an exception.
    EXPECT_TRUE(std::isnan(MathExtensions::Average(std::deque<float>())));
    // A height of zero gives 0 and not infinity.
    EXPECT_EQ(Vector2Extensions::Aspect({3.0f, 0.0f}), 0.0f);
    EXPECT_EQ(Vector2Extensions::GetNormal({2.0f, 0.0f}), (Vector2{0.0f, 1.0f}));
    // A vector this short has no usable direction, so its normal is zero.
    EXPECT_EQ(Vector2Extensions::GetNormal({1e-6f, 0.0f}), (Vector2{0.0f, 0.0f}));
    // Comparing by subtraction would overflow here and turn the order around.
    EXPECT_LT(SortUtils::AscendingSort(INT32_MIN, 1), 0);
    EXPECT_GT(SortUtils::DescendingSort(INT32_MIN, 1), 0);

    // The rectangles are given as x, y, width and height. They span x from 1 to 4 and 2 to 7, and
    // y from 2 to 6 and -1 to 1; top is the larger y.
    const Rect bounds = RectUtils::GetBounds(std::vector<Rect>{{1, 2, 3, 4}, {2, -1, 5, 2}});
    EXPECT_EQ(RectExtensions::TopLeft(bounds), (Vector2{1.0f, 6.0f}));
    EXPECT_EQ(RectExtensions::BottomRight(bounds), (Vector2{7.0f, -1.0f}));
    EXPECT_EQ(RectUtils::GetBounds({}), Rect());
}

TEST(ListExtensions, MoveTheFirstEqualElementByOnePlaceAndNotPastTheEnds)
{
    // 1 is already first, 4 is already last and 9 is missing, so these calls change nothing.
    std::vector list = {1, 2, 3, 2, 4};
    for (const int stays : {1, 9})
        ListExtensions::MoveUp(list, stays);
    for (const int stays : {4, 9})
        ListExtensions::MoveDown(list, stays);
    // Moves the 2 at index 1, not the later one, and gives 2, 1, 3, 2, 4.
    ListExtensions::MoveUp(list, 2);
    // The argument is an element of the list itself, the 3, whose place is overwritten by the
    // move.
    ListExtensions::MoveDown(list, list[2]);
    EXPECT_THAT(list, ElementsAre(2, 1, 2, 3, 4));
}

TEST(PathHelpers, NameAssetsAndComponents)
{
    const char* const path = "Assets/Game/Resources/Views/Main.asset";
    EXPECT_EQ(AssetPathUtility::AssetPathToResourcePath(path), "Views/Main");
    EXPECT_EQ(AssetPathUtility::AssetPathToUniqueIdentifier(path), "Assets_Game_Resources_Views_Main");
    // Only the last extension is cut off; the earlier dot stays, while colon and backslash become
    // underscores.
    EXPECT_EQ(AssetPathUtility::AssetPathToUniqueIdentifier("C:\\a.b.c"), "C__a.b");
    EXPECT_THROW(AssetPathUtility::AssetPathToResourcePath("Assets/Main.asset"), std::invalid_argument);

    const TestHost host;
    Engine::SceneObject& buy = Engine::Scene::Create("Buy", &Engine::Scene::Create("Shop"));
    EXPECT_EQ(SceneObjectHierarchy::GetPathFromComponent(buy.AddComponent<Code::Dummy::DummyScript>()), "Shop/Buy");
}

TEST(KorvaneStopWatch, LogsMillisecondsAndStaysStopped)
{
    TestHost host;
    const PackageLog log;
    KorvaneStopWatch watch = KorvaneStopWatch::StartNew("Tidy");
    for (int i = 0; i < 2; ++i) {
        host.Step(0.25f);
        // The second call logs 250 again and not 500, because the first one stopped the watch.
        watch.End();
    }
    EXPECT_EQ(log.Lines("StopWatch"), std::vector<std::string>(2, "Info RuntimeTools: StopWatch: Tidy 250"));
}

// Two types, to show that an instance is counted for its own type only.
struct Sun : SingleInstance<Sun> { };
struct Moon : SingleInstance<Moon> { };

TEST(SingleInstance, ASecondOfItsTypeFailsUntilTheReset)
{
    const Sun sun;
    const Moon moon;
    EXPECT_THAT([] { const Sun second; },
        ThrowsMessage<std::logic_error>("SingleInstance already initialized: type=HelperTests.Sun"));
    // Makes room for another instance although the first one still exists.
    Sun::ResetInstance();
    EXPECT_NO_THROW(const Sun second);
    Sun::ResetInstance();
    Moon::ResetInstance();
}

TEST(TextureLoader, WhatIsNoPictureIsAnErrorThatNamesTheFile)
{
    const TestHost host;
    const std::string file = host.Home() + "/toy.png";
    // Runs anew for each check below, while the file is first missing, then plain text and finally
    // a real PNG.
    const auto load = [&] { return TextureLoader().LoadTexture(file, true); };
    EXPECT_THAT(load, ThrowsMessage<Engine::FileError>(HasSubstr(file)));
    Engine::Files::WriteText(file, "no picture");
    EXPECT_THAT(load, ThrowsMessage<Engine::FileError>(HasSubstr(file)));
    Engine::Files::WriteBytes(file, Texture(3, 2).EncodePng());
    EXPECT_EQ(load()->Width(), 3);
}

TEST(ScreenOrientationGetter, FollowsTheShapeOfTheScreen)
{
    const TestHost host;
    const Orientation::ScreenOrientationGetter getter;
    EXPECT_EQ(getter.GetOppositeOrientation(), Engine::ScreenOrientation::LandscapeLeft);
    // The getter was made before this change, so it has to read the size when asked.
    Engine::Screen::SetSize(800, 600);
    EXPECT_EQ(getter.GetOppositeOrientation(), Engine::ScreenOrientation::Portrait);
}

TEST(RandomHelper, TheSameSeedGivesTheSameWithinTheLimits)
{
    const auto draw = [](int32_t seed) {
        RandomHelper::SetMainSeed(seed);
        // The braces evaluate the calls from left to right, so the draws follow the seed in a
        // fixed order.
        return std::tuple{RandomHelper::RandomIntegerList(50, 3, 5), RandomHelper::RandomFloat(),
            RandomHelper::RandomString(), RandomHelper::RandomName()};
    };
    EXPECT_EQ(draw(7), draw(7));
    EXPECT_NE(draw(7), draw(8));
    // The upper limit is excluded: 3 to 5 gives 3 or 4, and below, a length from 3 to 4 is always
    // 3.
    EXPECT_THAT(std::get<0>(draw(7)), testing::Each(testing::AnyOf(3, 4)));
    EXPECT_EQ(RandomHelper::RandomString(3, 4, "ü"), "üüü");
}

TEST(RandomHelper, ASeedPicksNameAndPortraitByItsRemainder)
{
    EXPECT_EQ(RandomHelper::RandomName(199), RandomHelper::RandomName(0));
    EXPECT_EQ(RandomHelper::RandomName(-3), RandomHelper::RandomName(3));
    // The smallest integer has no positive counterpart, so the sign may be dropped only after
    // taking the remainder.
    EXPECT_NE(RandomHelper::RandomName(INT32_MIN), RandomHelper::RandomName(0));

    RandomHelper::SetPortraitList({Engine::MakeRef<Texture>(1, 1), Engine::MakeRef<Texture>(2, 2)});
    // -5 leaves -1 when divided by 2, which without its sign picks the second portrait.
    EXPECT_EQ(RandomHelper::RandomPortrait(-5)->Width(), 2);
    RandomHelper::SetPortraitList({});
    const PackageLog log;
    // With no portraits there is nothing to divide by; the result is empty and one warning is
    // logged.
    EXPECT_FALSE(RandomHelper::RandomPortrait());
    EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("Warning RuntimeTools: A list of portraits")));
}

} // namespace HelperTests
