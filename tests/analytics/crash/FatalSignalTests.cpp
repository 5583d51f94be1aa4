/*
 * Lets a child process die of a real signal and then starts the reporting again in the parent on
 * the same home folder, where the report must turn up once. The child records user, properties,
 * messages and views before it crashes, and the parent looks for them in what reaches the service.
 * Starting the reporting is also what reads how the last run ended, so the number and order of
 * starts matter in each test.
 */
#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "engine/core/Workers.h"
#include "engine/crash/CrashSdk.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "engine/text/Guid.h"
#include "runtime/constants/Constants.h"
#include "tests/analytics/crash/CrashFixture.h"
#include "tests/support/RunCommand.h"

#include <csignal>
#include <gmock/gmock.h>

using namespace CrashFixture;
using namespace Engine;
using namespace testing;
using KorvaneModules::CrashSdk::CrashSdkSystemBuilder;
using KorvaneModules::CrashSdk::MessageType;

namespace {

struct FatalSignalDeathTest : Test {
    // The fast style forks from the running test, so the child shares the home folder of the
    // parent. The threadsafe style would run the test anew in the child, which would then draw
    // another Guid.
    FatalSignalDeathTest() { GTEST_FLAG_SET(death_test_style, "fast"); }

    /// Gives what the crash reporter says of the last run.
    static bool StartReporting()
    {
        // Runs in the process that will crash, to watch over it, and in the next one, to learn how
        // it ended.
        const auto text = [] { return "Crashed"; };
        return CrashSdkSystemBuilder::PreBootBuild({text, text, text}, "game", Constants::CRASH_REPORTER_APP_ID)
            ->DidCrashInLastSession();
    }
    void RunUntilDead(void (*crash)()) const
    {
        TestHost host({.home = home});
        host.ExpectException("A crash was forced");
        host.AllowErrors("");
        StartReporting();
        const auto sdk = CrashSdkSystemBuilder::GetCrashSdk();
        sdk->SetUserIdentifier("device-7");
        sdk->SetSessionProperty("Level", "3");
        // Replaces the "3", so the report must say "4".
        sdk->SetSessionProperty("Level", "4");
        sdk->LogBreadcrumb("ate a melon");
        sdk->LogMessage("getting full", MessageType::Warning, {{{"size", "9"}}});
        sdk->StartView("Main");
        sdk->StartView("Hud");
        // Ends the view that was opened first, so "Hud" is what remains.
        sdk->EndView("Main");
        crash();
    }
    /// As in a build for players.
    static void SwitchOffSanitizer()
    {
        // Must come before the reporting starts. With the default actions in place the process
        // dies of the signal itself, which KilledBySignal asks for, instead of the sanitizer
        // ending it.
        for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
            std::signal(signal, SIG_DFL);
    }
    // Takes the answer first, then gives the report 0.1 seconds to go out. It quits properly, so
    // that a further call finds no crash.
    bool RunAgain() const
    {
        TestHost host({.home = home});
        const bool didCrash = StartReporting();
        host.Run(0.1f);
        host.QuitAndRestart();
        return didCrash;
    }

    const std::string home = TempDir() + Guid::New();
};

// Runs the stack over. It is unused under the thread sanitizer, where its cases are left out.
[[maybe_unused]] [[gnu::noinline]] int DigForEver(int depth)
{
    const volatile int kept = depth; // or the compiler would make a loop of it
    return kept < 0 ? 0 : DigForEver(depth + 1) + kept;
}

// The pointer itself is volatile, so the compiler cannot know that it is null and drop the write
// or put a trap in its place.
[[gnu::noinline]] void TouchNothing()
{
    volatile int* volatile const nothing = nullptr;
    *nothing = 1;
}

int (*volatile nothing)() = nullptr;

// Jumps to address 0, where no function is, so the stack has to be found from the caller. Clang's
// function check would read next to the target before the call and fail there instead.
[[gnu::noinline, clang::no_sanitize("function")]] int CallNothing()
{
    const volatile int result = nothing(); // or the call would be a jump
    return result;
}

[[gnu::noinline]] void GiveUp()
{
    std::terminate();
}

void OnAWorker(void (*work)())
{
    Workers::Run(work);
    Workers::Finish();
}

} // namespace

