/*
 * Answers whether the last run crashed by joining two sources, and passes the start-up settings on
 * to the SDK.
 */
#pragma once

#include "analytics/crash/ICrashReporter.h"
#include "analytics/crash/ICrashSdk.h"
#include "analytics/crash/internal/CrashRepository.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::CrashSdk {

/// The SDK knows of fatal signals, the repository of exceptions.
class CrashSdkCrashReporter final : public CrashReporting::ICrashReporter {
public:
    CrashSdkCrashReporter(Ref<ICrashSdk> crashSdk, Ref<CrashRepository> repository)
        : crashSdk(std::move(crashSdk))
        , repository(std::move(repository))
    {
    }

    void InitializeSDK(const std::string& appId) { crashSdk->StartSdk(appId); }
    void Configure(SystemInfoHelperModule::ISystemInfo& systemInfo)
    {
        // The device id serves as the user identifier, so it has to be available from the system
        // info when this is called.
        crashSdk->SetUserIdentifier(systemInfo.GetDeviceId());
    }
    bool DidCrashInLastSession() const override
    {
        // One source is enough. The repository is asked only when the SDK says no, and its answer
        // is about the last run only once its Initialize has moved the flags on.
        return crashSdk->DidCrashInLastSession() || repository->DidCrashInLastSession();
    }

private:
    const Ref<ICrashSdk> crashSdk;
    const Ref<CrashRepository> repository;
};

} // namespace KorvaneModules::CrashSdk
