/*
 * Declares a store of authentication providers that holds one for each mode and shares their
 * ownership with its callers.
 */
#pragma once

#include "services/cloud/IAuthenticationProvider.h"

#include <vector>

namespace KorvaneModules::KorvaneCloud::AuthenticationProviding {

class AuthenticationProviderRepository final : public IAuthenticationProviderRepository {
public:
    Ref<IAuthenticationProvider> GetAuthenticationProvider(AuthenticationMode authenticationMode) const override;
    void Register(Ref<IAuthenticationProvider> authenticationProvider) override;

private:
    Ref<IAuthenticationProvider> Find(AuthenticationMode mode) const;

    // Register refuses a second provider for a mode, so the order of the list does not affect what
    // Find returns.
    std::vector<Ref<IAuthenticationProvider>> authenticationProviders;
};

} // namespace KorvaneModules::KorvaneCloud::AuthenticationProviding
