/*
 * Offers the static answers of SystemInfoHelper through the `ISystemInfo` interface, for code that
 * is handed its dependencies. The methods pass straight through and keep nothing here, so caching
 * and thread rules are those of the helper; the tablet check, for one, belongs on the main thread.
 * The exception is the operating system's version as a `Version`, which comes from a reader that
 * this class owns.
 */
#pragma once

#include "foundation/EngineNames.h"
#include "runtime/device/OperatingSystemVersion.h"
#include "runtime/device/SystemInfoHelper.h"

namespace KorvaneModules::SystemInfoHelperModule {

class SystemInfo : public ISystemInfo {
public:
    SystemInfo();

    std::string GetDevice() override { return SystemInfoHelper::Device(); }
    std::string GetModel() override { return SystemInfoHelper::Model(); }
    std::string GetManufacturer() override { return SystemInfoHelper::Manufacturer(); }
    std::string GetAdvertisingId() override { return SystemInfoHelper::AdvertisingId(); }
    std::string GetAdvertisingIdType() override { return SystemInfoHelper::GetAdvertisingIdType(); }
    std::string GetAppSetId() override { return SystemInfoHelper::GetAppSetId(); }
    std::string GetAndroidId() override { return SystemInfoHelper::GetAndroidId(); }
    std::string GetPackageName() override { return SystemInfoHelper::BundleIdentifier(); }
    // The build's whole-number code written as text, not the dotted name that GetVersionName
    // gives.
    std::string GetVersionCode() override { return SystemInfoHelper::BundleVersion(); }
    std::string GetDeviceType() override { return SystemInfoHelper::DeviceType(); }
    // This and the next two are parts of the game's own version name, not of the operating
    // system's: "4.12.7" gives 4, 12 and 7. The name is parsed again at each call.
    int32_t GetMajorVersion() override { return SystemInfoHelper::MajorVersion(); }
    int32_t GetMinorVersion() override { return SystemInfoHelper::MinorVersion(); }
    int32_t GetPatchVersion() override { return SystemInfoHelper::PatchVersion(); }
    bool GetAdTrackingEnabled() override { return SystemInfoHelper::AdTrackingEnabled(); }
    // The same value as GetAdvertisingId, since the helper's AID forwards to it.
    std::string GetAid() override { return SystemInfoHelper::AID(); }
    std::string GetVersionName() override { return SystemInfoHelper::BundleShortVersion(); }
    std::string GetDeviceId() override { return SystemInfoHelper::DeviceID(); }
    // Empty on every device, as GetIfv is always without a value; callers need to cope with both.
    std::string GetIfa() override { return SystemInfoHelper::IFA(); }
    std::optional<std::string> GetIfv() override { return SystemInfoHelper::IFV(); }
    std::string GetTypeAllocationCode() override { return SystemInfoHelper::TypeAllocationCode(); }
    bool IsKindleFire() override { return SystemInfoHelper::IsKindleFire(); }
    bool IsHuawei() override { return SystemInfoHelper::IsHuawei(); }
    bool IsTablet() override { return SystemInfoHelper::IsTablet(); }
    std::string GetCurrentLocale() override { return SystemInfoHelper::GetCurrentLocale(); }
    std::string GetLocaleCountryCode() override { return SystemInfoHelper::GetLocaleCountryCode(); }
    // The helper answers false here and for low performance whatever the device, so neither can be
    // used to tell devices apart. DeviceTier does that.
    bool IsLowMemoryDevice() override { return SystemInfoHelper::IsLowMemoryDevice(); }
    bool IsLowPerformanceDevice() override { return SystemInfoHelper::IsLowPerformanceDevice(); }
    std::string GetStore() override { return SystemInfoHelper::GetStore(); }
    Environment GetEnvironment() override { return SystemInfoHelper::GetEnvironment(); }
    SystemInfoModule::PackageType GetPackageType() override { return SystemInfoHelper::GetPackageType(); }
    bool IsEditor() override { return SystemInfoHelper::IsEditor(); }
    bool IsCheatMode() override { return SystemInfoHelper::IsCheatMode(); }
    // The text as the phone gives it, while GetOperatingSystemVersion gives a `Version` that can
    // be worked with.
    std::string GetDeviceOperatingSystemVersion() override
    {
        return SystemInfoHelper::GetDeviceOperatingSystemVersion();
    }
    Version GetOperatingSystemVersion() override { return operatingSystemVersion->Get(); }
    std::string GetPreferredLocaleCountryCode() override { return SystemInfoHelper::GetPreferredLocaleCountryCode(); }
    std::string GetTimeZoneId() override { return SystemInfoHelper::GetTimeZoneId(); }
    int64_t GetAvailableStorage() override { return SystemInfoHelper::GetAvailableStorage(); }

    static void Describe(TypeDescription<SystemInfo>& type);

private:
    // Set once in the constructor and never replaced, so a version that it has cached lasts as
    // long as this object.
    const Ref<IOperatingSystemVersion> operatingSystemVersion;
};

} // namespace KorvaneModules::SystemInfoHelperModule
