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

/// Where events and their counts go.
struct CollectorEnvironment {
    std::string name;
    /// Without a path.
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
    /// It is of the sample that sends everything to staging as well.
    bool sendsToStaging = false;

    /// Content type, package, version and signature.
    Engine::WebHeaders HeadersFor(std::string_view body) const;
};

/// For one device in `modulo`; for none below 1.
bool ShouldSendToStaging(int32_t modulo, int32_t userIdHashCode);

} // namespace KorvaneModules::Analytics
