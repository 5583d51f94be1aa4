/*
 * Asks the service to delete a user and remembers the user's id as deleted. The id is saved before
 * the request and taken back only when the service clearly refuses. HasBeenDeleted therefore also
 * answers true while the outcome is unknown.
 */
#include "services/sync/internal/GwsUserDeletion.h"

#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/cloud/ReturnCode.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/cloud/records/UserRecords.h"

namespace KorvaneModules::UserSynchronization {

using KorvaneCloud::RequestManagement::ReturnCode;

GwsUserDeletion::GwsUserDeletion(
    Ref<KorvaneCloud::Api::IRequestFactory> requestFactory, Ref<Persistance::PersistedStateHandler> state)
    : requestFactory(std::move(requestFactory))
    , state(std::move(state))
{
}

Fibers::Routine GwsUserDeletion::DeleteUser(
    Ref<const CloudUser> user, Ref<Fibers::EnumeratorResult<DeleteUserResult>> result)
{
    const auto parameters = MakeRef<KorvaneCloud::Api::UserDeleteParameters>();
    parameters->UserId = user->CloudId;
    const auto request =
        requestFactory->CreateUserDelete2Request(parameters, KorvaneRequest::RequestPriority::Interactive);
    // On the disk before the service hears of it: the answer may get lost, and the game may be killed meanwhile.
    state->SetDeletedUserId(user->CloudId);
    KorvanePlayerPrefs::SaveImmediate();
    co_yield request->Execute();

    const auto response = request->GetResponse();
    // These two codes are treated as no answer: the service may have deleted the user all the
    // same.
    const bool isAnswered = response->GetReturnCode() != ReturnCode::ClientConnectionError
        && response->GetReturnCode() != ReturnCode::UnexpectedError;
    // The id stays after a success and after a lost answer. Only an answered failure removes it.
    if (isAnswered && !response->WasSuccessful())
        state->SetDeletedUserId(std::nullopt);
    // A lost answer is reported as a failure although the id is kept, so the caller may see an
    // error for a user that HasBeenDeleted confirms.
    result->value = {response->WasSuccessful(), response->WasSuccessful() ? "" : response->GetErrorInfo()};
}

} // namespace KorvaneModules::UserSynchronization
