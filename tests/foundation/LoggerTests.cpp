/*
 * Tests the path of a message from a logger through its transport to the platform's log. Messages
 * are passed as functions, so a filtered one costs nothing to build; a counter and a throwing
 * builder check this. The remaining tests cover the markup and colours of category names.
 */
#include "engine/testing/TestHost.h"
#include "foundation/logging/EngineConsoleTransport.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/Logger.h"

#include <gtest/gtest.h>
#include <set>
#include <stdexcept>

using namespace KorvaneModules::KorvaneLogging;
using Engine::LogKind;

namespace {

struct Category final : ILogCategory {
    std::string_view CategoryName() const override { return "Tests"; }
};

struct LoggerTest : testing::Test {
    Engine::TestHost host;
    Logger logger;
    int built = 0;

    std::string Build()
    {
        ++built;
        return "text";
    }
};

} // namespace

TEST_F(LoggerTest, WithoutATransportNoMessageIsBuilt)
{
    // Would throw out of the test if the text were built, so getting past this line is the actual
    // check.
    Log::Error(Category(), []() -> std::string { throw std::runtime_error("built"); });
    EXPECT_FALSE(Log::TransportOfTypeExists<EngineConsoleTransport>());
}

TEST_F(LoggerTest, MessagesReachThePlatformsLogByLevelAndCategory)
{
    host.ExpectError("text");
    EXPECT_FALSE(logger.TransportOfTypeExists<EngineConsoleTransport>());
    const auto transport = Engine::MakeRef<EngineConsoleTransport>();
    logger.AddTransport(transport);
    // Adding the same transport again has no effect; otherwise each message would appear twice and
    // the count below would be 6.
    logger.AddTransport(transport);
    EXPECT_TRUE(logger.TransportOfTypeExists<EngineConsoleTransport>());

    logger.loggingStyle = {CategoryFormat::SquareBrackets, CategoryTextStyle::Bold, false};
    logger.disabledCategories.Add("Off");
    const auto build = [this] { return Build(); };
    // The host may already hold lines, so the test counts from here.
    const size_t before = host.Lines().size();
    logger.Debug("Tests", build);
    logger.Warning("Tests", build);
    logger.Error("Tests", build);
    logger.Error("Off", build);
    // Info ranks below Warning and is dropped from now on.
    logger.SetLogLevel(Level::Warning);
    logger.Info("Tests", build);

    ASSERT_EQ(host.Lines().size(), before + 3);
    // Five calls but three texts: neither the disabled category nor the level that is too low had
    // its message built.
    EXPECT_EQ(built, 3);
    EXPECT_EQ(host.Lines()[before].kind, LogKind::Plain);
    EXPECT_EQ(host.Lines()[before].text, "<b>[Tests]</b>: text");
    EXPECT_EQ(host.Lines()[before + 1].kind, LogKind::Warning);
    EXPECT_EQ(host.Lines()[before + 2].kind, LogKind::Error);
}

TEST(CategoryStyleApplier, ColoursANameAlwaysTheSameAndLeavesAnEmptyOneAlone)
{
    const LoggingStyle style{CategoryFormat::Braces, CategoryTextStyle::Italic, true};
    const std::string styled = CategoryStyleApplier::Apply("Tests", style);
    EXPECT_EQ(styled, CategoryStyleApplier::Apply("Tests", style));
    EXPECT_TRUE(styled.starts_with("<color=#"));
    // The nesting is fixed: the braces are innermost, then the text style, with the colour
    // outermost.
    EXPECT_TRUE(styled.ends_with("><i>{Tests}</i></color>"));
    EXPECT_EQ(CategoryStyleApplier::Apply("", style), "");
}

TEST(CategoryColors, AreTheFourteenOfThePalette)
{
    std::set<std::string> seen;
    // Names have to repeat colours, as there are 500 of them for 14. The text "<color=#" is 8
    // characters long, so the six digits of the colour start at index 8.
    for (int i = 0; i < 500; ++i)
        seen.insert(CategoryColorGenerator::GetColoredCategoryName(std::to_string(i)).substr(8, 6));
    EXPECT_EQ(seen,
        (std::set<std::string>{"3399E5", "E54D4D", "4DCC66", "E5B233", "B266E5", "33CCCC", "E580B2", "99CC4D", "B24DE5",
            "4D80CC", "CC334D", "66B233", "804DB2", "CC9966"}));
}
