#include "fibers/Fiber.h"
#include "foundation/logging/Log.h"
#include "runtime/configuration/CloudConfigurationSystemBuilder.h"
#include "runtime/json/JsonSerializer.h"
#include "runtime/json/JsonText.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/sync/ICloudSynchronizer.h"
#include "tests/runtime/configuration/ConfigurationFixture.h"

using namespace KorvaneModules;
using namespace KorvaneModules::KorvaneCloud;
using Api::ConfigurationGetModifiedResult;

namespace {

using Response = RequestManagement::ICloudResponseGeneric<ConfigurationGetModifiedResult>;

struct Answer final : Response {
    int32_t returnCode = 0;
    Ref<ConfigurationGetModifiedResult> result;

    int32_t GetReturnCode() const override { return returnCode; }
    Ref<ConfigurationGetModifiedResult> GetResult() const override { return result; }
};

struct Request final : RequestManagement::ICloudRequest<Response> {
    explicit Request(Ref<Answer> answer)
        : answer(std::move(answer))
    {
    }
    static Fibers::Routine Wait(Ref<Ref<Response>> response, Ref<Answer> answer)
    {
        co_yield Fibers::NextFrame;
        *response = answer;
    }
    Fibers::Routine Execute() override { return Wait(response, answer); }
    Ref<Response> GetResponse() const override { return *response; }

    Ref<Answer> answer;
    Ref<Ref<Response>> response = MakeRef<Ref<Response>>();
};

/// Answers as told and keeps what it was asked.
struct Service final : Api::IRequestFactory, TargetingParameters::ITargetingParametersHandler {
    Ref<Api::CloudRequestFor<ConfigurationGetModifiedResult>> CreateConfigurationGetModifiedRequest(
        const Api::ConfigurationGetParameters& requestBody, KorvaneRequest::RequestPriority) override
    {
        asked.push_back(JsonSerializer::Encode(requestBody));
        return MakeRef<Request>(answer);
    }
    JsonTable GetTargetingParameters() override { return {{"country", "DK"}}; }

    Ref<Answer> answer = MakeRef<Answer>();
    std::vector<std::string> asked;
};

/// One part, one pass at a time.
struct Synchronizer final : CloudSynchronization::ICloudSynchronizer {
    void RegisterCloudSynchronizable(Ref<CloudSynchronization::ICloudSynchronizable> registered, int32_t) override
    {
        part = std::move(registered);
    }
    bool RunPass() const
    {
        const auto result = MakeRef<Fibers::EnumeratorResult<Engine::AnyRef>>();
        Fibers::Fiber fiber(Fibers::FiberBucket::Manual);
        fiber.Start(part->Synchronize(result));
        while (fiber.Step()) { }
        if (result->value)
            part->OnNewData(result->value);
        return bool(result->value);
    }

    Ref<CloudSynchronization::ICloudSynchronizable> part;
};

} // namespace

TEST_F(ConfigurationFixture, EachSynchronisationMayBringANewerDocument)
{
    struct Case {
        const char* name;
        int32_t returnCode;
        const char* answer;
        bool changes;
    };
    const Run run = BeginAndBoot();
    const auto service = MakeRef<Service>();
    const auto synchronizer = MakeRef<Synchronizer>();
    CloudConfiguration::CloudConfigurationSystemBuilder(synchronizer, service, service,
        run.configuration->configurationRepository, run.configuration->configurationUpdateController)
        .Build();
    EXPECT_EQ(synchronizer->part->GetAuthenticationMode(), RequestManagement::AuthenticationMode::Device);

    for (const Case& one :
        {Case{"failed", -1, R"({"configuration": {"Version": 9}})", false}, {"already the latest", 1, "{}", false},
            {"nothing in it", 0, "{}", false}, {"nothing at all", 0, "null", false},
            {"newer", 0, R"({"configuration": {"Version": 4, "TestShop": {"price": 20}}, "metaData": {}})", true}}) {
        SCOPED_TRACE(one.name);
        service->answer->returnCode = one.returnCode;
        service->answer->result = JsonSerializer::Decode<ConfigurationGetModifiedResult>(one.answer);
        EXPECT_EQ(synchronizer->RunPass(), one.changes);
        EXPECT_EQ(run.Version(), one.changes ? 4 : 3);
        EXPECT_EQ(service->asked.back(), R"({"version":3,"targetingParameters":{"country":"DK"}})");
    }
    EXPECT_EQ(run.Get<TestShop>()->Price, 20);
    synchronizer->RunPass();
    EXPECT_EQ(service->asked.back(), R"({"version":4,"targetingParameters":{"country":"DK"}})");
}
