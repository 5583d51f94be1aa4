/*
 * Drives a running development service with requests signed by hand, and checks its answer codes,
 * its log, its restart on the same folder and the misbehaviour it can be ordered to show. Signed
 * builds a message, Send posts it, waits and keeps the parsed answer, and Ask joins both. The kept
 * answer links the requests of a test: its nonce signs the next one, so their order matters.
 */
#include "engine/net/WebRequest.h"
#include "engine/testing/ServiceProcess.h"
#include "engine/text/Hashes.h"
#include "runtime/json/JsonText.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace testing;

namespace {

const std::string Configuration = "/game/v4/configuration/get";

/// Speaks to the service by hand, as the device "abcde" with the shared secret "1234".
class DevelopmentService : public Test {
protected:
    WebMessage Signed(const std::string& path, const JsonValue& nonce = {}, int version = 1) const
    {
        // Without a nonce table both nonce fields are read from an empty one; that is how the
        // tests send a request without a valid nonce.
        const JsonTable given = nonce.As<JsonTable>() ? *nonce.As<JsonTable>() : JsonTable();
        const std::string body = toJson(JsonTable{{"version", version}, {"nonceSession", given["session"].ToText()},
            {"nonceValue", given["value"].ToText()}, {"cnonce", 7},
            {"context",
                JsonTable{{"packageName", "p"}, {"versionCode", 1}, {"versionName", "1.0.0"}, {"deviceUid", "abcde"},
                    {"buildId", -1}}}});
        // The key weaves device and secret around the nonce: "ab", "12", the nonce's value, "cde",
        // "34". The signature covers path and body, so a body changed after signing no longer fits
        // it.
        const std::string key = "ab12" + given["value"].ToText() + "cde34";
        return {.address = service.Address() + path,
            .method = "POST",
            .body = body,
            .headers = {{"Content-Type", "application/json"},
                {"x-cloud-signature", Hashes::Hmac(HashKind::Sha256, key, path + body)}}};
    }

    /// Keeps the answer, and gives its code.
    std::string Send(WebMessage message)
    {
        WebRequest request(std::move(message));
        request.SendAndWait(60.0);
        // Text that can't be read as a table leaves an empty answer, and the nonce from before is
        // gone with it.
        answer = hashtableFromJson(request.Text()).value_or(JsonTable());
        // An error of the request itself goes before the service's code, so a failed status shows
        // up here as text.
        return request.Error().value_or(answer["returnCode"].ToText());
    }
    std::string Ask(const std::string& path, int version = 1) { return Send(Signed(path, answer["nonce"], version)); }

    TestService service{{{"SHARED_GAME_SECRET", "1234"}}};
    JsonTable answer;
};

} // namespace

TEST_F(DevelopmentService, ChecksPathContentTypeContextSignatureAndNonce)
{
    struct Case {
        const char* code;
        std::function<void(WebMessage&)> change;
    };
    // One service sees the cases in this order. The first has no nonce yet and expects "1"; the
    // sixth leaves it out after others were handed out and expects "-11". The last three sign a
    // whole new message because their nonce or path differs, and a path put in afterwards wouldn't
    // match the signature.
    for (const Case& one : std::vector<Case>{
             {"1", [](WebMessage&) {}},
             {"-404", [](WebMessage& message) { message.address += "s"; }},
             {"-7", [](WebMessage& message) { message.headers[0].second = "text/plain"; }},
             {"-5", [](WebMessage& message) { message.body = "{}"; }},
             {"-10", [](WebMessage& message) { message.body += " "; }},
             {"-11", [this](WebMessage& message) { message = Signed(Configuration); }},
             {"-6", [this](WebMessage& message) { message = Signed("/users/v1/delete", answer["nonce"]); }},
             {"0", [this](WebMessage& message) { message = Signed("/team/v1/leave", answer["nonce"]); }},
         }) {
        // Taken before Send replaces the answer, for the comparison and for putting it back below.
        const JsonValue lastNonce = answer["nonce"];
        WebMessage message = Signed(Configuration, lastNonce);
        one.change(message);
        EXPECT_EQ(Send(message), one.code);
        EXPECT_GT(answer["time"].Number(), 0.0) << one.code;
        EXPECT_TRUE(answer["nonce"].As<JsonTable>() && answer["nonce"] != lastNonce) << one.code;
        EXPECT_THAT(service.Log().back(), EndsWith(std::string("-> ") + one.code));
        // The body "{}" names no device, so the next case has to go on with the older nonce. The
        // code is a plain char pointer; without the std::string this would compare addresses.
        if (one.code == std::string("-5"))
            answer.Set("nonce", lastNonce); // That one was given to nobody.
    }
    EXPECT_THAT(service.Log("abcde"), IsEmpty());
}

