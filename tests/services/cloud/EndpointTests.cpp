#include "engine/types/Types.h"
#include "runtime/json/JsonSerializer.h"
#include "services/cloud/records/AllRecords.h"
#include "tests/support/CloudClient.h"
#include "tests/support/TestService.h"

#include <gtest/gtest.h>
#include <set>

using namespace KorvaneModules;
using namespace KorvaneCloud::Api;
using namespace KorvaneCloud::RequestManagement;

namespace {

struct Endpoint {
    const char* path;
    AuthenticationMode mode;
    Engine::TypeId parameters;
    Engine::TypeId result;
};

// The lines as data: a hundred request classes in one source would take half a minute to compile.
const Endpoint AllEndpoints[] = {
#define ENDPOINT(Request, path, mode, Parameters, Result)                                                              \
    {path, AuthenticationMode::mode, typeid(Parameters), typeid(Result)},
#include "services/cloud/Endpoints.inc"
#undef ENDPOINT
};

Ref<ICloudResponse> EmptyResponse()
{
    return MakeRef<CloudResponse<NullResult>>();
}

} // namespace

TEST(Endpoints, TheServiceAcceptsPathAndSignatureOfEach)
{
    Engine::TestHost host;
    const TestService service;
    CloudClient cloud(host);
    cloud.Register();
    // Its halves go by UTF-16 units, and here they part in the middle of a character.
    const std::string secret = "ä1🙂abc";
    service.Run({"state", "users", "ann", R"({"authSecret": ")" + secret + R"("})"});
    cloud.SignInAs("ann", secret);

    std::set<std::string> paths;
    for (const Endpoint& endpoint : AllEndpoints) {
        SCOPED_TRACE(endpoint.path);
        const auto parameters = JsonSerializer::HashtableToObject(endpoint.parameters, JsonTable()).As<ICloudDto>();
        const auto result = MakeRef<ICloudRequestRunner::Result>();
        cloud.Run(cloud.core->cloudRequestRunner->ExecuteRequest(
            {endpoint.path, parameters, KorvaneRequest::RequestPriority::Default, endpoint.mode, EmptyResponse},
            result));

        // The parameters are empty, which an endpoint that has a role may mind; but only once all checks have passed.
        for (const int32_t refusal : {-1, -5, -6, -10, -11, -404, -10000})
            EXPECT_NE(result->value->GetReturnCode(), refusal) << result->value->GetErrorInfo();
        EXPECT_TRUE(Engine::Types::Find(endpoint.result));
        paths.insert(endpoint.path);
    }
    EXPECT_EQ(paths.size(), 102u);
}
