/*
 * Takes the whole game through states that it seldom meets: absurd or broken stored values, a
 * damaged level, a folder in use, a full disk and cut baked levels. Some tests play on with a
 * BootedGame or PlayedGame, others call Launch() or ReportOnContent() and check the number that
 * comes back. The full disk and the streaming folder are set by static calls and not on a game
 * object, so the tests that change them also set them back.
 */
#include "boot/ContentReport.h"
#include "boot/FirstScene.h"
#include "boot/Launch.h"
#include "economy/inventory/IInventory.h"
#include "engine/device/Alert.h"
#include "engine/storage/Files.h"
#include "engine/storage/FolderLock.h"
#include "engine/storage/Folders.h"
#include "level/progression/LevelProgression.h"
#include "meta/mainflow/MainView.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/json/JsonText.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/settings/UserSettingsManager.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/WrittenLevels.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Engine::Files;
using Engine::Folders;

namespace {

/// In place of what the game has stored for that provider.
void Store(std::string_view provider, std::string_view text)
{
    using Korvane::UserSettingsManager;
    // The public table is tried first, then the private one, and the first that has the key takes
    // the text. A missing key is not created, so a provider that the game hasn't stored makes the
    // test fail instead of testing nothing.
    for (const char* table : {UserSettingsManager::PREFS_LOCAL_PUBLIC_USER_SETTINGS,
             UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS}) {
        const std::string key = fmt::format("{}_{}", table, provider);
        if (KorvanePlayerPrefs::HasKey(key))
            return KorvanePlayerPrefs::SetSignedString(key, text);
    }
    FAIL() << "Nothing is stored for " << provider;
}

/// The whole program, for one frame. Gives its exit code.
int LaunchOn(const std::string& home, void (*startFirstScene)())
{
    Files::CreateFolder(home);
    Files::WriteText(home + "/script", "0 quit");
    std::vector<std::string> words = {"quarlow", "--offscreen", "--home", home, "--script", home + "/script"};
    // Launch() takes writable characters, as main() does. The strings stay in words, which has to
    // outlive the call, and these pointers only point into them.
    std::vector<char*> arguments;
    arguments.reserve(words.size());
    for (std::string& word : words)
        arguments.push_back(word.data());
    const int exitCode = Launch(static_cast<int>(arguments.size()), arguments.data(), startFirstScene);
    Folders::Restart();
    return exitCode;
}

} // namespace

TEST(OddState, WhateverIsStoredOrDownloadedALevelCanBeWon)
{
    // Each text goes to the settings provider named beside it, or for "download" into a
    // configuration update. The numbers sit at the limits of an int: mli is one less than the
    // level, so 2147483647 would mean level 2147483648, which an int can't hold, and -7 would mean
    // level -6. Other cases break the form: a list without an end, a null entry, a 7 where an
    // object belongs.
    const std::pair<std::string_view, const char*> cases[] = {
        {"qllp", R"({"mli": 2147483647})"},
        {"qllp", R"({"mli": -7})"},
        {"in", R"({"it": {"Life": 2147483647, "Coin": 2147483647, "Magnet": -1}})"},
        {"eocl", R"({"lvls": [-2147483648]})"},
        {"eocl", "{\"lvls\": ["},
        {"download", R"({"Boosters": {}, "InventoryItems": {"ils": [null]}})"},
        {"download", R"({"Boosters": 7, "EndOfContentLoop": {"iil": 2147483647, "iel": 2147483647}})"},
    };
    for (const auto& [where, text] : cases) {
        SCOPED_TRACE(text);
        BootedGame game;
        game.StartAtLevel(1000);
        game.FinishBoot();
        // A download is taken in by the running game, before the restart. Stored text is put in
        // between the quit and the next start, so that the game reads it as its own.
        if (where == "download")
            game.Get<KorvaneModules::Configuration::IConfigurationUpdateController>()->Update(*hashtableFromJson(text));
        game.host.QuitAndRestart();
        if (where != "download")
            Store(where, text);
        game.Start();
        game.FinishBoot();
        EXPECT_GT(game.Progression()->MainLevelNumber(), 0);

        game.host.Run(0.5f);
        if (game.Shown<Client::MainFlow::MainView>())
            game.Tap("Play");
        game.WinLevel();
        // This also holds for the case that starts with 2147483647 coins, where a reward that
        // wrapped around would leave a negative sum.
        EXPECT_GT(game.Coins(), 2000);
    }
}

