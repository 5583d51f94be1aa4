/*
 * Listens to the request runner and logs the request and the answer when an installation without
 * an id registers its device. Whether the id was there is noted at the start of a request and used
 * again for its answer, since that answer may set the id. Bodies pass through a filter that takes
 * out the fields of the signing key before they reach analytics.
 */
#include "services/sync/internal/CloudRequestsObserver.h"

#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"
#include "services/cloud/EndpointWildcardMatcher.h"
#include "services/cloud/SecretFields.h"
#include "services/sync/SynchronizationAnalyticsEvents.h"

namespace KorvaneModules::DeviceSynchronization {

using namespace KorvaneCloud::RequestManagement;

namespace {

// The one list of field names for both directions, so that a name added here is left out of
// requests and answers alike.
KorvaneCloud::SecretFields PartsOfTheKey()
{
    return KorvaneCloud::SecretFields({"nonceSession", "nonceValue", "cnonce", "nonce", "uid", "deviceUid"});
}

// A body that parses as a table is written anew without the fields. Anything else, whether it
// yields no table or fails to parse, is masked as text, so an odd answer is still logged.
std::string WithoutPartsOfTheKey(const std::string& body)
{
    try {
        if (std::optional<JsonTable> table = hashtableFromJson(body))
            return JsonText::Write(PartsOfTheKey().Remove(std::move(*table)));
        return PartsOfTheKey().Mask(body);
    } catch (const JSON::DataError&) {
        return PartsOfTheKey().Mask(body);
    }
}

} // namespace

// The subscriptions are declared after the members their handlers use, so they are made last and
// end first.
CloudRequestsObserver::CloudRequestsObserver(ICloudRequestRunner& runner,
    Ref<InstallIdentification::IInstallId> installId,
    Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics)
    : installId(std::move(installId))
    , analytics(std::move(analytics))
    , requestStarted(runner.OnRequestStarted().Subscribe([this](const RequestInfo& info) { OnRequestStarted(info); }))
    , headersReceived(
          runner.OnHeadersReceived().Subscribe([this](const ResponseInfo& info) { OnHeadersReceived(info); }))
{
}

void CloudRequestsObserver::OnRequestStarted(const RequestInfo& request)
{
    // Noted for every request, before the address is looked at, so the flag describes the latest
    // one started.
    hadInstallId = installId->IsSet();
    if (!IsFirstRegistration(request.Url))
        return;
    // The body is still a table here, so the fields can be removed without parsing.
    analytics->LogEvent(MakeRef<Analytics::CreateOrUpdateRequestEvent>(Analytics::CreateOrUpdateRequestEvent{
        .Url = request.Url,
        .Body = JsonText::Write(PartsOfTheKey().Remove(request.Body)),
    }));
}

void CloudRequestsObserver::OnHeadersReceived(const ResponseInfo& response) const
{
    if (!IsFirstRegistration(response.Url()))
        return;
    JsonTable headers;
    // Collected into a table because the event carries the headers as one JSON text.
    for (const auto& [name, value] : response.ResponseHeaders())
        headers.Set(name, value);
    analytics->LogEvent(MakeRef<Analytics::CreateOrUpdateResponseEvent>(Analytics::CreateOrUpdateResponseEvent{
        .ResponseHeaders = toJson(headers),
        .ResponseBody = WithoutPartsOfTheKey(response.ResponseBody()),
        .Url = response.Url(),
        .Error = response.Error(),
        .ReturnCode = response.ReturnCode(),
    }));
}

bool CloudRequestsObserver::IsFirstRegistration(const std::string& url) const
{
    // The star stands for the device's part of the path, as in devices/42/create-or-update. With
    // an id already set at the start, the same address is an update and isn't logged.
    return !hadInstallId && EndpointWildcardMatcher::IsMatch(url, "devices/*/create-or-update");
}

} // namespace KorvaneModules::DeviceSynchronization
