/*
 * Registers simulated devices with a local service and judges the outcome by the service's request
 * log, the client's device cache and the logged analytics events. In the tests that go over the
 * network, a host is made first, then a server, then a client on that host. What one client has
 * registered is kept by the host, so a later client can find it and send nothing.
 */
#include "engine/device/DeviceFacts.h"
#include "engine/text/DateTime.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/sync/internal/DeviceInfoBuilder.h"
#include "tests/support/CloudClient.h"
#include "tests/support/LocalServer.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace DeviceSynchronization;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::SizeIs;

TEST(DeviceRegistration, IsRepeatedOnlyAfterAChangeAResetOrThirtyDays)
{
    Engine::TestHost host;
    const TestService service;
    // Each call makes a new client and drops it again, which stands for one more start of the
    // game. The number returned is the running total of requests to /devices, so the same number
    // twice in a row means that the second start sent nothing.
    const auto registrationsAfterAStart = [&] {
        CloudClient(host).Register();
        return service.Log("/devices").size();
    };
    // Days are counted from the fixed date and not from the current clock, so day 30 is thirty
    // days after day 0, not after the call before.
    const auto setDay = [&host](double day) { host.SetUtcTicks(Engine::DateTime(2026, 2, 1).AddDays(day).Ticks()); };
    setDay(0);
    EXPECT_EQ(registrationsAfterAStart(), 1u);
    // This is about 86 seconds short of thirty days. At exactly 30 the registration is due again,
    // so the limit itself belongs to the due side.
    setDay(29.999);
    EXPECT_EQ(registrationsAfterAStart(), 1u);
    setDay(30);
    EXPECT_EQ(registrationsAfterAStart(), 2u);

    // The clock stays where it is, so the third request can come from the changed language alone.
    // The start after it sends nothing, which shows that the new facts have been remembered.
    Engine::DeviceFacts facts = Engine::DeviceFacts::Current();
    facts.language = Engine::SystemLanguage::Danish;
    Engine::DeviceFacts::Set(facts);
    EXPECT_EQ(registrationsAfterAStart(), 3u);
    EXPECT_THAT(service.Log().back(), HasSubstr("Danish"));
    EXPECT_EQ(registrationsAfterAStart(), 3u);

    // The device is still known here, so this Register sends nothing. If it did, the total after
    // the reset would be 5 and not 4.
    CloudClient cloud(host);
    cloud.Register();
    cloud.device->deviceState->ResetDevice();
    EXPECT_EQ(registrationsAfterAStart(), 4u);
}

TEST(DeviceRegistration, HashesItsFactsAsItAlwaysHas)
{
    // The hash covers the values joined without separators, with the flag written as "True".
    // Another order or spelling of them gives another hash, and a device that has registered
    // before would look changed.
    KorvaneCloud::Api::LocalDeviceInfoDTO info;
    info.Uid = "u";
    info.Type = "Android";
    info.SystemLanguage = "English";
    info.PushEnabled = true;
    info.GameThriveId = "p";
    EXPECT_EQ(DeviceInfoHashBuilder::BuildHash(info),
        "34803b03223e40dcb8f6d217bca6a487295c6953"); // of "uAndroidEnglishTruep2"
}

TEST(DeviceRegistration, AddsTheCountryToTheTargetingParameters)
{
    Engine::TestHost host;
    const TestService service;
    CloudClient cloud(host);
    // Collects the keys afresh at each call and in the handler's order, which the expectations
    // below depend on: the country is expected last, and just after a registration.
    const auto keys = [&cloud] {
        std::vector<std::string> all;
        for (const auto& [key, value] : cloud.core->targetingParametersHandler->GetTargetingParameters())
            all.push_back(key);
        return all;
    };
    EXPECT_THAT(
        keys(), ElementsAre("deviceLanguage", "secondsSinceInstall", "localeCountryCode", "currentLocale", "deviceId"));
    cloud.Register();
    EXPECT_EQ(keys().back(), "countryCode");
    EXPECT_EQ(cloud.device->deviceCache->GetDevice()->CountryCode, "DK");
}

