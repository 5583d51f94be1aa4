/*
 * Turns the plain number of an answer into a name, a message for the log and a verdict on whether
 * the service refused. All three go through Find, which looks the number up in one table. A number
 * that isn't there is allowed: it has its digits for a name, gets the general message and doesn't
 * count as a refusal.
 */
#include "services/cloud/ReturnCode.h"

#include <algorithm>
#include <fmt/format.h>
#include <iterator>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

namespace {

struct KnownCode {
    ReturnCode code;
    const char* name;
    /// Null: none of its own.
    const char* message = nullptr;
};

using enum ReturnCode;

// Each message ends with a line break, since the text of the answer mostly comes after it. A code
// that is added to the enum needs a line here too, or it is treated as an unknown number.
constexpr KnownCode KnownCodes[] = {
    {NoErrorAlreadyLatestVersion, "NoErrorAlreadyLatestVersion"},
    {NoError, "NoError"},
    {UnexpectedError, "UnexpectedError", "Unexpected error received from server:\n"},
    {UnexpectedMongoDbError, "UnexpectedMongoDbError", "Unexpected mongodb related error received from server:\n"},
    {InvalidDeviceInContext, "InvalidDeviceInContext",
        "An invalid device was specified in context - client logic error!\n"},
    {InvalidUserInContext, "InvalidUserInContext", "An invalid user was specified in context - client logic error!\n"},
    {MissingDeviceInContext, "MissingDeviceInContext", "Device was missing from the context - client logic error!\n"},
    {MissingUserInContext, "MissingUserInContext", "User was missing from the context - client logic error!\n"},
    {InvalidOrMissingDataInBody, "InvalidOrMissingDataInBody",
        "Something was missing from the request body - client logic error!\n"},
    {NotLatestVersion, "NotLatestVersion", "Not latest version error received from server:\n"},
    {ValidationError, "ValidationError", "Validation error received from server:\n"},
    {AuthenticationFailed, "AuthenticationFailed"},
    {AuthenticationFailedInvalidNonce, "AuthenticationFailedInvalidNonce"},
    {AuthenticatedDataNotAllowed, "AuthenticatedDataNotAllowed",
        "Tried to access data not available for the authenticated user/device - client logic error!\n"},
    {InvalidFacebookAccessToken, "InvalidFacebookAccessToken", "Facebook access token was invalid:\n"},
    {ExternalConnectionError, "ExternalConnectionError",
        "The server was unable to reach an external source from the server:\n"},
    {TimedOut, "TimedOut", "Task timed out on server:\n"},
    {NotAllowedOperation, "NotAllowedOperation", "The current state of the object does not allow this operation:\n"},
    {ProfileMissing, "ProfileMissing"},
    {Incompatible, "Incompatible"},
    {ExternalIDMigrationConflict, "ExternalIDMigrationConflict"},
    {NotFound, "NotFound"},
    {DevelopmentNotImplemented, "DevelopmentNotImplemented",
        "Something was not implemented on the server - client logic error!\n"},
    {ClientConnectionError, "ClientConnectionError", "Client side connection error. No response received.\n"},
};

// Any number may be cast, since the enum has int32_t as its fixed underlying type; one without a
// line, such as -16, gives null.
const KnownCode* Find(int32_t returnCode)
{
    const auto* const found = std::ranges::find(KnownCodes, static_cast<ReturnCode>(returnCode), &KnownCode::code);
    return found == std::end(KnownCodes) ? nullptr : found;
}

} // namespace

bool IsRefusal(int32_t returnCode)
{
    // After these five the service may already have changed something before it failed or its
    // answer was lost, so they are no refusal although they are known failures.
    switch (static_cast<ReturnCode>(returnCode)) {
    case UnexpectedError:
    case UnexpectedMongoDbError:
    case ExternalConnectionError:
    case TimedOut:
    case ClientConnectionError:
        return false;
    default:
        // A refusal has to be a failure that the table knows: -10 is one, while 0 isn't negative
        // and -16 has no line.
        return returnCode < 0 && Find(returnCode);
    }
}

std::string ReturnCodeName(int32_t returnCode)
{
    const KnownCode* const known = Find(returnCode);
    return known ? known->name : std::to_string(returnCode);
}

std::string GetErrorMessage(int32_t returnCode, const std::string& resultText)
{
    const KnownCode* const known = Find(returnCode);
    // The message for AuthenticatedDataNotAllowed stands alone; the others are followed by the
    // answer's text.
    if (known && known->message)
        return returnCode == AuthenticatedDataNotAllowed ? known->message : known->message + resultText;
    // Known codes without a message end up here too, but with their name: -10 shows as
    // "AuthenticationFailed", -16 as "-16".
    return fmt::format("An unknown error return code ({}) was received - client/server logic error!\n{}",
        ReturnCodeName(returnCode), resultText);
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
