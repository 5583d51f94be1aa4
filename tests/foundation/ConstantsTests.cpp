/*
 * Tests the lookup of constants by name. A provider knows nothing until repositories are added,
 * and the iterator supplies their types. Failures are compared by message, because the text has to
 * tell which name was missing.
 */
#include "engine/core/TypeModule.h"
#include "engine/core/Types.h"
#include "foundation/constants/Constants.h"
#include "foundation/constants/ConstantsProvider.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::Foundation;

namespace {

// A call that doesn't throw reaches the last return, so the comparison with an expected message
// fails.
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
    // Names are case-sensitive: the same name in capitals was found above.
    EXPECT_EQ(
        MessageOf([&] { provider.GetConstantValue("cloud_url"); }), "Could not find a constant with name cloud_url");
    // The iterator has already supplied this type, and adding it twice is refused.
    EXPECT_THROW(provider.AddConstantRepository(typeid(Constants)), std::invalid_argument);
}

TEST(Constants, AMissingSettingIsNamed)
{
    EXPECT_THAT(MessageOf([] { BuildConstant::FromSettings("NO_SUCH_SETTING").Value(); }),
        testing::HasSubstr("\"NO_SUCH_SETTING\""));
}
