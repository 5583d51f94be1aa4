/*
 * Checks how build constants get their values and how they are looked up by name. Besides calling
 * the constants, it scans the source text of the rooms for settings and compares them with the
 * example file, and it runs the CMake step that prepares the settings of a build for players. That
 * last test starts cmake through a shell and reads its files and error output back.
 */
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/constants/Constants.h"
#include "runtime/constants/ConstantsProvider.h"
#include "runtime/constants/EditorConstantsProvider.h"
#include "runtime/json/JsonText.h"
#include "tests/boot/Rooms.h"

#include <cstdlib>
#include <gmock/gmock.h>

using namespace KorvaneModules::Foundation;

namespace {

// Gives an empty text when nothing is thrown, so a test that expects a message also fails if the
// action succeeds.
std::string MessageOf(const std::function<void()>& action)
{
    try {
        action();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "";
}

} // namespace

TEST(Constants, AreFoundByNameAfterTheBoot)
{
    ConstantsProvider provider;
    EXPECT_THAT(MessageOf([&] { provider.GetConstantValue("GAME_ID"); }),
        testing::StartsWith("No constant providers registered."));

    provider.AddConstantRepositories(ConstantsTypeIterator().GetConstantsTypes());
    EXPECT_EQ(provider.GetConstantValue("GAME_ID"), "quar-low");
    EXPECT_EQ(provider.GetConstantValue("CLOUD_URL"), Constants::CLOUD_URL.Value());
    EXPECT_EQ(provider.GetConstantValue("SHARED_GAME_SECRET").size(), 36u);
    EXPECT_EQ(
        MessageOf([&] { provider.GetConstantValue("cloud_url"); }), "Could not find a constant with name cloud_url");
    // The type iterator has already registered this class, and a second registration is refused.
    EXPECT_THROW(provider.AddConstantRepository(typeid(Constants)), std::invalid_argument);
}

TEST(Constants, AreFoundWithoutAContainer)
{
    EXPECT_EQ(Editor::EditorConstantsProvider::GetConstantValue("APP_ID"), "quarlow");
    EXPECT_THROW(Editor::EditorConstantsProvider::GetConstantValue("app_id"), std::runtime_error);
}

TEST(Constants, EachKindOfBuildSelectsItsOwnValue)
{
    // With no kind given, Select uses its default, which is the local value.
    const auto select = [](auto... kind) {
        constexpr auto text = &BuildConstant::Fixed;
        return Constants::Select(text("local"), text("adhoc"), text("store"), kind...).Value();
    };
    EXPECT_EQ(select(), "local");
    EXPECT_EQ(select(Constants::Kind::Adhoc), "adhoc");
    EXPECT_EQ(select(Constants::Kind::AppStore), "store");
}

TEST(Constants, AMissingSettingIsNamed)
{
    // The exception must name the setting, so that whoever builds knows what to add.
    EXPECT_THAT(MessageOf([] { BuildConstant::FromSettings("NO_SUCH_SETTING").Value(); }),
        testing::HasSubstr("\"NO_SUCH_SETTING\""));
}

TEST(Constants, FromTheSettingsFileHaveAnExampleWhichIsEmptyForOptionalOnes)
{
    // What a build for players takes of its settings file hangs on these examples.
    const std::string root = Engine::Paths::Parent(Engine::Folders::Content());
    const auto examples = hashtableFromJson(Engine::Files::ReadText(root + "/config/development.json")).value();
    size_t found = 0;
    for (const std::string& room : Rooms) {
        for (const std::string& source : SourcesOf(room)) {
            const std::string text = Engine::Files::ReadText(source);
            for (const std::string_view mark : {"FromSettings(\"", "StagedSetting(\"", "OptionalSetting(\""}) {
                for (size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + 1)) {
                    // The mark ends with the opening quote, so the name runs from here to the next
                    // quote: FromSettings("KEY") gives KEY.
                    const size_t begin = at + mark.size();
                    const std::string name = text.substr(begin, text.find('"', begin) - begin);
                    const std::string* const example = examples[name].As<std::string>();
                    ASSERT_TRUE(example) << name;
                    // Optional settings must have an empty example, and the other two sorts must
                    // have one with text.
                    EXPECT_EQ(example->empty(), mark.starts_with("Optional")) << name;
                    ++found;
                }
            }
        }
    }
    // Works in both directions: an example that no source uses makes the count too small, and a
    // setting read in two places makes it too large.
    EXPECT_EQ(found, examples.Count());
}

TEST(Constants, ABuildForPlayersTakesItsOwnSettingsAndComplainsWithoutTheirValues)
{
    using Engine::Files;
    using testing::HasSubstr;
    const std::string folder = testing::TempDir() + "players-settings";
    Files::CreateFolder(folder);
    Files::WriteText(folder + "/examples.json", R"({"KEY": "example", "URL": "nowhere", "EXTRA": ""})");
    // The include path is relative, so the tests must run from the project's root. The variable at
    // is left for cmake to fill in, from the -D option below.
    Files::WriteText(folder + "/take.cmake",
        "cmake_minimum_required(VERSION 3.25)\ninclude(cmake/PlayersSettings.cmake)\n"
        "quarlow_take_players_settings(${at}/settings.json ${at}/examples.json ${at}/players.json)\n");
    // Gives an empty text if the step succeeds, and otherwise what it wrote to its error output.
    const auto complaint = [&](const std::string& settings) {
        Files::WriteText(folder + "/settings.json", settings);
        const std::string command =
            "cmake -D at='" + folder + "' -P '" + folder + "/take.cmake' 2>'" + folder + "/said'";
        return std::system(command.c_str()) == 0 ? "" : Files::ReadText(folder + "/said"); // NOLINT(cert-env33-c)
    };
    const auto taken = [&] { return hashtableFromJson(Files::ReadText(folder + "/players.json")); };

    const std::string needed = R"({"KEY": "hush", "URL": "there")";
    EXPECT_EQ(complaint(needed + "}"), "");
    EXPECT_EQ(taken(), hashtableFromJson(needed + "}"));
    EXPECT_EQ(complaint(needed + R"(, "DEVELOPMENT_URL": "here", "CRASH_REPORTER_SYMBOL_UPLOAD_TOKEN": "hush",
        "EXTRA": "more"})"),
        "");
    // DEVELOPMENT_URL and the upload token are accepted but left out of the result, while the
    // optional EXTRA is taken over.
    EXPECT_EQ(taken(), hashtableFromJson(needed + R"(, "EXTRA": "more"})"));

    // In order: a value that still equals its example, a missing one, one that is no text, an
    // optional one that is no text, and two unknown names. The DEVELOPMENT_ prefix helps just when
    // the rest is a known name.
    const std::pair<std::string, const char*> cases[] = {
        {R"({"KEY": "hush", "URL": "nowhere"})", "URL"},
        {R"({"KEY": "hush"})", "URL"},
        {R"({"KEY": "hush", "URL": 7})", "URL"},
        {needed + R"(, "EXTRA": true})", "EXTRA"},
        {needed + R"(, "EXTRAS": "hush"})", "EXTRAS"},
        {needed + R"(, "DEVELOPMENT_EXTRAS": "hush"})", "DEVELOPMENT_EXTRAS"},
    };
    for (const auto& [settings, culprit] : cases) {
        // The complaint must name the culprit but neither the valid KEY nor any value "hush",
        // since build output may be read by others.
        EXPECT_THAT(
            complaint(settings), testing::AllOf(HasSubstr(culprit), testing::Not(testing::ContainsRegex("KEY|hush"))));
    }
}
