/*
 * Takes the nonce, the metadata and the server time out of an answer whose data is an object, then
 * logs the answer if it failed. Nonce and time go to the persisted state, while metadata and time
 * are also raised as events.
 */
#include "services/cloud/internal/CloudRequestResultHandler.h"

#include "services/cloud/SecretFields.h"
#include "services/cloud/internal/LogCategory.h"
#include "services/cloud/internal/PersistedStateHandler.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

namespace {

/// Characters. A nonce is kept in the saved game and sent with each request.
constexpr size_t LongestNonce = 300;

// Text of 300 passes; empty text or text of 301 does not.
bool IsFit(const std::string& noncePart)
{
    return !noncePart.empty() && noncePart.size() <= LongestNonce;
}

} // namespace

CloudRequestResultHandler::CloudRequestResultHandler(
    Ref<PersistedStateHandler> state, Ref<RuntimeTools::IKorvaneDateTime> dateTime)
    : state(std::move(state))
    , dateTime(std::move(dateTime))
{
}

void CloudRequestResultHandler::HandleResponse(const ICloudResponse& response, const std::string& endpoint)
{
    if (const Ref<const CloudResponseObject> data = response.GetDataAsObject()) {
        // Stored before any event is raised, so a listener that starts a request finds the new
        // nonce.
        HandleNonceData(*data);
        if (data->MetaData && !data->MetaData->IsEmpty())
            metaDataReceived.Raise(*data->MetaData, endpoint);
        HandleServerTime(*data);
    }

    const auto message = [&] {
        // The body can carry the nonce and the secret, so both are masked before it goes to the
        // log.
        const std::string body = SecretFields({"nonce", "authSecret"}).Mask(response.Body());
        return endpoint + " - " + GetErrorMessage(response.GetReturnCode(), body);
    };
    if (response.GetReturnCode() == ReturnCode::AuthenticationFailedInvalidNonce)
        Log::Info(LogCategory::Instance(), message); // An everyday matter, which the second attempt mends.
    else if (!response.WasSuccessful())
        Log::Error(LogCategory::Instance(), message);
}

void CloudRequestResultHandler::HandleNonceData(const CloudResponseObject& data)
{
    // Both parts must be fit or neither is stored, which keeps a session from being paired with
    // another answer's value.
    if (!data.Nonce || !IsFit(data.Nonce->Session) || !IsFit(data.Nonce->Value))
        return;
    state->SetNonceSession(data.Nonce->Session);
    state->SetNonceValue(data.Nonce->Value);
}

void CloudRequestResultHandler::HandleServerTime(const CloudResponseObject& data)
{
    // Zero means that the answer brought no time, and the stored one stays.
    if (data.ServerTime == 0)
        return;
    state->SetServerTime(data.ServerTime);
    state->SetServerTimeReceived(dateTime->UtcNow().UnixSeconds());
    // Raised last, so listeners already read the new time from the state.
    serverTimeUpdated.Raise(data.ServerTime);
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
