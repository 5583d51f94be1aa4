/*
 * Keeps what listeners may ask about an exchange that has ended.
 */
#include "services/cloud/ICloudRequestRunner.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

ResponseInfo::ResponseInfo(std::string url, Ref<ICloudResponse> response, Ref<Engine::WebRequest> webRequest)
    : url(std::move(url))
    , response(std::move(response))
    , webRequest(std::move(webRequest))
{
}

JsonTable ResponseInfo::Headers() const
{
    // Either may be none, after a missing response or a body without an envelope; the caller then
    // gets an empty table.
    const Ref<const CloudResponseObject> envelope = response ? response->GetDataAsObject() : nullptr;
    return envelope ? envelope->MetaData.value_or(JsonTable()) : JsonTable();
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
