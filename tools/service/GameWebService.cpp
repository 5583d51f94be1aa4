/*
 * Answers one request to the game's web service with a JSON envelope. A CheckedRequest, made for
 * that request alone, parses the body, looks up the device's recent nonces and runs the checks in
 * a fixed order. The first check that fails throws a Refusal, so the handler runs behind all of
 * them. Success and refusal meet again in Answer(), which adds the time and a fresh nonce. The
 * stored nonces link a device's requests to one another.
 */
#include "tools/service/GameWebService.h"

#include "tools/service/GameEndpoints.h"
#include "tools/service/Secrets.h"

#include <algorithm>
#include <ctime>

namespace DevelopmentService {

namespace {

constexpr int MissingDevice = -5;
constexpr int MissingUser = -6;
constexpr int InvalidData = -7;
constexpr int AuthenticationFailed = -10;
constexpr int InvalidNonce = -11;
constexpr int NotFound = -404;

/// Two requests may be under way at once, and answers get lost.
constexpr size_t NoncesThatHold = 8;

/// Ends a request before its handler is reached.
struct Refusal {
    int code;
    std::string reason;
};

/// Empty when the table has no such text.
std::string TextOf(const Json& table, const char* key)
{
    // On a const table, operator[] is undefined for a missing key, so contains() has to come
    // first. It is also false for a value that is no object.
    return table.contains(key) && table[key].is_string() ? table[key].get<std::string>() : "";
}

/// By UTF-16 units, as the game counts; a character that is cut in two is a replacement character on either side.
std::pair<std::string, std::string> Halves(const std::string& text)
{
    // A UTF-8 byte from 0xF0 up begins a character of two units, a continuation byte begins none,
    // and the others begin one.
    const auto unitsBegunBy = [](unsigned char byte) { return byte >= 0xF0 ? 2 : (byte & 0xC0) == 0x80 ? 0 : 1; };
    int units = 0;
    for (const char byte : text)
        units += unitsBegunBy(byte);

    int missing = units / 2;
    size_t cut = 0;
    // Continuation bytes cost 0 and pass even when nothing is missing, so the cut lands where a
    // character begins. "abc" has 3 units, of which 1 goes to the left: "a" and "bc".
    while (cut < text.size() && unitsBegunBy(text[cut]) <= missing)
        missing -= unitsBegunBy(text[cut++]);
    // One unit is left when the middle falls inside a four-byte character. With "a", such a
    // character and "b" there are 4 units; "a" takes one of the first 2, and the character needs 2
    // where 1 remains.
    if (missing > 0)
        return {text.substr(0, cut) + "\uFFFD", "\uFFFD" + text.substr(cut + 4)};
    return {text.substr(0, cut), text.substr(cut)};
}

class CheckedRequest {
public:
    // `body` must stay declared before `context`, which is read from it. Bad JSON doesn't throw
    // here but becomes a value that Check() refuses as no object.
    CheckedRequest(Service& service, Exchange& exchange)
        : service(service)
        , storage(service.storage)
        , exchange(exchange)
        , body(Json::parse(exchange.body, nullptr, false))
        , context(body.contains("context") ? body["context"] : Json())
    {
        // Set before the checks, so that a refused request is logged under its device and its new
        // nonce can be stored.
        exchange.deviceId = TextOf(context, "deviceUid");
        nonces = storage.Find("nonces", exchange.deviceId).value_or(Json::array());
    }

    /// The whole answer.
    Json Answer(const Service::EndpointHandler& handler)
    {
        Json answer;
        // Other exceptions than a Refusal, such as that for a missing setting, pass on to the
        // caller.
        try {
            Check();
            answer = Work(handler);
        } catch (const Refusal& refusal) {
            exchange.notes.push_back(refusal.reason);
            answer = {{"returnCode", refusal.code}, {"errorInfo", refusal.reason}};
        }
        answer["time"] = std::time(nullptr);
        // Refusals carry a nonce too, so a client whose nonce was stale can go on with this one.
        answer["nonce"] = NextNonce();
        return answer;
    }

private:
    void Check() const
    {
        const std::optional<Signer> signer = SignerOf(exchange.path);
        // An ordered code wins over all the checks, even that of the path.
        if (exchange.orderedCode)
            throw Refusal{*exchange.orderedCode, "as ordered"};
        if (!signer || exchange.method != "POST")
            throw Refusal{NotFound, "no such path"};
        // The comparison is exact: "application/json; charset=utf-8" is refused.
        if (exchange.Header("content-type") != "application/json" || !body.is_object())
            throw Refusal{InvalidData, "the body isn't declared as JSON, or isn't a JSON object"};
        CheckContext();
        CheckSignature(*signer == Signer::User ? SecretOfUser() : exchange.deviceId);
        CheckNonce();
    }

