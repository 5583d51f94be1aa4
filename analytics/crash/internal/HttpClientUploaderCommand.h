#pragma once

#include "analytics/crash/CrashSdkInitializationData.h"
#include "analytics/crash/internal/UploadRecords.h"
#include "fibers/Routine.h"
#include "runtime/device/ISystemInfo.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// The upload of one attachment; used once.
class HttpClientUploaderCommand {
public:
    /// Seconds of real time: that of the game stands still after a crash.
    static constexpr double TimeLimit = 60.0;

    HttpClientUploaderCommand(RequestBody body, std::string url, std::string signatureKey);

    /// The transfer has all that it needs for itself, so ending the routine aborts it without waiting.
    Fibers::Routine Run();
    /// The service has answered, with a status of success.
    bool Success() const { return success; }

private:
    const RequestBody body;
    const std::string url;
    const std::string signatureKey;
    bool success = false;
};

class ContextDataFactory {
public:
    ContextDataFactory(
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<InstallIdentification::IInstallId> installId);

    ContextData Create() const;

private:
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    Ref<InstallIdentification::IInstallId> installId;
};

class HttpClientUploaderCommandFactory {
public:
    HttpClientUploaderCommandFactory(CrashSdkInitializationData settings, ContextDataFactory contextDataFactory);

    HttpClientUploaderCommand Create(std::string fileName, std::string fileContent) const;

private:
    CrashSdkInitializationData settings;
    ContextDataFactory contextDataFactory;
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
