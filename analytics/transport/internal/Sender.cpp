/*
 * Supplies what a request to the collectors needs besides its body: the addresses of an
 * environment, the headers that describe the installation, and a signature. `HeadersFor` signs the
 * text it is given, so the body must be complete by then and go out unchanged.
 */
#include "analytics/transport/internal/Sender.h"

#include "analytics/transport/TextHashCode.h"
#include "analytics/transport/internal/CollectorSettings.h"
#include "engine/net/Network.h"
#include "engine/text/Hashes.h"
#include "runtime/device/SystemInfoHelper.h"

#include <algorithm>
#include <iterator>

namespace KorvaneModules::Analytics {

using Engine::Network;

std::string SignatureEncoder::Encode(std::string_view secret, std::string_view jsonAsBytes)
{
    return Engine::Hashes::Hmac(Engine::HashKind::Sha256, secret, jsonAsBytes);
}

DefaultSignatureHeadersGenerator::DefaultSignatureHeadersGenerator(std::string secretId, std::string secret)
    : secretId(std::move(secretId))
    , secret(std::move(secret))
{
}

Engine::WebHeaders DefaultSignatureHeadersGenerator::GenerateSignatureHeaders(std::string_view data) const
{
    // The secret itself is not sent: the id names it, and the signature is computed with it.
    return {
        {"x-korvane-analytics-secret-id", secretId},
        {"x-korvane-analytics-signature", SignatureEncoder::Encode(secret, data)},
    };
}

CollectorEnvironment CollectorEnvironment::Production()
{
    // Two addresses, so that a failover has another collector to turn to.
    return {"production",
        {Network::Locate(CollectorSettings::ANALYTICS_URL),
            Network::Locate(CollectorSettings::ANALYTICS_EU_URL, "/eu")}};
}

CollectorEnvironment CollectorEnvironment::Staging()
{
    return {"staging", {Network::Locate(CollectorSettings::ANALYTICS_STAGING_URL, "/staging")}};
}

Engine::WebHeaders Sender::HeadersFor(std::string_view body) const
{
    Engine::WebHeaders headers = {
        {"Content-Type", "application/json"},
        {"x-korvane-analytics-bundle-identifier", SystemInfoHelper::BundleIdentifier()},
        {"x-korvane-analytics-app-version-name", application.VersionName},
        {"x-korvane-analytics-app-version-code", std::to_string(application.VersionCode)},
    };
    // Appended at the end, which keeps the content type first; `PackageUploader` inserts its own
    // header by that position.
    std::ranges::move(signer->GenerateSignatureHeaders(body), std::back_inserter(headers));
    return headers;
}

bool ShouldSendToStaging(int32_t modulo, int32_t userIdHashCode)
{
    // The range check comes first, so `GroupOfHash` isn't called with a modulo of 0 or less. With
    // 0 the answer is false at once; with 100, only hashes of group 0 are in the sample.
    return modulo >= 1 && GroupOfHash(userIdHashCode, modulo) == 0;
}

} // namespace KorvaneModules::Analytics
