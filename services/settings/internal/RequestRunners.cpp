#include "services/settings/internal/RequestRunners.h"

#include "runtime/json/JsonText.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/settings/internal/LogCategory.h"

#include <fmt/format.h>

namespace KorvaneModules::UserSettings {

using Fibers::EnumeratorResult;
using Fibers::Routine;
using KorvaneCloud::Api::IRequestFactory;
using KorvaneCloud::RequestManagement::IsRefusal;
using KorvaneCloud::RequestManagement::ReturnCode;
using KorvaneCloud::RequestManagement::ReturnCodeName;
using KorvaneRequest::RequestPriority;

namespace {

Result ResultOf(const KorvaneCloud::Api::CloudRequestFor<KorvaneCloud::Api::UserSettingsResult>& request)
{
    const auto response = request.GetResponse();
    return {response->GetReturnCode(), response->Body(), response->WasSuccessful(), response->GetResult(),
        response->GetErrorInfo()};
}

} // namespace

CreateRequestRunner::CreateRequestRunner(
    const ILocalDataCache& localData, ICloudDataCache& cloudData, Ref<IRequestFactory> requestFactory)
    : localData(localData)
    , cloudData(cloudData)
    , requestFactory(std::move(requestFactory))
{
}

Routine CreateRequestRunner::CreateCloudData(Ref<EnumeratorResult<std::optional<CreateCloudDataResult>>> result)
{
    const auto parameters = MakeRef<KorvaneCloud::Api::UserSettingsParameters>();
    parameters->UserSettings = MakeRef<KorvaneCloud::Api::UserSettingsDTO>();
    parameters->UserSettings->PrivateSettings = localData.GetPrivateSettings();
    parameters->UserSettings->PublicSettings = localData.GetPublicSettings();
    co_yield cloudData.NoteSending();
    if (!cloudData.IsAnswerMissing()) // Another user has the device by now.
        co_return;
    const auto request = requestFactory->CreateUserSettingsCreateRequest(parameters, RequestPriority::Default);
    co_yield request->Execute();

    const CreateCloudDataResult answer{ResultOf(*request)};
    if (answer.Successful && answer.Document()) {
        Tell("Successfully created user settings in the cloud.");
        cloudData.Set(answer.Document());
        result->value = answer;
    } else {
        Tell([&] {
            return fmt::format("Failed creating user settings in the cloud. Return code {}, Error Info: {}",
                ReturnCodeName(answer.ReturnCode), answer.ErrorInfo);
        });
    }
}

GetRequestRunner::GetRequestRunner(const ICloudDataCache& cloudData,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle, Ref<IRequestFactory> requestFactory)
    : cloudData(cloudData)
    , requestFactory(std::move(requestFactory))
    , enteringForeground(
          lifeCycle.ApplicationWillEnterForeground().Subscribe([this] { hasDownloadedThisSession = false; }))
{
}

Routine GetRequestRunner::GetCloudData(Ref<EnumeratorResult<GetCloudDataResult>> result)
{
    const auto request = requestFactory->CreateUserSettingsGetRequest(
        MakeRef<KorvaneCloud::Api::NullParameters>(), RequestPriority::Default);
    co_yield request->Execute();

    GetCloudDataResult& answer = result->value;
    answer = {ResultOf(*request)};
    if (!answer.Successful) {
        Tell([&] {
            return fmt::format("Failed downloading cloud data. Return code {}, Error info: {}",
                ReturnCodeName(answer.ReturnCode), answer.ErrorInfo);
        });
    } else if (answer.Document()) {
        answer.DownloadState = CloudDataDownloadState::Success;
        hasDownloadedThisSession = true;
    } else {
        Tell("No data in cloud, creating...");
        answer.DownloadState = CloudDataDownloadState::NoDataInCloud;
    }
}

PatchRequestRunner::PatchRequestRunner(
    IChangeDetector& changeDetector, ICloudDataCache& cloudData, Ref<IRequestFactory> requestFactory)
    : changeDetector(changeDetector)
    , cloudData(cloudData)
    , requestFactory(std::move(requestFactory))
{
}

Routine PatchRequestRunner::PatchCloudData(Ref<EnumeratorResult<PatchCloudDataResult>> result)
{
    const auto parameters = MakeRef<KorvaneCloud::Api::UserSettingsPatchParameters>();
    parameters->Version = cloudData.Get()->Version;
    changeDetector.GetChanges(parameters->Set.emplace(), parameters->Unset.emplace());
    Tell([&] { return "PATCH SET: " + toPrettyJson(*parameters->Set); });
    Tell([&] { return "PATCH UNSET: " + toPrettyJson(*parameters->Unset); });
    co_yield cloudData.NoteSending();
    if (!cloudData.IsAnswerMissing()) // Another user has the device by now.
        co_return;
    const auto request = requestFactory->CreateUserSettingsPathRequest(parameters, RequestPriority::Default);
    co_yield request->Execute();

    PatchCloudDataResult& answer = result->value;
    answer = {ResultOf(*request)};
    if (answer.Successful && answer.Document()) {
        Tell("Received latest version of cloud settings.");
        answer.PatchCloudDataState = PatchCloudDataState::Success;
    } else if (answer.ReturnCode == ReturnCode::NotLatestVersion && answer.Document()) {
        Tell("Did not have most recent version of cloud settings");
        answer.PatchCloudDataState = PatchCloudDataState::NotLatestVersion;
    } else {
        Tell([&] { return "Failed patching cloud settings. Return code " + ReturnCodeName(answer.ReturnCode); });
        // Without the newest version the next patch would be refused too, and only a download brings it.
        if (IsRefusal(answer.ReturnCode) && answer.ReturnCode != ReturnCode::NotLatestVersion)
            cloudData.ForgetSending();
    }
}

} // namespace KorvaneModules::UserSettings