    void CheckContext() const
    {
        if (exchange.deviceId.empty())
            throw Refusal{MissingDevice, "the context names no device"};
        const auto hasNumber = [](const Json& table, const char* key) {
            return table.contains(key) && table[key].is_number_integer();
        };
        if (TextOf(context, "packageName").empty() || TextOf(context, "versionName").empty()
            || !hasNumber(context, "versionCode") || !hasNumber(context, "buildId") || !hasNumber(body, "cnonce"))
            throw Refusal{InvalidData, "the context or the client's number is incomplete"};
    }

    std::string SecretOfUser() const
    {
        const std::string userId = TextOf(context, "userId");
        if (userId.empty())
            throw Refusal{MissingUser, "the context names no user"};
        // An unknown user gives null, which TextOf() turns into "", so a missing user and an empty
        // secret are refused alike.
        const std::string secret = TextOf(storage.Find("users", userId).value_or(Json()), "authSecret");
        if (secret.empty())
            throw Refusal{AuthenticationFailed, "no such user"};
        return secret;
    }

    void CheckSignature(const std::string& secret) const
    {
        const auto [ownFirst, ownSecond] = Halves(secret);
        const auto [sharedFirst, sharedSecond] = Halves(service.Setting("SHARED_GAME_SECRET"));
        // With the secrets "abcd" and "wxyz" and the nonce value "N", the key is "abwxNcdyz".
        const std::string key = ownFirst + sharedFirst + TextOf(body, "nonceValue") + ownSecond + sharedSecond;
        // The signature covers the path and then the body as received, with nothing between them.
        // Parsing the body and writing it again could change its bytes and break the match.
        if (exchange.Header("x-cloud-signature") != ToHex(Hmac("SHA256", key, exchange.path + exchange.body)))
            throw Refusal{AuthenticationFailed, "wrong signature"};
    }

    void CheckNonce() const
    {
        // A device that we never gave one may bring that of another service.
        const Json sent = {{"session", TextOf(body, "nonceSession")}, {"value", TextOf(body, "nonceValue")}};
        if (!nonces.empty() && std::find(nonces.begin(), nonces.end(), sent) == nonces.end())
            throw Refusal{InvalidNonce, "stale nonce"};
    }

    Json Work(const Service::EndpointHandler& handler)
    {
        // This comes after the checks, so a refused request doesn't create a device.
        const Json device = FindOrTakeInDevice();
        Call call{exchange, body, context, device};
        try {
            if (handler)
                handler(call);
        } catch (const Json::exception& error) { // So a handler may simply take what it expects of the body.
            throw Refusal{InvalidData, error.what()};
        }
        // Written last, so it replaces a "returnCode" that the handler put into the result itself.
        call.result["returnCode"] = call.returnCode;
        return std::move(call.result);
    }

    Json FindOrTakeInDevice()
    {
        if (std::optional<Json> known = storage.Find("devices", exchange.deviceId))
            return std::move(*known);
        const std::string installId = TextOf(context, "installId");
        Json device = {{"_id", NewId()}, {"playerId", NewId()}, {"installId", installId.empty() ? NewId() : installId},
            {"pushEnabled", true}, {"countryCode", "DK"}};
        storage.Put("devices", exchange.deviceId, device);
        return device;
    }

    Json NextNonce()
    {
        // The session stays that of the device's last nonce; the value is new each time.
        Json nonce = {{"session", nonces.empty() ? NewId() : TextOf(nonces.back(), "session")}, {"value", NewId()}};
        // With 8 nonces held, the oldest makes room, so a nonce holds until the eighth newer one
        // is given.
        if (nonces.size() == NoncesThatHold)
            nonces.erase(0);
        nonces.push_back(nonce);
        if (!exchange.deviceId.empty())
            storage.Put("nonces", exchange.deviceId, nonces);
        return nonce;
    }

    Service& service;
    Storage& storage;
    Exchange& exchange;
    const Json body;
    const Json context;
    Json nonces; // the last ones that the device was given, oldest first
};

} // namespace

void AnswerAsGameWebService(Service& service, Exchange& exchange, const Service::EndpointHandler& handler)
{
    const Json answer = CheckedRequest(service, exchange).Answer(handler);
    exchange.answer = ToText(answer);
    exchange.outcome = ToText(answer["returnCode"]);
    // A POST to an unknown path keeps its HTTP status and carries -404 in the envelope instead.
    if (exchange.method != "POST" && !exchange.orderedCode)
        exchange.status = 404; // Whoever fetches a file reads no envelope.
}

} // namespace DevelopmentService