TEST_F(FatalSignalDeathTest, EndsTheProcessAndIsReportedOnceAtTheNextStart)
{
    // The function is the text that the reported stack must contain. The stack is run over on the
    // main thread and on a worker, because a handler then needs a stack of its own on either
    // thread.
    const struct {
        const char* function;
        int signal;
        const char* name;
        void (*crash)();
    } cases[] = {
        {"ForceCrashNullPointer", SIGSEGV, "SIGSEGV", [] { RunCommand("[Native_Crash]ForceCrashNullPointer"); }},
        {"ForceCrashThrowException", SIGABRT, "SIGABRT", [] { RunCommand("ForceCrashThrowException"); }},
        {"ForceCrashRaiseException", SIGFPE, "SIGFPE", [] { RunCommand("ForceCrashRaiseException"); }},
        {"ForceCrashNative", SIGILL, "SIGILL", [] { RunCommand("ForceCrashNative"); }},
#if !__has_feature(thread_sanitizer) // It keeps a stack of its own, which runs over first.
        {"DigForEver", SIGSEGV, "SIGSEGV", [] { DigForEver(0); }},
        {"DigForEver", SIGSEGV, "SIGSEGV", [] { OnAWorker([] { DigForEver(0); }); }},
#endif
        {"TouchNothing", SIGSEGV, "SIGSEGV", [] { OnAWorker(TouchNothing); }},
        {"CallNothing", SIGSEGV, "SIGSEGV", [] { CallNothing(); }},
        {"GiveUp", SIGABRT, "SIGABRT", GiveUp},
    };
    const TestService service;
    size_t count = 0;
    for (const auto& one : cases) {
        SCOPED_TRACE(one.function);
        // The comma expression runs in the child, so the parent keeps its own signal handlers.
        EXPECT_EXIT((SwitchOffSanitizer(), RunUntilDead(one.crash)), KilledBySignal(one.signal),
            std::string("error: The game crashed: ") + one.name);
        EXPECT_TRUE(RunAgain());
        EXPECT_FALSE(RunAgain());

        const std::vector<JsonTable> reports = ReportsOf(service);
        // The reports of all rounds gather in one service, so each round adds exactly one and its
        // own is the last.
        ASSERT_THAT(reports, SizeIs(++count));
        const JsonTable& report = reports.back();
        EXPECT_EQ(TextAt(report, "signal", "message"), one.name);
        EXPECT_THAT(TextAt(report, "signal", "stack"), HasSubstr(one.function));
        EXPECT_EQ(report["userId"].ToText(), "device-7");
        EXPECT_EQ(TextAt(report, "properties", "Level"), "4");
        EXPECT_EQ(report["breadcrumbs"].ToText(), R"(["ate a melon"])");
        EXPECT_EQ(report["views"].ToText(), R"(["Hud"])");
        EXPECT_THAT(
            report["messages"].ToText(), AllOf(HasSubstr("getting full"), HasSubstr("Warning"), HasSubstr("size")));
    }
    EXPECT_THAT(service.Log("known already"), IsEmpty());
}

#if __has_feature(address_sanitizer)
TEST_F(FatalSignalDeathTest, IsStillReportedByTheSanitizer)
{
    // The sanitizer's handlers stay in place here. The reporter must write its line first and then
    // hand the signal on.
    EXPECT_DEATH(RunUntilDead(TouchNothing), "The game crashed: SIGSEGV.*AddressSanitizer: SEGV");
    EXPECT_TRUE(RunAgain());
}
#endif

TEST_F(FatalSignalDeathTest, BeingKilledIsNoCrashAndNoCleanExit)
{
    // SIGKILL cannot be caught, so the run leaves no word about its end: the state is Invalid,
    // which differs both from a crash and from the clean exit that follows.
    EXPECT_EXIT(RunUntilDead([] { std::raise(SIGKILL); }), KilledBySignal(SIGKILL), "");
    TestHost host({.home = home});
    EXPECT_FALSE(StartReporting());
    EXPECT_EQ(Engine::CrashSdk::LastRunEndState(), Engine::CrashSdk::EndState::Invalid);
    host.QuitAndRestart();
    EXPECT_FALSE(StartReporting());
    EXPECT_EQ(Engine::CrashSdk::LastRunEndState(), Engine::CrashSdk::EndState::CleanExit);
}

TEST_F(FatalSignalDeathTest, OfABuildThatHasBeenReplacedIsReportedByPlacesInItsFiles)
{
    const TestService service;
    Files::CreateFolder(home + "/CrashReports");
    // Addresses are hexadecimal. The first is taken as it is: 5042 - 5000 = 42. The later ones are
    // return addresses and are moved back by one into the call: 5101 becomes 5100 and so 100 in
    // the module, while 9001 lies in no module and stays 0x9000. The last line has no line end and
    // is left out.
    Files::WriteText(home + "/CrashReports/session",
        "signal 7\nat 5042\nsession {\"appId\": \"" + Constants::CRASH_REPORTER_APP_ID.Value()
            + "\"}\nmodule 5000 6000 abcd quarlow\nat 5101\nat 9001\nat 51");
    EXPECT_TRUE(RunAgain());
    EXPECT_EQ(TextAt(ReportsOf(service).at(0), "signal", "stack"),
        "quarlow+0x42 (build abcd)\nquarlow+0x100 (build abcd)\n0x9000");
}