TEST(OddState, ADamagedLevelFileIsNamedAndCostsNoLife)
{
    BootedGame game;
    // The JSON breaks off inside a key, so the text ends before the level has a single goal.
    ShipLevels({R"({"sd": {"goals": {"_ty)"});
    game.host.ExpectException("01: the level can't be read");
    game.host.ExpectError("The game crashed");
    game.StartAtLevel(1);
    ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Engine::Alert::Front()); }, 5.0f));
    EXPECT_EQ(game.Lives(), 5);
}

TEST(OddState, ASecondGameOnTheSameFolderDoesNotStart)
{
    const std::string home = testing::TempDir() + "second-game";
    Files::CreateFolder(home);
    {
        // Held until the inner block ends. The launch must give up with 1 in the meantime, and the
        // lock taken afterwards shows that neither this one nor the refused launch left the folder
        // locked.
        const Engine::FolderLock first(home);
        EXPECT_EQ(LaunchOn(home, StartFirstScene), 1);
    }
    EXPECT_FALSE(Engine::FolderLock(home).IsHeldByAnother());
}

TEST(OddState, ARunWhoseLastWriteFailedSaysSoOnceAndDoesNotEndWithZero)
{
    Engine::LogWatch log;
    log.ExpectError("Progress isn't saved");
    // It captures nothing, so it converts to the plain function pointer that LaunchOn() takes. The
    // disk fills up only after the first scene has started, when the script is already written, so
    // the coins are a change that can't be saved.
    const auto earnOnAFullDisk = [] {
        StartFirstScene();
        Files::SimulateFullDisk(true);
        KorvanePlayerPrefs::SetInt("coins", 1);
        EXPECT_FALSE(KorvanePlayerPrefs::SaveImmediate());
    };
    EXPECT_EQ(LaunchOn(testing::TempDir() + "full-disk", earnOnAFullDisk), 74);
    Files::SimulateFullDisk(false);
    // Same home, but with room on the disk again: the earlier failure must not colour the exit
    // code of a later run.
    EXPECT_EQ(LaunchOn(testing::TempDir() + "full-disk", StartFirstScene), 0);
}

TEST(OddState, APlayerWhoseProgressIsNotSavedIsToldOnceAndNeverInALevel)
{
    PlayedGame game;
    game.Open();
    game.host.AllowErrors("Progress isn't saved");
    game.Play();
    Files::SimulateFullDisk(true);
    game.Inventory()->Add("Coin", 1, "Test");
    // The coin is a change that can't be saved, yet the alert has to hold back as long as the
    // level is on.
    game.host.Run(3.0f);
    EXPECT_FALSE(Engine::Alert::Front());

    game.TapHud("Pause");
    game.Choose(View::Paused, "Quit");
    ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Engine::Alert::Front()); }, 10.0f));
    EXPECT_EQ(Engine::Alert::Front()->Title(), "Your progress isn't saved");
    Engine::Alert::Front()->Press(0);
    // Another change that can't be saved, now outside a level: after the first alert was closed,
    // no second one may come.
    game.Inventory()->Add("Coin", 1, "Test");
    game.host.Run(3.0f);
    EXPECT_FALSE(Engine::Alert::Front());
    Files::SimulateFullDisk(false);
}

TEST(OddState, TheContentCheckNamesBakedLevelsThatAreCutOrMissing)
{
    const std::string streaming = testing::TempDir() + "streaming";
    Files::CreateFolder(streaming + "/Levels");
    // The level is cut after 100 characters, so its JSON has no end, which gives the line about
    // 01. Levels that the bundle doesn't hold give the line about a missing one.
    Files::WriteText(streaming + "/Levels/main.assetbundle", BundleOfLevels({TinyLevel(30).substr(0, 100)}));
    Folders::SetStreaming(streaming);

    testing::internal::CaptureStdout();
    EXPECT_EQ(ReportOnContent(), 1);
    const std::string report = testing::internal::GetCapturedStdout();
    EXPECT_THAT(report, testing::HasSubstr("01: the level can't be read"));
    EXPECT_THAT(report, testing::HasSubstr(".json: its baked level is missing"));
    Folders::Restart();
}
