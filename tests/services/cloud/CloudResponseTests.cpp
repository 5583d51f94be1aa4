/*
 * Reads reply bodies, error codes, texts with secrets and endpoint addresses, all without a
 * network. A body becomes a code, an error text and perhaps a typed result, and it is read inside
 * a fiber, so that test needs a host to step. The other three tests call plain functions and
 * compare what comes back. The tests share no state.
 */
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "services/cloud/CloudResponse.h"
#include "services/cloud/EndpointWildcardMatcher.h"
#include "services/cloud/SecretFields.h"
#include "services/cloud/records/ConfigurationRecords.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::KorvaneCloud;
using namespace RequestManagement;

TEST(CloudResponse, GivesACodeAndAnErrorTextForAnyBodyAndNeverThrows)
{
    struct Case {
        const char* body;
        int32_t code;
        const char* errorInfo;
        bool hasResult;
    };
    Engine::TestHost host;
    // A code that comes with its own errorInfo outlives a field that can't be read: with
    // configuration 7, code -8 stays -8 and "old", whereas code 0 turns into -1 and names the
    // field.
    for (const Case& one : {
             Case{R"({"returnCode": 1, "configuration": {}})", 1, "errorInfo was not available", true},
             {"{}", -1, "errorInfo was not available in response data", true},
             {"<html>", -1, "No response data available - errorInfo not available", false},
             {R"({"returnCode": 1e999x})", -1, "", false},
             {R"({"returnCode": "fine"})", -1, "can't be read: returnCode", false},
             {R"({"returnCode": 0, "configuration": 7})", -1, "can't be read: configuration", false},
             {R"({"returnCode": 0, "$type": "Unheard-of"})", -1, "can't be read: It names a class", false},
             {R"({"returnCode": 0, "_type_": 7})", -1, "can't be read: It names a class", false},
             {R"({"returnCode": -8, "errorInfo": "old", "configuration": 7})", -8, "old", false},
             {R"({"time": "noon", "returnCode": -20, "errorInfo": "too old"})", -20, "too old", false},
         }) {
        SCOPED_TRACE(one.body);
        CloudResponse<Api::ConfigurationGetModifiedResult> response;
        const Fibers::Fiber fiber(response.SetBody(one.body));
        host.Step();
        EXPECT_EQ(response.GetReturnCode(), one.code);
        EXPECT_THAT(response.GetErrorInfo(), testing::HasSubstr(one.errorInfo));
        EXPECT_EQ(response.GetResult() != nullptr, one.hasResult);
    }
}

TEST(CloudResponse, FailuresAreToldByTheirCode)
{
    EXPECT_EQ(GetErrorMessage(-9, "body"), "Validation error received from server:\nbody");
    EXPECT_THAT(GetErrorMessage(-12, "body"), testing::EndsWith("client logic error!\n"));
    // Code -404 has a name to show; -16 has none and appears as its number.
    EXPECT_THAT(GetErrorMessage(-404, "body"), testing::StartsWith("An unknown error return code (NotFound) was"));
    EXPECT_THAT(GetErrorMessage(-16, "body"), testing::StartsWith("An unknown error return code (-16) was"));
}

TEST(SecretFields, AreMaskedAtAnyDepthAlsoInABrokenText)
{
    // The brace and the escaped quote inside the first value must not end it early. In the second
    // text "nonce" is a value, not a key, so it stays. The third breaks off inside the secret, and
    // everything from there on is masked.
    for (const auto& [text, masked] : {
             std::pair{R"({"nonce" : {"a": "},\""}, "b": 1})", R"({"nonce":"***", "b": 1})"},
             {R"({"user": [{"authSecret": "s"}], "x": "nonce"})", R"({"user": [{"authSecret":"***"}], "x": "nonce"})"},
             {R"({"nonce": {"session": "a", "val)", R"({"nonce":"***")"},
         })
        EXPECT_EQ(SecretFields({"nonce", "authSecret"}).Mask(text), masked);
}

TEST(EndpointWildcardMatcher, SearchesAndTakesAStarForLettersAndDigits)
{
    const char* const pattern = "/devices/*/create-or-update";
    EXPECT_TRUE(EndpointWildcardMatcher::IsMatch("https://host/devices/v12/create-or-update?x", pattern));
    // The star has to take "a1b" here: if it stopped at "a", the 1 would be followed by b instead
    // of c.
    EXPECT_TRUE(EndpointWildcardMatcher::IsMatch("/a1b1c", "/*1c"));
    // A star needs at least one character, and a hyphen is none it takes.
    for (const char* other : {"/devices//create-or-update", "/devices/v-1/create-or-update", "/devices/v1/create"})
        EXPECT_FALSE(EndpointWildcardMatcher::IsMatch(other, pattern)) << other;
}
