#pragma clang optimize off // A hundred classes, each used once.

#include "services/cloud/records/AllRecords.h"
#include "tests/support/CloudClient.h"
#include "tests/support/TestService.h"

#include <gtest/gtest.h>
#include <set>

using namespace KorvaneModules;
using namespace KorvaneCloud::Api;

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
    const auto check = [&](const char* path, const Ref<KorvaneCloud::RequestManagement::ICloudResponse>& response) {
        // The parameters are empty, which an endpoint that has a role may mind; but only once all checks have passed.
        for (const int32_t refusal : {-1, -5, -6, -10, -11, -404, -10000})
            EXPECT_NE(response->GetReturnCode(), refusal) << path << ": " << response->GetErrorInfo();
        paths.insert(path);
    };
#define ENDPOINT(Request, path, mode, Parameters, Result)                                                              \
    check(path,                                                                                                        \
        cloud.Send(cloud.requests->Create##Request(MakeRef<Parameters>(), KorvaneRequest::RequestPriority::Default)));
#include "services/cloud/Endpoints.inc"
#undef ENDPOINT
    EXPECT_EQ(paths.size(), 102u);
}
