/*
 * Compares the texts found in code and content with the translators' files, and then runs a game
 * to see that its words and numbers follow the language. The first test needs no running game,
 * only a host; the second changes the language of one game step by step.
 */
#include "assets/localization/L.h"
#include "assets/localization/authoring/SourceTexts.h"
#include "assets/localization/authoring/TranslationCheck.h"
#include "engine/device/DeviceFacts.h"
#include "meta/mainflow/MainView.h"
#include "tests/boot/Rooms.h"
#include "tests/support/BootedGame.h"
#include "tests/support/RunCommand.h"

#include <fmt/ranges.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::Localization;
using namespace Engine;

TEST(Translations, EveryTextOfCodeAndDataIsInEveryLanguage)
{
    const TestHost host;
    // The slash belongs to the prefix, so cutting project.size() characters leaves a path relative
    // to the project, both for the sources and for the translators' files.
    const std::string project = Paths::Parent(Folders::Content()) + "/";
    SourceInfoStore sourceTexts;
    for (const std::string& room : Rooms) {
        if (room == "samples" || room == "tools")
            continue;
        for (const std::string& file : SourcesOf(room)) {
            if (const std::string code = Files::ReadText(file); code.find("L::") != std::string::npos)
                SourceTexts::FindInCode(code, file.substr(project.size()), sourceTexts);
        }
    }
    SourceTexts::FindInContent(sourceTexts);

    std::vector<TranslatorsFile> files = TranslatorsFile::ReadAll(Folders::Content());
    ASSERT_FALSE(files.empty());
    for (TranslatorsFile& file : files)
        file.path.erase(0, project.size());
    const std::vector<std::string> faults = CheckTranslations(sourceTexts, files);
    EXPECT_TRUE(faults.empty()) << fmt::format("{}\n",
        fmt::join(
            faults, "\n")) << "A label that shows a name, or whose text code replaces, takes \"translates\": false.";
}

TEST(TheGamesLanguage, IsThatOfTheDeviceAndCanBeChangedWhileItRuns)
{
    BootedGame game;
    DeviceFacts device;
    device.language = SystemLanguage::German;
    // German has to be set before the level starts, as no command asks for it later in the test.
    DeviceFacts::Set(device);
    game.StartAtLevel(4, 5, 12500);
    game.WaitFor<Client::MainFlow::MainView>();
    game.host.Step();
    EXPECT_TRUE(game.Shows("12.500"));
    EXPECT_EQ(L::Format("Size {0}", 12500), "Größe 12.500");

    RunCommand("SetLanguage", {"JA"});
    EXPECT_TRUE(game.Shows("レベル"));
    RunCommand("SetLanguage", {"FI"});
    EXPECT_TRUE(game.Shows("Level"));
    // Asking for FI has to end in English, not in the Japanese that was set before.
    EXPECT_EQ(L::CurrentLanguageCode(), LanguageCode::EN);
}
