/*
 * Registers whoever is logged in externally with the web service and stores the cloud user that
 * comes back. Synchronize and CreateOrUpdateUser both go through RunRequest, which fills a shared
 * outcome; OnNewData then stores it and raises the events. The routine is suspended while its
 * request runs and the login may change meanwhile, so it is noted before the request, compared
 * after it and compared once more before storing.
 */
#include "services/sync/internal/UserRegistrator.h"

#include "engine/types/TypeDescription.h"
#include "services/sync/internal/LogCategory.h"

namespace KorvaneModules::UserSynchronization::UserRegistration {

using namespace KorvaneCloud::Api;
using Fibers::Routine;
using KorvaneCloud::RequestManagement::ReturnCode;

namespace {

ResultState StateOf(int32_t returnCode, const Ref<CreateOrUpdateUserResult>& answer)
{
    // A success needs a user with an id, not just the return code; OnNewData relies on this when
    // it dereferences the user.
    if (returnCode == ReturnCode::NoError && answer->User && !answer->User->Id.value_or("").empty())
        return ResultState::Success;
    if (returnCode == ReturnCode::NoErrorAlreadyLatestVersion)
        return ResultState::AlreadyUpToDate;
    if (returnCode == ReturnCode::ExternalIDMigrationConflict)
        return ResultState::MigrationBlocked;
    return ResultState::Failed;
}

} // namespace

void SynchronizationResult::Describe(TypeDescription<SynchronizationResult>& type)
{
    type.Json<&SynchronizationResult::userData>("userData")
        .Json<&SynchronizationResult::userHash>("userHash")
        .Json<&SynchronizationResult::resultState>("resultState");
}

UserRegistrator::UserRegistrator(Ref<IRequestFactory> requestFactory, Ref<Persistance::PersistedStateHandler> state,
    UserInfoBuilder userInfoBuilder, const CloudSynchronization::ICloudSynchronizer& owner)
    : requestFactory(std::move(requestFactory))
    , state(std::move(state))
    , userInfoBuilder(std::move(userInfoBuilder))
    , owner(owner)
{
}

CloudSynchronization::AuthenticationMode UserRegistrator::GetAuthenticationMode() const
{
    return CloudSynchronization::AuthenticationMode::Device;
}

Routine UserRegistrator::Synchronize(Ref<Result> result)
{
    if (!owner.IsSynchronizationEnabledForUserAuthenticatedSynchronisers())
        co_return;
    const Ref<UserInformationDTO> info = userInfoBuilder.BuildUserInfo();
    // An equal hash counts only together with a valid user: when the secret is lost, the hash is
    // still stored, and the user has to be fetched again.
    if (!info || (state->HasValidUser() && state->GetUserHash() == UserInfoHashBuilder::BuildHash(*info)))
        co_return;

    const auto outcome = MakeRef<SynchronizationResult>();
    co_yield RunRequest(false, outcome);
    if (outcome->resultState == ResultState::Success)
        result->value = outcome;
}

Routine UserRegistrator::CreateOrUpdateUser(
    CreateOrUpdateUserOptions options, Ref<Fibers::EnumeratorResult<SynchronizeResult>> result)
{
    const auto outcome = MakeRef<SynchronizationResult>();
    co_yield RunRequest(options.DoMigrate, outcome);
    result->value = {outcome->resultState};
    OnNewData(outcome);
}

Login UserRegistrator::CurrentLogin() const
{
    const Ref<UserInformationDTO> info = userInfoBuilder.BuildUserInfo();
    if (!info)
        return {.logoutsBefore = state->LogoutCount()};
    return {info->AccountType.value_or(""), info->ExternalId.value_or(""), state->LogoutCount()};
}

Routine UserRegistrator::RunRequest(bool doMigrate, Ref<SynchronizationResult> outcome)
{
    const auto parameters = MakeRef<CreateOrUpdateUserParameters>();
    parameters->User = userInfoBuilder.BuildUserInfo();
    if (doMigrate) {
        // Leaves the outcome at its default, Failed.
        if (!parameters->User)
            co_return;
        // The stored id wins; the cached user's id only fills a gap. With A cached, none stored
        // and B logged in now, the request asks to migrate from A.
        if (!state->GetPreviousExternalId() && state->HasValidUser())
            state->SetPreviousExternalId(state->GetUser()->ExternalId);
        parameters->User->MigrateFromExternalId = state->GetPreviousExternalId();
    }
    const auto request =
        requestFactory->CreateCreateOrUpdateUserRequest(parameters, KorvaneRequest::RequestPriority::Default);
    outcome->login = CurrentLogin();
    co_yield request->Execute();
    // An answer for an ended login is dropped and the outcome stays Failed. The logout count makes
    // a difference even when the same person has logged in again: 0 before, 1 now.
    if (outcome->login != CurrentLogin())
        co_return;

    const auto response = request->GetResponse();
    if (response->GetReturnCode() == ReturnCode::InvalidFacebookAccessToken)
        userExpired.Raise(state->GetUser());
    if (!response->WasSuccessful())
        KorvaneLogging::Log::Error(LogCategory(), [&] { return response->GetErrorInfo(); });

    outcome->userData = response->GetResult();
    // Hashes what was sent, not what holds now: a name changed during the request then gives
    // another hash, and the next pass sends it.
    outcome->userHash = UserInfoHashBuilder::BuildHash(parameters->User ? *parameters->User : UserInformationDTO());
    outcome->resultState = StateOf(response->GetReturnCode(), outcome->userData);
}

void UserRegistrator::OnNewData(const Ref<SynchronizationResult>& data)
{
    if (data->resultState != ResultState::Success || data->login != CurrentLogin())
        return;
    const CloudUserDTO& answer = *data->userData->User;
    // Has to be read before SetCachedUser replaces it, as it decides between an update and a
    // change.
    const Ref<const CloudUser> before = state->GetUser();
    const Ref<const CloudUser> user = MakeRef<CloudUser>(
        answer.Id, answer.ExternalId, answer.AccountType, answer.DisplayName, answer.AuthSecret, answer.PushEnabled);
    state->SetCachedUser(user);
    state->SetUserHash(data->userHash);
    state->SetPreviousExternalId(user->ExternalId);
    // The events come last, so that their handlers find the new user and its hash stored.
    if (before && before->CloudId == user->CloudId)
        UserUpdated(user);
    else
        UserChanged(user);
}

} // namespace KorvaneModules::UserSynchronization::UserRegistration
