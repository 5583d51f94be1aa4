#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/constants/Constants.h"
#include "runtime/constants/ConstantsProvider.h"
#include "runtime/constants/EditorConstantsProvider.h"

#include "engine/storage/Files.h"
#include <cstdlib>
#include <gmock/gmock.h>

using namespace KorvaneModules::Foundation;

namespace {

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
    EXPECT_THROW(provider.AddConstantRepository(typeid(Constants)), std::invalid_argument);
}

TEST(Constants, AreFoundWithoutAContainer)
{
    EXPECT_EQ(Editor::EditorConstantsProvider::GetConstantValue("APP_ID"), "quarlow");
    EXPECT_THROW(Editor::EditorConstantsProvider::GetConstantValue("app_id"), std::runtime_error);
}

TEST(Constants, EachKindOfBuildSelectsItsOwnValue)
{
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
    EXPECT_THAT(MessageOf([] { BuildConstant::FromSettings("NO_SUCH_SETTING").Value(); }),
        testing::HasSubstr("\"NO_SUCH_SETTING\""));
}

TEST(Constants, ABuildForPlayersRefusesTheExamplesAndNamesNoValue)
{
    using Engine::Files;
    const std::string folder = testing::TempDir() + "players-settings";
    Files::CreateFolder(folder);
    Files::WriteText(folder + "/examples.json", R"({"KEY": "example", "URL": "nowhere"})");
    Files::WriteText(folder + "/check.cmake",
        "include(cmake/PlayersSettings.cmake)\nquarlow_refuse_examples(${at}/settings.json ${at}/examples.json)\n");
    const auto complaint = [&](const char* settings) {
        Files::WriteText(folder + "/settings.json", settings);
        const std::string command =
            "cmake -D at='" + folder + "' -P '" + folder + "/check.cmake' 2>'" + folder + "/said'";
        return std::system(command.c_str()) == 0 ? "" : Files::ReadText(folder + "/said"); // NOLINT(cert-env33-c)
    };

    EXPECT_EQ(complaint(R"({"KEY": "hush", "URL": "there"})"), "");
    for (const char* const settings : {R"({"KEY": "hush", "URL": "nowhere"})", R"({"KEY": "hush"})"}) {
        EXPECT_THAT(complaint(settings),
            testing::AllOf(testing::HasSubstr("URL"), testing::Not(testing::ContainsRegex("KEY|hush"))));
    }
}
