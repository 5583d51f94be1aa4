#pragma once

#include "analytics/crash/CrashSdkInitializationData.h"
#include "analytics/crash/ICrashAttachmentDataProvider.h"
#include "analytics/crash/ICrashReporter.h"
#include "analytics/crash/ICrashSdk.h"
#include "analytics/crash/PlatformAlertViewText.h"
#include "composition/ISystemBuilder.h"
#include "runtime/device/ISystemInfo.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::CrashSdk {

/// Crash reporting starts in two stages. `PreBootBuild` comes before every other system, and what it makes outlives
/// them all. `Build` adds what needs the container: the device's id, and the upload of attachments.
class CrashSdkSystemBuilder final : public Foundation::ISystemBuilder {
public:
    struct System final : Foundation::ISystem {
        Ref<CrashReporting::ICrashReporter> crashReporter;
        Ref<CrashReporting::ICrashAttachmentDataProviderRegistry> crashAttachmentDataProviderRegistry;
        Ref<ICrashSdk> crashSdk;

        static void Describe(TypeDescription<System>& type);
    };

    /// What the process ends with after a crash.
    static constexpr int CrashExitCode = 70;

    /// From here on the first exception that nobody catches is reported, shows the crash dialog and closes the game.
    static Ref<CrashReporting::ICrashReporter> PreBootBuild(
        CrashReporting::PlatformAlertViewText alertText, const std::string& gameName, const std::string& appId);
    /// Throws before `PreBootBuild`.
    static Ref<ICrashSdk> GetCrashSdk();
    /// Since the last `PreBootBuild`; still known when the application has gone.
    static bool HasCrashed();

    CrashSdkSystemBuilder(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        Ref<CrashSdkInitializationData> initializationData, Ref<InstallIdentification::IInstallId> installId);

    /// Throws before `PreBootBuild`, and when a value of the initialization data is missing.
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(System); }

    static void Describe(TypeDescription<CrashSdkSystemBuilder>& type);

private:
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<CrashSdkInitializationData> initializationData;
    const Ref<InstallIdentification::IInstallId> installId;
};

} // namespace KorvaneModules::CrashSdk
