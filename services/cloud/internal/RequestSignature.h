#pragma once

#include "services/cloud/IAuthenticationProvider.h"
#include "services/cloud/IServerInformation.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Proves to the web service who has sent a body.
class RequestSignature {
public:
    RequestSignature(std::string sharedGameSecret, Ref<IServerInformation> serverInformation,
        Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers);

    /// `url` is the endpoint's path, not the whole address.
    std::string Calculate(const std::string& url, const std::string& json, AuthenticationMode authenticationMode) const;

private:
    /// Made for one signature, and never kept.
    std::string GenerateKey(AuthenticationMode authenticationMode) const;

    std::string sharedGameSecret;
    Ref<IServerInformation> serverInformation;
    Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
