#pragma once

#include "foundation/EngineNames.h"
#include "services/cloud/AuthenticationMode.h"

#include <string>

namespace KorvaneModules::KorvaneCloud::AuthenticationProviding {

using RequestManagement::AuthenticationMode;

/// Lets requests of one mode be signed.
class IAuthenticationProvider {
public:
    virtual ~IAuthenticationProvider() = default;

    virtual AuthenticationMode GetAuthorizationMode() const = 0;
    virtual bool IsAvailable() const = 0;
    /// Its share of the signing key.
    virtual std::string GetSecretPart() const = 0;
};

class IAuthenticationProviderRepository {
public:
    virtual ~IAuthenticationProviderRepository() = default;

    /// Throws when the mode has none.
    virtual Ref<IAuthenticationProvider> GetAuthenticationProvider(AuthenticationMode authenticationMode) const = 0;
    /// Throws when its mode has one.
    virtual void Register(Ref<IAuthenticationProvider> authenticationProvider) = 0;

    /// `None` always can.
    bool CanAuthenticate(AuthenticationMode mode) const
    {
        return mode == AuthenticationMode::None || GetAuthenticationProvider(mode)->IsAvailable();
    }
};

} // namespace KorvaneModules::KorvaneCloud::AuthenticationProviding
