/*
 * Lets a local server play the cloud and checks which of its answers replace the configuration in
 * use. The game boots with its shipped version 3, the client registers, and each round then
 * synchronises, delivers and compares both the version now held and the request that was sent.
 */
#include "runtime/configuration/CloudConfigurationSystemBuilder.h"
#include "runtime/json/JsonText.h"
#include "tests/runtime/configuration/ConfigurationFixture.h"
#include "tests/support/CloudClient.h"
#include "tests/support/LocalServer.h"

using namespace KorvaneModules;

TEST_F(ConfigurationFixture, EachSynchronisationMayBringANewerDocument)
{
    struct Case {
        const char* answer;
        int32_t versionAfter;
    };
    const Run run = BeginAndBoot();
    // Atomic because the handler may read it on another thread. This first answer serves the
    // registration.
    std::atomic<const char*> answer = R"({"returnCode": 0, "device": {"playerId": "p", "pushEnabled": true}})";
    const LocalServer server([&answer](const LocalServer::Request&) {
        return LocalServer::Answer{.body = answer.load(), .headers = {{"x-korvane-install-id", "i"}}};
    });
    CloudClient cloud(*host);
    cloud.Register();
    CloudConfiguration::CloudConfigurationSystemBuilder(cloud.passes->cloudSynchronizer, cloud.requests,
        cloud.core->targetingParametersHandler, run.configuration->configurationRepository,
        run.configuration->configurationUpdateController)
        .Build();

    // The rounds build on each other: version 9 is ignored because of its return code -1, version
    // 4 is taken, and the last answer, without a configuration, leaves 4 in place.
    for (const Case& one : {
             Case{R"({"returnCode": -1, "configuration": {"Version": 9}})", 3},
             {R"({"returnCode": 1})", 3},
             {R"({"returnCode": 0})", 3},
             {R"({"returnCode": 0, "configuration": {"Version": 4, "TestShop": {"price": 20}}, "metaData": {}})", 4},
             {R"({"returnCode": 1})", 4},
         }) {
        SCOPED_TRACE(one.answer);
        // Read before synchronising, since the request names the version held when it is sent:
        // still 3 in the round that brings 4.
        const int32_t versionBefore = run.Version();
        answer = one.answer;
        cloud.Run(cloud.passes->cloudSynchronizer->Synchronize(MakeRef<Fibers::EnumeratorResult<bool>>(), false));
        cloud.passes->cloudSynchronizableDataDistributor->Deliver();

        EXPECT_EQ(run.Version(), one.versionAfter);
        const JsonTable asked = hashtableFromJson(server.Requests().back().body).value();
        EXPECT_EQ(asked["version"], versionBefore);
        EXPECT_EQ((*asked["targetingParameters"].As<JsonTable>())["deviceLanguage"], "English");
    }
    EXPECT_EQ(run.Get<TestShop>()->Price, 20);
}
