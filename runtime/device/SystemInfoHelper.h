#pragma once

#include "runtime/device/ISystemInfo.h"

#include <string_view>

/// Answers what `ISystemInfo` offers, for those without a container. What can't change during a run is asked of the
/// phone only until there is an answer. Any thread may ask.
class SystemInfoHelper {
public:
    using Environment = KorvaneModules::SystemInfoHelperModule::Environment;
    using PackageType = KorvaneModules::SystemInfoModule::PackageType;

    /// Makes the phone look again.
    static void Update();

    static std::string Model();
    static std::string Device();
    static std::string DeviceID();
    static std::string Manufacturer();
    static std::string BundleIdentifier();
    static std::string BundleVersion();
    static std::string BundleShortVersion();
    /// `Constants::OVERRIDE_VERSION_NAME`, in a build that has one.
    static std::optional<std::string> GetOverrideVersionName();
    static bool AdTrackingEnabled();
    static std::string IFA() { return ""; }
    static std::string AID() { return AdvertisingId(); }
    static std::string AdvertisingId();
    static std::string GetAdvertisingIdType();
    static std::optional<std::string> IFV() { return std::nullopt; }
    static std::string TypeAllocationCode();
    static std::string GetAppSetId();
    static std::string GetAndroidId();
    static bool IsHuawei();
    static bool IsKindleFire();
    static std::string DeviceType();
    /// More than 6.5 inches across. Measures the screen, so main thread only.
    static bool IsTablet();
    static std::string GetLocaleCountryCode();
    static std::string GetCurrentLocale();
    static std::string GetPreferredLocaleCountryCode() { return GetCurrentLocale(); }
    static std::string GetStore() { return GetStoreName(); }
    static std::string GetStoreName() { return "google"; }
    static Environment GetEnvironment() { return Environment::Production; }
    static PackageType GetPackageType() { return PackageType::Store; }
    static bool IsEditor() { return false; }
    static bool IsCheatMode() { return false; }
    static bool IsLowMemoryDevice() { return false; }
    static bool IsLowPerformanceDevice() { return false; }
    static std::string GetDeviceOperatingSystemVersion();
    static std::string GetTimeZoneId();
    static TrackingAuthorizationStatus GetTrackingAuthorizationStatus();

    // Bytes.
    static int64_t GetAvailableStorage();
    static int64_t GetAvailableInternalStorage();
    static int64_t GetTotalInternalStorage();
    static int64_t GetAvailableExternalStorage();
    static int64_t GetTotalExternalStorage();

    // Of the build's version name. What is no number is 0.
    static int32_t MajorVersion() { return ParseMajorVersion(BundleShortVersion()); }
    static int32_t MinorVersion() { return ParseMinorVersion(BundleShortVersion()); }
    static int32_t PatchVersion() { return ParsePatchVersion(BundleShortVersion()); }
    static std::string MajorAndMinorVersion() { return ParseMajorAndMinorVersion(BundleShortVersion()); }
    static int32_t ParseMajorVersion(std::string_view version);
    /// The second number, or the only one there is: "3" has the minor version 3.
    static int32_t ParseMinorVersion(std::string_view version);
    /// The last number.
    static int32_t ParsePatchVersion(std::string_view version);
    static std::string ParseMajorAndMinorVersion(std::string_view version);
    static bool IsMajorVersionMatch(std::string_view version) { return ParseMajorVersion(version) == MajorVersion(); }
    static bool IsMinorVersionMatch(std::string_view version) { return ParseMinorVersion(version) == MinorVersion(); }
    static bool IsPatchVersionMatch(std::string_view version) { return ParsePatchVersion(version) == PatchVersion(); }
    static bool IsMajorAndMinorVersionMatch(std::string_view version)
    {
        return ParseMajorAndMinorVersion(version) == MajorAndMinorVersion();
    }
};
