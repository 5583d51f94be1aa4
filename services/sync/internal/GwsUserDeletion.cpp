#include "services/sync/internal/GwsUserDeletion.h"

#include "services/cloud/records/CommonRecords.h"
#include "services/cloud/records/UserRecords.h"

namespace KorvaneModules::UserSynchronization {

GwsUserDeletion::GwsUserDeletion(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory)
    : requestFactory(std::move(requestFactory))
{
}

Fibers::Routine GwsUserDeletion::DeleteUser(
    Ref<const CloudUser> user, Ref<Fibers::EnumeratorResult<DeleteUserResult>> result)
{
    const auto parameters = MakeRef<KorvaneCloud::Api::UserDeleteParameters>();
    parameters->UserId = user->CloudId;
    const auto request =
        requestFactory->CreateUserDelete2Request(parameters, KorvaneRequest::RequestPriority::Interactive);
    co_yield request->Execute();

    const auto response = request->GetResponse();
    result->value = {response->WasSuccessful(), response->WasSuccessful() ? "" : response->GetErrorInfo()};
}

} // namespace KorvaneModules::UserSynchronization
