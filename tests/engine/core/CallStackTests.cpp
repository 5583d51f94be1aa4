/*
 * Checks that the text of a call stack names functions with their file and line, first for a stack
 * captured on the spot and then for the one that Guard::Describe gives for a caught FileError.
 */
#include "engine/core/CallStack.h"
#include "engine/core/Guard.h"
#include "engine/storage/Files.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using testing::ContainsRegex;
using testing::HasSubstr;

namespace {

// The 3 is the distance from this line to the Capture call, so a line put in between makes the
// first test fail.
constexpr int LineOfCapture = __LINE__ + 3;
[[gnu::always_inline]] inline void InlinedHelper(Engine::CallStack& stack)
{
    stack = Engine::CallStack::Capture();
}

[[gnu::noinline]] std::string LocalHelper()
{
    Engine::CallStack stack;
    InlinedHelper(stack);
    return stack.Text();
}

} // namespace

TEST(CallStack, NamesLocalAndInlinedFunctionsWithFileAndLine)
{
    const std::string text = LocalHelper();
    EXPECT_THAT(text, testing::StartsWith(fmt::format("InlinedHelper (CallStackTests.cpp:{})\n", LineOfCapture)));
    EXPECT_THAT(text, ContainsRegex("LocalHelper[^\n]*\\(CallStackTests.cpp:[0-9]+\\)\n"));
}

TEST(CallStack, NamesThePlaceOfAThrowInTheRooms)
{
    try {
        Engine::Files::ReadText("/no/such/file");
        FAIL();
    } catch (const Engine::FileError&) {
        const std::string text = Engine::Guard::Describe(std::current_exception()).stack.Text();
        EXPECT_THAT(text.substr(0, text.find('\n')), HasSubstr("(Files.cpp"));
        EXPECT_THAT(text, ContainsRegex("Files::ReadText[^\n]*\\(Files.cpp:[0-9]+\\)"));
    }
}