TEST(DeviceRegistration, WithAnotherSharedSecretIsRefusedAndStoresNothing)
{
    Engine::TestHost host;
    const TestService service({{"SHARED_GAME_SECRET", "another"}});
    CloudClient cloud(host);
    cloud.Register();
    // ElementsAre with one matcher also proves that the refused request isn't repeated.
    EXPECT_THAT(service.Log(), ElementsAre(EndsWith("-> -10")));
    EXPECT_FALSE(cloud.device->deviceCache->HasValidDevice());
    EXPECT_FALSE(cloud.installId->IsSet());
}

TEST(DeviceRegistration, AnsweredWithoutADeviceCountsAsFailed)
{
    // All three answers report success by their return code. The first lacks the device, the
    // second has one of an unknown type, and in the third the answer itself is of an unknown type.
    for (const char* const body : {R"({"returnCode": 0})", R"({"returnCode": 0, "device": {"$type": "Unheard-of"}})",
             R"({"returnCode": 0, "device": {}, "$type": "Unheard-of"})"}) {
        SCOPED_TRACE(body);
        Engine::TestHost host;
        const LocalServer server([body](const auto&) { return LocalServer::Answer{.body = body}; });
        CloudClient cloud(host);
        cloud.Register();
        EXPECT_THAT(server.Requests(), SizeIs(1));
        EXPECT_FALSE(cloud.device->deviceCache->HasValidDevice());
    }
}

TEST(DeviceRegistration, ComesBeforeAnyOtherRequestAndMayBeUnderWayTwice)
{
    Engine::TestHost host;
    const TestService service;
    CloudClient cloud(host);
    // Nothing has registered this client, so both /devices entries in the log come from sending
    // this one request, and both stand before it.
    const auto request = cloud.requests->CreateLeaveTeamRequest(
        MakeRef<KorvaneCloud::Api::NullParameters>(), KorvaneRequest::RequestPriority::Default);
    EXPECT_TRUE(cloud.Send(request)->WasSuccessful());
    EXPECT_THAT(service.Log(), ElementsAre(HasSubstr("/devices"), HasSubstr("/devices"), HasSubstr("/team")));
    EXPECT_THAT(service.Log(), testing::Each(EndsWith("-> 0")));
}

TEST(DeviceRegistration, TheFirstIsReportedWithoutTheNoncesAndTheDevicesId)
{
    Engine::TestHost host;
    const TestService service;
    CloudClient cloud(host);
    // Has to listen before Register, or the events of the first registration would be missed.
    const LoggedEvents events(*cloud.analytics);
    cloud.Register();
    ASSERT_THAT(events.Names(), ElementsAre("createOrUpdateRequest", "createOrUpdateResponse"));
    EXPECT_THAT(events.Value(0, "Body").value(), HasSubstr(R"("gameThriveId":"MockPlayerId")"));
    EXPECT_THAT(events.Value(1, "ResponseBody").value(), HasSubstr("playerId"));
    EXPECT_THAT(events.Value(1, "ResponseHeaders").value(), HasSubstr(cloud.installId->Get().value()));
    EXPECT_EQ(events.Value(1, "ReturnCode"), "0");
    EXPECT_THAT(events.Lines(), testing::Each(testing::Not(testing::ContainsRegex("nonce|\"uid\"|deviceUid"))));

    // The second registration does reach the service, as its log grows to two, while the events
    // stay at the request and the response of the first.
    cloud.device->deviceState->ResetDevice();
    cloud.Run(cloud.device->deviceRegistrator->CreateOrUpdateDevice());
    EXPECT_THAT(service.Log(), SizeIs(2));
    EXPECT_THAT(events.all, SizeIs(2));
}
