#pragma once

#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/records/UserSettingsRecords.h"
#include "services/settings/UserSettingsCaches.h"

// The three requests for the settings document. The store, which they refer to, owns them through its synchroniser.

namespace KorvaneModules::UserSettings {

struct Result {
    int32_t ReturnCode = -1;
    std::string ResponseBody;
    bool Successful = false;
    Ref<KorvaneCloud::Api::UserSettingsResult> UserSettingsContainer;
    std::string ErrorInfo;

    /// None when the answer has brought none.
    Ref<const KorvaneCloud::Api::UserSettingsDTO> Document() const
    {
        return UserSettingsContainer ? UserSettingsContainer->UserSettings : nullptr;
    }
};

enum class CloudDataDownloadState : int32_t { Failed = 0, NoDataInCloud = 1, Success = 2 };
/// All but `Failed` come with a document.
enum class PatchCloudDataState : int32_t { Failed = 0, NotLatestVersion = 1, Success = 2 };

struct CreateCloudDataResult : Result { };

struct GetCloudDataResult : Result {
    CloudDataDownloadState DownloadState = CloudDataDownloadState::Failed;
};

struct PatchCloudDataResult : Result {
    UserSettings::PatchCloudDataState PatchCloudDataState = UserSettings::PatchCloudDataState::Failed;
};

class CreateRequestRunner {
public:
    CreateRequestRunner(const ILocalDataCache& localData, ICloudDataCache& cloudData,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory);

    /// Has the web service make a document of the local settings, which then becomes the cached copy. Leaves none after
    /// a failure.
    Fibers::Routine CreateCloudData(Ref<Fibers::EnumeratorResult<std::optional<CreateCloudDataResult>>> result);

private:
    const ILocalDataCache& localData;
    ICloudDataCache& cloudData;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
};

class GetRequestRunner {
public:
    GetRequestRunner(const ICloudDataCache& cloudData, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory);

    Fibers::Routine GetCloudData(Ref<Fibers::EnumeratorResult<GetCloudDataResult>> result);
    bool ShouldPerformFirstTimeDownload() const { return !cloudData.HasCachedData(); }
    /// Once after the start, and after each return to the foreground.
    bool ShouldPerformDownloadForThisSession() const { return cloudData.HasCachedData() && !hasDownloadedThisSession; }

private:
    const ICloudDataCache& cloudData;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    bool hasDownloadedThisSession = false;
    Subscription enteringForeground;
};

class PatchRequestRunner {
public:
    PatchRequestRunner(IChangeDetector& changeDetector, ICloudDataCache& cloudData,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory);

    /// Needs a cached copy.
    Fibers::Routine PatchCloudData(Ref<Fibers::EnumeratorResult<PatchCloudDataResult>> result);
    bool ShouldPatch() const { return cloudData.HasCachedData() && changeDetector.AnyLocalChanges(); }

private:
    IChangeDetector& changeDetector;
    ICloudDataCache& cloudData;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
};

} // namespace KorvaneModules::UserSettings
