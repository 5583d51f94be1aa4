#pragma once

#include "engine/net/WebRequest.h"
#include "services/cloud/ICloudDto.h"
#include "services/cloud/RequestDecoration.h"
#include "services/cloud/internal/RequestBodyPartFactory.h"
#include "services/cloud/internal/RequestSignature.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Makes what one attempt sends.
class RequestBuilder {
public:
    RequestBuilder(Ref<IRequestMetaDataDecoratorRegistry> metaDataRegistry, RequestSignature signature,
        RequestBodyPartFactory bodyPartFactory, Ref<IContextDecorator> contextDecorator);

    /// Throws when two parties claim one key.
    JsonTable GetRequestBody(const Ref<ICloudDto>& cloudDto, const std::string& endPoint) const;
    static std::string GetPostData(const JsonTable& requestBody);
    /// They sign the very text that is sent.
    Engine::WebHeaders GetHeaders(
        AuthenticationMode authenticationMode, const std::string& endPoint, const std::string& postData) const;

private:
    Ref<IRequestMetaDataDecoratorRegistry> metaDataRegistry;
    RequestSignature signature;
    RequestBodyPartFactory bodyPartFactory;
    Ref<IContextDecorator> contextDecorator;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
