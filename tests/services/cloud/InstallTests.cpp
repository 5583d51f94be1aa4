/*
 * Follows three values kept in signed player preferences: an install id, the time of the first
 * install and a changed cloud address. Each test writes entries or calls a setter, then builds the
 * reading object anew, so that the answer comes from storage and not from memory. The preferences
 * belong to the test host, which therefore has to exist first.
 */
#include "engine/testing/TestHost.h"
#include "engine/text/DateTime.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/cloud/InstallIdSystemBuilder.h"
#include "services/cloud/InstallTimeTrackingSystemBuilder.h"
#include "services/cloud/internal/CloudUrlProvider.h"

#include <gtest/gtest.h>

using namespace KorvaneModules;
using namespace InstallIdentification;
using namespace InstallTimeTracking;
using KorvanePrefs::PlayerPrefsSignedString;

TEST(InstallId, IsKeptUntilDeletedAndAnEmptyOneIsNone)
{
    Engine::TestHost host;
    const auto load = [] { return Engine::Cast<InstallIdSystem>(InstallIdSystemBuilder().Build())->installId; };
    const Ref<IInstallId> id = load();
    int sets = 0;
    const Subscription counting = id->ValueSet().Subscribe([&sets] { ++sets; });
    EXPECT_EQ(id->Get(), std::nullopt);

    id->Set("");
    EXPECT_FALSE(id->IsSet());
    id->Set("abc");
    EXPECT_TRUE(load()->IsSet());
    EXPECT_EQ(PlayerPrefsSignedString("installId", "persistedInstallId").Load(), R"({"installId":"abc"})");

    id->Delete();
    EXPECT_EQ(id->Get(), std::nullopt);
    EXPECT_FALSE(load()->IsSet());
    EXPECT_EQ(sets, 2);
}

TEST(InstallTime, IsTheEarliestThatCanBeRead)
{
    struct Case {
        const char* stored;
        const char* older;
        const char* oldest;
        int32_t seconds;
    };
    // The clock stands at 17:04:09 on 6 March. A readable stored time wins even over an earlier
    // one: 5 March gives 86400 although 2020 is there too. Otherwise the earlier of the two other
    // entries counts, also when written with dots: 17.03.09 gives 60, not 9. An impossible date
    // and one in the future leave 0.
    for (const Case& one : {
             Case{"", "", "", 0},
             {"2024-03-05 17:04:09", "2020-01-01 00:00:00", "", 86400},
             {"", "2024-03-06 17:04:00", "2024-03-06 17.03.09", 60},
             {"", "2024-13-45 17:04:00", "2030-01-01 00:00:00", 0},
             {"rubbish", "2024-03-06 17:04:00", "never", 9},
         }) {
        SCOPED_TRACE(testing::Message() << one.stored << "|" << one.older << "|" << one.oldest);
        Engine::TestHost host;
        host.SetUtcTicks(Engine::DateTime(2024, 3, 6, 17, 4, 9).Ticks());
        PlayerPrefsSignedString("", "InstallTimeTrackingFirstInstallTime").Save(one.stored);
        PlayerPrefsSignedString("", "FeatureManagerFirstInstallTime").Save(one.older);
        PlayerPrefsSignedString("", "AdProviderManagerFirstInstallTime").Save(one.oldest);

        const auto system = Engine::Cast<InstallTimeTrackingSystem>(InstallTimeTrackingSystemBuilder().Build());
        host.Step(2.5f);
        // The step of 2.5 seconds adds 2, as only whole seconds are counted.
        EXPECT_EQ(system->installTime->GetSecondsSinceFirstInstall(), one.seconds + 2);
        // The older entry is read but left as it was.
        EXPECT_EQ(PlayerPrefsSignedString("", "FeatureManagerFirstInstallTime").Load(), one.older);
    }
}

TEST(CloudUrl, AStoredOneIsHonouredInDevelopmentBuildsOnly)
{
    using namespace KorvaneCloud::CloudUrlProviding;
    Engine::TestHost host;
    PersistableCloudUrlCache().SetCloudUrl("");
    // Storing an empty address leaves no entry behind, so the built-in one applies.
    EXPECT_FALSE(PlayerPrefsSignedString("GameWebService", "ChangedCloudUrl").Exists());
    EXPECT_EQ(CloudUrlProvider("built in", true).GetCloudUrl(), "built in");

    PersistableCloudUrlCache().SetCloudUrl("stored");
    EXPECT_EQ(CloudUrlProvider("built in", true).GetCloudUrl(), "stored");
    EXPECT_EQ(CloudUrlProvider("built in", false).GetCloudUrl(), "built in");
}
