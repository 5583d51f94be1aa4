/*
 * Signs a request with HMAC-SHA256 over the endpoint's path followed directly by the body's text.
 * The key is put together for each signature from the halves of two secrets, with the service's
 * nonce between them, so a new nonce gives a new key.
 */
#include "services/cloud/internal/RequestSignature.h"

#include "engine/text/Hashes.h"
#include "engine/text/Text.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

using Engine::Text;

namespace {

// The service counts UTF-16 units; of an odd number the second half has one more.

std::string FirstHalf(const std::string& text)
{
    // The division rounds down: of 5 units this takes 2, and SecondHalf starts at index 2 and
    // takes the other 3.
    return Text::Utf16Part(text, 0, Text::Utf16Length(text) / 2);
}

std::string SecondHalf(const std::string& text)
{
    return Text::Utf16Part(text, Text::Utf16Length(text) / 2);
}

} // namespace

RequestSignature::RequestSignature(std::string sharedGameSecret, Ref<IServerInformation> serverInformation,
    Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers)
    : sharedGameSecret(std::move(sharedGameSecret))
    , serverInformation(std::move(serverInformation))
    , providers(std::move(providers))
{
}

std::string RequestSignature::Calculate(
    const std::string& url, const std::string& json, AuthenticationMode authenticationMode) const
{
    return Engine::Hashes::Hmac(Engine::HashKind::Sha256, GenerateKey(authenticationMode), url + json);
}

std::string RequestSignature::GenerateKey(AuthenticationMode authenticationMode) const
{
    const std::string secretPart = providers->GetAuthenticationProvider(authenticationMode)->GetSecretPart();
    // With the secrets abcd and wxyz and the nonce 7 the key is abwx7cdyz. The order of the parts
    // is fixed, as another order gives another signature.
    return FirstHalf(secretPart) + FirstHalf(sharedGameSecret) + serverInformation->GetNonceValue()
        + SecondHalf(secretPart) + SecondHalf(sharedGameSecret);
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
