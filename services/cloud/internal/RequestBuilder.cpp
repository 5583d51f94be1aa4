/*
 * Turns the parameters of a call into the table, the text and the headers of one web request.
 * GetRequestBody merges the parameters' own fields with the nonce, the context and the endpoint's
 * metadata. GetPostData writes that table as text, and GetHeaders signs the text, so the three are
 * called in this order.
 */
#include "services/cloud/internal/RequestBuilder.h"

#include "runtime/json/JsonSerializer.h"
#include "services/cloud/internal/AddFields.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

RequestBuilder::RequestBuilder(Ref<IRequestMetaDataDecoratorRegistry> metaDataRegistry, RequestSignature signature,
    RequestBodyPartFactory bodyPartFactory, Ref<IContextDecorator> contextDecorator)
    : metaDataRegistry(std::move(metaDataRegistry))
    , signature(std::move(signature))
    , bodyPartFactory(std::move(bodyPartFactory))
    , contextDecorator(std::move(contextDecorator))
{
}

JsonTable RequestBuilder::GetRequestBody(const Ref<ICloudDto>& cloudDto, const std::string& endPoint) const
{
    JsonTable body = JsonSerializer::ObjectToHashtable(cloudDto);
    AddFields(body, bodyPartFactory.GetNonceBodyPart());

    // The parameters may bring a context of their own.
    const JsonTable* const given = body["context"].As<JsonTable>();
    // Null passes as no context. Another value that is no table stops the request here, as the
    // game's own fields could not be merged into it.
    if (!given && !body["context"].IsNull())
        throw std::invalid_argument("The \"context\" of the parameters is no table: " + endPoint);
    // A copy, so that the pointer into body is no longer needed when Set puts the merged table in
    // its place.
    JsonTable context = given ? *given : JsonTable();
    AddFields(context, bodyPartFactory.GetContextBodyPart());
    AddFields(context, contextDecorator->GetContextDecorationData());
    body.Set("context", std::move(context));

    for (const Ref<IRequestMetaDataDecorator>& decorator : metaDataRegistry->GetProviders(endPoint))
        body.Set(decorator->GetMetaDataKey(), decorator->GetMetaDataValue(endPoint));
    return body;
}

std::string RequestBuilder::GetPostData(const JsonTable& requestBody) const
{
    return JsonText::Write(requestBody);
}

Engine::WebHeaders RequestBuilder::GetHeaders(
    AuthenticationMode authenticationMode, const std::string& endPoint, const std::string& postData) const
{
    Engine::WebHeaders headers = {{"Content-Type", "application/json"}};
    // With None no key is generated, so no authentication provider is asked for its secret.
    if (authenticationMode != AuthenticationMode::None)
        headers.emplace_back("x-cloud-signature", signature.Calculate(endPoint, postData, authenticationMode));
    return headers;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
