/*
 * Sends the messages that the phone would send to the ActivityManager object and checks which
 * events come out. The resume event can be held back by a request made beforehand, while a second
 * event reports the return regardless. Messages with unreadable text raise no event and are logged
 * as warnings.
 */
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "runtime/device/ActivityManager.h"

#include <functional>
#include <gtest/gtest.h>

using Engine::Scene;
using Engine::TestHost;

namespace {

// The receiver gets a pointer to the text, which lives until this call returns. An empty text is
// still an argument, whereas Resume passes none.
void Send(const char* message, const std::string& text = "")
{
    Scene::SendMessage("ActivityManager", message, &text);
}

void Resume()
{
    Scene::SendMessage("ActivityManager", "onResume");
}

} // namespace

TEST(ActivityManager, ReportsNoReturnFromAScreenThatTheGameOpenedItself)
{
    // The number of ordinary resume events expected from a single return, after the steps in
    // before.
    struct Case {
        const char* name;
        std::function<void(TestHost&)> before;
        int resumes;
    };
    const auto push = &ActivityManager::PushIgnoreNextOnResumeEventIfNoNewIntent;
    const auto pop = &ActivityManager::PopIgnoreNextOnResumeEventIfNoNewIntent;
    const Case cases[] = {
        {"an ordinary return", [](TestHost&) {}, 1},
        {"two screens opened", [&](TestHost&) { push(), push(); }, 0},
        {"a new intent comes with it", [&](TestHost&) { push(), Send("onNewIntent"); }, 1},
        {"taken back in this frame", [&](TestHost&) { push(), pop(); }, 0},
        {"taken back long ago",
            [&](TestHost& host) {
                // Taking a request back doesn't work at once. In the same frame the return is
                // still ignored, as in the case above; after 0.05 seconds of running it is
                // reported again.
                push(), pop();
                host.Run(0.05f);
            },
            1},
        {"taken back without a request",
            [&](TestHost& host) {
                // There is nothing to take back yet, and this must not cancel the request that
                // follows later.
                pop();
                host.Run(0.05f);
                push();
            },
            0},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        TestHost host;
        int resumes = 0;
        int all = 0;
        const auto resumed = ActivityManager::onResumeEvent().Subscribe([&] { ++resumes; });
        const auto alwaysResumed = ActivityManager::onResumeNeverIgnoredEvent().Subscribe([&] { ++all; });
        one.before(host);
        Resume();
        EXPECT_EQ(resumes, one.resumes);
        EXPECT_EQ(all, 1);
        // The return uses up the request, whether or not it was ignored, so the next return starts
        // afresh.
        EXPECT_FALSE(ActivityManager::IgnoreNextOnResumeEventIfNoNewIntent());
    }
}

TEST(ActivityManager, DropsMessagesThatNobodyCanRead)
{
    TestHost host;
    std::string heard;
    const auto granted = ActivityManager::onRequestPermissionsResultEvent().Subscribe(
        [&](bool isGranted) { heard += isGranted ? "granted " : "refused "; });
    const auto trimmed =
        ActivityManager::onTrimMemoryEvent().Subscribe([&](int32_t level) { heard += std::to_string(level) + " "; });

    for (const char* const answer : {"True", "false", "yes", ""})
        Send("onRequestPermissionsResult", answer);
    for (const char* const level : {"15", "much", "99999999999", ""})
        Send("onTrimMemory", level);
    EXPECT_EQ(heard, "granted refused 15 ");
    // Two answers ("yes" and the empty one) and three levels ("much", the one too large for 32
    // bits and the empty one) make five.
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 5u);
}

TEST(ActivityManager, HearsOfFocusAndAddressesFromThePhone)
{
    TestHost host;
    // Collects both sorts of event in one text, so the comparison at the end checks their order
    // too.
    std::string heard;
    const auto focus = ActivityManager::onWindowFocusChangedEvent().Subscribe(
        [&](bool hasFocus) { heard += hasFocus ? "focus " : "no focus "; });
    const auto opened =
        ActivityManager::onOpenUrlEvent().Subscribe([&](const std::string& url) { heard += url + " "; });
    host.SetFocused(false);
    host.Step();
    host.SetFocused(true);
    host.Step();
    Send("onWindowFocusChanged", "true");
    Send("onOpenUrl", "quarlow://shop");
    EXPECT_EQ(heard, "no focus focus no focus quarlow://shop ");
}
