/*
 * Wraps a collector's handler in the checks that come before it, and registers the result under
 * three prefixes. Every request is answered with a code in JSON, which also goes to the log as the
 * outcome; a refused one leaves a note too.
 */
#include "tools/service/AnalyticsChecks.h"

#include "tools/service/Secrets.h"

namespace DevelopmentService {

namespace {

constexpr int WrongSignature = 1;
constexpr int NoJsonObject = 2;

// The signature covers the body as it was received, byte for byte, so it must be computed from the
// text and not from the parsed JSON.
bool IsSignedByTheBuild(const Service& service, const Exchange& exchange)
{
    return exchange.Header("x-korvane-analytics-secret-id") == service.Setting("ANALYTICS_SECRET_ID")
        && exchange.Header("x-korvane-analytics-signature")
        == ToHex(Hmac("SHA256", service.Setting("ANALYTICS_UPLOAD_KEY"), exchange.body));
}

/// Empty for an install id that this service hasn't given out.
std::string DeviceWithInstallId(Storage& storage, const std::string& installId)
{
    for (const auto& [deviceId, device] : storage.All("devices")) {
        // A device without an install id yields null, which doesn't equal even the empty text of
        // an absent header.
        if (device.value("installId", Json()) == installId)
            return deviceId;
    }
    return "";
}

} // namespace

void RouteToCollectors(
    Service& service, const std::string& path, std::function<void(Exchange&, const Json& body)> handler)
{
    const auto checked = [&service, handler = std::move(handler)](Exchange& exchange) {
        exchange.deviceId = DeviceWithInstallId(service.storage, exchange.Header("x-korvane-install-id"));
        // Told not to throw, the parser returns a discarded value for broken text; that is no
        // object and ends as code 2.
        const Json body = Json::parse(exchange.body, nullptr, false);
        int code = 0;
        if (!IsSignedByTheBuild(service, exchange)) {
            code = WrongSignature;
            exchange.notes.emplace_back("wrong signature");
        } else if (!body.is_object()) {
            code = NoJsonObject;
            exchange.notes.emplace_back("no JSON object");
        } else {
            handler(exchange, body);
        }
        // Written after the handler has run, so it replaces whatever answer that has set.
        exchange.answer = ToText({{"rc", code}});
        exchange.outcome = std::to_string(code);
    };
    for (const char* collector : {"", "/eu", "/staging"})
        service.Route("POST", collector + path, checked);
}

} // namespace DevelopmentService
