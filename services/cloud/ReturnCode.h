#pragma once

#include <cstdint>
#include <string>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// What the web service answers with; negative ones are failures. The game itself makes `ClientConnectionError`
/// without an answer, `UnexpectedError` of one that it can't read, and `AuthenticationFailed` when it can't sign.
enum class ReturnCode : int32_t {
    NoErrorAlreadyLatestVersion = 1,
    NoError = 0,
    UnexpectedError = -1,
    UnexpectedMongoDbError = -2,
    InvalidDeviceInContext = -3,
    InvalidUserInContext = -4,
    MissingDeviceInContext = -5,
    MissingUserInContext = -6,
    InvalidOrMissingDataInBody = -7,
    NotLatestVersion = -8,
    ValidationError = -9,
    AuthenticationFailed = -10,
    AuthenticationFailedInvalidNonce = -11,
    AuthenticatedDataNotAllowed = -12,
    InvalidFacebookAccessToken = -13,
    ExternalConnectionError = -14,
    TimedOut = -15,
    NotAllowedOperation = -18,
    ProfileMissing = -19,
    Incompatible = -20,
    ExternalIDMigrationConflict = -21,
    NotFound = -404,
    DevelopmentNotImplemented = -1000,
    ClientConnectionError = -10000,
};

/// Answers carry plain numbers, since the service may know more codes than the game.
constexpr bool operator==(int32_t number, ReturnCode code)
{
    return number == static_cast<int32_t>(code);
}

/// The service has said that it won't, and has changed nothing. After any other failure it may have.
bool IsRefusal(int32_t returnCode);
/// The number itself when it has no name.
std::string ReturnCodeName(int32_t returnCode);
/// What the log says of a failure; mostly the answer's text follows.
std::string GetErrorMessage(int32_t returnCode, const std::string& resultText);

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
