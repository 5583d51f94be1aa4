#include "services/settings/internal/UserSettingsCloudSynchronizer.h"

#include "services/settings/internal/LogCategory.h"

namespace KorvaneModules::UserSettings {

using Fibers::EnumeratorResult;
using Fibers::NextFrame;
using Fibers::Routine;
using KorvaneCloud::Api::UserSettingsDTO;

Routine UserSettingsCloudSynchronizer::Synchronize(Ref<EnumeratorResult<bool>> result)
{
    if (*syncInProgress) {
        while (*syncInProgress)
            co_yield NextFrame;
        co_return;
    }
    *syncInProgress = true;
    co_yield Fibers::Fiber::OnExit([isUnderWay = syncInProgress] { *isUnderWay = false; });

    result->value = false;
    if (parts.synchronizationBlocker->IsBlocked()) {
        KorvaneLogging::Log::Warning(LogCategory(), [] { return "Syncing is blocked"; });
        co_return;
    }
    co_yield NextFrame;
    synchronizedUserId = LoggedInUserId();
    // What there is to change depends on what has arrived.
    const bool isAnswerMissing = parts.cloudDataCache->IsAnswerMissing();
    if (parts.getRequestRunner->ShouldPerformFirstTimeDownload())
        co_yield DownloadFirstTime(result);
    else if (!isAnswerMissing && parts.patchRequestRunner->ShouldPatch())
        co_yield PatchOrHearOthers(result);
    else if (isAnswerMissing || parts.getRequestRunner->ShouldPerformDownloadForThisSession())
        co_yield DownloadAndPatch(result);
    if (result->value)
        settingsSynced.Raise();
}

Routine UserSettingsCloudSynchronizer::Patch(Ref<EnumeratorResult<bool>> result)
{
    const auto patched = MakeRef<EnumeratorResult<PatchCloudDataResult>>();
    const PatchCloudDataResult& answer = patched->value;
    co_yield parts.patchRequestRunner->PatchCloudData(patched);
    if (answer.PatchCloudDataState == PatchCloudDataState::NotLatestVersion && !HasUserChanged()) {
        Tell("Local data too old. Merging new data and retrying patch.");
        parts.dataMerger->MergeLocalWithData(answer.Document());
        co_yield parts.patchRequestRunner->PatchCloudData(patched);
    }
    if (HasUserChanged())
        co_return;

    if (answer.PatchCloudDataState == PatchCloudDataState::Success) {
        parts.cloudDataCache->Set(answer.Document());
        Attach(*answer.Document());
        result->value = true;
    }
    parts.compatibility->UpdateState(answer);
}

Routine UserSettingsCloudSynchronizer::PatchOrHearOthers(Ref<EnumeratorResult<bool>> result)
{
    co_yield Patch(result);
    const bool isRefused = !result->value && !parts.cloudDataCache->IsAnswerMissing();
    if (isRefused && !HasUserChanged() && !parts.synchronizationBlocker->IsBlocked()
        && parts.getRequestRunner->ShouldPerformDownloadForThisSession())
        co_yield DownloadAndPatch(result);
}

Routine UserSettingsCloudSynchronizer::DownloadFirstTime(Ref<EnumeratorResult<bool>> result)
{
    Tell("No cached cloud data, downloading first time data...");
    const auto downloaded = MakeRef<EnumeratorResult<GetCloudDataResult>>();
    co_yield parts.getRequestRunner->GetCloudData(downloaded);
    if (HasUserChanged())
        co_return;

    if (downloaded->value.DownloadState == CloudDataDownloadState::Success) {
        const Ref<const UserSettingsDTO> document = downloaded->value.Document();
        if (MayTakeSettings(*document))
            Merge(document);
        else
            co_yield parts.userSettingsSelector->HandleSwitchingUser(
                document, MakeRef<EnumeratorResult<LoginPickResult>>());
        result->value = true;
    } else if (downloaded->value.DownloadState == CloudDataDownloadState::NoDataInCloud) {
        co_yield Create();
    }
    parts.compatibility->UpdateState(downloaded->value);
}

Routine UserSettingsCloudSynchronizer::Create()
{
    Tell("Data for this user does not yet exist in the cloud, creating data in cloud");
    const auto created = MakeRef<EnumeratorResult<std::optional<CreateCloudDataResult>>>();
    co_yield parts.createRequestRunner->CreateCloudData(created);
    if (!created->value)
        co_return;
    // The settings are in that user's document now, whoever has logged in since; but it is no copy of theirs.
    Attach(*created->value->Document());
    if (HasUserChanged())
        parts.cloudDataCache->Set(nullptr);
}

Routine UserSettingsCloudSynchronizer::DownloadAndPatch(Ref<EnumeratorResult<bool>> result)
{
    Tell("Downloading cloud data for this session...");
    const bool isAnswerMissing = parts.cloudDataCache->IsAnswerMissing();
    const auto downloaded = MakeRef<EnumeratorResult<GetCloudDataResult>>();
    co_yield parts.getRequestRunner->GetCloudData(downloaded);
    if (HasUserChanged())
        co_return;
    if (downloaded->value.DownloadState == CloudDataDownloadState::Success) {
        Merge(downloaded->value.Document());
        result->value = true;
        // The player may have gone on meanwhile, perhaps for a whole level.
        if (parts.patchRequestRunner->ShouldPatch())
            co_yield Patch(result);
    } else if (isAnswerMissing) {
        parts.compatibility->UpdateState(downloaded->value); // In place of the change's answer.
    }
}

void UserSettingsCloudSynchronizer::Merge(const Ref<const UserSettingsDTO>& document) const
{
    parts.dataMerger->MergeLocalWithData(document);
    Attach(*document);
}

bool UserSettingsCloudSynchronizer::MayTakeSettings(const UserSettingsDTO& document) const
{
    const std::optional<std::string>& owner = parts.userStore->GetAttachedUserId();
    if (!owner || owner == document.UserId || parts.account->HasBeenDeleted(*owner))
        return true;
    // A login has one cloud user at a time, so the owner was deleted on another device.
    return parts.userStore->GetAttachedLogin() && parts.userStore->GetAttachedLogin() == LoginOf(document);
}

void UserSettingsCloudSynchronizer::Attach(const UserSettingsDTO& document) const
{
    parts.userStore->SetAttachedUserId(document.UserId, LoginOf(document));
}

std::optional<std::string> UserSettingsCloudSynchronizer::LoginOf(const UserSettingsDTO& document) const
{
    const Ref<const UserSynchronization::CloudUser> user = parts.account->GetCloudUser();
    if (!user || user->CloudId != document.UserId || !user->ExternalId)
        return std::nullopt;
    return user->AccountType.value_or("") + " " + *user->ExternalId;
}

std::optional<std::string> UserSettingsCloudSynchronizer::LoggedInUserId() const
{
    return parts.account->HasValidCloudUser() ? parts.account->GetCloudUser()->CloudId : std::nullopt;
}

UserSettingsSynchronizer::UserSettingsSynchronizer(Ref<IUserSettingsCloudSynchronizer> synchronizer)
    : synchronizer(std::move(synchronizer))
{
}

CloudSynchronization::AuthenticationMode UserSettingsSynchronizer::GetAuthenticationMode() const
{
    return CloudSynchronization::AuthenticationMode::User;
}

CloudSynchronization::SynchronizationFrequency UserSettingsSynchronizer::GetSynchronizationFrequency() const
{
    return CloudSynchronization::SynchronizationFrequency::Resume;
}

Routine UserSettingsSynchronizer::Synchronize(Ref<EnumeratorResult<Engine::AnyRef>>)
{
    return synchronizer->Synchronize(MakeRef<EnumeratorResult<bool>>());
}

} // namespace KorvaneModules::UserSettings
