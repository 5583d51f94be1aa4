#include "services/misc/IWebRequest.h"

namespace KorvaneModules::KorvaneRequest {

Ref<IWebRequest> IWebRequestFactory::CreateRequest(std::string url)
{
    return Create({.address = std::move(url)});
}

Ref<IWebRequest> IWebRequestFactory::CreateRequest(std::string url, const Engine::WebForm& form)
{
    return Create(Engine::WebMessage::PostOf(std::move(url), form));
}

Ref<IWebRequest> IWebRequestFactory::CreateRequest(std::string url, std::string postData, Engine::WebHeaders headers)
{
    return Create(
        {.address = std::move(url), .method = "POST", .body = std::move(postData), .headers = std::move(headers)});
}

} // namespace KorvaneModules::KorvaneRequest
