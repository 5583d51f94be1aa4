/*
 * Keeps authentication providers in a list and finds them by the mode that each one reports.
 * Register admits one provider per mode, and GetAuthenticationProvider hands it out again. Both
 * rest on Find: a miss is an error for the one that reads, a hit is an error for the one that
 * adds.
 */
#include "services/cloud/internal/AuthenticationProviderRepository.h"

#include "runtime/types/EnumName.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::KorvaneCloud::AuthenticationProviding {

Ref<IAuthenticationProvider> AuthenticationProviderRepository::GetAuthenticationProvider(
    AuthenticationMode authenticationMode) const
{
    if (Ref<IAuthenticationProvider> provider = Find(authenticationMode))
        return provider;
    throw std::logic_error(
        fmt::format("No authentication provider for {} is registered!", EnumName(authenticationMode)));
}

void AuthenticationProviderRepository::Register(Ref<IAuthenticationProvider> authenticationProvider)
{
    // The provider must not be null, as its mode is read here, before it moves into the list.
    if (const AuthenticationMode mode = authenticationProvider->GetAuthorizationMode(); Find(mode))
        throw std::logic_error(fmt::format("Authentication provider for {} is already registered!", EnumName(mode)));
    authenticationProviders.push_back(std::move(authenticationProvider));
}

Ref<IAuthenticationProvider> AuthenticationProviderRepository::Find(AuthenticationMode mode) const
{
    for (const Ref<IAuthenticationProvider>& provider : authenticationProviders) {
        if (provider->GetAuthorizationMode() == mode)
            return provider;
    }
    // Null only leaves this class as an exception.
    return nullptr;
}

} // namespace KorvaneModules::KorvaneCloud::AuthenticationProviding
