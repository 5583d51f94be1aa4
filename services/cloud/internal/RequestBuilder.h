/*
 * Declares the steps from a call's parameters to what is sent, as an interface and its
 * implementation. The methods are const and keep nothing of a single request: the table and the
 * text go back to the caller, who hands them to the next step.
 */
#pragma once

#include "engine/net/WebRequest.h"
#include "services/cloud/ICloudDto.h"
#include "services/cloud/RequestDecoration.h"
#include "services/cloud/internal/RequestBodyPartFactory.h"
#include "services/cloud/internal/RequestSignature.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Makes what one attempt sends.
class IRequestBuilder {
public:
    virtual ~IRequestBuilder() = default;

    /// Throws when two parties claim one key.
    virtual JsonTable GetRequestBody(const Ref<ICloudDto>& cloudDto, const std::string& endPoint) const = 0;
    // Keep this text for both GetHeaders and the sending: another serialization that differed in
    // one character would not match the signature.
    virtual std::string GetPostData(const JsonTable& requestBody) const = 0;
    /// They sign the very text that is sent.
    virtual Engine::WebHeaders GetHeaders(
        AuthenticationMode authenticationMode, const std::string& endPoint, const std::string& postData) const = 0;
};

class RequestBuilder final : public IRequestBuilder {
public:
    RequestBuilder(Ref<IRequestMetaDataDecoratorRegistry> metaDataRegistry, RequestSignature signature,
        RequestBodyPartFactory bodyPartFactory, Ref<IContextDecorator> contextDecorator);

    JsonTable GetRequestBody(const Ref<ICloudDto>& cloudDto, const std::string& endPoint) const override;
    std::string GetPostData(const JsonTable& requestBody) const override;
    Engine::WebHeaders GetHeaders(
        AuthenticationMode authenticationMode, const std::string& endPoint, const std::string& postData) const override;

private:
    Ref<IRequestMetaDataDecoratorRegistry> metaDataRegistry;
    // Held by value, yet it reads the nonce through a reference at each signature, so it does not
    // go stale.
    RequestSignature signature;
    RequestBodyPartFactory bodyPartFactory;
    Ref<IContextDecorator> contextDecorator;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
