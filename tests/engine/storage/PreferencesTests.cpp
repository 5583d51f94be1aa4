/*
 * Checks when preferences reach the disk by setting values, driving a TestHost through frames and
 * reading back what a restarted host still holds. KillAndRestart stands for a crash, so a value
 * that is read after it must have been written before. QuitAndRestart takes the orderly way out,
 * on which the components' callbacks may still set values. The order of Set, Step, Save and kill
 * is therefore the substance of each test, and moving one of these calls changes what the file
 * holds.
 */
#include "engine/core/Workers.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>
#include <limits>
#include <sys/stat.h>

using namespace Engine;

namespace {

std::string FileOf(const TestHost& host)
{
    return host.Home() + "/" + std::string(Preferences::FileName);
}

// The mask drops the bits for the file type, so files and folders are compared by their
// permissions alone.
int RightsOf(const std::string& path)
{
    struct stat status{};
    stat(path.c_str(), &status);
    return status.st_mode & 0777;
}

} // namespace

TEST(Preferences, HoldWhatWasSetOnceAFrameHasEnded)
{
    // The explicit length carries the string past its zero byte, where a plain C string would end.
    const std::string odd = std::string("tab\t, break\r\n, \\n, ä😀 and \0 and \xFF", 33);
    TestHost host;
    Preferences::SetInt("int", std::numeric_limits<int32_t>::min());
    Preferences::SetFloat("float", 0.1f);
    Preferences::SetText(odd, odd);
    Preferences::SetText("empty", "");
    Preferences::SetInt("gone", 1);
    Preferences::Delete("gone");
    host.Step();
    host.Step(); // The frame waits for the worker that writes.
    host.KillAndRestart();

    EXPECT_EQ(Preferences::GetInt("int"), std::numeric_limits<int32_t>::min());
    EXPECT_EQ(Preferences::GetFloat("float"), 0.1f);
    EXPECT_EQ(Preferences::GetText(odd), odd);
    EXPECT_EQ(Preferences::GetText("empty", "default"), "");
    EXPECT_EQ(Preferences::GetText("gone", "default"), "default");
    EXPECT_EQ(Preferences::GetInt("float", 7), 7); // Another kind lies there.
    // Keys come in the order in which they were set, and the deleted one has left no gap.
    EXPECT_EQ(Preferences::Keys(), (std::vector<std::string>{"int", "float", odd, "empty"}));
    EXPECT_EQ(RightsOf(FileOf(host)), 0600);
    EXPECT_EQ(RightsOf(host.Home()), 0700);
}

TEST(Preferences, AreWrittenAtMostOnceASecondByFramesAndAtOnceBySave)
{
    TestHost host;
    Preferences::SetInt("count", 1);
    host.Step();
    // The step before has already written 1. Half a second is too short for a second write, so the
    // kill loses 2.
    Preferences::SetInt("count", 2);
    host.Run(0.5f);
    host.KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("count"), 1);

    Preferences::SetInt("count", 3);
    host.Step();
    Preferences::SetInt("count", 4);
    // Now more than a second passes after the write of 3, so a frame writes 4 as well.
    host.Run(1.1f);
    host.KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("count"), 4);

    Preferences::SetInt("count", 5);
    EXPECT_TRUE(Preferences::Save());
    // No frame and no save follow, so this value is lost and 5 stays in the file.
    Preferences::SetInt("count", 6);
    host.KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("count"), 5);

    Preferences::SetInt("count", 7);
    const Ref<Task> saving = Preferences::SaveOnWorker();
    // SaveOnWorker has to take its values at the call: 8 is set before the worker is awaited, yet
    // the file must hold 7.
    Preferences::SetInt("count", 8);
    Workers::Finish();
    EXPECT_TRUE(saving->IsDone());
    host.KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("count"), 7);
}

TEST(Preferences, AreSafeAfterPauseAndQuitWithWhatTheCallbacksSet)
{
    struct Keeper final : Component {
        void Paused(bool paused) override { Preferences::SetInt("paused", paused); }
        void Quit() override { Preferences::SetInt("quit", 1); }
        void Destroyed() override { Preferences::SetInt("destroyed", 1); }
    };
    TestHost host;
    Scene::Create("Keeper").AddComponent<Keeper>();
    host.Step();
    host.SetPaused(true);
    // No frame runs between pause and kill, so the pause itself must have saved what Paused set.
    host.KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("paused"), 1);
    EXPECT_FALSE(Preferences::Has("destroyed"));

    Scene::Create("Keeper").AddComponent<Keeper>();
    host.QuitAndRestart();
    EXPECT_EQ(Preferences::GetInt("quit"), 1);
    EXPECT_EQ(Preferences::GetInt("destroyed"), 1);
}

TEST(Preferences, TryAgainAfterAFullDiskAndKeepTheOldFileUntilThen)
{
    TestHost host;
    host.ExpectError("could not be written");
    Preferences::SetInt("count", 1);
    Preferences::Save();
    const std::string before = Files::ReadText(FileOf(host));

    Files::SimulateFullDisk(true);
    Preferences::SetInt("count", 2);
    EXPECT_FALSE(Preferences::Save());
    host.Run(3.1f);
    // Run goes on for three seconds after the failed Save, but the one failure must not be logged
    // again and again.
    EXPECT_EQ(host.Count(LogKind::Error), 1u);
    EXPECT_EQ(Files::ReadText(FileOf(host)), before);
    EXPECT_EQ(Files::List(host.Home()).size(), 2u); // Nothing half written is left.

    Files::SimulateFullDisk(false);
    // Nothing is set anew here. The value that failed to be written is still due, and 1.1 seconds
    // leave time for another try.
    host.Run(1.1f);
    host.KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("count"), 2);
}