TEST_F(DevelopmentService, KeepsItsPortAndItsStateThroughSignal9AndRunsOnlyOnceOnAFolder)
{
    service.Run({"publish", "configuration", service.File(R"({"Shop": {}})")});
    EXPECT_EQ(Ask(Configuration), "0");
    const int version = std::stoi((*answer["configuration"].As<JsonTable>())["Version"].ToText());
    const std::string address = service.Address();
    // A second process object on the same home has to report the address of the service that
    // already runs.
    EXPECT_EQ(ServiceProcess(service.Home()).Address(), address);

    service.Kill();
    service.Start();
    EXPECT_EQ(service.Address(), address);
    // This is signed with the nonce from before the kill, so "1" shows that the nonce outlived the
    // process as well as the published version.
    EXPECT_EQ(Ask(Configuration, version), "1");
    service.Run({"publish", "configuration", service.File("{}")});
    EXPECT_EQ(Ask(Configuration, version), "0");
    EXPECT_EQ(Send(Signed(Configuration)), "-11");
    // Four requests were sent, three by Ask and one by Send, and the one from before the kill
    // still counts.
    EXPECT_THAT(service.Log(), SizeIs(4));
}

TEST_F(DevelopmentService, MisbehavesAsOrderedForThePathAlone)
{
    service.Order("/team mute");
    WebRequest unanswered(Signed("/team/v1/leave"));
    // Sent without waiting, and looked at again in the last line: the orders for "/game" in
    // between must not free it.
    unanswered.Send();

    service.Order("/game code -9 --times 2");
    // A braced list is evaluated from left to right, so the three requests go out in order, each
    // with the nonce of the one before.
    EXPECT_THAT(
        (std::vector{Ask(Configuration), Ask(Configuration), Ask(Configuration)}), ElementsAre("-9", "-9", "1"));
    service.Order("/game/v4 slow 0.01");
    EXPECT_EQ(Ask(Configuration), "1");
    service.Order("/game status 503");
    EXPECT_THAT(Ask(Configuration), HasSubstr("503"));
    // The configuration path has to answer by itself again, although 503 was ordered for the
    // shorter "/game". It says "-11" and not "1" because the failed answer left no nonce to sign
    // with.
    service.Order("/game/v4 normal");
    EXPECT_EQ(Ask(Configuration), "-11");
    EXPECT_FALSE(unanswered.IsDone());
}

TEST_F(DevelopmentService, NamesWhatIsWrongWithACommand)
{
    using Words = std::vector<std::string>;
    // The whole table, with the file that holds "{", is built before the first command runs.
    for (const auto& [words, complaint] : std::vector<std::pair<Words, std::string>>{
             {{"dance"}, "no command \"dance\""},
             {{"publish", "configuration"}, "publish configuration FILE"},
             {{"publish", "configuration", service.File("{")}, "is no JSON"},
             {{"order", "game", "mute"}, "begins with"},
             {{"order", "/game", "status", "7"}, "from 200 to 599"},
             {{"order", "/game", "slow"}, "slow SECONDS"},
             {{"order", "/game", "rubbish", "8"}, "from 1 to 7"},
         }) {
        EXPECT_THAT([&] { service.Run(words); }, ThrowsMessage<std::runtime_error>(HasSubstr(complaint)));
    }
}
