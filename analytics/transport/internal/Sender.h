#pragma once

#include "analytics/events/AnalyticsConfiguration.h"
#include "engine/net/WebRequest.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::Analytics {

class SignatureEncoder {
public:
    /// HMAC-SHA256, as 64 lower-case hexadecimal digits.
    static std::string Encode(std::string_view secret, std::string_view jsonAsBytes);
};

class DefaultSignatureHeadersGenerator {
public:
    DefaultSignatureHeadersGenerator(std::string secretId, std::string secret);

    /// Which key signs, and its signature of exactly these bytes.
    Engine::WebHeaders GenerateSignatureHeaders(std::string_view data) const;

private:
    const std::string secretId;
    const std::string secret;
};

/// The servers that take the game's events, and the counts of how many of each were logged.
struct CollectorEnvironment {
    std::string name;
    /// Their addresses, without a path.
    std::vector<std::string> collectors;

    static CollectorEnvironment Production();
    static CollectorEnvironment Staging();
};

/// This installation as the collectors see it.
struct Sender {
    static constexpr const char* InstallIdHeader = "x-korvane-install-id";

    KorvaneAnalyticsModule::ApplicationData application;
    Ref<InstallIdentification::IInstallId> installId;
    Ref<DefaultSignatureHeadersGenerator> signer;
    /// Whether this is one of the few installations that send everything to staging as well.
    bool sendsToStaging = false;

    /// Content type, package, version and signature.
    Engine::WebHeaders HeadersFor(std::string_view body) const;
};

/// Whether an installation with this hash sends to staging too: one in `modulo` does, and none when that is below 1.
bool ShouldSendToStaging(int32_t modulo, int32_t userIdHashCode);

} // namespace KorvaneModules::Analytics
