/*
 * Checks when a requested save of the preferences is really carried out. `Save` only leaves a
 * request, which the lifecycle object meets in a late update, at most once per interval and not
 * while the callback reports a pause. The tests count saves by watching the time of the last one,
 * and kill the host to see what has reached the disk.
 */
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "runtime/preferences/KorvanePlayerPrefsLifecycle.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "tests/support/PackageLog.h"

#include <gtest/gtest.h>

namespace {

struct DeferredSave : testing::Test {
    /// Frames of 1/10 s, each with or without a `Save`.
    int SavesIn(int seconds, bool asks)
    {
        const auto lifecycle = Engine::Scene::FindAny<KorvanePlayerPrefs::KorvanePlayerPrefsLifecycle>();
        int saves = 0;
        for (int frame = 0; frame < seconds * 10; ++frame) {
            const Engine::DateTime before = lifecycle->LastLateUpdateSave();
            if (asks)
                KorvanePlayerPrefs::Save();
            host.Step(0.1f);
            // A changed time counts as one save, so several within one frame would count once.
            saves += lifecycle->LastLateUpdateSave() != before;
        }
        return saves;
    }

    Engine::TestHost host;
};

} // namespace

TEST_F(DeferredSave, ComesEveryTenSecondsAndWaitsWhileItIsPaused)
{
    bool isPaused = false;
    KorvanePlayerPrefs::Configure([&isPaused] { return isPaused; }, 10);
    EXPECT_TRUE(Engine::Scene::FindAny<KorvanePlayerPrefs::KorvanePlayerPrefsLifecycle>()
            ->GetSceneObject()
            .IsKeptAcrossScenes());
    // The first save comes without a wait and the next ones 10 and 20 seconds later, which makes
    // three in 25 seconds.
    EXPECT_EQ(SavesIn(25, true), 3);
    isPaused = true;
    EXPECT_EQ(SavesIn(25, true), 0);
    isPaused = false;
    // The 250 requests made during the pause have merged into one.
    EXPECT_EQ(SavesIn(25, false), 1) << "Only what was still asked for";

    KorvaneModules::KorvanePrefs::PlayerPrefsSignedString("Toys", "Best").Save("Ball");
    // The save before it came early in the last 25 seconds, so the interval is over and this one
    // needn't wait.
    EXPECT_EQ(SavesIn(1, false), 1) << "Local storage asks by itself";
}

TEST_F(DeferredSave, IsOnTheDiskWhenItsFrameEndsAndAtAPause)
{
    KorvanePlayerPrefs::SetInt("Toys", 1);
    host.Step(); // The engine layer's own next write is a second away.
    KorvanePlayerPrefs::Configure(nullptr, 10);
    KorvanePlayerPrefs::SetInt("Toys", 2);
    KorvanePlayerPrefs::Save();
    host.Step();
    host.KillAndRestart();
    EXPECT_EQ(KorvanePlayerPrefs::GetInt("Toys"), 2);

    const PackageLog log;
    KorvanePlayerPrefs::Configure(nullptr, 10);
    KorvanePlayerPrefs::Configure([] { return true; }, 10);
    host.SetPaused(true);
    host.SetPaused(false);
    // Neither the second `Configure` nor a callback that reports a pause may change the count: one
    // line, not two or none.
    EXPECT_EQ(log.Lines("Info KorvanePrefs").size(), 1u);
}
