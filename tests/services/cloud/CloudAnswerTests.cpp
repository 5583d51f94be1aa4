/*
 * Sends one request to a local server that gives a fixed answer, and checks what the client takes
 * from it. The server's answer is chosen when a `CannedAnswer` is built, and its `Send` drives the
 * frames until the exchange has ended. The checks then compare the response with the nonce, time
 * and install id that the client holds, since these are handled apart from the record itself.
 */
#include "engine/text/DateTime.h"
#include "runtime/json/JsonText.h"
#include "services/cloud/records/ConfigurationRecords.h"
#include "tests/support/CloudClient.h"
#include "tests/support/LocalServer.h"
#include "tests/support/PackageLog.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneCloud::Api;
using namespace KorvaneCloud::RequestManagement;
using enum KorvaneRequest::RequestPriority;
using Fibers::Fiber;
using testing::HasSubstr;
using testing::Not;
using testing::SizeIs;

namespace {

/// Sends a request that needs no authentication to a server that answers so.
struct CannedAnswer {
    // Whatever the path, the answer is the same. The clock is set so that the time of receipt can
    // be foretold, and the install id so that a change to it would show.
    explicit CannedAnswer(const LocalServer::Answer& answer)
        : server([answer](const LocalServer::Request&) { return answer; })
    {
        host.SetUtcTicks(Engine::DateTime(2040, 1, 1).Ticks());
        cloud.installId->Set("known");
    }

    Ref<ICloudResponse> Send()
    {
        const auto result = MakeRef<ICloudRequestRunner::Result>();
        const Fiber fiber(cloud.core->cloudRequestRunner->ExecuteRequest(
            {"/open", MakeRef<NullParameters>(), Interactive, AuthenticationMode::None,
                []() -> Ref<ICloudResponse> { return MakeRef<CloudResponse<ConfigurationGetResult>>(); }},
            result));
        while (!fiber.IsTerminated())
            host.Step(0.0f); // However long a flood takes, it doesn't time out.
        return result->value;
    }

    // The order matters: `cloud` is built from `host` when the server is already there, and is
    // destroyed before both.
    Engine::TestHost host;
    const LocalServer server;
    CloudClient cloud{host};
};

} // namespace

TEST(CloudAnswers, ThatCannotBeReadStillBringNonceAndTimeAndAreLoggedWithoutSecrets)
{
    const PackageLog log;
    // The number 7 stands where the record has a table, so reading fails with -1 despite the
    // return code 0. The time is too large for 32 bits, which would show if it were cut on its
    // way.
    CannedAnswer canned({.body = R"({"returnCode": 0, "time": 5000000000, "metaData": {"a": 1}, "configuration": 7,
        "nonce": {"session": "S3SSION", "value": "V4LUE"}, "user": {"authSecret": "S3CRET"}})",
        .headers = {{"X-Korvane-Install-Id", "another"}}});
    std::vector<std::string> heard;
    ICloudResponseEvents& events = *canned.cloud.core->cloudResponseEvents;
    const Subscription metaData = events.MetaDataReceived().Subscribe(
        [&](const JsonTable& table, const std::string& endpoint) { heard.push_back(endpoint + toJson(table)); });
    const Subscription time =
        events.ServerTimeUpdated().Subscribe([&](int64_t now) { heard.push_back(std::to_string(now)); });

    EXPECT_EQ(canned.Send()->GetReturnCode(), -1);
    EXPECT_THAT(heard, testing::IsSupersetOf({R"(/open{"a":1})", "5000000000"}));
    EXPECT_EQ(canned.cloud.installId->Get(), "known");
    EXPECT_THAT(log.Lines("Error Korvane GWS Core: /open - Unexpected error received from server:\n"), SizeIs(1));
    EXPECT_THAT(log.Lines(), testing::Each(Not(testing::ContainsRegex("S3SSION|V4LUE|S3CRET"))));
    // `Send` asks for no authentication, so "/open" goes unsigned, while all else that reaches the
    // server must carry a signature.
    for (const LocalServer::Request& request : canned.server.Requests())
        EXPECT_EQ(Engine::FindHeader(request.headers, "x-cloud-signature").has_value(), request.target != "/open");

    // A second client on the same host finds the nonce and time that the first has stored.
    const Ref<IServerInformation> afterRestart = CloudClient(canned.host).core->serverInformation;
    EXPECT_EQ(afterRestart->GetNonceValue(), "V4LUE");
    EXPECT_EQ(afterRestart->GetServerTime(), 5000000000);
    EXPECT_EQ(afterRestart->GetServerTimeReceived(), Engine::DateTime(2040, 1, 1).UnixSeconds());
}

TEST(CloudAnswers, WithoutATimeOrAFitNonceCountAndLeaveThoseThatAreKnown)
{
    // Either part empty or far too long drops the whole nonce. A session of 101 characters is
    // still kept and one of 1000 isn't.
    const struct {
        size_t session, value; // characters
        bool isKept;
    } cases[] = {{1, 0, false}, {0, 1, false}, {101, 101, true}, {1000, 1, false}, {1, 500'000, false}};
    for (const auto& [session, value, isKept] : cases) {
        SCOPED_TRACE(testing::Message() << session << " and " << value);
        // Doubled braces stand for single ones in the format, so the four at the end close the
        // nonce and the body.
        CannedAnswer canned({.body = fmt::format(R"({{"returnCode": 0, "time": 0, "nonce": {{"session": "{}",
            "value": "{}"}}}})",
                                 std::string(session, 's'), std::string(value, 'v'))});
        EXPECT_TRUE(canned.Send()->WasSuccessful());
        const IServerInformation& known = *canned.cloud.core->serverInformation;
        EXPECT_EQ(known.GetNonceValue().size(), isKept ? value : 0);
        EXPECT_EQ(known.GetNonceSession().has_value(), isKept);
        EXPECT_EQ(known.GetServerTimeReceived(), 0);
    }
}

TEST(CloudAnswers, OfAHundredMegabytesAreAFailedExchange)
{
    // The body alone would be a success. It is the length of what follows that makes the exchange
    // fail.
    CannedAnswer canned({.body = R"({"returnCode": 0})", .flood = 100'000'000});
    const Ref<ICloudResponse> response = canned.Send();
    EXPECT_EQ(response->GetReturnCode(), -10000);
    EXPECT_THAT(response->GetErrorInfo(), HasSubstr("longer than"));
}
